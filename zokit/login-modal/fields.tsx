import { useRef, type ReactNode, type Ref } from 'react';
import { StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';

import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { ValidConst } from '../../core/valid';
import { SendButton } from '../button';
import { FormSelect, type FormSelectProps } from '../form';
import { Icon, type IconName } from '../icon';
import { Touch } from '../touch';

interface FieldProps extends TextInputProps {
  ref?: Ref<TextInput>;
  icon?: IconName;
  /** In place of the icon. */
  label?: string;
  required?: boolean;
  /** Stands behind the text. */
  children?: ReactNode;
}

/** The mark of what is required stands in the margin, so that all labels line up. */
export const RowLabel = ({ text, required }: { text: string; required?: boolean }) => (
  <View>
    {required ? (
      <Text aria-hidden allowFontScaling={false} style={styles.star}>
        *
      </Text>
    ) : null}
    <Text allowFontScaling={false} style={styles.label}>
      {text}
    </Text>
  </View>
);

/** One line of an account form. */
export const Field = ({ icon, label, required, children, style, ...input }: FieldProps) => (
  <View style={[styles.row, label ? styles.labelledRow : null]}>
    {icon ? <Icon name={icon} size={20} color={theme.color.textThird} /> : null}
    {label ? <RowLabel text={label} required={required} /> : null}
    <TextInput
      aria-label={label ?? input.placeholder}
      aria-required={required}
      placeholderTextColor={theme.color.textThird}
      autoCapitalize="none"
      autoCorrect={false}
      allowFontScaling={false}
      style={[styles.input, label ? styles.labelled : null, input.editable === false && styles.fixed, style]}
      {...input}
    />
    {children}
  </View>
);

/** A choice between labelled fields; the picker around it gives it its press. */
export const ChoiceRow = ({ text, ...row }: Omit<FormSelectProps, 'selected'> & { text?: string }) => (
  <FormSelect {...row} selected={{ value: text }} itemStyle={styles.choice} />
);

/** Lets the return key go from field to field; in the last one it submits the form. */
export function useFieldFlow(submit: () => unknown) {
  const fields = useRef<(TextInput | null)[]>([]);
  return (place: number, isLast = false) => ({
    ref: (field: TextInput | null) => {
      fields.current[place] = field;
    },
    returnKeyType: isLast ? ('done' as const) : ('next' as const),
    submitBehavior: isLast ? ('blurAndSubmit' as const) : ('submit' as const),
    onSubmitEditing: () => (isLast ? submit() : fields.current[place + 1]?.focus()),
  });
}

export const MobileField = (props: FieldProps) => (
  <Field icon="phone-portrait-outline" keyboardType="number-pad" maxLength={11} autoComplete="tel" textContentType="telephoneNumber" {...props} />
);

interface CodeFieldProps extends FieldProps {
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

interface PasswordFieldProps extends FieldProps {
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

/** Whether a registration code can be sent to the number; a tip tells why not. */
export function testRegisterTel(mobile: string): boolean {
  if (ValidConst.phone.test(mobile)) return true;
  msg.emit('app:tip', mobile ? '手机号格式有误' : '手机号不能为空');
  return false;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    minHeight: 52,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  // As wide as the choices between them.
  labelledRow: { marginHorizontal: -theme.space.lg, paddingHorizontal: theme.space.lg },
  choice: { minHeight: 52, marginHorizontal: -theme.space.lg },
  star: { position: 'absolute', left: -10, fontSize: theme.font.md, color: theme.color.danger },
  label: { fontSize: theme.font.md, color: theme.color.text },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    fontSize: theme.font.lg,
    color: theme.color.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  labelled: { marginRight: theme.space.lg, fontSize: theme.font.md, textAlign: 'right' },
  fixed: { color: theme.color.textThird },
  send: { paddingHorizontal: 0, borderWidth: 0 },
  sendText: { fontSize: theme.font.md, color: theme.color.main },
});
