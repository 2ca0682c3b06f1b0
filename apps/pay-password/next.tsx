import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import { customerBalanceBaseController } from '../../api/payment/operations';
import { cache } from '../../core/cache';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { useParams } from '../../core/page';
import { goBack } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { storage } from '../../core/storage';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { accessChange } from '../../zokit/biz/access-change';
import { SafetyHints } from '../../zokit/biz/number-proof';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';

const LENGTH = 6;
const RULE = `${LENGTH}位字母或数字`;
/** Time to read that it has worked. */
const PAUSE = 1000;

class PayPasswordNextActor extends Actor<{ password: string }> {
  defaultState() {
    return { password: '' };
  }
}

export class PayPasswordNextStore extends Store<PayPasswordNextActor> {
  private readonly change = accessChange(this, '网络异常，支付密码可能已经设置成功，支付时请先用新密码', false);

  bindActor() {
    return [new PayPasswordNextActor()];
  }

  getNewPass(password: string): void {
    this.set({ password });
    // Cut, it would be another password than the customer remembers.
    if (password.length > LENGTH) tip(`支付密码为${RULE}`);
  }

  /** Comes back only once the page has been left for, so that a second press does nothing. */
  async updatePass(isForgetPassword: boolean): Promise<void> {
    const { password: customerPayPassword } = this.state();
    if (!/^[A-Za-z\d]{6}$/.test(customerPayPassword)) return tip(`支付密码为${RULE}`);
    const [verifyCode, customerId] = await Promise.all([storage.getItem(cache.PAY_OLD_VERIFY_CODE), storage.getItem(cache.CUSTOMER_ID)]);
    const request = { customerId: customerId ?? '', verifyCode: verifyCode ?? '', customerPayPassword, isForgetPassword };
    if (!(await this.change(() => customerBalanceBaseController.setPayPassword.ask(request)))) return;
    await Promise.all([cache.PAY_OLD_VERIFY_CODE, cache.CUSTOMER_ID].map(storage.removeItem));
    tip('设置成功！');
    await this.wait(new Promise((resolve) => setTimeout(resolve, PAUSE)));
    this.whenOnTop(goBack);
  }
}

const form = relaxed<PayPasswordNextStore>()({ password: 'password', getNewPass: noop });

const NewPassword = Relax(({ onSubmit, relaxProps: { password, getNewPass } }: Relaxed<typeof form> & { onSubmit: () => unknown }) => {
  const [isFocused, setFocused] = useState(false);
  return (
    <FormScroll>
      <Card>
        <View style={styles.block}>
          <Text style={styles.label}>请输入新的支付密码</Text>
          <View style={[styles.frame, isFocused && { borderColor: theme.color.main }]}>
            {Array.from({ length: LENGTH }, (_, place) => (
              <View key={place} style={[styles.box, place > 0 && styles.ruled]}>
                {password.length > place ? <View style={styles.dot} /> : null}
              </View>
            ))}
            {/* Lies over the boxes and shows nothing itself: they tell how much has been typed. */}
            <TextInput
              aria-label="新的支付密码"
              value={password}
              onChangeText={getNewPass}
              onSubmitEditing={() => void onSubmit()}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
              autoFocus={globals.keyBoardShow}
              secureTextEntry
              caretHidden
              keyboardType="ascii-capable"
              returnKeyType="done"
              autoCapitalize="none"
              autoComplete="off"
              style={styles.field}
            />
          </View>
          <Text style={[styles.rule, password.length > LENGTH && { color: theme.color.danger }]}>{RULE}</Text>
        </View>
      </Card>
      <SafetyHints />
    </FormScroll>
  );
}, form);

/** Second step: the pay password itself, of six characters. */
export default StoreProvider(PayPasswordNextStore)(({ store }: { store: PayPasswordNextStore }) => {
  const { forget } = useParams<'PayPasswordNext'>();
  const { run } = useAction(() => store.updatePass(!!forget));
  return (
    <Page title="设置支付密码" renderRight={() => <HeaderAction text="提交" onPress={run} />}>
      <NewPassword onSubmit={run} />
    </Page>
  );
});

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: theme.space.lg, padding: theme.space.xl, backgroundColor: theme.color.card },
  label: { fontSize: theme.font.md, color: theme.color.text },
  rule: { fontSize: theme.font.sm, color: theme.color.textThird },
  frame: {
    flexDirection: 'row',
    width: '100%',
    maxWidth: 280,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: theme.color.textDisabled,
    borderRadius: theme.radius.md,
  },
  box: { flex: 1, height: 46, alignItems: 'center', justifyContent: 'center' },
  ruled: { borderLeftWidth: 1, borderLeftColor: theme.color.line },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: theme.color.text },
  // Not by its opacity: an iPhone gives no presses to what can't be seen at all.
  field: { ...StyleSheet.absoluteFill, color: 'transparent', outlineStyle: 'solid', outlineWidth: 0 },
});
