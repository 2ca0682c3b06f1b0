import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import {
  Keyboard,
  StyleSheet,
  Switch,
  Text,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { cleanMobile, cleanNumber } from './clean';
import { useFieldText } from './field-text';
import { Icon, type IconName } from '../basic/icon';
import { Touch } from '../basic/touch';

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 46,
    paddingHorizontal: theme.space.lg,
    backgroundColor: theme.color.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
  },
  // A browser would let a long value squeeze it.
  label: { flexShrink: 0, fontSize: theme.font.md, color: theme.color.text },
  value: { flex: 1, paddingVertical: theme.space.sm, fontSize: theme.font.md, textAlign: 'right' },
  right: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: theme.space.md },
  field: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    marginLeft: theme.space.sm,
    padding: 0,
    fontSize: theme.font.md,
    color: theme.color.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  besideArrows: { marginRight: theme.space.lg, textAlign: 'right' },
  star: { position: 'absolute', left: theme.space.xs + 2, fontSize: theme.font.md, color: theme.color.danger },
});

/** Stands in the row's margin, so that labels with and without it line up. */
const Star = () => (
  <Text aria-hidden allowFontScaling={false} style={styles.star}>
    *
  </Text>
);

const Label = ({ text }: { text?: string }) => (
  <Text allowFontScaling={false} style={styles.label}>
    {text}
  </Text>
);

/** What a field can be told beside its text and its look, which are the row's own. */
type FieldOptions = Omit<TextInputProps, 'value' | 'defaultValue' | 'onChange' | 'onChangeText' | 'editable' | 'style'>;

export interface FormInputProps extends FieldOptions {
  ref?: Ref<TextInput>;
  label?: string;
  /** Shown without a label; the placeholder then names the field. */
  icon?: IconName;
  /** The text shown; taken over again whenever the owner redraws, so it must follow `onChange`. */
  defaultValue?: string | null;
  onChange?: (text: string) => void;
  required?: boolean;
  /** "mobile", "number" and "tel" take a number as people paste it; so does a field with a keyboard for numbers. */
  type?: string;
  /** What of a new text the field takes: see `clean.ts`. */
  clean?: (text: string) => string;
  disabled?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  rightStyle?: StyleProp<ViewStyle>;
  rightTextStyle?: StyleProp<TextStyle>;
  textAlignRight?: StyleProp<TextStyle>;
  /** Buttons behind the text. */
  children?: ReactNode;
}

/** Without a limit: what is too long is no number, and cut it could be somebody's. */
const mobile = { keyboardType: 'number-pad', autoComplete: 'tel', textContentType: 'telephoneNumber' } as const;

const cleanOfType: Partial<Record<string, (text: string) => string>> = { mobile: cleanMobile, number: cleanNumber, tel: cleanNumber };
const numbers: readonly TextInputProps['keyboardType'][] = ['numeric', 'number-pad', 'decimal-pad'];

/** Form row with a text field. */
export const FormInput = (props: FormInputProps) => {
  const { ref, label, icon, defaultValue, onChange, required, type, disabled, children, ...rest } = props;
  const { itemStyle, rightStyle, rightTextStyle, textAlignRight, clean: own, ...given } = rest;
  const isMobile = type === 'mobile';
  const options = isMobile ? { ...mobile, ...given } : given;
  const { placeholder, multiline, keyboardType } = options;
  const clean = own ?? cleanOfType[type ?? ''] ?? (numbers.includes(keyboardType) ? cleanNumber : undefined);
  const { ref: field, ...content } = useFieldText(props, { ...options, given: defaultValue, onChange, clean });
  const input = useRef<TextInput>(null);
  const [attach] = useState(() => (shown: TextInput | null) => {
    input.current = shown;
    field(shown);
  });
  useImperativeHandle(ref, () => input.current!);

  return (
    <View style={[styles.row, itemStyle]}>
      {required ? <Star /> : null}
      {!label && icon ? <Icon name={icon} size={20} color={theme.color.textThird} /> : <Label text={label} />}
      <View style={[styles.right, rightStyle]}>
        {disabled ? (
          <Text
            allowFontScaling={false}
            numberOfLines={1}
            style={[styles.field, { alignSelf: 'center', color: theme.color.textThird }, rightTextStyle]}
          >
            {content.value}
          </Text>
        ) : (
          <TextInput
            aria-label={label || placeholder}
            aria-required={required}
            placeholderTextColor={theme.color.textThird}
            autoCorrect={false}
            {...options}
            {...content}
            ref={attach}
            maxLength={undefined}
            style={[styles.field, multiline && { paddingVertical: theme.space.md }, textAlignRight]}
          />
        )}
        {children}
      </View>
    </View>
  );
};

