import { Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { testTel } from '../../core/field-tests';
import { useAction } from '../button';
import { Icon } from '../icon';
import { Touch } from '../touch';
import { CodeField, MobileField, PasswordField, useFieldFlow } from './fields';
import { AccountPage, AgreementLine, Logo, MainButton, OwnerLine, TextLink } from './parts';
import type { LoginModalStore } from './store';

interface FormProps {
  /** Takes one run at a time, whether the button or the return key starts it. */
  onLogin: () => unknown;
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

const ModalPasswordForm = Relax(({ relaxProps, onLogin }: Relaxed<typeof passwordForm> & FormProps) => {
  const flow = useFieldFlow(onLogin);
  const { account, password, isShowpwd, setAccount, setPassword, showPass, forgetPass } = relaxProps;
  return (
    <>
      <MobileField {...flow(0)} placeholder="请输入手机号" value={account} onChangeText={setAccount} />
      <PasswordField
        {...flow(1, true)}
        placeholder="请输入密码"
        value={password}
        onChangeText={setPassword}
        shown={isShowpwd}
        onToggle={showPass}
      >
        <TextLink text="忘记密码" onPress={forgetPass} />
      </PasswordField>
    </>
  );
}, passwordForm);

const codeForm = relaxed<LoginModalStore>()({
  account: 'account',
  verificationCode: 'verificationCode',
  setAccount: noop,
  setVerificationCode: noop,
  sendCode: noop,
});

const ModalCodeForm = Relax(({ relaxProps, onLogin }: Relaxed<typeof codeForm> & FormProps) => {
  const flow = useFieldFlow(onLogin);
  const { account, verificationCode, setAccount, setVerificationCode, sendCode } = relaxProps;
  return (
    <>
      <MobileField {...flow(0)} placeholder="请输入手机号" value={account} onChangeText={setAccount} />
      <CodeField
        {...flow(1, true)}
        value={verificationCode}
        onChangeText={setVerificationCode}
        clickValid={() => testTel(account)}
        onSend={() => sendCode(account)}
      />
    </>
  );
}, codeForm);

const wechatBlock = relaxed<LoginModalStore>()({ wxLogin: noop });

const ModalWechatBlock = Relax(({ relaxProps }: Relaxed<typeof wechatBlock>) => {
  const { run } = useAction(relaxProps.wxLogin);
  return (
    <View style={{ alignItems: 'center', gap: theme.space.lg }}>
      <WechatButton size={60} onPress={() => void run()} />
      <OwnerLine />
    </View>
  );
}, wechatBlock);

export const WechatButton = ({ size, onPress }: { size: number; onPress: () => void }) => (
  <Touch
    aria-label="微信登录"
    onPress={onPress}
    style={{
      width: size,
      height: size,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: size / 2,
      backgroundColor: '#07c160',
    }}
  >
    <Icon name="logo-wechat" size={size * 0.55} color={theme.color.onMain} />
  </Touch>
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
  goBack: noop,
});

export const ModalLoginPage = Relax(({ relaxProps }: Relaxed<typeof loginPage>) => {
  const { pcLogo, isALogin, wxFlag, buttonstate, loginPrivacyPolicy, doLogin, goBack, ...rest } = relaxProps;
  const { busy, run } = useAction(doLogin, buttonstate);
  const Form = isALogin ? ModalPasswordForm : ModalCodeForm;
  return (
    <AccountPage leave="close" onLeave={goBack} footer={wxFlag ? <ModalWechatBlock /> : null}>
      <View style={{ paddingTop: theme.space.xl, paddingBottom: theme.space.xxl }}>
        <Logo src={pcLogo} />
      </View>
      <Form onLogin={run} />
      <MainButton text="登录" disabled={buttonstate || busy} onClick={run} />
      <AgreementLine
        text="已阅读并接受"
        checked={loginPrivacyPolicy}
        onCheck={rest.setPrivacyPolicy}
        links={[
          ['《隐私条款》', rest.toggleShowAgreementP],
          ['《用户协议》', rest.toggleShowAgreement],
        ]}
      />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', marginTop: theme.space.xl }}>
        <TextLink text={isALogin ? '短信验证码登录' : '账号密码登录'} onPress={rest.loginChange} />
        <TextLink text="新用户注册" onPress={rest.toggleLogin} />
      </View>
    </AccountPage>
  );
}, loginPage);
