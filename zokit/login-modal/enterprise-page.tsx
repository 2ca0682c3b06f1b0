/*
 * Takes a company through registration in two steps on one page: first its account, then its
 * details once the store sets `showEnterpriseMoreInfo`. Each step reads the store through a map of
 * its own and sends through one action, which its form and its button share.
 */
import { enterpriseCheckState as states } from '../../api/login/records';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { useAction } from '../basic/action';
import { AccountForm } from './account-form';
import type { AccountStore } from './account-store';
import { CompanyForm } from './company-form';
import { AccountPage, AgreementLine, Heading, MainButton, Rows } from './parts';

/**
 * In these maps a text names a piece of the store's state, and `noop` holds the place of the
 * store's method with the same key.
 */
const account = relaxed<AccountStore>()({
  sendEnterpriseRegisterCode: noop,
  doEnterpriseRegister: noop,
  toggleShowEnterpriseAgreement: noop,
});

const Account = Relax(({ relaxProps }: Relaxed<typeof account>) => {
  // Button and return key get the same `run`, so both go through one action with one busy state.
  const { busy, run } = useAction(relaxProps.doEnterpriseRegister);
  return (
    <>
      <Heading title="企业用户注册" />
      <AccountForm sendCode={relaxProps.sendEnterpriseRegisterCode} onSubmit={run} />
      <MainButton text="注册" busy={busy} onClick={run} />
      <AgreementLine
        text="点击注册代表您已阅读并接受"
        links={[['《企业用户注册协议》', relaxProps.toggleShowEnterpriseAgreement]]}
      />
    </>
  );
}, account);

const company = relaxed<AccountStore>()({
  info: 'enterpriseInfoVO',
  state: 'enterpriseCheckState',
  reason: 'enterpriseCheckTip',
  openFlag: 'openFlag',
  registerLimitType: 'registerLimitType',
  setEnterpriseFieldValue: noop,
  doEnterpriseSubmit: noop,
});

const Company = Relax(({ relaxProps }: Relaxed<typeof company>) => {
  // `shown` is what remains, `info`, `state` and `reason`, and is spread into `CompanyForm`. A key
  // added to the map reaches the form too unless it is taken out here.
  const { openFlag, registerLimitType, setEnterpriseFieldValue, doEnterpriseSubmit, ...shown } = relaxProps;
  const { busy, run } = useAction(doEnterpriseSubmit);
  return (
    <>
      <Rows>
        <CompanyForm {...shown} limits={{ openFlag, registerLimitType }} onChange={setEnterpriseFieldValue} onSubmit={run} />
      </Rows>
      {shown.state === states.waiting ? null : <MainButton text="注册" busy={busy} onClick={run} />}
    </>
  );
}, company);

const enterprisePage = relaxed<AccountStore>()({ showEnterpriseMoreInfo: 'showEnterpriseMoreInfo', goBack: noop });

/**
 * Just one step is mounted at a time, so whatever the second needs from the first has to be in the
 * store: local state goes with the switch.
 */
export const ModalEnterprisePage = Relax(
  ({ relaxProps: { showEnterpriseMoreInfo, goBack } }: Relaxed<typeof enterprisePage>) => (
    <AccountPage leave="back" onLeave={goBack}>
      {showEnterpriseMoreInfo ? <Company /> : <Account />}
    </AccountPage>
  ),
  enterprisePage,
);
