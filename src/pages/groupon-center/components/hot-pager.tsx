import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { GrouponCenterVO } from '../../../../api/groupon/records';
import { screenWidth, theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { addZero } from '../../../../core/util';
import { Card } from '../../../../zokit/basic/card';
import { Touch } from '../../../../zokit/basic/touch';
import { SplitPrice } from '../../../../zokit/biz/price';
import { Carousel } from '../../../../zokit/media/carousel';
import { ZOImage } from '../../../../zokit/media/image';
import { usePage } from '../actions';

const ON_PAGE = 3;

const HotGoods = ({ goods }: { goods: GrouponCenterVO }) => {
  const { goodsInfoId: skuId, goodsImg, goodsName, grouponPrice, grouponNum = 0, alreadyGrouponNum = 0 } = goods;
  return (
    <Touch onPress={() => goTo('SpellGroupDetail', { skuId })} style={styles.goods}>
      <ZOImage src={goodsImg} width={WIDTH} height={WIDTH} resizeMode="cover" style={styles.picture} />
      <Text allowFontScaling={false} numberOfLines={3} style={styles.name}>
        {goodsName}
      </Text>
      <SplitPrice price={addZero(grouponPrice)} />
      <View style={styles.facts}>
        <Text allowFontScaling={false} style={[styles.note, { color: theme.color.main }]}>
          {grouponNum}人团
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
          已拼{alreadyGrouponNum}
        </Text>
      </View>
    </Touch>
  );
};

/** The goods asked for most, three at a time. */
export const GrouponHotPager = () => {
  const goods = usePage(({ main }) => main.grouponHotList);
  const [current, setCurrent] = useState(1);
  if (!goods) return <Card style={styles.room} />;
  const pages = Array.from({ length: Math.ceil(goods.length / ON_PAGE) }, (_, place) => goods.slice(place * ON_PAGE, (place + 1) * ON_PAGE));
  return pages.length ? (
    <Card>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
          热门推荐
        </Text>
        <Text allowFontScaling={false} style={[styles.note, { flex: 1 }]}>
          超值拼团
        </Text>
        <Text allowFontScaling={false} style={styles.note}>
          {current} / {pages.length}
        </Text>
      </View>
      <Carousel
        data={pages}
        onSnap={(place) => setCurrent(place + 1)}
        renderItem={(page) => (
          <View style={styles.page}>
            {page.map((one) => (
              <HotGoods key={one.goodsInfoId} goods={one} />
            ))}
          </View>
        )}
        style={styles.pager}
      />
    </Card>
  ) : null;
};

const WIDTH = (screenWidth - 4 * theme.space.md - 2 * theme.space.sm) / ON_PAGE;

const PAGER = WIDTH + 108;

const styles = StyleSheet.create({
  room: { height: theme.touch + PAGER },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: theme.touch, paddingHorizontal: theme.space.md },
  title: { fontSize: theme.font.title, fontWeight: '600', color: theme.color.text },
  pager: { height: PAGER },
  page: { flexDirection: 'row', gap: theme.space.sm, paddingHorizontal: theme.space.md },
  goods: { width: WIDTH, height: WIDTH + 96, gap: theme.space.xs },
  picture: { borderRadius: theme.radius.md },
  name: { flex: 1, fontSize: theme.font.sm, lineHeight: 16, color: theme.color.text },
  facts: { flexDirection: 'row', justifyContent: 'space-between', gap: theme.space.xs },
  note: { fontSize: theme.font.xs, color: theme.color.textThird },
});
