import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { Relax, relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import type { GoodsDetailStore } from '../store';

/** The points that the SKU on show is given for; keeps its place for one that isn't. */
export const PointsGoodsPrice = Relax(
  ({ relaxProps: { pointsGoods } }) => (
    <View style={styles.row}>
      {pointsGoods ? (
        <>
          <Text style={styles.points}>
            <Text style={styles.number}>{pointsGoods.points}</Text>积分
          </Text>
          <Text style={styles.market}>市场价￥{addZero(pointsGoods.goodsInfo?.marketPrice)}</Text>
        </>
      ) : null}
    </View>
  ),
  relaxed<GoodsDetailStore>()({ pointsGoods: 'pointsGoods' }),
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', gap: theme.space.sm, minHeight: 34 },
  points: { fontSize: theme.font.md, fontWeight: '700', color: theme.color.price },
  number: { fontSize: 28, lineHeight: 34 },
  market: { fontSize: theme.font.sm, color: theme.color.textThird },
});
