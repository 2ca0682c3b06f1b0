/*
 * Shows one of three views for the occasion in the store: the form asking for missing information,
 * the same form with the reason of a refusal, or a notice that the audit is under way. Opening the
 * page lets the store find the occasion. The form then reports changes, the chosen area and the
 * submission to the store.
 */
import { useInit, useParams } from '../../core/page';
import { goBack } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { CustomerForm } from '../../zokit/login-modal/customer-form';
import { Reason, SubmitBar } from '../../zokit/login-modal/parts';
import { useBackToLogin } from '../../zokit/page/back-to-login';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { ImproveInformationStore } from './store';

/**
 * Shown for information that was already waiting when the page opened. The seconds come from
 * useBackToLogin, which gets goBack as the way out.
 */
const ImproveInfoResult = () => {
  const seconds = useBackToLogin(true, goBack);
  return (
    <Notice
      tone="good"
      icon="checkmark"
      title="账户信息提交成功！"
      text={`您的账户信息已经提交审核\n请耐心等待\n${seconds}s后自动跳转到登录页面`}
    />
  );
};

const header = relaxed<ImproveInformationStore>()({ occasion: 'occasion', rejectReason: 'rejectReason' });

/**
 * Treats what isn't a completion as a refusal. Submitted information doesn't get here, since
 * Content returns the result before it renders the header.
 */
const ImproveInfoHeader = Relax(({ relaxProps: { occasion, rejectReason } }: Relaxed<typeof header>) => {
  if (occasion === 'completion') {
    return <Notice tone="waiting" icon="person-circle-outline" title="您还需完善账户信息" text="才可正常访问商品信息" />;
  }
  return (
    <Notice
      tone="bad"
      icon="alert-circle-outline"
      title="您提交的账户信息审核未通过！"
      text={<Reason intro="原因是：" text={rejectReason} advice="请您修改账户基本信息重新提交。" />}
    />
  );
}, header);

const form = relaxed<ImproveInformationStore>()({
  occasion: 'occasion',
  customerDetail: 'customerDetail',
  changeField: noop,
  getArea: noop,
  doPerfect: noop,
});

const Content = Relax(({ relaxProps }: Relaxed<typeof form>) => {
  const { occasion, customerDetail, changeField, getArea, doPerfect } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(doPerfect);
  // Must stay below useAction: the occasion changes from undefined once init is done, and React
  // needs the same hooks at each render.
  if (occasion === 'submitted') return <ImproveInfoResult />;
  return (
    <FormScroll footer={<SubmitBar busy={busy} onClick={run} />}>
      <ImproveInfoHeader />
      <Card>
        <CustomerForm detail={customerDetail} onChange={changeField} onArea={getArea} onSubmit={run} />
      </Card>
    </FormScroll>
  );
}, form);

/** For customers who may not log in yet: asks for their information, or tells what the audit says of it. */
export default StoreProvider(ImproveInformationStore)(({ store }: { store: ImproveInformationStore }) => {
  const { customerId } = useParams<'ImproveInformation'>();
  // The id decides whether the record on the device is used: one kept for another customer is
  // passed over, and the form starts empty.
  const opening = useInit(() => store.init(customerId));
  return (
    <Page title="完善账户信息" opening={opening}>
      <Content />
    </Page>
  );
});
