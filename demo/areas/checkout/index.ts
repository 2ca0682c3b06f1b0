/*
 * Turns each way of buying into order lines, stages them for the customer, and later prices and
 * commits them. The buying routes run `priced` once as a check and store the purchase only if
 * nothing was refused; the confirmation page and the coupon calculation then read the staged
 * purchase and price it anew. A second piece of state, `openTail`, says whether the customer is
 * looking at the balance of a booking order instead, and reading the staged purchase clears it.
 * Freight is worked out from the request and the store records alone.
 */
import type { CouponCheckoutResponse } from '../../../api/coupons/records';
import type { TradeCommitResultVO, TradeConfirmResponse } from '../../../api/orders/answers';
import type { DeliveryWay, TestAddressVO } from '../../../api/orders/deliveries';
import type { FreightRequest, PurchaseConfirmRequest, StagedItem, TailPaymentCommit, TradeCommitRequest } from '../../../api/orders/requests';
import type { TradeItem } from '../../../api/orders/records';
import { stores } from '../../catalog/stores';
import { buyer, Refusal, type Area, type BuyerCall, type Paths } from '../../route';
import { checkStoreBag } from '../distribution/programme';
import { orders } from '../orders/book';
import { checkReservation } from '../pre-sales/reservations';
import { purchases } from '../purchase/list';
import { suitRecord, suits } from '../suits';
import { commit, commitTail } from './commit';
import { checkout } from './coupons';
import { freight } from './freight';
import { buyable, openTail, orderLine, stage, staged, type Purchase } from './staged';
import { confirmation, priced } from './sums';
import { testAddresses } from './testing';

/**
 * The first line that fails refuses the whole request, because the refusal is thrown out of `map`.
 * An absent list and an empty one both count as no quantity chosen.
 */
function linesOf({ shop, customer }: BuyerCall<unknown>, wanted: readonly StagedItem[] | undefined): TradeItem[] {
  if (!wanted?.length) throw new Refusal('K-030003', '请选择购买数量');
  return wanted.map(({ skuId, num, isAppointmentSaleGoods }) => {
    const sku = buyable(shop, skuId, num, customer);
    // The flag in the request only triggers this check. The flag on the order line is taken from
    // the catalogue below, so a request that omits it still gets a reservation line.
    if (isAppointmentSaleGoods && !shop.catalog.appointmentOf(skuId)) throw new Refusal('K-600009', '预约活动已结束');
    checkReservation(shop, customer, skuId);
    return orderLine(shop, customer, sku, num, { isAppointmentSaleGoods: !!shop.catalog.appointmentOf(skuId) || undefined });
  });
}

/** Stages what can be priced as it is; a refusal leaves the purchase before it. */
function checkAndStage({ shop, customer }: BuyerCall<unknown>, purchase: Purchase, goesOn = false): void {
  // Called for its refusals only. `priced` works on copies, so what is staged keeps the prices
  // before promotions, and a throw here leaves the earlier purchase in place.
  priced(shop, customer, purchase, goesOn);
  stage(customer, purchase);
}

