import type { ReactNode } from 'react';
import {
  Keyboard,
  StyleSheet,
  Text,
  TextInput,
  View,
  type KeyboardTypeOptions,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { screenWidth, theme } from '../core/layout';
import { useFieldText } from './field-text';
import { Icon } from './icon';
import { Touch } from './touch';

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
  label: { fontSize: theme.font.md, color: theme.color.text },
  value: { flex: 1, fontSize: theme.font.md, textAlign: 'right' },
  field: {
    flex: 1,
    alignSelf: 'stretch',
    marginLeft: theme.space.sm,
    padding: 0,
    fontSize: theme.font.md,
    color: theme.color.text,
    outlineStyle: 'solid', outlineWidth: 0,
  },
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

export interface FormInputProps {
  label?: string;
  /** The text shown; taken over again whenever the owner redraws, so it must follow `onChange`. */
  defaultValue?: string | null;
  placeholder?: string;
  onChange?: (text: string) => void;
  required?: boolean;
  maxLength?: number;
  /** "number" and "tel" refuse a text longer than `maxLength` that a keyboard lets through. */
  type?: string;
  disabled?: boolean;
  multiline?: boolean;
  keyboardType?: KeyboardTypeOptions;
  autoFocus?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  rightStyle?: StyleProp<ViewStyle>;
  rightTextStyle?: StyleProp<TextStyle>;
  textAlignRight?: StyleProp<TextStyle>;
}

/** Form row with a text field. */
export const FormInput = (props: FormInputProps) => {
  const { label, placeholder, onChange, required, maxLength, type, disabled, multiline } = props;
  const { field, text, setText } = useFieldText(props, props.defaultValue ?? '');
  const change = (next: string) => {
    const tooLong = (type === 'number' || type === 'tel') && maxLength !== undefined && next.length > maxLength;
    setText(tooLong ? text.slice(0, maxLength) : next);
    if (!tooLong) onChange?.(next);
  };

  return (
    <View style={[styles.row, props.itemStyle]}>
      {required ? <Star /> : null}
      <Label text={label} />
      <View style={[{ flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' }, props.rightStyle]}>
        {disabled ? (
          <Text
            allowFontScaling={false}
            numberOfLines={1}
            style={[styles.field, { alignSelf: 'center', color: theme.color.textThird }, props.rightTextStyle]}
          >
            {text}
          </Text>
        ) : (
          <TextInput
            ref={field}
            aria-label={label || placeholder}
            aria-required={required}
            value={text}
            placeholder={placeholder}
            placeholderTextColor={theme.color.textThird}
            onChangeText={change}
            maxLength={maxLength}
            multiline={multiline}
            keyboardType={props.keyboardType}
            autoFocus={props.autoFocus}
            style={[styles.field, multiline && { paddingVertical: theme.space.md }, props.textAlignRight]}
          />
        )}
      </View>
    </View>
  );
};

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
