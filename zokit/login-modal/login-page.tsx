import { View } from 'react-native';

import { theme } from '../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { useAction } from '../basic/action';
import { CodeForm, LoginFoot, PasswordForm } from './login-forms';
import { AccountPage, AgreementLine, Logo, MainButton, TextLink } from './parts';
import type { LoginModalStore } from './store';

interface Props {
  onSubmit: () => unknown;
}

const passwordForm = relaxed<LoginModalStore>()({
  account: 'account',
  password: 'password',
  isShowpwd: 'isShowpwd',
  setAccount: noop,
  setPassword: noop,
  showPass: noop,
  forgetPass: noop,
});

const ModalPasswordForm = Relax(
  ({ relaxProps, onSubmit }: Relaxed<typeof passwordForm> & Props) => <PasswordForm {...relaxProps} onSubmit={onSubmit} />,
  passwordForm,
);

const codeForm = relaxed<LoginModalStore>()({
  account: 'account',
  verificationCode: 'verificationCode',
  setAccount: noop,
  setVerificationCode: noop,
  sendCode: noop,
});

const ModalCodeForm = Relax(
  ({ relaxProps, onSubmit }: Relaxed<typeof codeForm> & Props) => <CodeForm {...relaxProps} onSubmit={onSubmit} />,
  codeForm,
);

const loginPage = relaxed<LoginModalStore>()({
  pcLogo: 'pcLogo',
  isALogin: 'isALogin',
  wxFlag: 'wxFlag',
  buttonstate: 'buttonstate',
  loginPrivacyPolicy: 'loginPrivacyPolicy',
  setPrivacyPolicy: noop,
  toggleShowAgreement: noop,
  toggleShowAgreementP: noop,
  loginChange: noop,
  toggleLogin: noop,
  doLogin: noop,
  wxLogin: noop,
  goBack: noop,
});

export const ModalLoginPage = Relax(({ relaxProps }: Relaxed<typeof loginPage>) => {
  const { pcLogo, isALogin, wxFlag, buttonstate, loginPrivacyPolicy, ...actions } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(actions.doLogin, buttonstate);
  const Form = isALogin ? ModalPasswordForm : ModalCodeForm;
  return (
    <AccountPage leave="close" onLeave={actions.goBack} footer={wxFlag ? <LoginFoot size={60} onWechat={actions.wxLogin} /> : null}>
      <View style={{ paddingTop: theme.space.xl, paddingBottom: theme.space.xxl }}>
        <Logo src={pcLogo} />
      </View>
      <Form onSubmit={run} />
      <MainButton text="登录" busy={busy} disabled={buttonstate} onClick={run} />
      <AgreementLine
        text="已阅读并接受"
        checked={loginPrivacyPolicy}
        onCheck={actions.setPrivacyPolicy}
        links={[
          ['《隐私条款》', actions.toggleShowAgreementP],
          ['《用户协议》', actions.toggleShowAgreement],
        ]}
      />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', marginTop: theme.space.xl }}>
        <TextLink text={isALogin ? '短信验证码登录' : '账号密码登录'} onPress={actions.loginChange} />
        <TextLink text="新用户注册" onPress={actions.toggleLogin} />
      </View>
    </AccountPage>
  );
}, loginPage);
