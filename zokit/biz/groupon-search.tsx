import { memo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import type { GrouponCenterVO } from '../../api/groupon/records';
import { screenWidth, theme } from '../../core/layout';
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
  goodInfo: Partial<GrouponCenterVO>;
  /** Its place in the list. */
  id?: string | number;
  /** Behind the number of buyers. */
  joinedText?: string;
  button?: string;
}

/** A goods of the group-buy lists. */
export const GrouponListItem = memo(({ goodInfo, joinedText = '人已拼团', button = '立即参团' }: GrouponListItemProps) => {
  const { goodsInfoId, goodsImg, goodsName, grouponPrice, marketPrice, grouponNum, alreadyGrouponNum } = goodInfo;
  return (
    <Touch onPress={() => goodsInfoId && goTo('SpellGroupDetail', { skuId: goodsInfoId })} style={styles.card}>
      <ZOImage src={goodsImg} resizeMode="cover" width={WIDTH} height={188} />
      <View style={styles.texts}>
        <Text style={styles.name}>{goodsName}</Text>
        <View style={styles.offer}>
          <View style={styles.prices}>
            <SplitPrice price={addZero(grouponPrice)} />
            {marketPrice ? (
              <Text numberOfLines={1} style={styles.note}>
                单买{'\u00a0 '}¥{addZero(marketPrice)}
              </Text>
            ) : null}
          </View>
          <View style={styles.people}>
            <Text style={styles.note}>
              <Text style={{ color: theme.color.main }}>{grouponNum ?? 0}</Text>人团
            </Text>
            <Text style={styles.note}>{alreadyGrouponNum ?? 0}{joinedText}</Text>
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
GrouponListItem.displayName = 'GrouponListItem';

const WIDTH = screenWidth - 2 * theme.space.md;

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
    alignSelf: 'center',
    width: WIDTH,
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: theme.radius.md,
    borderColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  texts: { gap: theme.space.sm, padding: theme.space.md },
  name: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  offer: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  prices: { flex: 1 },
  people: { alignItems: 'flex-end' },
  note: { fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
  join: { height: 30, justifyContent: 'center', paddingHorizontal: theme.space.md, borderRadius: theme.radius.round },
  joinText: { fontSize: theme.font.md, color: theme.color.onMain },
});
