import { useEffect } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import { theme } from '../../core/layout';
import { tipped, useShownAgain } from '../../core/page';
import { goBack, replaceWith } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/button';
import { Header } from '../../zokit/page/header';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Loading } from '../../zokit/page/loading';
import { MainButton } from '../../zokit/login-modal/parts';
import { registerInfo } from '../../zokit/page/register-info';
import { FormScroll } from '../../zokit/page/scroll';
import { InviteCodeStore } from './store';

const form = relaxed<InviteCodeStore>()({ inviteCode: 'inviteCode', setInviteCode: noop, submit: noop });

const Form = Relax(({ relaxProps: { inviteCode, setInviteCode, submit } }: Relaxed<typeof form>) => {
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(submit);
  return (
    <FormScroll contentContainerStyle={{ paddingTop: 56, paddingHorizontal: theme.space.xxl }}>
      <Text role="heading" style={styles.title}>
        请输入邀请码
      </Text>
      <TextInput
        aria-label="邀请码"
        placeholder="请输入您获取的邀请码"
        placeholderTextColor={theme.color.textThird}
        value={inviteCode}
        // The codes know no others.
        onChangeText={(text) => setInviteCode(text.toUpperCase().replace(/[^A-Z\d]/g, ''))}
        maxLength={8}
        keyboardType="ascii-capable"
        autoCapitalize="characters"
        autoCorrect={false}
        returnKeyType="done"
        onSubmitEditing={() => void run()}
        style={styles.field}
      />
      <MainButton text="提交" disabled={busy} onClick={run} />
    </FormScroll>
  );
}, form);

const step = relaxed<InviteCodeStore>()({ openFlag: 'openFlag', isBusy: 'isBusy', refusal: 'refusal', getRegisterLimitType: noop });

const Step = Relax(({ relaxProps: { openFlag, isBusy, refusal, getRegisterLimitType } }: Relaxed<typeof step>) => {
  if (!openFlag && isBusy) return <Loading />;
  return (
    <>
      <Header title="注册" />
      {openFlag ? <Form /> : <LoadFailed text={refusal} onRetry={getRegisterLimitType} />}
    </>
  );
}, step);

/** Last step of a person's registration: an invitation code, if the shop works with them, and the request itself. */
export default StoreProvider(InviteCodeStore)(({ store }: { store: InviteCodeStore }) => {
  useEffect(() => {
    if (registerInfo.current) store.getRegisterLimitType().catch(tipped);
    else replaceWith('Register');
    return store.visit.end;
  }, [store]);
  useShownAgain(() => {
    // Nothing is left to do here once the account is open.
    if (!registerInfo.current) goBack();
  });
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.card }}>
      <Step />
    </View>
  );
});

const styles = StyleSheet.create({
  title: { fontSize: theme.font.xxl, fontWeight: '600', textAlign: 'center', color: theme.color.text },
  field: {
    height: 56,
    marginTop: theme.space.xxl,
    marginBottom: theme.space.xl,
    fontSize: theme.font.xl,
    textAlign: 'center',
    color: theme.color.text,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.textDisabled,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
