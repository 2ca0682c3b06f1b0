import { sameId } from '../../../api/ids';
import type { TradeCommitResultVO } from '../../../api/orders/answers';
import { payType, supplierType } from '../../../api/orders/codes';
import type { DeliveryType } from '../../../api/orders/projects';
import type { Consignee, TradeItem, TradePrice } from '../../../api/orders/records';
import type { StoreCommitInfo, TailPaymentCommit, TradeCommitRequest } from '../../../api/orders/requests';
import type { CustomerDeliveryAddressResponse } from '../../../api/customers/records';
import { maxUsablePoints } from '../../../api/points/rules';
import { money } from '../../catalog/articles';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import { addressText } from '../../region';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { granted, sell } from '../flash-sale/rushes';
import { amountDue, orders, type Draft, type Order } from '../orders/book';
import { points, pointsRules } from '../points/ledger';
import { purchases } from '../purchase/list';
import { applyCoupons } from './coupons';
import { freight } from './freight';
import { invoiceOf } from '../invoices/settings';
import { staged, unstage } from './staged';
import { checkStillThere, priced, supplierOf, total, type StorePart } from './sums';
import { testAddresses } from './testing';

const POINTS_PER_YUAN = 100;

const refused = (message: string): Refusal => new Refusal('K-050210', message);

export const resultOf = (order: Order): TradeCommitResultVO => ({
  tid: order.id,
  parentTid: order.parentId!,
  price: amountDue(order),
  orderTimeOut: order.orderTimeOut,
  paymentOrder: order.paymentOrder,
  tradeState: order.tradeState,
});

export const consigneeOf = (address: CustomerDeliveryAddressResponse): Consignee => ({
  id: address.deliveryAddressId,
  name: address.consigneeName,
  phone: address.consigneeNumber,
  provinceId: Number(address.provinceId),
  cityId: Number(address.cityId),
  areaId: Number(address.areaId),
  address: address.deliveryAddress,
  detailAddress: addressText(address, address.deliveryAddress),
  updateTime: address.updateTime,
});

/** Points as the buyer sent them, if so many may be used. */
function usedPoints(customer: Customer, sent: unknown, payable: number, deliveryPrice: number): number {
  if (sent === undefined || sent === null || sent === '') return 0;
  const wanted = Number(sent);
  const held = points.of(customer).balance;
  const most = held < pointsRules.overPointsAvailable ? 0 : maxUsablePoints({ payable, freight: deliveryPrice, held }, pointsRules.maxDeductionRate);
  if (!Number.isInteger(wanted) || wanted < 0 || wanted > most) throw refused(`本单最多可用${most}积分`);
  return wanted;
}

/** Splits whole points over amounts, so that they come to the number exactly. */
function shares(whole: number, amounts: readonly number[]): number[] {
  const sum = total(amounts, (one) => one);
  let upTo = 0;
  let given = 0;
  return amounts.map((one) => {
    upTo += one;
    const share = sum ? Math.round((whole * upTo) / sum) - given : 0;
    given += share;
    return share;
  });
}

function testDelivery(info: StoreCommitInfo, line: TradeItem): DeliveryType {
  const { testDeliveryType, orderTime, testAddressId } = info.deliveryType ?? {};
  const wanted = line.testDeliveryType || Number(testDeliveryType);
  if (wanted === 1 && /^\d{4}-\d{2}-\d{2} /.test(String(orderTime))) return { testDeliveryType: 1, orderTime: String(orderTime) };
  const address = testAddresses(line.storeId).find((one) => sameId(one.testAddressId, String(testAddressId)));
  if (wanted !== 2 || !address) throw refused('请选择送检方式');
  const { provinceId, cityId, areaId, addressDetail } = address;
  return { testDeliveryType: 2, provinceId: Number(provinceId), cityId: Number(cityId), areaId: Number(areaId), addressDetail };
}

