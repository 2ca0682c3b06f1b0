/*
 * Draws the head of a store's home page and the menu that drops from it. Both are tied to
 * `StoreMainStore`: the names in quotes are read from its state, and the `noop` entries stand for
 * its methods. The ellipsis calls `handClick(true)`, which sets `isMenuBoxFlag` and so brings up
 * the menu, which gets the same method to close itself. Until the store is known, blanks hold the
 * places of the logo and the menu button.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../../api/client';
import { SELF_RUN } from '../../../api/goods/records';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Submit } from '../../../zokit/basic/button';
import { Icon, type IconName } from '../../../zokit/basic/icon';
import { Tag } from '../../../zokit/basic/tag';
import { Touch } from '../../../zokit/basic/touch';
import { HoverNavMenuBox } from '../../../zokit/overlay/hover-menu';
import { useHeaderHeight } from '../../../zokit/page/header';
import { StoreLogo } from '../../../zokit/stores/logo';
import type { StoreMainStore } from '../store';

/**
 * The picture carries no words, so the label is what a screen reader has to say.
 */
const HeadIcon = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touch aria-label={label} reach={4} onPress={onPress} style={styles.icon}>
    <Icon name={icon} size={22} />
  </Touch>
);

/**
 * Holds no state of its own: a press changes nothing here until the store puts a new `isFollowed`
 * into its state. The grey look comes last in each style list, so it overrides the usual one.
 */
const FollowButton = ({ isFollowed, onClick }: { isFollowed: boolean; onClick: () => unknown }) => (
  <Submit
    text={
      isFollowed ? (
        '已关注'
      ) : (
        <>
          <Icon name="heart-outline" size={12} color={theme.color.onMain} /> 关注
        </>
      )
    }
    onClick={onClick}
    boxStyle={[styles.follow, isFollowed && styles.followed]}
    btnTextStyle={[{ fontSize: theme.font.sm }, isFollowed && { color: theme.color.textSecond }]}
  />
);

/**
 * `menuList` counts three ways in the head: null keeps a blank as wide as the button, an empty
 * list leaves neither blank nor button, and a filled one shows the button. A score that is missing
 * or 0 is shown as 5, because `||` replaces both.
 */
const shown = relaxed<StoreMainStore>()({ store: 'store', isShow: 'isShow', menuList: 'menuList', changeFollow: noop, handClick: noop });

/** Whose home it is. */
export const StoreMainHeader = Relax(
  ({ relaxProps: { store, isShow, menuList, changeFollow, handClick }, storeId }: Relaxed<typeof shown> & { storeId: Id }) => (
    <View style={styles.head}>
      {store ? <StoreLogo src={store.storeLogo} size={48} /> : <View style={styles.noLogo} />}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {store?.storeName}
        </Text>
        <View style={styles.facts}>
          {store?.companyType === SELF_RUN ? <Tag text="自营" /> : null}
          {store && isShow ? (
            <Text allowFontScaling={false} numberOfLines={1} style={styles.score}>
              综合评分 {addZero(store.storeEvaluateSumVO?.sumCompositeScore || 5)}
            </Text>
          ) : null}
        </View>
      </View>
      {store ? <FollowButton isFollowed={!!store.isFollowed} onClick={() => changeFollow(storeId)} /> : null}
      <HeadIcon icon="search" label="搜索本店商品" onPress={() => goTo('StoreSearch', { storeId })} />
      {menuList ? null : <View style={styles.icon} />}
      {menuList?.length ? <HeadIcon icon="ellipsis-horizontal" label="菜单" onPress={() => handClick(true)} /> : null}
    </View>
  ),
  shown,
);

/** The menu that the header opens. Covers the whole page, so it stands last in it. */
export const StoreMainMenu = Relax(({ relaxProps: { menuList, isMenuBoxFlag, handClick } }) => {
  // The menu begins where the head ends: the page header's height plus 72. `HEIGHT` stands further
  // down, which works because it is read at drawing time, when the module has long been loaded.
  const top = useHeaderHeight() + HEIGHT;
  return isMenuBoxFlag && menuList ? <HoverNavMenuBox menuList={menuList} changeShow={handClick} style={{ top }} /> : null;
}, relaxed<StoreMainStore>()({ menuList: 'menuList', isMenuBoxFlag: 'isMenuBoxFlag', handClick: noop }));

/**
 * Shared by the head's style and the menu's offset, so that the two can't drift apart.
 */
const HEIGHT = 72;

/**
 * `noLogo` has the 48 by 48 of the real logo and `facts` a fixed height, so nothing jumps when the
 * store arrives.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: HEIGHT,
    paddingHorizontal: theme.space.md,
    backgroundColor: theme.color.card,
  },
  noLogo: { width: 48, height: 48, borderRadius: theme.radius.md, backgroundColor: theme.color.fill },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  facts: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, height: 16 },
  score: { flexShrink: 1, fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
  follow: { width: 60, height: 30 },
  followed: { borderWidth: 1, borderColor: theme.color.textDisabled, backgroundColor: theme.color.card },
  icon: { width: 28, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
