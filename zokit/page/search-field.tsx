import { useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { SearchFrame } from '../form/search-box';

interface Props {
  value: string;
  onChange: (text: string) => void;
  /** For the search key of the keyboard, where a change alone does not search. */
  onSubmit?: () => void;
  placeholder: string;
  /** Its colour, where the usual grey would not stand out. */
  color?: string;
}

/** A search field to type into. `SearchBox` only leads to the search page. */
export const SearchField = ({ value, onChange, onSubmit, placeholder, color }: Props) => {
  const field = useRef<TextInput>(null);
  const clear = () => {
    onChange('');
    field.current?.focus();
  };
  return (
    <SearchFrame color={color}>
      <TextInput
        ref={field}
        // Where the keyboard opens by itself.
        autoFocus={globals.keyBoardShow}
        aria-label="搜索"
        value={value}
        onChangeText={onChange}
        onSubmitEditing={onSubmit}
        placeholder={placeholder}
        placeholderTextColor={theme.color.textThird}
        maxLength={100}
        inputMode="search"
        enterKeyHint="search"
        autoCorrect={false}
        autoComplete="off"
        style={styles.input}
      />
      {value ? (
        <Touch aria-label="清空" reach={10} onPress={clear}>
          <Icon name="close-circle" size={16} color={theme.color.textThird} />
        </Touch>
      ) : null}
    </SearchFrame>
  );
};

/** The same in a row of its own below a title bar, for lists that are searched in place. */
export const SearchRow = (props: Props) => (
  <View style={styles.row}>
    <SearchField {...props} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: theme.space.md, paddingVertical: theme.space.xs, backgroundColor: theme.color.card },
  input: {
    flex: 1,
    minWidth: 0,
    height: 36,
    paddingVertical: 0,
    fontSize: theme.font.md,
    color: theme.color.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
