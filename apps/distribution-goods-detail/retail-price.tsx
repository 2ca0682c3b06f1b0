import { StyleSheet, Text, View } from 'react-native';

import type { Goods, GoodsInfo } from '../../api/goods/records';
import { NEGOTIABLE } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { Relax, relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { isDistributed } from '../../zokit/goods-choose/retail-offer';
import { LinePrice, PriceText } from '../../zokit/goods-detail/price-text';
import type { DistributionGoodsDetailStore } from './store';

/** Distribution goods are sold at the market price. */
export function shopPrice({ linePrice }: Goods, sku: GoodsInfo): { price: string; linePrice?: string; commission?: string } {
  const isEarning = isDistributed(sku);
  const amount = isEarning ? sku.marketPrice : sku.salePrice;
  const line = linePrice || sku.marketPrice;
  return {
    price: sku.priceNegotiable ? NEGOTIABLE : `¥${addZero(amount)}`,
    linePrice: line && line !== amount ? `￥${addZero(line)}` : undefined,
    commission: isEarning ? `/赚${addZero(sku.distributionCommission)}元` : undefined,
  };
}

export const DistributionGoodsRetailPrice = Relax(({ relaxProps: { goods, goodsInfo } }) => {
  const { price, linePrice, commission } = shopPrice(goods, goodsInfo);
  return (
    <View style={styles.row}>
      <PriceText text={price} />
      {linePrice ? <LinePrice text={linePrice} /> : null}
      {commission ? <Text style={styles.commission}>{commission}</Text> : null}
    </View>
  );
}, relaxed<DistributionGoodsDetailStore>()({ goods: 'goods', goodsInfo: 'goodsInfo' }));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.sm },
  commission: { fontSize: theme.font.md, color: theme.color.price },
});
