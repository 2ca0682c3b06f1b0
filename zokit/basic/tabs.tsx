import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View, type LayoutRectangle } from 'react-native';

import { theme } from '../../core/layout';
import { Badge } from './badge';
import { Touch } from './touch';

export interface Tab<K> {
  key: K;
  /** With its count, if it has one: "待评价 3". */
  label: string;
  /** What is new there. */
  badge?: string | number;
}

interface Props<K> {
  tabs: readonly Tab<K>[];
  selected: K;
  /** Also called for the selected tab. */
  onSelect: (key: K) => void;
  /** Stands on a dark or coloured ground, which it lets through. */
  isOnDark?: boolean;
}

/** A page's tabs. They share the width, and scroll where they don't fit; the selected one is kept in sight. */
export function Tabs<K extends string | number | null>({ tabs, selected, onSelect, isOnDark }: Props<K>) {
  const row = useRef<ScrollView>(null);
  const width = useRef(0);
  const places = useRef(new Map<K, LayoutRectangle>());
  const [show] = useState(() => (key: K, animated: boolean) => {
    const place = places.current.get(key);
    if (place && width.current) row.current?.scrollTo({ x: place.x + (place.width - width.current) / 2, animated });
  });
  useEffect(() => show(selected, true), [show, selected]);

  return (
    <View style={[styles.bar, isOnDark && styles.clear]}>
      <ScrollView
        ref={row}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
        onLayout={({ nativeEvent }) => {
          width.current = nativeEvent.layout.width;
          show(selected, false);
        }}
      >
        {tabs.map(({ key, label, badge }) => {
          const isSelected = key === selected;
          return (
            <Touch
              key={key}
              role="tab"
              aria-selected={isSelected}
              onLayout={({ nativeEvent }) => {
                places.current.set(key, nativeEvent.layout);
                if (isSelected) show(key, false);
              }}
              onPress={() => onSelect(key)}
              style={styles.tab}
            >
              <Badge text={badge}>
                <Text allowFontScaling={false} style={[styles.label, isOnDark && styles.labelOnDark, isSelected && (isOnDark ? styles.selectedOnDark : styles.selected)]}>
                  {label}
                </Text>
              </Badge>
              {isSelected ? <View style={[styles.line, isOnDark && { backgroundColor: theme.color.onMain }]} /> : null}
            </Touch>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: theme.touch, backgroundColor: theme.color.card },
  row: { flexGrow: 1, paddingHorizontal: theme.space.xs },
  clear: { backgroundColor: 'transparent' },
  tab: { flexGrow: 1, height: theme.touch, alignItems: 'center', justifyContent: 'center', paddingHorizontal: theme.space.xs },
  // Room for the badge on both sides, so that the text stays in the middle.
  label: { paddingHorizontal: theme.space.sm, fontSize: theme.font.md, color: theme.color.textSecond },
  selected: { fontWeight: '600', color: theme.color.main },
  labelOnDark: { color: 'rgba(255,255,255,0.75)' },
  selectedOnDark: { fontWeight: '600', color: theme.color.onMain },
  line: { position: 'absolute', bottom: 2, width: 24, height: 3, borderRadius: 2, backgroundColor: theme.color.main },
});
