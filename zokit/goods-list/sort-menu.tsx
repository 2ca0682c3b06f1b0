import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { DropDown } from './drop-down';
import { SortArrows, sortWords } from './sort-bar';
import { isSortedBy, nextSort, type SortOption } from './sorts';

interface Props<S> {
  isOpen: boolean;
  options: readonly SortOption<S>[];
  current: S;
  /** The shop shows evaluations, so that goods can be sorted by them. */
  isShow?: boolean;
  onSort: (sort: S) => void;
  onClose: () => void;
}

/** The orders of a list, below its bar. */
export function SortMenu<S>({ isOpen, options, current, isShow, onSort, onClose }: Props<S>) {
  return (
    <DropDown isOpen={isOpen} onClose={onClose}>
      <View role="menu" style={{ paddingVertical: theme.space.xs }}>
        {options
          .filter(({ ofEvaluations }) => isShow || !ofEvaluations)
          .map((option) => {
            const isChosen = isSortedBy(option, current);
            return (
              <Touch
                key={option.text}
                role="menuitem"
                aria-label={sortWords(option, current)}
                reach={2}
                onPress={() => onSort(nextSort(option, current))}
                style={styles.item}
              >
                <Text style={[styles.text, isChosen && styles.chosen]}>{option.text}</Text>
                <SortArrows option={option} current={current} />
                <View style={{ flex: 1 }} />
                {isChosen ? <Icon name="checkmark" size={18} color={theme.color.main} /> : null}
              </Touch>
            );
          })}
      </View>
    </DropDown>
  );
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, height: 40, paddingHorizontal: theme.space.lg },
  text: { fontSize: theme.font.md, color: theme.color.text },
  chosen: { fontWeight: '600', color: theme.color.main },
});
