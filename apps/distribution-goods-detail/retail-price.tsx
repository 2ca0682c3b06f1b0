/*
 * Works out and shows the retail price of a SKU on the distribution page. shopPrice turns the
 * records into ready texts, leaving out those that do not apply, and the component draws whatever
 * texts it gets. Being free of the store, shopPrice can be tested by itself.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { Goods, GoodsInfo, GoodsIntervalPrice } from '../../api/goods/records';
import { isDistributed, NEGOTIABLE, unitPrice } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { Relax, relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { LinePrice, PriceText } from '../../zokit/goods-detail/price-text';
import type { DistributionGoodsDetailStore } from './store';

/** Distribution goods are sold at the market price. */
export function shopPrice({ linePrice }: Goods, sku: GoodsInfo, intervalPrices?: readonly GoodsIntervalPrice[]): { price: string; linePrice?: string; commission?: string } {
  const isEarning = isDistributed(sku);
  // A count that is missing or 0 is priced as 1, as the interval prices need a quantity to go by.
  const amount = unitPrice(sku, sku.count || 1, { intervalPrices });
  // The line price of the goods goes before the SKU's market price. It is shown only when higher
  // than the amount: 12 against 10 gives ￥12.00, but 12 against 12 gives none, as happens with
  // goods sold at the market price.
  const line = linePrice || sku.marketPrice || 0;
  return {
    price: sku.priceNegotiable ? NEGOTIABLE : `¥${addZero(amount)}`,
    linePrice: line > amount ? `￥${addZero(line)}` : undefined,
    commission: isEarning ? `/赚${addZero(sku.distributionCommission)}元` : undefined,
  };
}

export const DistributionGoodsRetailPrice = Relax(({ relaxProps: { goods, goodsInfo, spuContext } }) => {
  // The interval prices come from spuContext, not from the goods or the SKU.
  const { price, linePrice, commission } = shopPrice(goods, goodsInfo, spuContext.goodsIntervalPrices);
  return (
    <View style={styles.row}>
      <PriceText text={price} />
      {linePrice ? <LinePrice text={linePrice} /> : null}
      {commission ? <Text style={styles.commission}>{commission}</Text> : null}
    </View>
  );
}, relaxed<DistributionGoodsDetailStore>()({ goods: 'goods', goodsInfo: 'goodsInfo', spuContext: 'spuContext' }));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.sm },
  commission: { fontSize: theme.font.md, color: theme.color.price },
});
