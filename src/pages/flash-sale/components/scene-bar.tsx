/*
 * Lays the time slots out as a row of tabs and scrolls the chosen one towards the middle. The
 * choice belongs to the parent, which passes `chosen` and learns of a press through `onChoose`.
 * Only the width of the visible row is kept here. It is measured on layout, and the effect scrolls
 * whenever that width or the choice changes.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { FlashSaleActivityVO } from '../../../../api/marketing/records';
import { theme } from '../../../../core/layout';
import { Gradient } from '../../../../zokit/basic/gradient';
import { Icon } from '../../../../zokit/basic/icon';
import { Touch } from '../../../../zokit/basic/touch';

interface Props {
  scenes: readonly FlashSaleActivityVO[];
  /** Place of the chosen one, or -1. */
  chosen: number;
  onChoose: (scene: FlashSaleActivityVO) => void;
}

/**
 * The scroll position is worked out from this width, so each tab must really be as wide; the
 * `scene` style uses the same constant.
 */
const WIDTH = 78;

/** The time slots of the flash sale, side by side; the chosen one comes into sight. */
export const SceneBar = ({ scenes, chosen, onChoose }: Props) => {
  const row = useRef<ScrollView>(null);
  // 0 means that the row has not been laid out yet, and the effect waits for that.
  const [width, setWidth] = useState(0);
  useEffect(() => {
    // Middle of the tab less half of the row: for `chosen` 4 and a width of 300 that is 4.5 * 78 -
    // 150 = 201.
    if (width) row.current?.scrollTo({ x: (chosen + 0.5) * WIDTH - width / 2 });
  }, [chosen, width]);
  return (
    <View style={styles.bar}>
      <View style={styles.logo}>
        <Icon name="flash" size={22} color={theme.color.main} />
        <Text allowFontScaling={false} style={styles.logoText}>
          整点抢
        </Text>
      </View>
      <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} role="tablist" onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {scenes.map((scene, place) => {
          // With -1 no place matches, and no tab is marked. The key below joins date and time, as
          // the same time may occur on two days.
          const isChosen = place === chosen;
          return (
            <Touch key={`${scene.activityDate} ${scene.activityTime}`} role="tab" aria-selected={isChosen} onPress={() => onChoose(scene)} style={styles.scene}>
              <Text allowFontScaling={false} style={[styles.time, isChosen && { color: theme.color.main }]}>
                {scene.activityTime}
              </Text>
              <Gradient colors={isChosen ? theme.gradient : []} style={styles.pill}>
                <Text allowFontScaling={false} numberOfLines={1} style={[styles.status, isChosen && { color: theme.color.onMain }]}>
                  {scene.status}
                </Text>
              </Gradient>
            </Touch>
          );
        })}
      </ScrollView>
    </View>
  );
};

/**
 * Bar and tabs share the height of 64, so a tab can be pressed over the full height of the bar.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 64, marginTop: theme.space.md, backgroundColor: theme.color.card },
  logo: { width: 62, alignItems: 'center', gap: 2, borderRightWidth: StyleSheet.hairlineWidth, borderRightColor: theme.color.line },
  logoText: { fontSize: theme.font.xs, fontWeight: '600', color: theme.color.main },
  scene: { width: WIDTH, height: 64, alignItems: 'center', justifyContent: 'center', gap: 4 },
  time: { fontSize: theme.font.xl, lineHeight: 22, fontWeight: '700', color: theme.color.text },
  pill: { paddingHorizontal: theme.space.sm, borderRadius: 9 },
  status: { fontSize: theme.font.xs, lineHeight: 18, color: theme.color.textThird },
});
