import { StyleSheet, View } from 'react-native';

import { isDistributed } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { noop, Relax, relaxed } from '../../core/quorra';
import { ZOCouponLabel } from '../biz/coupon-label';
import { GoodsRow } from './row';
import type { GoodsPageStore } from './store';

/** Coupons for the goods, if there are any; opens the sheet to take them. Distribution goods take none. */
export const GoodsCouponRow = Relax(({ relaxProps: { goodsInfo, couponLabels, changeCoupon } }) =>
  couponLabels.length && !isDistributed(goodsInfo) ? (
    <GoodsRow label="领券" onPress={changeCoupon}>
      <View style={styles.labels}>
        {couponLabels.slice(0, 3).map(({ couponInfoId, couponDesc }) => (
          <ZOCouponLabel key={couponInfoId} text={couponDesc} />
        ))}
      </View>
    </GoodsRow>
  ) : null,
  relaxed<GoodsPageStore>()({ goodsInfo: 'goodsInfo', couponLabels: 'couponLabels', changeCoupon: noop }),
);

const styles = StyleSheet.create({
  labels: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space.sm, minHeight: 24 },
});