/** A `FormInput` between rows with a choice, whose values stand in front of an arrow. */
export const RowField = (props: FormInputProps) => (
  <FormInput textAlignRight={styles.besideArrows} rightTextStyle={styles.besideArrows} {...props} />
);

/** What a select row shows; only `value` is. */
interface Choice {
  key?: string | number | null;
  value?: ReactNode;
}

interface SelectRowProps {
  label?: string;
  selected?: Choice | null;
  /** Shown while nothing is selected. Pages also show their chosen text here, in a colour of their own. */
  placeholder?: ReactNode;
  iconVisible?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
}

export interface FormSelectBaseProps extends SelectRowProps {
  required?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

const isEmpty = (value: ReactNode) => value === undefined || value === null || value === '';

/** Form row with a choice and an arrow; `FormSelect` makes it pressable. */
export const FormSelectBase = (props: FormSelectBaseProps) => {
  const { label, selected, placeholder, iconVisible = true, required, textStyle, itemStyle } = props;
  const none = isEmpty(selected?.value);
  return (
    <View style={[styles.row, itemStyle]}>
      {required ? <Star /> : null}
      <Label text={label} />
      <Text
        allowFontScaling={false}
        numberOfLines={2}
        style={[
          styles.value,
          { marginLeft: theme.space.md, color: none ? theme.color.textThird : theme.color.text },
          textStyle,
        ]}
      >
        {none ? placeholder : selected?.value}
      </Text>
      {iconVisible ? (
        <View style={{ marginLeft: theme.space.xs, marginRight: -theme.space.xs }}>
          <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
        </View>
      ) : null}
    </View>
  );
};

/** As `FormSelectBase`, for what must be chosen: marked, and its placeholder as strong as a value. */
export const FormSelectReq = (row: SelectRowProps) => (
  <FormSelectBase {...row} required textStyle={{ color: theme.color.textSecond }} />
);

export interface FormSelectProps extends FormSelectBaseProps {
  disabled?: boolean;
  /** Given by the picker around the row, or by the page. */
  onPress?: () => void;
  /** The choice must be made: draws `FormSelectReq`. */
  request?: boolean;
}

/** Form row that opens a picker or a page. */
export const FormSelect = ({ disabled = false, onPress, request = false, ...row }: FormSelectProps) => (
  <Touch
    disabled={disabled}
    onPress={() => {
      Keyboard.dismiss();
      onPress?.();
    }}
  >
    {request ? <FormSelectReq {...row} /> : <FormSelectBase {...row} />}
  </Touch>
);

interface FormSwitchProps {
  label: string;
  value: boolean;
  disabled?: boolean;
  onChange: (isOn: boolean) => void;
}

/** Form row that is on or off. */
export const FormSwitch = ({ label, value, disabled, onChange }: FormSwitchProps) => (
  <View style={[styles.row, { justifyContent: 'space-between' }]}>
    <Label text={label} />
    <Switch
      aria-label={label}
      value={value}
      disabled={disabled}
      onValueChange={onChange}
      trackColor={{ true: theme.color.main, false: theme.color.line }}
      thumbColor={theme.color.card}
      // Its own colour in a browser, which knows no other.
      {...{ activeThumbColor: theme.color.card }}
    />
  </View>
);

export interface FormItemProps {
  labelName?: string;
  /** The value: a text, or an element that is placed as it is. */
  placeholder?: ReactNode;
  textStyle?: StyleProp<TextStyle>;
  itemStyle?: StyleProp<ViewStyle>;
}

/** Read-only form row. */
export const FormItem = ({ labelName, placeholder, textStyle, itemStyle }: FormItemProps) => (
  <View
    style={[
      styles.row,
      { alignItems: 'flex-start', justifyContent: 'space-between', gap: 20, paddingVertical: theme.space.md },
      itemStyle,
    ]}
  >
    <Label text={labelName} />
    {typeof placeholder === 'string' || typeof placeholder === 'number' ? (
      <Text
        allowFontScaling={false}
        style={[
          { flexShrink: 1, maxWidth: screenWidth * 0.6, fontSize: theme.font.md, lineHeight: 20, textAlign: 'right' },
          { color: theme.color.textSecond },
          textStyle,
        ]}
      >
        {placeholder}
      </Text>
    ) : (
      placeholder
    )}
  </View>
);
