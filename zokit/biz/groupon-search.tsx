/*
 * Draws two parts of the group-buy pages, both from their props alone and without state. The bar
 * looks like a search field but is a single touch area that opens the search page with the present
 * words. The card shows one goods with its price and number of buyers, and opens the group-buy
 * detail. `PICTURE` and `styles` stand below the components, which works because they are read
 * only when something is drawn, after the module has loaded.
 */
import { memo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import type { GrouponCenterVO } from '../../api/groupon/records';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { addZero } from '../../core/util';
import { Gradient } from '../basic/gradient';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';
import { Touch } from '../basic/touch';
import { SplitPrice } from './price';

interface GrouponSearchProps {
  /** The words of the present search. */
  queryString?: string;
  /**
   * Laid over the bar's own style, so it wins where both set the same key.
   */
  boxStyle?: StyleProp<ViewStyle>;
}

/** Leads to the search for group buys. */
export const GrouponSearch = ({ queryString = '', boxStyle }: GrouponSearchProps) => (
  <View style={[styles.bar, boxStyle]}>
    <Touch
      aria-label={`搜索拼团商品${queryString && `，${queryString}`}`}
      reach={4}
      onPress={() => goTo('Search', { queryString, key: 'groupon' })}
      style={styles.field}
    >
      <Icon name="search" size={16} color={theme.color.textThird} />
      <Text numberOfLines={1} style={[styles.words, !queryString && { color: theme.color.textThird }]}>
        {queryString || '爱拼才会赢'}
      </Text>
    </Touch>
  </View>
);

export interface GrouponListItemProps {
  /**
   * Any field may be absent. Missing buyer numbers are drawn as 0, and a market price that is
   * missing or 0 leaves out its line.
   */
  goodInfo: Partial<GrouponCenterVO>;
  /** Its place in the list. */
  id?: string | number;
  /** Behind the number of buyers. */
  joinedText?: string;
  /**
   * Only a label: the whole card takes the press, and the coloured field has no handler of its
   * own.
   */
  button?: string;
}

/** A goods of the group-buy lists. */
export const GrouponListItem = memo(({ goodInfo, joinedText = '人已拼团', button = '立即参团' }: GrouponListItemProps) => {
  // `memo` compares the props shallowly, so changed goods must arrive as a new object; a change
  // made inside the old one would not be drawn.
  const { goodsInfoId, goodsImg, goodsName, grouponPrice, marketPrice, grouponNum, alreadyGrouponNum } = goodInfo;
  // Without a `goodsInfoId` a press does nothing, since the detail page is opened by that id.
  return (
    <Touch onPress={() => goodsInfoId && goTo('SpellGroupDetail', { skuId: goodsInfoId })} style={styles.card}>
      <ZOImage src={goodsImg} resizeMode="cover" width={PICTURE} height={PICTURE} style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {goodsName}
        </Text>
        <Text numberOfLines={1} style={styles.note}>
          <Text style={{ color: theme.color.mainDark }}>{grouponNum ?? 0}人团</Text>
          {'\u00a0\u00a0'}
          {alreadyGrouponNum ?? 0}
          {joinedText}
        </Text>
        <View style={styles.offer}>
          <View style={styles.prices}>
            <SplitPrice price={addZero(grouponPrice)} />
            {marketPrice ? (
              <Text numberOfLines={1} style={styles.note}>
                单买{'\u00a0 '}¥{addZero(marketPrice)}
              </Text>
            ) : null}
          </View>
          <Gradient colors={theme.gradient} style={styles.join}>
            <Text allowFontScaling={false} style={styles.joinText}>
              {button}
            </Text>
          </Gradient>
        </View>
      </View>
    </Touch>
  );
});
// The arrow function inside `memo` has no name of its own, so developer tools and warnings take it
// from here.
GrouponListItem.displayName = 'GrouponListItem';

/**
 * Side of the square picture and also the least height of the texts beside it. With `marginTop:
 * 'auto'` on the offer, the price row therefore sits at the bottom edge even when the name is
 * short.
 */
const PICTURE = 128;

/**
 * In the offer row the prices grow and the button keeps its size. If both don't fit, the button
 * wraps to the next line, where `marginLeft: 'auto'` holds it at the right.
 */
const styles = StyleSheet.create({
  bar: { zIndex: 1, width: '100%', paddingHorizontal: theme.space.md, paddingVertical: theme.space.sm },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    height: 36,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.card,
  },
  words: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
  card: {
    flexDirection: 'row',
    gap: 10,
    marginHorizontal: theme.space.md,
    padding: 10,
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  picture: { borderRadius: 6 },
  texts: { flex: 1, gap: 5, minHeight: PICTURE },
  name: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  offer: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: theme.space.sm, marginTop: 'auto' },
  prices: { flexGrow: 1 },
  note: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textThird },
  join: { height: 30, marginLeft: 'auto', justifyContent: 'center', paddingHorizontal: theme.space.md, borderRadius: theme.radius.round },
  joinText: { fontSize: theme.font.md, color: theme.color.onMain },
});
