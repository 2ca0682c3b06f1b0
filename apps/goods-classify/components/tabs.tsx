import { useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { Relax, noop, relaxed } from '../../../core/quorra';
import { Touch } from '../../../zokit/basic/touch';
import type { GoodsClassifyStore } from '../store';

/** The tabs before this one are in sight when the row is at its start. */
const FIRST_SCROLLED = 3;

/** The kinds of goods, in one row that brings the selected one into sight. */
export const ClassifyTabs = Relax(
  ({ relaxProps: { tabs, key: selected, changeTopActive } }) => {
    const row = useRef<ScrollView>(null);
    const lefts = useRef<number[]>([]);
    const scrollTo = (place: number) =>
      row.current?.scrollTo({ x: place < FIRST_SCROLLED ? 0 : (lefts.current[place] ?? 0), animated: true });

    const showSelected = useEffectEvent(() => {
      if (selected !== null) scrollTo(selected);
    });
    useEffect(() => {
      const timer = setTimeout(showSelected, 500);
      return () => clearTimeout(timer);
    }, [tabs, selected]);

    return (
      <View style={styles.bar}>
        <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} role="tablist" contentContainerStyle={styles.row}>
          {tabs.map(({ label, key, children }) => (
            <Touch
              key={key}
              role="tab"
              aria-selected={key === selected}
              onLayout={({ nativeEvent }) => {
                // A selected tab is wider, so later measures would depend on the one before.
                lefts.current[key] ??= nativeEvent.layout.x;
              }}
              onPress={() => {
                changeTopActive(key, children);
                scrollTo(key);
              }}
              style={styles.tab}
            >
              <Text allowFontScaling={false} style={[styles.label, key === selected && styles.selected]}>
                {label}
              </Text>
              {key === selected ? <View style={styles.line} /> : null}
            </Touch>
          ))}
        </ScrollView>
      </View>
    );
  },
  relaxed<GoodsClassifyStore>()({ tabs: 'tabs', key: 'key', changeTopActive: noop }),
);

const styles = StyleSheet.create({
  bar: { height: theme.touch, backgroundColor: theme.color.card },
  row: { paddingHorizontal: theme.space.sm },
  tab: { height: theme.touch, alignItems: 'center', justifyContent: 'center', paddingHorizontal: theme.space.md },
  label: { fontSize: theme.font.md, color: theme.color.textSecond },
  selected: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.main },
  line: { position: 'absolute', bottom: 4, width: 20, height: 3, borderRadius: 2, backgroundColor: theme.color.main },
});
