/*
 * Shows a company the state of its audit and a form to correct its data. The store loads the
 * record by the customer id of the route; the form reads it from there and hands changes and the
 * submission back.
 */
import { enterpriseCheckState as states } from '../../api/login/records';
import { useInit, useParams, useShownAgain } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { CompanyForm } from '../../zokit/login-modal/company-form';
import { SubmitBar } from '../../zokit/login-modal/parts';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { ImproveIepInfoStore, limits } from './store';

const company = relaxed<ImproveIepInfoStore>()({
  info: 'enterpriseInfoVO',
  state: 'enterpriseCheckState',
  reason: 'enterpriseCheckTip',
  setEnterpriseFieldValue: noop,
  doEnterpriseSubmit: noop,
});

const Company = Relax(({ relaxProps }: Relaxed<typeof company>) => {
  // Takes the two actions out, so that info, state and reason can be spread into CompanyForm under
  // the names it expects.
  const { setEnterpriseFieldValue, doEnterpriseSubmit, ...shown } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(doEnterpriseSubmit);
  return (
    <FormScroll
      footer={shown.state === states.waiting ? null : <SubmitBar busy={busy} onClick={run} />}
    >
      <Card>
        <CompanyForm {...shown} limits={limits} onChange={setEnterpriseFieldValue} onSubmit={run} />
      </Card>
    </FormScroll>
  );
}, company);

/** For companies that may not log in yet: what the audit says of them, and their data to correct. */
export default StoreProvider(ImproveIepInfoStore)(({ store }: { store: ImproveIepInfoStore }) => {
  const { customerId } = useParams<'ImproveIepInfo'>();
  const opening = useInit(() => store.init(customerId));
  // May run at each return: the store asks again only while the company waits, so a correction
  // under way isn't overwritten.
  useShownAgain(() => void store.shownAgain());
  return (
    <Page title="完善企业账户信息" opening={opening}>
      <Company />
    </Page>
  );
});