const paths: Paths = {
  'PUT /trade/confirm': buyer<PurchaseConfirmRequest>((call) => {
    const { body } = call;
    const lines = linesOf(call, body.tradeItems);
    const listed = purchases.of(call.customer).lines;
    // Compares SKU ids only; the quantity asked for may differ from the one on the list.
    if (!lines.every(({ skuId }) => listed.some(({ goodsInfoId }) => goodsInfoId === skuId))) {
      throw new Refusal('K-050203', '部分商品已不在购物车中，请重新选择');
    }
    if (new Set(lines.map((line) => line.storeId)).size > 1) throw new Refusal('K-050201', '一次只能提交同一个商家的商品');
    // An absent promotion list becomes an empty one, which means that no promotion is wanted. Left
    // undefined, it would make `priced` join promotions by itself.
    checkAndStage(call, { lines, chosen: body.tradeMarketingList ?? [], isFromList: true }, body.forceConfirm === true);
  }),
  'POST /trade/immediate-buy': buyer<{ tradeItemRequests: StagedItem[] }>((call) => checkAndStage(call, { lines: linesOf(call, call.body.tradeItemRequests) })),
  'POST /trade/suit-buy': buyer<{ marketingId: unknown }>((call) => {
    const { shop, customer, body } = call;
    const suit = suits.find(({ id }) => id === Number(body.marketingId));
    if (!suit) throw new Refusal('K-050202', '该套装已下架');
    const lines = suit.parts.map(([kind, pieces]) => {
      // No customer is passed, so earlier orders don't count towards the purchase limit here, only
      // the pieces in this set.
      const sku = buyable(shop, shop.catalog.special[kind].goodsInfoId, pieces);
      // Giving a price keeps `orderLine` from working out a customer price and from adding booking
      // terms.
      return orderLine(shop, customer, sku, pieces, { price: sku.salePrice });
    });
    const { marketingId, suitsPrice } = suitRecord(shop, suit).marketingSuitsGoodsInfoDetailVO!;
    checkAndStage(call, { lines, suit: { marketingId: Number(marketingId), price: suitsPrice! } });
  }),
  'POST /trade/store-bags-buy': buyer<{ goodsInfoId: string }>((call) => {
    checkStoreBag(call.shop, call.customer, call.body.goodsInfoId);
    checkAndStage(call, { lines: linesOf(call, [{ skuId: call.body.goodsInfoId, num: 1 }]), isStoreBag: true });
  }),
  'GET /trade/purchase': buyer(({ shop, customer }): TradeConfirmResponse => {
    const purchase = staged.of(customer);
    // From here on the coupon route must work on the staged purchase, not on a booking order
    // opened earlier.
    openTail.set(customer, {});
    return confirmation(customer, purchase, priced(shop, customer, purchase, true));
  }),
  'POST /trade/getFreight': buyer<(FreightRequest | null)[]>(({ body }): { deliveryPrice: number }[] =>
    (Array.isArray(body) ? body : []).map((part) => {
      const { supplier, consignee, tradePrice, deliverWay }: Partial<FreightRequest> = part ?? {};
      // A null part or an unknown store costs 0, so the answer keeps one entry for each part, in
      // the same order. A missing total becomes NaN, which never reaches the amount for free
      // delivery.
      const store = stores.find((one) => one.id === Number(supplier?.storeId));
      return { deliveryPrice: store ? freight(store, consignee ?? {}, Number(tradePrice?.totalPrice), deliverWay) : 0 };
    }),
  ),
  'POST /trade/commit': buyer<TradeCommitRequest>(({ shop, customer, body }): TradeCommitResultVO[] => commit(shop, customer, body)),
  'POST /trade/commit/final': buyer<TailPaymentCommit>(({ shop, customer, body }): TradeCommitResultVO[] => commitTail(shop, customer, body)),

  /** The request names no order: what the customer read last counts. */
  'POST /coupon-code/checkout-coupons': buyer<{ couponCodeIds: unknown[] }>(({ shop, customer, body }): CouponCheckoutResponse => {
    const { tid } = openTail.of(customer);
    // The lines of a booking order are taken as they stand in the order. Staged lines are priced
    // first, since coupons work on what promotions have left, and promotions that have lapsed are
    // simply dropped.
    const lines = tid ? orders.of(shop).find(customer, tid).tradeItems : priced(shop, customer, staged.of(customer), true).flatMap((part) => part.lines);
    return checkout(customer.coupons, body.couponCodeIds ?? [], lines);
  }),

  'POST /font/logistics/listCondition': buyer((): DeliveryWay[] => [{ logisticsType: '1' }, { logisticsType: '0' }]),
  'POST /testaddress/list': buyer<{ storeId: unknown }>(({ body }): { testAddressVOList: TestAddressVO[] } => ({ testAddressVOList: testAddresses(body.storeId) })),
};

export default { paths } satisfies Area;
