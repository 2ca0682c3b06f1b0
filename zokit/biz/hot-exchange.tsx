/*
 * Draws a card with the most exchanged points goods, three to a page. `HotExchange` cuts the goods
 * into pages, the carousel draws each through `renderPage`, and every tile gets its rank across
 * all pages. The order of `goods` is taken as the ranking; nothing is sorted here. The tile width
 * follows from the screen width, and the heights of the carousel and of the loading card are built
 * on it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { PointsGoodsVO } from '../../api/points/records';
import { screenWidth, theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Card } from '../basic/card';
import { Touch } from '../basic/touch';
import { Carousel } from '../media/carousel';
import { ZOImage } from '../media/image';

/**
 * Null and an empty list differ: null keeps an empty card in place, an empty list removes the card
 * altogether.
 */
interface Props {
  /** Null while they load: what lies below must not jump as they arrive. */
  goods: readonly PointsGoodsVO[] | null;
  /** At the right of the title: a way to the points mall. */
  action?: ReactNode;
}

/**
 * Sets the page size and the tile width, and also how many ranks show a number. `rankColors` has
 * one entry for each of those ranks, so change them together.
 */
const PER_PAGE = 3;

/**
 * `number` is the page's index from 0: the last tile of the second page has rank 1 * 3 + 2 = 5.
 * Standing outside the component, the function stays the same from one draw to the next.
 */
const renderPage = (page: readonly PointsGoodsVO[], number: number) => (
  <View style={styles.page}>
    {page.map((one, place) => (
      <Tile key={one.pointsGoodsId} offer={one} rank={number * PER_PAGE + place} />
    ))}
  </View>
);

/** The goods that customers spend most of their points on, three at a time. Draws nothing while there are none. */
export const HotExchange = ({ goods, action }: Props) => {
  if (!goods) return <Card style={styles.room} />;
  if (!goods.length) return null;
  // 7 goods give ceil(7 / 3) = 3 pages, the last with a single tile; `slice` simply stops at the
  // end.
  const pages = Array.from({ length: Math.ceil(goods.length / PER_PAGE) }, (_, page) => goods.slice(page * PER_PAGE, (page + 1) * PER_PAGE));
  return (
    <Card>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
          热门兑换
        </Text>
        {action}
      </View>
      <Carousel data={pages} renderItem={renderPage} style={styles.pages} />
    </Card>
  );
};

/** The first three by their rank. */
const rankColors = ['#e02f2f', '#fe4c00', '#ff8000'];

/**
 * `rank` counts from 0. Ranks 0 to 2 show 1 to 3 in their own colours, and from 3 on the label is
 * 热 in the fallback colour.
 */
const Tile = ({ offer, rank }: { offer: PointsGoodsVO; rank: number }) => {
  const { pointsGoodsId, points, goods, goodsInfo } = offer;
  // The offer's own id steps in when the nested goods info is missing or has none. For the picture
  // below, `||` lets an empty address fall back too.
  const skuId = goodsInfo?.goodsInfoId ?? offer.goodsInfoId;
  return (
    <Touch role="link" onPress={() => goTo('GoodsDetail', { skuId, pointsGoodsId })} style={styles.tile}>
      <ZOImage src={goodsInfo?.goodsInfoImg || goods?.goodsImg} style={styles.picture} />
      <Text allowFontScaling={false} numberOfLines={1} style={styles.name}>
        {goodsInfo?.goodsInfoName}
      </Text>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.unit}>
        <Text style={styles.points}>{points}</Text>
        {'\u00a0积分'}
      </Text>
      <Text allowFontScaling={false} style={[styles.rank, { backgroundColor: rankColors[rank] ?? '#fea900' }]}>
        {rank < PER_PAGE ? rank + 1 : '热'}
      </Text>
    </Touch>
  );
};

const GAP = theme.space.sm;
const PAD = theme.space.md;
/**
 * Takes four paddings, two of them the page's own, and the two gaps between three tiles off the
 * screen width. Rounding down keeps the three from growing wider than that room.
 */
const TILE = Math.floor((screenWidth - 4 * PAD - (PER_PAGE - 1) * GAP) / PER_PAGE);

/**
 * `room` is as high as the head's least height plus the carousel, so nothing below moves when the
 * goods arrive. Keep its 56 equal to the one in `pages`: it holds the two text lines under the
 * picture, whose font scaling is off so that they still fit.
 */
const styles = StyleSheet.create({
  room: { height: theme.touch + TILE + 56 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: theme.touch, paddingHorizontal: PAD },
  title: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.text },
  pages: { height: TILE + 56 },
  page: { flexDirection: 'row', gap: GAP, paddingHorizontal: PAD },
  tile: { width: TILE },
  picture: { width: TILE, height: TILE, borderRadius: theme.radius.md },
  name: { marginTop: theme.space.xs, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.text },
  unit: { fontSize: theme.font.xs, lineHeight: 20, color: theme.color.textThird },
  points: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  rank: {
    position: 'absolute',
    top: 0,
    left: 0,
    minWidth: 20,
    height: 20,
    overflow: 'hidden',
    borderTopLeftRadius: theme.radius.md,
    borderBottomRightRadius: theme.radius.md,
    textAlign: 'center',
    fontSize: theme.font.xs,
    lineHeight: 20,
    fontWeight: '700',
    color: theme.color.onMain,
  },
});
