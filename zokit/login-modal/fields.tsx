import { StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { ValidConst } from '../../core/valid';
import { SendButton } from '../basic/button';
import { FormInput, type FormInputProps } from '../form/form';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

/** One line of an account form: large, with an icon, or a row like others where it has a label. */
const Field = (props: FormInputProps) => (
  <FormInput
    autoCapitalize="none"
    itemStyle={props.label ? undefined : styles.line}
    textAlignRight={props.label ? styles.labelled : styles.text}
    {...props}
  />
);

export const MobileField = (props: FormInputProps) => <Field icon="phone-portrait-outline" type="mobile" {...props} />;

interface CodeFieldProps extends FormInputProps {
  /** Whether the number is good; it tells the user if not. */
  clickValid: () => boolean;
  /** Rejects when no code was sent. */
  onSend: () => Promise<void>;
}

export const CodeField = ({ clickValid, onSend, ...props }: CodeFieldProps) => (
  <Field
    icon="shield-checkmark-outline"
    placeholder="请输入验证码"
    keyboardType="number-pad"
    maxLength={6}
    autoComplete="one-time-code"
    textContentType="oneTimeCode"
    {...props}
  >
    <SendButton resetWhenError clickValid={clickValid} onClick={onSend} btnStyle={styles.send} btnTextStyle={styles.sendText} />
  </Field>
);

interface PasswordFieldProps extends FormInputProps {
  shown: boolean;
  onToggle: () => void;
  /** A new one is being chosen. */
  isNew?: boolean;
}

export const PasswordField = ({ shown, onToggle, isNew, children, ...props }: PasswordFieldProps) => (
  <Field
    icon="lock-closed-outline"
    keyboardType="ascii-capable"
    maxLength={16}
    secureTextEntry={!shown}
    autoComplete={isNew ? 'new-password' : 'current-password'}
    textContentType={isNew ? 'newPassword' : 'password'}
    {...props}
  >
    <Touch aria-label={shown ? '隐藏密码' : '显示密码'} reach={12} onPress={onToggle}>
      <Icon name={shown ? 'eye-outline' : 'eye-off-outline'} color={theme.color.textThird} />
    </Touch>
    {children}
  </Field>
);

/** Whether a code can be sent to the number; a tip, which closes with `end`, tells why not. */
export function testCodeTel(mobile: string, end = ''): boolean {
  if (ValidConst.phone.test(mobile)) return true;
  tip((mobile ? '手机号格式有误' : '手机号不能为空') + end);
  return false;
}

const styles = StyleSheet.create({
  line: { minHeight: 52, paddingHorizontal: 0 },
  text: { marginLeft: theme.space.md, fontSize: theme.font.lg },
  labelled: { textAlign: 'right' },
  send: { paddingHorizontal: 0, borderWidth: 0 },
  sendText: { fontSize: theme.font.md, color: theme.color.main },
});
