/*
 * Shows the card that lies over the foot of the head: a bar with the way to the next level, then a
 * sideways scrolling row of the customer's own rights and, faded, those of higher levels.
 * `levelProgress` finds the current level, and both groups of rights follow from it. An empty card
 * of fixed height holds the place until the customer is there and the levels have either come or
 * failed. After a failure the card offers a retry through the store's `loadMissing`.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';

import type { CustomerLevelRightsVO } from '../../../api/points/levels';
import { levelProgress } from '../../../api/points/rules';
import { screenWidth, theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Gradient } from '../../../zokit/basic/gradient';
import { Touch } from '../../../zokit/basic/touch';
import { LevelBar } from '../../../zokit/biz/level-bar';
import { ZOImage } from '../../../zokit/media/image';
import { LoadFailed } from '../../../zokit/page/load-failed';
import { rightsAhead } from '../rights';
import type { MemberCenterStore } from '../store';
import { OVERLAP } from './header';

/**
 * For a held right `levelId` is the customer's own level, for one ahead the lowest higher level
 * that brings it, so a press opens the level that the right belongs to.
 */
interface RightProps {
  right: CustomerLevelRightsVO;
  /** Level whose rights a press shows. */
  levelId: number;
  /** Not held yet. */
  isAhead?: boolean;
}

/**
 * Fading can't be heard, so the label for screen readers says in words that the right isn't held
 * yet.
 */
const Right = ({ right: { rightsName, rightsLogo }, levelId, isAhead }: RightProps) => (
  <Touch
    role="link"
    aria-label={isAhead ? `${rightsName}，尚未获得` : rightsName}
    onPress={() => goTo('ClassEquity', { id: levelId })}
    style={[styles.right, isAhead && styles.ahead]}
  >
    <ZOImage src={rightsLogo} style={styles.logo} />
    <Text allowFontScaling={false} numberOfLines={1} style={styles.name}>
      {rightsName}
    </Text>
  </Touch>
);

/** How far the next level is, and what the customer's own and the higher ones bring. */
export const RightsCard = Relax(
  ({ relaxProps: { userInfo, levels, hasNoLevels, loadMissing } }) => {
    // What lies below must not jump as they arrive.
    if (!userInfo || !(levels || hasNoLevels)) return <Gradient colors={COLORS} style={[styles.card, { height: HEIGHT }]} />;
    // `levels` can be null here only after a failed load; the empty list keeps the calculation
    // going, and the retry line is drawn instead of the bar.
    const progress = levelProgress(levels ?? [], userInfo);
    const own = progress.current?.customerLevelRightsVOS ?? [];
    // `rightsAhead` looks the current level up with `indexOf`, so it must be the very object from
    // this array. A copy would give -1, and the search would then start at the lowest level.
    const ahead = rightsAhead(levels ?? [], progress.current);
    // Loaded levels without rights leave nothing to show, so the card goes. After a failed first
    // load both lists are empty too, but `levels` is null and the card stays for its retry.
    if (levels && !own.length && !ahead.length) return null;
    // The `!` on `progress.current` below holds because `own` has entries only if there is a
    // current level.
    return (
      <Gradient colors={COLORS} style={styles.card}>
        <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
          等级会员权益
        </Text>
        {levels ? (
          <>
            {/* Whoever has just reached the next level lacks nothing; the shop may take a while to lift him. */}
            <LevelBar progress={progress} missing={progress.missing < 0 ? 1 : progress.missing}>
              当前成长值{'\u00a0'}
              <Text style={{ color: theme.color.main }}>{userInfo.customerGrowthValue ?? 0}</Text>
            </LevelBar>
            <ScrollView horizontal showsHorizontalScrollIndicator={false}>
              {own.map((right) => (
                <Right key={right.rightsId} right={right} levelId={progress.current!.customerLevelId} />
              ))}
              {ahead.map((right) => (
                <Right key={right.rightsId} right={right} levelId={right.customerLevelId} isAhead />
              ))}
            </ScrollView>
          </>
        ) : (
          <LoadFailed isLine onRetry={loadMissing} />
        )}
      </Gradient>
    );
  },
  relaxed<MemberCenterStore>()({ userInfo: 'userInfo', levels: 'levels', hasNoLevels: 'hasNoLevels', loadMissing: noop }),
);

const COLORS = ['#fff6e9', '#ffe6c7'];
/** With all that it usually holds. */
const HEIGHT = 165;

/**
 * On a screen 375 wide a right takes (375 - 24) * 0.22 = 77.22, so five need about 386 and the row
 * scrolls.
 */
const styles = StyleSheet.create({
  card: {
    gap: theme.space.md,
    marginTop: -OVERLAP,
    marginHorizontal: theme.space.md,
    padding: theme.space.md,
    borderRadius: theme.radius.lg,
  },
  title: { fontSize: theme.font.lg, fontWeight: '700', color: '#6b4a1f' },
  right: { width: (screenWidth - 24) * 0.22, alignItems: 'center', gap: theme.space.xs, paddingVertical: theme.space.xs },
  ahead: { opacity: 0.4 },
  logo: { width: 32, height: 32 },
  name: { fontSize: theme.font.sm, color: '#6b4a1f' },
});
