import { View } from 'react-native';

import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goBack } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useBackToLogin } from '../../zokit/page/back-to-login';
import { useAction } from '../../zokit/basic/button';
import { Header } from '../../zokit/page/header';
import { CustomerForm } from '../../zokit/login-modal/customer-form';
import { Notice, Reason, SubmitBar } from '../../zokit/login-modal/parts';
import { FormScroll } from '../../zokit/page/scroll';
import { useVisit } from '../../zokit/page/visit';
import { ImproveInformationStore } from './store';

const ImproveInfoResult = () => {
  const seconds = useBackToLogin(true, goBack);
  return (
    <View style={{ flex: 1, justifyContent: 'center', paddingBottom: 80 }}>
      <Notice
        icon="checkmark-circle-outline"
        lines={['账户信息提交成功！', '您的账户信息已经提交审核', '请耐心等待', `${seconds}s后自动跳转到登录页面`]}
      />
    </View>
  );
};

const header = relaxed<ImproveInformationStore>()({ occasion: 'occasion', rejectReason: 'rejectReason' });

const ImproveInfoHeader = Relax(({ relaxProps: { occasion, rejectReason } }: Relaxed<typeof header>) => {
  if (occasion === 'completion') {
    return <Notice icon="person-circle-outline" lines={['您还需完善账户信息', '才可正常访问商品信息']} />;
  }
  return (
    <Notice
      icon="alert-circle-outline"
      lines={['您提交的账户信息审核未通过！', <Reason key="reason" intro="原因是：" text={rejectReason} />, '请您修改账户基本信息重新提交。']}
    />
  );
}, header);

const form = relaxed<ImproveInformationStore>()({
  customerDetail: 'customerDetail',
  changeField: noop,
  getArea: noop,
  doPerfect: noop,
});

const ImproveInfoForm = Relax(({ relaxProps }: Relaxed<typeof form>) => {
  const { customerDetail, changeField, getArea, doPerfect } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(doPerfect);
  return (
    <>
      <FormScroll contentContainerStyle={{ paddingVertical: theme.space.xl }}>
        <ImproveInfoHeader />
        <CustomerForm detail={customerDetail} onChange={changeField} onArea={getArea} onSubmit={run} />
      </FormScroll>
      <SubmitBar disabled={busy} onClick={run} />
    </>
  );
}, form);

const content = relaxed<ImproveInformationStore>()({ occasion: 'occasion' });

const Content = Relax(({ relaxProps: { occasion } }: Relaxed<typeof content>) => {
  if (!occasion) return null;
  return occasion === 'submitted' ? <ImproveInfoResult /> : <ImproveInfoForm />;
}, content);

/** For customers who may not log in yet: asks for their information, or tells what the audit says of it. */
export default StoreProvider(ImproveInformationStore)(({ store }: { store: ImproveInformationStore }) => {
  useVisit(store, useParams<{ customerId?: string }>().customerId);
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.card }}>
      <Header title="完善账户信息" />
      <Content />
    </View>
  );
});
