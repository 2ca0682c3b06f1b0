import { View } from 'react-native';

import { theme } from '../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { useAction } from '../basic/action';
import { Notice } from '../page/notice';
import { AccountForm } from './account-form';
import { CustomerForm } from './customer-form';
import { AccountPage, AgreementLine, Heading, MainButton, Rows, TextLink } from './parts';
import type { LoginModalStore } from './store';

const registration = relaxed<LoginModalStore>()({
  privacyPolicy: 'privacyPolicy',
  iepFlag: 'iepFlag',
  setFieldValue: noop,
  sendCode: noop,
  doRegister: noop,
  toggleShowAgreement: noop,
  toggleShowAgreementP: noop,
  toggleEnterprise: noop,
});

const Registration = Relax(({ relaxProps }: Relaxed<typeof registration>) => {
  const { privacyPolicy, iepFlag, setFieldValue, sendCode, doRegister, ...open } = relaxProps;
  const { busy, run } = useAction(doRegister);
  return (
    <>
      <Heading title="请使用有效手机号注册" />
      <AccountForm sendCode={sendCode} onSubmit={run} />
      <View style={{ marginTop: theme.space.lg }}>
        <AgreementLine
          text="已阅读并接受"
          checked={privacyPolicy}
          onCheck={(value) => setFieldValue({ field: 'privacyPolicy', value })}
          links={[
            ['《用户协议》', open.toggleShowAgreement],
            ['《隐私条款》', open.toggleShowAgreementP],
          ]}
        />
      </View>
      <MainButton text="注册" busy={busy} onClick={run} />
      {iepFlag ? (
        <View style={{ alignSelf: 'center' }}>
          <TextLink text="企业注册" onPress={open.toggleEnterprise} />
        </View>
      ) : null}
    </>
  );
}, registration);

const completion = relaxed<LoginModalStore>()({
  customerDetail: 'customerDetail',
  changeCustomerDetailField: noop,
  getArea: noop,
  doPerfect: noop,
});

const Completion = Relax(({ relaxProps }: Relaxed<typeof completion>) => {
  const { customerDetail, changeCustomerDetailField, getArea, doPerfect } = relaxProps;
  const { busy, run } = useAction(doPerfect);
  return (
    <>
      <Rows>
        <Notice tone="waiting" icon="person-circle-outline" title="您还需完善账户信息" text="才可正常访问商品信息" />
        <CustomerForm detail={customerDetail} onChange={changeCustomerDetailField} onArea={getArea} onSubmit={run} />
      </Rows>
      <MainButton text="提交" busy={busy} onClick={run} />
    </>
  );
}, completion);

const registerPage = relaxed<LoginModalStore>()({ showImproveInfo: 'showImproveInfo', goBack: noop });

export const ModalRegisterPage = Relax(
  ({ relaxProps: { showImproveInfo, goBack } }: Relaxed<typeof registerPage>) => (
    <AccountPage leave="close" onLeave={goBack}>
      {showImproveInfo ? <Completion /> : <Registration />}
    </AccountPage>
  ),
  registerPage,
);
