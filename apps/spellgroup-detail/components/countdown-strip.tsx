import { StyleSheet, Text, View } from 'react-native';

import { grouponGoodsStatus } from '../../../api/goods/detail';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { Gradient } from '../../../zokit/basic/gradient';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { groupColors } from '../../../zokit/groupon/dialog';
import type { SpellGroupDetailStore } from '../store';

const shown = relaxed<SpellGroupDetailStore>()({ grouponDetails: 'grouponDetails', leaveEndingActivity: noop });

interface Props extends Relaxed<typeof shown> {
  /** The activity has ended. */
  onOver: () => void;
}

/** How many buyers make a group, how many have joined one, and how long the goods is sold that way. */
export const SpellGroupCountdownStrip = Relax(({ relaxProps: { grouponDetails, leaveEndingActivity }, onOver }: Props) => {
  const { grouponActivity, grouponDetailOptStatus } = grouponDetails;
  if (!grouponActivity) return null;
  const { grouponNum = 0, alreadyGrouponNum = 0, endTime } = grouponActivity;
  return (
    <Gradient colors={groupColors} style={styles.strip}>
      <Text allowFontScaling={false} style={styles.members}>
        <Text style={styles.number}>{grouponNum}</Text>人团
      </Text>
      <View style={styles.facts}>
        {grouponDetailOptStatus === grouponGoodsStatus.ended ? null : (
          <View style={styles.time}>
            <Text allowFontScaling={false} style={styles.text}>
              距离开团结束
            </Text>
            <ShopCountDown until={endTime} showTimeDays squareStyle endHandle={leaveEndingActivity} overHandler={onOver} />
          </View>
        )}
        <Text allowFontScaling={false} style={styles.text}>
          {alreadyGrouponNum}人已拼团
        </Text>
      </View>
    </Gradient>
  );
}, shown);

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, minHeight: 60, paddingHorizontal: theme.space.lg, paddingVertical: theme.space.sm },
  members: { flex: 1, fontSize: theme.font.lg, fontWeight: '600', color: theme.color.onMain },
  number: { fontSize: 30, fontWeight: '700' },
  facts: { alignItems: 'flex-end', gap: theme.space.xs },
  time: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: theme.space.sm },
  text: { fontSize: theme.font.sm, color: theme.color.onMain },
});
