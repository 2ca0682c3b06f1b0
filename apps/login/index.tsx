import { useNavigation, useNavigationState, useRoute } from '@react-navigation/native';
import { View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { useInit, useMsg } from '../../core/page';
import { goBack, goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { CodeForm, LoginFoot, PasswordForm } from '../../zokit/login-modal/login-forms';
import { AccountPage, Logo, MainButton, TextLink } from '../../zokit/login-modal/parts';
import { LoginStore } from './store';

const loginPage = relaxed<LoginStore>()({
  pcLogo: 'pcLogo',
  isALogin: 'isALogin',
  wxFlag: 'wxFlag',
  buttonstate: 'buttonstate',
  buttonvalue: 'buttonvalue',
  account: 'account',
  password: 'password',
  isShowpwd: 'isShowpwd',
  verificationCode: 'verificationCode',
  setAccount: noop,
  setPassword: noop,
  showPass: noop,
  forgetPass: noop,
  setVerificationCode: noop,
  sendCode: noop,
  loginChange: noop,
  doLogin: noop,
  wxLogin: noop,
});

const LoginPage = Relax(({ relaxProps }: Relaxed<typeof loginPage>) => {
  const { pcLogo, isALogin, wxFlag, buttonstate, buttonvalue, loginChange, doLogin, wxLogin, ...form } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(doLogin, buttonstate);
  // `canGoBack` would also count a page above this one, as that of a registration.
  const isOverPage = useNavigationState(({ routes }) => routes[0]!.key) !== useRoute().key;
  return (
    <AccountPage leave={isOverPage ? 'back' : undefined} footer={<LoginFoot size={48} onWechat={wxFlag ? wxLogin : undefined} />}>
      <View style={{ paddingTop: theme.space.xl, paddingBottom: theme.space.xxl }}>
        <Logo src={pcLogo} />
      </View>
      {isALogin ? <PasswordForm {...form} onSubmit={run} /> : <CodeForm {...form} onSubmit={run} autoFocus={globals.keyBoardShow} />}
      <MainButton text={buttonstate && isALogin ? buttonvalue : '登录'} busy={busy} disabled={buttonstate} onClick={run} />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <TextLink text={isALogin ? '短信验证码登录' : '账号密码登录'} onPress={loginChange} />
        <TextLink text="新用户注册" onPress={() => goTo('Register')} />
      </View>
    </AccountPage>
  );
}, loginPage);

/** The login as a page of its own; the shop's first one where it must be visited logged in. */
export default StoreProvider(LoginStore)(({ store }: { store: LoginStore }) => {
  useInit(() => store.init());
  useMsg('login-page:refresh', () => store.empty());
  const page = useNavigation();
  useMsg('customer:changed', () => {
    if (!store.isPassed() || !page.isFocused()) return;
    if (page.canGoBack()) goBack();
    else goTo('Main');
  });
  return <LoginPage />;
});
