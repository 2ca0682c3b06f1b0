/*
 * Turns a points offer into an order for goods and keeps the offer's stock in step with it. The
 * preview and the commit share one path: exchangeItem checks the request and builds the line, and
 * exchangeGoods places that line as an order at a money price of 0. Placing takes pieces from the
 * offer, and a listener on the order book gives them back when an order is cancelled.
 */
import { payType } from '../../../api/orders/codes';
import type { PointsExchange, PointsTradeCommit, PointsTradeCommitResultVO, PointsTradeConfirmResponse } from '../../../api/points/records';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import type { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { consigneeOf } from '../checkout/commit';
import { orderLine } from '../checkout/staged';
import { supplierOf } from '../checkout/sums';
import { followOrders, orders, type Order } from '../orders/book';
import { checkExchange, pointsOffers } from './offers';

/** What the customer is about to exchange. Its line tells the points of one piece. */
export function exchangeItem(shop: Shop, customer: Customer, exchange: PointsExchange): PointsTradeConfirmResponse {
  const { pointsGoodsId, points, goodsInfoId } = checkExchange(shop, customer, exchange);
  const { store, goodsInfos } = shop.catalog.articleOf(goodsInfoId)!;
  const sku = goodsInfos.find((one) => one.goodsInfoId === goodsInfoId)!;
  const { num } = exchange;
  // The price of 0 keeps money out of the line. With 200 points a piece and 3 pieces, the line
  // tells 200 and the total 600.
  return {
    pointsTradeConfirmItem: { supplier: supplierOf(store), tradeItem: { ...orderLine(shop, customer, sku, num, { price: 0 }), points, pointsGoodsId } },
    totalPoints: points * num,
  };
}

/** Exchanges points for goods: an order that is paid as soon as it is there. Takes points and pieces, or neither. */
export function exchangeGoods(shop: Shop, customer: Customer, request: PointsTradeCommit): PointsTradeCommitResultVO {
  // Runs all checks again, as stock or balance may have changed since the preview.
  const { pointsTradeConfirmItem, totalPoints } = exchangeItem(shop, customer, request);
  const { supplier, tradeItem } = pointsTradeConfirmItem!;
  const { buyerRemark = '' } = plain(request, { buyerRemark: '' });
  const book = orders.of(shop);
  // One order goes in, so one is taken from the list that comes back. All its money amounts are 0
  // and only points are counted.
  const [order] = book.place(customer, [
    {
      pointsOrderType: 'POINTS_GOODS',
      supplier: supplier!,
      // An order's line tells the points of all its pieces.
      tradeItems: [{ ...tradeItem!, points: totalPoints }],
      gifts: [],
      tradePrice: { totalPrice: 0, goodsPrice: 0, deliveryPrice: 0, points: totalPoints },
      consignee: consigneeOf(addresses.find(customer, request.consigneeId)),
      buyerRemark: buyerRemark.slice(0, 100),
      payInfo: { payTypeId: payType.online, payTypeName: '在线支付' },
      payWay: 'POINT',
      platform: 'CUSTOMER',
      orderSource: 'APP',
      settlementType: 'SETTLE_FIRST',
      paymentOrder: 'PAY_FIRST',
      classify: 1,
    },
  ]);
  // Pieces are taken only after place has succeeded, so a throw there leaves the stock alone.
  moveOffers(shop, order!, -1);
  // Pays at once, but only from the state AUDIT; an order in another state is not touched.
  if (order!.tradeState.flowState === 'AUDIT') book.pay(order!, '积分支付');
  return { tid: order!.id, points: totalPoints };
}

/**
 * With -1, an order of 2 takes stock from 26 to 24 and sales from 0 to 2; with 1 both go back.
 */
function moveOffers(shop: Shop, { tradeItems }: Order, direction: 1 | -1): void {
  for (const { pointsGoodsId, num } of tradeItems) {
    const offer = pointsOffers.of(shop).find((one) => one.pointsGoodsId === pointsGoodsId);
    // Lines of ordinary orders carry no offer id and are passed over, which matters because the
    // listener below hears of their cancelling too.
    if (!offer) continue;
    offer.stock += direction * num;
    offer.sales = (offer.sales ?? 0) - direction * num;
  }
}

// Registered once, when the module is loaded, for the orders of every shop.
followOrders((shop, order, event) => {
  if (event === 'cancelled') moveOffers(shop, order, 1);
});
