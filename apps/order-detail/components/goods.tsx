import { StyleSheet, Text, View } from 'react-native';

import { NEGOTIABLE } from '../../../api/goods/rules';
import { sameId } from '../../../api/ids';
import { supplierType, type SupplierType } from '../../../api/orders/codes';
import type { TradeItem, TradeVO } from '../../../api/orders/records';
import { awaitsPrice, countsPieces, hasPrices, isNegotiable, isPlainGoods, linePrice } from '../../../api/orders/rules';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { addZero } from '../../../core/util';
import { Fact } from '../../../zokit/basic/fact';
import { Tag } from '../../../zokit/basic/tag';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { SplitPrice } from '../../../zokit/biz/price';
import { InvoiceRow, OrderStoreCard, PayRecordRow, ShipRecordRow } from '../../../zokit/orders/detail-parts';

interface Props {
  order: Partial<TradeVO>;
  isBookingSaleGoods: boolean;
}

const Line = ({ order, line, isGift }: Pick<Props, 'order'> & { line: TradeItem; isGift: boolean }) => {
  const price = line.priceNegotiable && awaitsPrice(order) ? NEGOTIABLE : linePrice(line);
  return (
    <GoodsLine
      picture={line.pic}
      tag={isGift ? <Tag text="赠品" color={theme.color.info} /> : null}
      name={line.skuName}
      spec={line.specDetails}
      price={hasPrices(order) ? <SplitPrice price={price} buyPoint={line.buyPoint} /> : null}
      num={countsPieces(order) ? line.num : null}
    >
      {countsPieces(order) ? null : <Text style={styles.note}>累计运输量: {line.transportNum ?? '-'}吨</Text>}
      {sameId(order.supplier?.supplierType, supplierType.parts) ? (
        <Text style={styles.note}>
          核销数量 {line.writeNum ?? '-'}
          {'\u3000'}剩余数量 {line.lessNum ?? '-'}
        </Text>
      ) : null}
    </GoodsLine>
  );
};

/** The goods of an order with the ways to its payments, reports and invoice. */
export const OrderGoods = ({ order, isBookingSaleGoods }: Props) => {
  const { id = '', tradeItems = [], gifts = [], supplier, tradePrice, bid } = order;
  const isOf = (...lines: readonly SupplierType[]) => lines.some((line) => sameId(supplier?.supplierType, line));
  return (
    <OrderStoreCard order={order}>
      <Touch onPress={() => goTo('OrderDetailSkus', { tId: id })}>
        {[...tradeItems, ...gifts].map((line, place) => (
          <Line key={place} order={order} line={line} isGift={place >= tradeItems.length} />
        ))}
      </Touch>
      {isPlainGoods(order) ? (
        <View style={styles.sum}>
          <Fact label="总价" isTotal>
            {isNegotiable(order) ? '价格待定' : `¥${addZero(tradePrice?.totalPrice)}`}
          </Fact>
        </View>
      ) : null}
      {isBookingSaleGoods ? null : (
        <>
          {isOf(supplierType.concrete, supplierType.materials, supplierType.energy) ? null : <PayRecordRow order={order} />}
          {isOf(supplierType.testing) ? <ShipRecordRow order={order} label="检测报告" /> : null}
          {bid || isOf(supplierType.materials, supplierType.energy) ? null : <InvoiceRow order={order} />}
        </>
      )}
    </OrderStoreCard>
  );
};

const styles = StyleSheet.create({
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  sum: { paddingBottom: theme.space.sm },
});
