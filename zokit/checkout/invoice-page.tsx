import { StyleSheet, Text } from 'react-native';

import { offeredInvoices } from '../../api/customers/rules';
import { sameId } from '../../api/ids';
import { invoiceType } from '../../api/orders/codes';
import { invoiceText } from '../../api/orders/rules';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { useInit, useParams, useShownAgain } from '../../core/page';
import { noop, Relax, relaxed } from '../../core/quorra';
import { Card, CardHead } from '../basic/card';
import { Fact } from '../basic/fact';
import { HintBar } from '../basic/hint-bar';
import { ChosenAddress } from '../biz/address-card';
import { cleanCapitals } from '../form/clean';
import { useFieldFlow } from '../form/field-flow';
import { FormInput, FormSwitch } from '../form/form';
import { RadioBox } from '../form/radio';
import { BottomBar } from '../page/bottom-bar';
import { Page } from '../page/page';
import { FormScroll } from '../page/scroll';
import type { InvoiceStore } from './invoice-store';

const titles = [
  { id: '0', name: '个人' },
  { id: '1', name: '单位' },
] as const;

const General = Relax(
  ({ relaxProps: { choice, projects, onChange, initProjectActive } }) => {
    const { flag, title, identification, projectKey } = choice.invoice;
    const flow = useFieldFlow();
    return (
      <>
        <Card>
          <CardHead title="抬头类型" />
          <RadioBox data={titles} checked={flag} onCheck={(id) => onChange({ flag: id })} optionWidth="42%" style={styles.options} />
          {flag === '1' ? (
            <>
              <FormInput
                {...flow(0)}
                label="发票抬头"
                placeholder="请填写单位全称"
                maxLength={50}
                autoFocus={globals.keyBoardShow}
                defaultValue={title}
                onChange={(text) => onChange({ title: text })}
              />
              <FormInput
                {...flow(1, true)}
                label="纳税人识别号"
                placeholder="填写错误将不能作为税收凭证或无法报销"
                textAlignRight={identification ? null : styles.long}
                maxLength={20}
                autoCapitalize="characters"
                clean={cleanCapitals}
                defaultValue={identification}
                onChange={(text) => onChange({ identification: text })}
              />
            </>
          ) : null}
        </Card>
        {projects.length ? (
          <Card>
            <CardHead title="开票项目" />
            <RadioBox
              optionWidth="100%"
              data={projects.map(({ projectId: id, projectName: name }) => ({ id, name }))}
              checked={projectKey}
              onCheck={(id) => initProjectActive(projects.find(({ projectId }) => projectId === id)!)}
              style={styles.options}
            />
          </Card>
        ) : null}
      </>
    );
  },
  relaxed<InvoiceStore>()({ choice: 'choice', projects: 'projects', onChange: noop, initProjectActive: noop }),
);

const Special = Relax(
  ({ relaxProps: { settings } }) => {
    const { companyName, taxpayerNumber, companyPhone, companyAddress, bankNo, bankName } = settings.customerInvoiceResponse ?? {};
    return (
      <>
        <Card>
          <CardHead title="发票信息" />
          <Fact label="单位全称">{companyName}</Fact>
          <Fact label="纳税人识别号">{taxpayerNumber}</Fact>
          <Fact label="注册电话">{companyPhone}</Fact>
          <Fact label="注册地址">{companyAddress}</Fact>
          <Fact label="银行基本户号">{bankNo}</Fact>
          <Fact label="开户行">{bankName}</Fact>
        </Card>
        <Card>
          <CardHead title="开票项目" />
          <Fact label="明细">
            <Text style={styles.note}>（增值税专用发票只支持明细）</Text>
          </Fact>
        </Card>
      </>
    );
  },
  relaxed<InvoiceStore>()({ settings: 'settings' }),
);

const OwnAddress = Relax(
  ({ relaxProps: { choice, defaultAddr, onSwitchSperator, chooseAddress } }) => (
    <>
      <Card>
        <FormSwitch label="使用单独的发票收货地址" value={choice.sperator} onChange={onSwitchSperator} />
      </Card>
      {choice.sperator ? (
        <ChosenAddress chosen={choice.defaultInvoiceAddr} hint={defaultAddr ? '点击选择发票收货地址' : undefined} onPress={() => void chooseAddress()} />
      ) : null}
    </>
  ),
  relaxed<InvoiceStore>()({ choice: 'choice', defaultAddr: 'defaultAddr', onSwitchSperator: noop, chooseAddress: noop }),
);

const InvoiceForm = Relax(
  ({ relaxProps: { settings, choice, initTabActive, save } }) => {
    const { type } = choice.invoice;
    const kinds = offeredInvoices(settings).map((id) => ({ id, name: invoiceText[id]! }));
    return (
      <FormScroll footer={<BottomBar buttons={[{ text: '保存', onClick: save }]} />}>
        {settings.configFlag ? <HintBar text="如需增值税专用发票，需提前提交增票资质给工作人员审核" /> : null}
        <Card>
          <RadioBox optionWidth="100%" data={kinds} checked={type} onCheck={initTabActive} style={styles.options} />
        </Card>
        {sameId(type, invoiceType.general) ? <General /> : null}
        {sameId(type, invoiceType.special) ? <Special /> : null}
        {sameId(type, invoiceType.none) ? null : <OwnAddress />}
      </FormScroll>
    );
  },
  relaxed<InvoiceStore>()({ settings: 'settings', choice: 'choice', initTabActive: noop, save: noop }),
);

/** Which invoice a store is to issue for the order that is being confirmed. */
export const InvoicePage = ({ store }: { store: InvoiceStore }) => {
  const { supplierId } = useParams<'OrderInvoice'>();
  const opening = useInit(() => store.init(supplierId));
  useShownAgain(() => void store.takeAddress());
  return (
    <Page title="索取发票" opening={opening}>
      <InvoiceForm />
    </Page>
  );
};

const styles = StyleSheet.create({
  options: { paddingHorizontal: theme.space.lg },
  long: { fontSize: theme.font.xs },
  note: { fontSize: theme.font.sm, color: theme.color.textThird },
});
