/*
 * Draws the head of the member centre: avatar, name and level badge, and below them pills that
 * lead to the growth and points pages. `Relax` hands it three fields of the store, which may still
 * be null. A missing customer therefore gives an empty name and a growth of 0, while the points
 * pill stays away until points are on and a balance is known. A balance of 0 does show.
 */
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { Relax, relaxed } from '../../../core/quorra';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { Avatar } from '../../../zokit/biz/avatar';
import { LevelBadge } from '../../../zokit/biz/level-badge';
import type { MemberCenterStore } from '../store';

/**
 * Label and value stand in one `Text` without a space between them, so "成长值:" and 0 read "成长值:0"
 * and are cut off as one line. The text doesn't scale with the phone's font setting because the
 * pill's height is fixed.
 */
const Pill = ({ label, value, onPress }: { label: string; value: number; onPress: () => void }) => (
  <Touch role="link" reach={8} onPress={onPress} style={styles.pill}>
    <Text allowFontScaling={false} numberOfLines={1} style={styles.pillText}>
      {label}
      {value}
    </Text>
    <Icon name="caret-forward" size={10} color={theme.color.onMain} />
  </Touch>
);

/** Who the customer is, and what the shop counts of him. */
export const MemberHeader = Relax(
  ({ relaxProps: { userInfo, pointsIsOpen, pointsAvailable } }) => (
    <Gradient colors={theme.gradientHead} style={styles.head}>
      <Avatar src={userInfo?.headImg} size={56} />
      <View style={styles.facts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {userInfo?.customerName}
          </Text>
          <LevelBadge rankBadgeImg={userInfo?.rankBadgeImg} customerLevelName={userInfo?.customerLevelName} />
        </View>
        <View style={[styles.line, styles.pills]}>
          <Pill label="成长值:" value={userInfo?.customerGrowthValue ?? 0} onPress={() => goTo('GrowthValue')} />
          {pointsIsOpen && pointsAvailable !== null ? <Pill label="积分值:" value={pointsAvailable} onPress={() => goTo('PointsList')} /> : null}
        </View>
      </View>
    </Gradient>
  ),
  relaxed<MemberCenterStore>()({ userInfo: 'userInfo', pointsIsOpen: 'pointsIsOpen', pointsAvailable: 'pointsAvailable' }),
);

/** What the rights lie over. */
export const OVERLAP = 28;

/**
 * `OVERLAP` is added to the head's bottom padding because the rights card moves up by the same
 * amount; changing only one of the two would cover the pills or leave a gap. It has to be declared
 * above this call, which reads it while the module loads.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    margin: theme.space.md,
    marginBottom: 0,
    padding: theme.space.lg,
    paddingBottom: theme.space.lg + OVERLAP,
    borderRadius: theme.radius.lg,
  },
  facts: { flex: 1, gap: theme.space.sm },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  name: { flexShrink: 1, fontSize: theme.font.xl, lineHeight: 24, fontWeight: '700', color: theme.color.onMain },
  // One below the other rather than cut off.
  pills: { flexWrap: 'wrap' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: 24,
    paddingHorizontal: theme.space.sm,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.7)',
    borderRadius: 12,
  },
  pillText: { flexShrink: 1, fontSize: theme.font.sm, color: theme.color.onMain },
});
