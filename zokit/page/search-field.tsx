import { StyleSheet, TextInput, View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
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
export const SearchField = ({ value, onChange, onSubmit, placeholder, color }: Props) => (
  <SearchFrame color={color}>
    <TextInput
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
      clearButtonMode="while-editing"
      autoCorrect={false}
      autoComplete="off"
      style={styles.input}
    />
  </SearchFrame>
);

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
