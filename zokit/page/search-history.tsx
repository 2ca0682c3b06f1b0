/*
 * Shows earlier search words as chips under a heading, with a button that clears them. It keeps no
 * words itself: presses go out through callbacks, and the list changes when the caller passes
 * other words. Without words it offers a retry if there is an onRetry, else it says that nothing
 * has been searched for.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { useShownAgain } from '../../core/page';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { LoadFailed } from './load-failed';

/**
 * Holds one line and is at most 180 wide, so a long word is cut short and does not push the others
 * away.
 */
export const SearchChip = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch reach={6} onPress={onPress} style={styles.chip}>
    <Text numberOfLines={1} style={styles.chipText}>
      {text}
    </Text>
  </Touch>
);

interface Props {
  /** In the order to show. */
  words: readonly string[];
  /**
   * Gets the word itself. The chips are keyed by their place, so the same word may stand in the
   * list twice.
   */
  onPick: (word: string) => void;
  /**
   * Can only be called while there are words, as its button is not drawn without them.
   */
  onClear: () => void;
  /** The words could not be loaded; this tries again. */
  onRetry?: () => unknown;
}

/** What was searched for before, below the field of a search page. */
export const SearchHistory = ({ words, onPick, onClear, onRetry }: Props) => {
  // Coming back to the page tries again without a press. This happens on each return while onRetry
  // is passed, even if words are there, so passing it is what says that loading is still due.
  useShownAgain(() => void onRetry?.());
  // With "handled" a chip takes the first press while the keyboard is up; by default that press
  // would only close the keyboard.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.history}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} style={styles.title}>
          搜索历史
        </Text>
        {words.length ? (
          <Touch aria-label="清空搜索历史" reach={12} onPress={onClear}>
            <Icon name="trash-outline" size={18} color={theme.color.textThird} />
          </Touch>
        ) : null}
      </View>
      {words.length ? (
        <View style={styles.chips}>
          {words.map((word, place) => (
            <SearchChip key={place} text={word} onPress={() => onPick(word)} />
          ))}
        </View>
      ) : onRetry ? (
        <LoadFailed isLine onRetry={onRetry} />
      ) : (
        <View style={styles.none}>
          <Icon name="time-outline" size={40} color={theme.color.textDisabled} />
          <Text style={styles.noneText}>暂无搜索记录</Text>
        </View>
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  history: { gap: theme.space.md, padding: theme.space.lg },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  none: { alignItems: 'center', gap: theme.space.md, paddingVertical: 80 },
  noneText: { fontSize: theme.font.md, color: theme.color.textThird },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    height: 32,
    maxWidth: 180,
    justifyContent: 'center',
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.fill,
  },
  chipText: { fontSize: theme.font.sm, color: theme.color.text },
});
