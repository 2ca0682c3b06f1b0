import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { checkState, type CustomerInvoiceByCustomerIdAndDelFlagResponse } from '../../api/customers/records';
import { pictureUrls } from '../../api/json-text';
import { globals } from '../../core/globals';
import { isIOS, theme } from '../../core/layout';
import { useFreshInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { Attachments } from '../../zokit/form/attachments';
import { useFieldFlow } from '../../zokit/form/field-flow';
import { cleanCapitals, cleanPhone } from '../../zokit/form/clean';
import { FormInput, type FormInputProps } from '../../zokit/form/form';
import { Reason } from '../../zokit/login-modal/parts';
import { PictureRow } from '../../zokit/media/picture-row';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { stageQL, UserInvoiceStore, type PictureField } from './store';

type Invoice = CustomerInvoiceByCustomerIdAndDelFlagResponse;

/** What has become of the qualification; nothing before the first one is filed. */
const InvoiceStatusHeader = Relax(
  ({ relaxProps: { invoice } }) => {
    switch (invoice.checkState) {
      case checkState.waiting:
        return <Notice tone="waiting" icon="time-outline" title="审核中" text="您无法编辑审核中增票资质" />;
      case checkState.approved:
        return <Notice tone="good" icon="checkmark" title="审核通过" text="您的增票资质已通过审核，可正常使用" />;
      case checkState.refused: {
        const reason = invoice.invalidFlag === '1' ? '作废' : (invoice.rejectReason ?? '');
        return <Notice tone="bad" icon="alert-circle-outline" title="审核未通过" text={<Reason intro="原因是：" text={reason} advice="请修改后重新提交" />} />;
      }
      default:
        return null;
    }
  },
  relaxed<UserInvoiceStore>()({ invoice: 'invoice' }),
);

interface Field extends Pick<FormInputProps, 'label' | 'maxLength' | 'keyboardType' | 'autoCapitalize' | 'clean'> {
  name: 'companyName' | 'taxpayerNumber' | 'companyPhone' | 'companyAddress' | 'bankNo' | 'bankName';
}

const fields: readonly Field[] = [
  { name: 'companyName', label: '单位全称', maxLength: 50 },
  { name: 'taxpayerNumber', label: '纳税人识别号', maxLength: 20, autoCapitalize: 'characters', clean: cleanCapitals },
  { name: 'companyPhone', label: '注册电话', maxLength: 20, keyboardType: isIOS ? 'numbers-and-punctuation' : 'phone-pad', clean: cleanPhone },
  { name: 'companyAddress', label: '注册地址', maxLength: 60 },
  { name: 'bankNo', label: '银行基本户号', maxLength: 30, keyboardType: 'number-pad' },
  { name: 'bankName', label: '开户行', maxLength: 50 },
];

const pictures: readonly (readonly [name: PictureField, label: string])[] = [
  ['businessLicenseImg', '营业执照复印件'],
  ['taxpayerIdentificationImg', '一般纳税人认证资格复印件'],
];

const textOf = (invoice: Invoice, name: Field['name'], isFixed: boolean): string | undefined =>
  name === 'bankNo' && isFixed ? String(invoice.bankNo ?? '').replace(/.{4}/g, '$& ') : invoice[name];

const InvoiceForm = Relax(
  ({ relaxProps: { invoice, stage, setValue, addImg, toEditStatus, submitInvoice } }) => {
    const { busy, run } = useAction(submitInvoice);
    const flow = useFieldFlow(run);
    const [uploads, setUploads] = useState<Partial<Record<PictureField, boolean>>>({});
    const isFixed = stage !== 'editable';
    const button =
      stage === 'judged'
        ? { text: '编辑', onClick: toEditStatus }
        : { text: '提交', disabled: isFixed || busy || Object.values(uploads).includes(true), onClick: run };
    return (
      <FormScroll footer={<BottomBar buttons={[button]} />}>
        <InvoiceStatusHeader />
        <Card>
          {fields.map(({ name, label, ...options }, place) => (
            <FormInput
              key={name}
              {...flow(place, place === fields.length - 1)}
              {...options}
              label={label}
              placeholder={`请输入正确的${label}`}
              autoFocus={!place && globals.keyBoardShow}
              disabled={isFixed}
              textAlignRight={styles.right}
              rightTextStyle={styles.right}
              defaultValue={textOf(invoice, name, isFixed)}
              onChange={(text) => setValue({ [name]: text })}
            />
          ))}
        </Card>
        <Card>
          {pictures.map(([name, label]) => (
            <View key={name} role="group" aria-label={label} style={styles.picture}>
              <Text allowFontScaling={false} style={styles.label}>
                {label}
              </Text>
              {isFixed ? (
                <PictureRow pictures={pictureUrls(invoice[name])} size={82} />
              ) : (
                <Attachments
                  pictures={pictureUrls(invoice[name])}
                  most={1}
                  onAdd={(url) => addImg(url, name)}
                  onRemove={() => addImg('', name)}
                  onBusy={(isBusy) => setUploads((before) => ({ ...before, [name]: isBusy }))}
                />
              )}
            </View>
          ))}
        </Card>
      </FormScroll>
    );
  },
  relaxed<UserInvoiceStore>()({ invoice: 'invoice', stage: stageQL, setValue: noop, addImg: noop, toEditStatus: noop, submitInvoice: noop }),
);

/** The company's data for VAT invoices, which the seller checks. */
export default StoreProvider(UserInvoiceStore)(({ store }: { store: UserInvoiceStore }) => {
  const opening = useFreshInit(() => store.init());
  return (
    <Page title="增票资质" opening={opening}>
      <InvoiceForm />
    </Page>
  );
});

const styles = StyleSheet.create({
  right: { textAlign: 'right' },
  picture: {
    gap: theme.space.md,
    padding: theme.space.lg,
    backgroundColor: theme.color.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
  },
  label: { fontSize: theme.font.md, color: theme.color.text },
});
