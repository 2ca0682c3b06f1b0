import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { ValidConst } from '../../core/valid';
import { LongButton, useAction } from '../../zokit/button';
import { Header } from '../../zokit/header';
import { CodeField, MobileField, useFieldFlow } from '../../zokit/login-modal/fields';
import { FormScroll } from '../../zokit/scroll';
import { WechatLoginStore } from './store';

/** Whether a code can be sent to the number; a tip tells why not. */
function testNumber(phone: string): boolean {
  if (ValidConst.phone.test(phone)) return true;
  msg.emit('app:tip', phone ? '手机号格式有误！' : '手机号不能为空！');
  return false;
}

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
      <View style={styles.card}>
        <MobileField
          {...flow(0)}
          icon={undefined}
          label="手机号"
          placeholder="请输入您的手机号码"
          autoFocus={globals.keyBoardShow}
          value={phone}
          onChangeText={changePhone}
          style={styles.last}
        />
        <CodeField
          {...flow(1, true)}
          icon={undefined}
          label="验证码"
          value={code}
          onChangeText={changeCode}
          clickValid={() => testNumber(phone)}
          onSend={sendCode}
          style={styles.last}
        />
      </View>
      <LongButton text="绑定" disabled={busy} onClick={run} />
    </>
  );
}, binding);

/** Asks a WeChat user whom the shop doesn't know for a mobile number. */
export default StoreProvider(WechatLoginStore)(({ store }: { store: WechatLoginStore }) => {
  const { id = '' } = useParams<{ id?: string }>();
  useEffect(() => store.init(id), [store, id]);
  useEffect(() => store.visit.end, [store]);
  return (
    <View style={styles.page}>
      <Header title="微信登录" />
      <FormScroll>
        <Text style={styles.intro}>为了您的账号安全，请绑定一个手机号：</Text>
        <Binding />
      </FormScroll>
    </View>
  );
});

const styles = StyleSheet.create({
  // No choices with arrows in this form to line up with.
  last: { marginRight: 0 },
  page: { flex: 1, backgroundColor: theme.color.page },
  intro: { margin: theme.space.lg, fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
  card: { marginBottom: theme.space.md, paddingHorizontal: theme.space.lg, backgroundColor: theme.color.card },
});
