import { enterpriseCheckState as states } from '../../api/login/records';
import { theme } from '../../core/layout';
import { useInit, useParams, useShownAgain } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/button';
import { CompanyForm } from '../../zokit/login-modal/company-form';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { ImproveIepInfoStore, limits } from './store';

const company = relaxed<ImproveIepInfoStore>()({
  info: 'enterpriseInfoVO',
  state: 'enterpriseCheckState',
  reason: 'enterpriseCheckTip',
  setEnterpriseFieldValue: noop,
});

const Company = Relax(({ relaxProps, onSubmit }: Relaxed<typeof company> & { onSubmit: () => unknown }) => {
  const { setEnterpriseFieldValue, ...shown } = relaxProps;
  return (
    <FormScroll contentContainerStyle={{ paddingVertical: theme.space.xl }}>
      <CompanyForm {...shown} limits={limits} onChange={setEnterpriseFieldValue} onSubmit={onSubmit} />
    </FormScroll>
  );
}, company);

const audit = relaxed<ImproveIepInfoStore>()({ state: 'enterpriseCheckState' });

const Footer = Relax(
  ({ relaxProps, busy, run }: Relaxed<typeof audit> & ReturnType<typeof useAction>) =>
    relaxProps.state === states.waiting ? null : <BottomBar buttons={[{ text: busy ? '提交中…' : '提交', disabled: busy, onClick: run }]} />,
  audit,
);

/** For companies that may not log in yet: what the audit says of them, and their data to correct. */
export default StoreProvider(ImproveIepInfoStore)(({ store }: { store: ImproveIepInfoStore }) => {
  const { customerId } = useParams<'ImproveIepInfo'>();
  const opening = useInit(() => store.init(customerId));
  useShownAgain(() => void store.shownAgain());
  // One run at a time, whether the button or the return key starts it.
  const submit = useAction(() => store.doEnterpriseSubmit());
  return (
    <Page title="完善企业账户信息" opening={opening} footer={<Footer {...submit} />}>
      <Company onSubmit={submit.run} />
    </Page>
  );
});
