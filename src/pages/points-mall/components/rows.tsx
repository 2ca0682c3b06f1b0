import { StyleSheet, Text, View } from 'react-native';

import type { PointsCouponVO, PointsGoodsVO } from '../../../../api/points/records';
import { theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { addZero } from '../../../../core/util';
import { Card } from '../../../../zokit/basic/card';
import { PillButton } from '../../../../zokit/basic/pill-button';
import { Touch } from '../../../../zokit/basic/touch';
import { GoodsLine } from '../../../../zokit/biz/goods-line';
import { Points } from '../../../../zokit/biz/points';
import { PointsCoupon } from '../../../../zokit/coupons/points-coupon';

/** Goods that are given for points, on their own page. */
export const PointsGoodsCard = ({ pointGoods }: { pointGoods: PointsGoodsVO }) => {
  const { pointsGoodsId, points, goods, goodsInfo, specText, stock } = pointGoods;
  const marketPrice = Number(goodsInfo?.marketPrice) ? addZero(goodsInfo?.marketPrice) : 0;
  const skuId = goodsInfo?.goodsInfoId ?? pointGoods.goodsInfoId;
  return (
    <Card style={styles.card}>
      <Touch role="link" onPress={() => goTo('GoodsDetail', { skuId, pointsGoodsId })}>
        <GoodsLine
          picture={goodsInfo?.goodsInfoImg || goods?.goodsImg}
          name={goodsInfo?.goodsInfoName}
          spec={specText}
          state={stock !== undefined && stock <= 0 ? '缺货' : undefined}
          price={
            <>
              <Points points={points} />
              <Text allowFontScaling={false} style={styles.market}>{`市场价\u00a0\u00a0￥${addZero(marketPrice)}`}</Text>
            </>
          }
        />
      </Touch>
    </Card>
  );
};

interface CouponProps {
  pointCoupon: PointsCouponVO;
  /** Begins the exchange. */
  onExchange: (coupon: PointsCouponVO) => unknown;
}

export const PointsCouponCard = ({ pointCoupon, onExchange }: CouponProps) => {
  const { couponInfoVO, points, sellOutFlag } = pointCoupon;
  if (!couponInfoVO) return null;
  return (
    <View style={styles.coupon}>
      <PointsCoupon coupon={couponInfoVO} isOff={!!sellOutFlag}>
        <Points points={points} />
        {sellOutFlag ? <Text style={styles.soldOut}>已抢光</Text> : <PillButton text="立即兑换" isMain onClick={() => onExchange(pointCoupon)} />}
      </PointsCoupon>
    </View>
  );
};

const styles = StyleSheet.create({
  card: { marginTop: theme.space.sm },
  market: { fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird, textDecorationLine: 'line-through' },
  coupon: { marginTop: theme.space.sm, marginHorizontal: theme.space.md },
  soldOut: { fontSize: theme.font.md, lineHeight: 32, color: theme.color.textThird },
});
