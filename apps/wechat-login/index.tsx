import { StyleSheet, Text } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { useFieldFlow } from '../../zokit/form/field-flow';
import { CodeField, MobileField, testCodeTel } from '../../zokit/login-modal/fields';
import { MainButton } from '../../zokit/login-modal/parts';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { WechatLoginStore } from './store';

const binding = relaxed<WechatLoginStore>()({
  phone: 'phone',
  code: 'code',
  changePhone: noop,
  changeCode: noop,
  sendCode: noop,
  bind: noop,
});

const Binding = Relax(({ relaxProps }: Relaxed<typeof binding>) => {
  const { phone, code, changePhone, changeCode, sendCode, bind } = relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(bind);
  const flow = useFieldFlow(run);
  return (
    <>
      <Card style={styles.fields}>
        <MobileField
          {...flow(0)}
          label="手机号"
          placeholder="请输入您的手机号码"
          autoFocus={globals.keyBoardShow}
          defaultValue={phone}
          onChange={changePhone}
        />
        <CodeField
          {...flow(1, true)}
          label="验证码"
          defaultValue={code}
          onChange={changeCode}
          clickValid={() => testCodeTel(phone, '！')}
          onSend={sendCode}
        />
      </Card>
      <MainButton text="绑定" busy={busy} onClick={run} />
    </>
  );
}, binding);

/** Asks a WeChat user whom the shop doesn't know for a mobile number. */
export default StoreProvider(WechatLoginStore)(({ store }: { store: WechatLoginStore }) => {
  const { id } = useParams<'WechatLogin'>();
  const opening = useInit(() => store.init(id));
  return (
    <Page title="微信登录" opening={opening}>
      <FormScroll contentContainerStyle={{ paddingHorizontal: theme.space.md }}>
        <Text style={styles.intro}>为了您的账号安全，请绑定一个手机号：</Text>
        <Binding />
      </FormScroll>
    </Page>
  );
});

const styles = StyleSheet.create({
  fields: { marginTop: 0, marginHorizontal: 0 },
  intro: { marginVertical: theme.space.lg, fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
});