/**
 * Makes orders of the staged purchase, one for each store. Prices, promotions, coupons, freight and points are worked out
 * anew: of the request only the buyer's choices count.
 */
export function commit(shop: Shop, customer: Customer, request: TradeCommitRequest): TradeCommitResultVO[] {
  const purchase = staged.of(customer);
  const parts = priced(shop, customer, purchase, request.forceCommit === true);
  checkStillThere(shop, purchase);
  const flash = granted(shop, customer, purchase.lines);
  const consignee = consigneeOf(addresses.find(customer, request.consigneeId));
  const infoOf = ({ store }: StorePart): StoreCommitInfo => {
    const info = (request.storeCommitInfoList ?? []).find((one) => sameId(one.storeId, store.id));
    if (!info) throw refused('订单信息已变化，请重新下单');
    return info;
  };

  const couponIds = [request.commonCodeId, ...parts.map((part) => infoOf(part).couponCodeId)].filter(Boolean);
  const lines = parts.flatMap((part) => part.lines);
  const { lines: afterCoupons, used } = applyCoupons(customer.coupons, couponIds, lines);
  if (used.length < couponIds.length && request.forceCommit !== true) throw new Refusal('K-999999', '所选优惠券已失效或未达到使用门槛，继续下单将不使用该优惠券');

  const isDeposit = lines[0]!.isBookingSaleGoods === true && lines[0]!.bookingType === 1;
  const freights = parts.map((part) => {
    const own = afterCoupons.filter((line) => line.storeId === part.store.id);
    const isFree = purchase.openGroupon !== undefined || flash?.postage === 1;
    return isFree ? 0 : freight(part.store, consignee, total(own, (line) => line.splitPrice), infoOf(part).deliverWay);
  });
  const goods = total(afterCoupons, (line) => line.splitPrice);
  const delivery = total(freights, (one) => one);
  // Coupons and points of a deposit sale count for its balance.
  const spent = isDeposit ? 0 : usedPoints(customer, request.points, money(goods + delivery), delivery);
  const pointShares = shares(spent, afterCoupons.map((line) => line.splitPrice ?? 0));
  const priceOf = afterCoupons.map((line, index): TradeItem => {
    const share = pointShares[index]!;
    const pointsPrice = share / POINTS_PER_YUAN;
    return { ...line, splitPrice: money(line.splitPrice! - pointsPrice), points: share + (line.buyPoint ?? 0) * line.num, pointsPrice };
  });

  const drafts = parts.map((part, index): Draft => {
    const info = infoOf(part);
    const own = priceOf.filter((line) => line.storeId === part.store.id);
    const isOffline = sameId(String(info.payType), payType.offline);
    const { buyerRemark = '', encloses } = plain(info, { buyerRemark: '', encloses: '' });
    const pointsPrice = total(own, (line) => line.pointsPrice);
    const paid = total(own, (line) => line.splitPrice);
    const first = own[0]!;
    const tradePrice: TradePrice = {
      goodsPrice: part.goodsPrice,
      originPrice: part.goodsPrice,
      discountsPrice: part.discounts,
      discountsPriceDetails: part.marketings.flatMap(({ marketingType, discountsAmount }) =>
        // Prices for a number of pieces count as money off.
        discountsAmount ? [{ marketingType: sameId(marketingType, 1) ? (1 as const) : (0 as const), discounts: discountsAmount }] : [],
      ),
      couponPrice: money(part.goodsPrice - part.discounts - pointsPrice - paid),
      deliveryPrice: freights[index],
      points: total(own, (line) => line.points),
      pointsPrice,
      totalPrice: money(paid + freights[index]!),
      ...(isDeposit && {
        earnestPrice: first.earnestPrice,
        swellPrice: first.swellPrice,
        tailPrice: money(Math.max(0, paid + freights[index]! - (first.swellPrice ?? 0))),
      }),
    };
    return {
      supplier: supplierOf(part.store),
      tradeItems: own,
      gifts: part.gifts,
      tradeMarketings: part.marketings,
      tradePrice,
      consignee,
      buyerRemark: buyerRemark.slice(0, 100),
      encloses,
      invoice: invoiceOf(customer, info, consignee),
      payInfo: isOffline ? { payTypeId: payType.offline, payTypeName: '线下支付' } : { payTypeId: payType.online, payTypeName: '在线支付' },
      platform: 'CUSTOMER',
      orderSource: 'APP',
      settlementType: 'SETTLE_FIRST',
      paymentOrder: 'PAY_FIRST',
      deliverWay: sameId(String(info.deliverWay), 0) ? 0 : 1,
      // Bought outright, without a demand sheet.
      classify: part.store.line === supplierType.materials ? 1 : undefined,
      isShowRequire: part.store.line === supplierType.lease || undefined,
      deliveryType: part.store.line === supplierType.testing ? testDelivery(info, first) : undefined,
      isBookingSaleGoods: first.isBookingSaleGoods,
      bookingType: first.bookingType,
      tailNoticeMobile: isDeposit ? plain(request, { tailNoticeMobile: '' }).tailNoticeMobile : undefined,
      grouponFlag: purchase.openGroupon === undefined ? undefined : true,
      tradeGroupon: purchase.openGroupon === undefined ? undefined : { grouponNo: purchase.grouponNo ?? '', leader: purchase.openGroupon, goodId: first.spuId, goodInfoId: first.skuId },
      storeBagsFlag: purchase.isStoreBag ? 1 : 0,
      needsReview: own.some((line) => line.priceNegotiable),
      couponCodeIds: isDeposit ? [] : used.filter((one) => one.platformFlag || sameId(one.storeId, part.store.id)).map((one) => one.couponCodeId),
    };
  });
  const placed = orders.of(shop).place(customer, drafts);
  for (const order of placed) {
    const sale = isDeposit ? shop.catalog.bookingOf(order.tradeItems[0]!.skuId) : undefined;
    if (sale) orders.of(shop).setTailTime(order, Date.parse(sale.tailStartTime!), Date.parse(sale.tailEndTime!));
  }
  if (flash) sell(shop, customer, flash, lines[0]!.num);
  if (purchase.isFromList) purchases.of(customer).remove(purchase.lines.map((line) => line.skuId));
  unstage(customer);
  return placed.map(resultOf);
}

