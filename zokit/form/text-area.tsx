/*
 * Two text fields of several lines, one with a fixed number of rows and a counter, the other
 * growing with its text. Both hand their props to `useFieldText` and spread its result onto the
 * shared `Field`, so the text shown and counted is the one in `content`, not `value` itself.
 */
import { StyleSheet, Text, TextInput, View, type KeyboardTypeOptions, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { isWeb, theme } from '../../core/layout';
import { useFieldText } from './field-text';

interface TextProps {
  /** What it holds, for screen readers. */
  label?: string;
  value?: string | null;
  onChange?: (text: string) => void;
  placeholder?: string;
  maxLength?: number;
  autoFocus?: boolean;
  keyboardType?: KeyboardTypeOptions;
}

interface FieldProps extends Pick<TextProps, 'label' | 'placeholder' | 'autoFocus' | 'keyboardType'> {
  content: ReturnType<typeof useFieldText>;
  look: StyleProp<TextStyle>;
}

/**
 * The order of the spreads matters: `content` wins over the plain props, and what is written after
 * it wins over both. Likewise `look` can override the common text style.
 */
const Field = ({ content, look, label, placeholder, ...field }: FieldProps) => (
  <TextInput
    {...field}
    {...content}
    multiline
    aria-label={label || placeholder}
    placeholder={placeholder}
    placeholderTextColor={theme.color.textThird}
    textAlignVertical="top"
    style={[styles.text, look]}
  />
);

export interface TextAreaProps extends TextProps {
  rows?: number;
  /** The number in the counter, where it is not that of all letters. */
  count?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * Line height of the text and unit of `rows` at once: 5 rows make a field 100 high, which holds
 * whole lines because the text has no padding.
 */
const LINE = 20;

/** Text field of several lines; with a `maxLength` it counts the letters. */
export const TextArea = (props: TextAreaProps) => {
  // `value` and `onChange` are kept out of `field`, as `TextInput` would call `onChange` with an
  // event instead of the text. The counter stops at the limit: 205 letters of 200 show as 200/200.
  const { rows = 5, count, style, value, onChange, maxLength, ...field } = props;
  const content = useFieldText(props, { ...field, given: value, onChange, maxLength });
  return (
    <View style={[styles.area, style]}>
      <Field {...field} content={content} look={{ height: rows * LINE }} />
      {maxLength ? (
        <Text allowFontScaling={false} style={styles.counter}>
          {`${count ?? Math.min(content.value.length, maxLength)}/${maxLength}`}
        </Text>
      ) : null}
    </View>
  );
};

export interface GrowingInputProps extends TextProps {
  style?: StyleProp<TextStyle>;
}

/** Text field that is as high as its text. */
export const GrowingInput = (props: GrowingInputProps) => {
  const { style, value, onChange, maxLength, ...field } = props;
  const content = useFieldText(props, { ...field, given: value, onChange, maxLength });
  // Shared by the field and its unseen copy in a browser; both must break lines alike, or the
  // height would be wrong.
  const look = [{ minHeight: 24 }, style];
  // In the copy below, the zero-width space gives an empty text, or an empty last line after a
  // line break, its height.
  if (!isWeb) return <Field {...field} content={content} look={look} />;
  // A browser's field keeps its height; an unseen copy of the text gives it.
  return (
    <View style={{ flex: 1 }}>
      <Text aria-hidden style={[styles.text, look, { opacity: 0 }]}>
        {`${content.value || field.placeholder || ''}\u200b`}
      </Text>
      <Field {...field} content={content} look={[look, styles.over]} />
    </View>
  );
};

/**
 * `over` takes the field out of the layout, so the copy alone sets the height that the field then
 * fills.
 */
const styles = StyleSheet.create({
  area: { padding: theme.space.md, borderRadius: theme.radius.md, backgroundColor: theme.color.fill },
  text: { padding: 0, fontSize: theme.font.md, lineHeight: LINE, color: theme.color.text, outlineStyle: 'solid', outlineWidth: 0 },
  counter: { marginTop: theme.space.xs, fontSize: theme.font.sm, textAlign: 'right', color: theme.color.textThird },
  over: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', overflow: 'hidden' },
});
