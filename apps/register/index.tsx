import { View } from 'react-native';

import { theme } from '../../core/layout';
import { useInit, useShownAgain } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { generalAgreement } from '../../zokit/legal/agreements';
import { LegalHtml } from '../../zokit/legal/legal-html';
import { LegalPanel } from '../../zokit/legal/panel';
import { AccountForm } from '../../zokit/login-modal/account-form';
import { EnterpriseAgreementView } from '../../zokit/login-modal/enterprise-agreement';
import { ModalEnterprisePage } from '../../zokit/login-modal/enterprise-page';
import { AccountPage, AgreementLine, Heading, MainButton, TextLink } from '../../zokit/login-modal/parts';
import { RegisterStore } from './store';

const personal = relaxed<RegisterStore>()({
  iepFlag: 'iepFlag',
  sendCode: noop,
  doRegister: noop,
  goBack: noop,
  toggleShowAgreement: noop,
  toggleEnterprise: noop,
});

const PersonalForm = Relax(({ relaxProps }: Relaxed<typeof personal>) => {
  const { iepFlag, sendCode, doRegister, goBack, toggleShowAgreement, toggleEnterprise } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(doRegister);
  return (
    <AccountPage leave="close" onLeave={goBack}>
      <Heading title="请使用有效手机号注册" />
      <AccountForm sendCode={sendCode} onSubmit={run} />
      <MainButton text="注册" busy={busy} onClick={run} />
      <AgreementLine text="点击注册代表您已阅读并接受" links={[['《用户协议》', toggleShowAgreement]]} />
      {iepFlag ? (
        <View style={{ alignSelf: 'center', marginTop: theme.space.xl }}>
          <TextLink text="企业注册" onPress={toggleEnterprise} />
        </View>
      ) : null}
    </AccountPage>
  );
}, personal);

const agreement = relaxed<RegisterStore>()({ registerContent: 'registerContent', toggleShowAgreement: noop });

const UserAgreement = Relax(
  ({ relaxProps: { registerContent, toggleShowAgreement } }: Relaxed<typeof agreement>) => (
    <LegalPanel onClose={toggleShowAgreement}>
      <LegalHtml html={registerContent ?? generalAgreement('registration')} />
    </LegalPanel>
  ),
  agreement,
);

const views = relaxed<RegisterStore>()({
  showEnterprise: 'showEnterprise',
  showAgreement: 'showAgreement',
  showEnterpriseAgreement: 'showEnterpriseAgreement',
});

const Views = Relax(
  ({ relaxProps: { showEnterprise, showAgreement, showEnterpriseAgreement } }: Relaxed<typeof views>) => (
    <>
      {showEnterprise ? <ModalEnterprisePage /> : <PersonalForm />}
      {showAgreement ? <UserAgreement /> : null}
      {showEnterpriseAgreement ? <EnterpriseAgreementView /> : null}
    </>
  ),
  views,
);

/** Opens an account for a person or a company. */
export default StoreProvider(RegisterStore)(({ store }: { store: RegisterStore }) => {
  useInit(() => store.init());
  useShownAgain(() => store.shownAgain());
  return <Views />;
});
