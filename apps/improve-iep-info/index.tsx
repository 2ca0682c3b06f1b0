import { View } from 'react-native';

import { enterpriseCheckState as states } from '../../api/login/records';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/button';
import { Header } from '../../zokit/page/header';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Loading } from '../../zokit/page/loading';
import { CompanyForm } from '../../zokit/login-modal/company-form';
import { SubmitBar } from '../../zokit/login-modal/parts';
import { FormScroll } from '../../zokit/page/scroll';
import { useVisit } from '../../zokit/page/visit';
import { ImproveIepInfoStore, limits } from './store';

const company = relaxed<ImproveIepInfoStore>()({
  info: 'enterpriseInfoVO',
  state: 'enterpriseCheckState',
  reason: 'enterpriseCheckTip',
  failure: 'failure',
  setEnterpriseFieldValue: noop,
  doEnterpriseSubmit: noop,
  retry: noop,
});

const Company = Relax(({ relaxProps }: Relaxed<typeof company>) => {
  const { info, state, reason, failure, setEnterpriseFieldValue, doEnterpriseSubmit, retry } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(doEnterpriseSubmit);
  if (state === '') return failure ? <LoadFailed text={failure} onRetry={retry} /> : <Loading />;
  return (
    <>
      <FormScroll contentContainerStyle={{ paddingVertical: theme.space.xl }}>
        <CompanyForm
          info={info}
          state={state}
          reason={reason}
          limits={limits}
          onChange={setEnterpriseFieldValue}
          onSubmit={run}
        />
      </FormScroll>
      {state === states.waiting ? null : <SubmitBar disabled={busy} onClick={run} />}
    </>
  );
}, company);

/** For companies that may not log in yet: what the audit says of them, and their data to correct. */
export default StoreProvider(ImproveIepInfoStore)(({ store }: { store: ImproveIepInfoStore }) => {
  useVisit(store, useParams<{ customerId?: string }>().customerId);
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.card }}>
      <Header title="完善企业账户信息" />
      <Company />
    </View>
  );
});
