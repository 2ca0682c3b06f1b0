import { StyleSheet, Text, View } from 'react-native';

import { screenWidth, theme } from '../../../../core/layout';
import { Card } from '../../../../zokit/basic/card';
import { Tag } from '../../../../zokit/basic/tag';
import { Price } from '../../../../zokit/biz/price';
import { shownState } from '../../../../zokit/goods-detail/shown-goods';
import { ZOImage } from '../../../../zokit/media/image';
import { usePage } from '../actions';

/** What the group buys. */
export const GroupBuyGoods = () => {
  const { goods, goodsInfo, activityInfo } = usePage((state) => ({ ...state.goods, activityInfo: state.activity.activityInfo }));
  const { count = 0 } = goodsInfo;
  const state = shownState([goodsInfo]);
  return (
    <Card style={styles.card}>
      <ZOImage src={goods.goodsImg} width={PICTURE} height={PICTURE} resizeMode="cover" style={styles.picture} />
      <View style={styles.texts}>
        <Text role="heading" aria-level={2} numberOfLines={2} style={styles.name}>
          {goods.goodsName}
        </Text>
        <View style={styles.tags}>
          {activityInfo ? <Tag text={`${activityInfo.grouponNum ?? 0}人团`} /> : null}
          {state ? <Tag text={state} color={theme.color.textThird} /> : null}
          {count > 0 ? <Tag isFramed text={`${count}件起售`} /> : null}
        </View>
        <View style={styles.foot}>
          <Price price={goodsInfo.grouponPrice} bigPriceStyle={styles.price} />
          <Text allowFontScaling={false} style={styles.note}>
            {activityInfo?.alreadyGrouponNum ?? 0}人已拼团
          </Text>
        </View>
      </View>
    </Card>
  );
};

const PICTURE = screenWidth * 0.3;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: theme.space.md, padding: theme.space.md },
  picture: { borderRadius: theme.radius.md },
  texts: { flex: 1, gap: theme.space.sm },
  name: { fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.text },
  tags: { flexDirection: 'row', gap: theme.space.xs },
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', justifyContent: 'space-between', marginTop: 'auto' },
  price: { fontSize: theme.font.xxl },
  note: { fontSize: theme.font.sm, color: theme.color.textThird },
});