/** Settles how the balance of a booking sale is paid: with a coupon, with points, the rest in money. */
export function commitTail(shop: Shop, customer: Customer, request: TailPaymentCommit): TradeCommitResultVO[] {
  const book = orders.of(shop);
  const order = book.find(customer, request.tid);
  const { tailStartTime = '', tailEndTime = '', flowState } = order.tradeState;
  if (flowState !== 'WAIT_PAY_TAIL') throw refused('订单不在尾款支付阶段');
  if (Date.parse(tailStartTime) > Date.now()) throw refused('尾款支付尚未开始');
  if (Date.parse(tailEndTime) < Date.now()) throw refused('尾款支付时间已过');
  const couponIds = [request.commonCodeId, request.storeCommitInfoList?.[0]?.couponCodeId].filter(Boolean);
  const { used, total: off } = applyCoupons(customer.coupons, couponIds, order.tradeItems);
  const { tailPrice = 0, deliveryPrice = 0 } = order.tradePrice;
  const couponPrice = Math.min(off, tailPrice);
  const spent = usedPoints(customer, request.points, money(tailPrice - couponPrice), deliveryPrice);
  const pointsPrice = spent / POINTS_PER_YUAN;
  const left = { couponPrice, points: spent, pointsPrice, tailPrice: money(tailPrice - couponPrice - pointsPrice) };
  book.openTail(order, left, used.map((one) => one.couponCodeId));
  return [resultOf(order)];
}

