import { StyleSheet, Text, TextInput } from 'react-native';

import { theme } from '../../core/layout';
import { useInit, useShownAgain } from '../../core/page';
import { goBack } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { cleanCapitals } from '../../zokit/form/clean';
import { useFieldText } from '../../zokit/form/field-text';
import { MainButton } from '../../zokit/login-modal/parts';
import { Page } from '../../zokit/page/page';
import { registerInfo } from '../../zokit/page/register-info';
import { FormScroll } from '../../zokit/page/scroll';
import { InviteCodeStore } from './store';

const form = relaxed<InviteCodeStore>()({ openFlag: 'openFlag', inviteCode: 'inviteCode', setInviteCode: noop, submit: noop });

/** The codes know no others. */
const ofCode = (text: string): string => cleanCapitals(text).replace(/[^A-Z\d]/g, '');

const Form = Relax((props: Relaxed<typeof form>) => {
  const { openFlag, inviteCode, setInviteCode, submit } = props.relaxProps;
  // One run at a time, whether the button or the return key starts it.
  const { busy, run } = useAction(submit);
  const content = useFieldText(props, { given: inviteCode, onChange: setInviteCode, maxLength: 8, clean: ofCode });
  if (!openFlag) return null;
  return (
    <FormScroll contentContainerStyle={{ paddingTop: 56, paddingHorizontal: theme.space.xxl }}>
      <Text role="heading" aria-level={1} style={styles.title}>
        请输入邀请码
      </Text>
      <TextInput
        aria-label="邀请码"
        placeholder="请输入您获取的邀请码"
        placeholderTextColor={theme.color.textThird}
        {...content}
        keyboardType="ascii-capable"
        autoCapitalize="characters"
        autoCorrect={false}
        returnKeyType="done"
        onSubmitEditing={() => void run()}
        style={styles.field}
      />
      <MainButton text="提交" busy={busy} onClick={run} />
    </FormScroll>
  );
}, form);

/** Last step of a person's registration: an invitation code, if the shop works with them, and the request itself. */
export default StoreProvider(InviteCodeStore)(({ store }: { store: InviteCodeStore }) => {
  const opening = useInit(() => store.getRegisterLimitType());
  useShownAgain(() => {
    // Nothing is left to do here once the account is open.
    if (!registerInfo.current) goBack();
  });
  return (
    <Page title="注册" opening={opening}>
      <Form />
    </Page>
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
