/*
 * Shows the goods of the sheet with their prices and counters, and a button for adding more where
 * the business line allows it. Lines come from the store's sku; a changed count goes back through
 * setSkuBuyCount, which finds the line by goodsInfoId. That id is also the React key, so it must
 * be unique within a sheet.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { DemandSku } from '../../../api/demands/records';
import { NEGOTIABLE } from '../../../api/goods/rules';
import { supplierType as lines } from '../../../api/orders/codes';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { Price } from '../../../zokit/biz/price';
import { NumInput } from '../../../zokit/form/num-input';
import { leastOf } from '../sheet';
import type { DemandSheetEditStore } from '../store';

/** These are asked for one at a time. */
const single: readonly number[] = [lines.concrete, lines.testing, lines.lease];

/**
 * The counter runs from count, or 1 without it, up to stock. With count 2, stock 30 and buyCount 3
 * it shows 3 and is limited to 2 through 30. A line nobody has counted shows 1.
 */
const Line = ({ line, onCount }: { line: DemandSku; onCount: (num: number) => void }) => {
  // Zero hides the hint. With count 0 and miniPurchase 5 the hint reads 5 while the counter's
  // minimum is 1; complaint checks the quantity against miniPurchase at sending.
  const least = leastOf(line);
  return (
    <GoodsLine
      picture={line.goodsInfoImg}
      name={line.goodsInfoName}
      spec={line.specText}
      price={<Price price={line.priceNegotiable ? NEGOTIABLE : addZero(line.salePrice)} />}
      count={
        <View style={styles.count}>
          <NumInput value={line.buyCount || 1} min={line.count || 1} max={line.stock} unit={line.goodsUnit} onChange={onCount} />
          {least ? (
            <Text allowFontScaling={false} style={styles.least}>
              最小{least}
            </Text>
          ) : null}
        </View>
      }
    />
  );
};

/** What is asked for, and how much of it. */
export const SheetGoods = Relax(
  ({ relaxProps: { sku, supplierType, storeId, setSkuBuyCount, addGoods } }) => {
    // A store must be known as well. A supplierType of 0, not known yet, isn't among the single
    // ones and doesn't rule adding out.
    const canAdd = !single.includes(supplierType) && !!storeId;
    // An empty sheet keeps its card as long as goods can be added, otherwise no bare card is left
    // behind.
    return sku.length || canAdd ? (
      <Card>
        {sku.map((line) => (
          <Line key={line.goodsInfoId} line={line} onCount={(num) => setSkuBuyCount({ goodsInfoId: line.goodsInfoId, num })} />
        ))}
        {canAdd ? (
          <Touch onPress={addGoods} style={styles.add}>
            <Icon name="add-circle-outline" size={18} color={theme.color.main} />
            <Text style={styles.addText}>添加商品</Text>
          </Touch>
        ) : null}
      </Card>
    ) : null;
  },
  relaxed<DemandSheetEditStore>()({ sku: 'sku', supplierType: 'supplierType', storeId: 'storeId', setSkuBuyCount: noop, addGoods: noop }),
);

const styles = StyleSheet.create({
  count: { alignItems: 'flex-end', gap: 2 },
  least: { fontSize: theme.font.xs, color: theme.color.textThird },
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space.xs,
    height: theme.touch,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: theme.color.line,
  },
  addText: { fontSize: theme.font.md, color: theme.color.main },
});
