/*
 * Turns a staged purchase into orders, one for each store, and later settles the balance of a
 * booking sale. `commit` prices the purchase anew, `sumsOf` takes off coupons, adds freight and
 * then takes off points, and `draftOf` with `priceOf` shapes the result for each store. All drafts
 * are complete before the order book places any, so a refusal in one store leaves no orders
 * behind. Flash sale stock, the purchase list and the staged purchase change only after that.
 * `commitTail` works on an order that exists already and repeats the coupon and points steps for
 * its balance.
 */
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
import { groups } from '../groupon/groups';
import { amountDue, orders, shares, type Draft, type Order } from '../orders/book';
import { points, pointsRules } from '../points/ledger';
import { purchases } from '../purchase/list';
import { applyCoupons, type HeldCoupon } from './coupons';
import { freight } from './freight';
import { invoiceOf } from '../invoices/settings';
import { staged, unstage, type Purchase } from './staged';
import { checkStillThere, priced, supplierOf, total, type StorePart } from './sums';
import { testAddresses } from './testing';

/**
 * A point is worth a hundredth of a yuan: 250 points take off 2.50.
 */
const POINTS_PER_YUAN = 100;

/**
 * For refusals that the buyer cannot override. Coupons that no longer work use K-999999 instead.
 */
const refused = (message: string): Refusal => new Refusal('K-050210', message);

/**
 * `price` is what is due at the time of the call, so for a balance this must run after `openTail`.
 */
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
  // Sending no points is the same as using none, and passes even when the customer could use none.
  if (sent === undefined || sent === null || sent === '') return 0;
  const wanted = Number(sent);
  const held = points.of(customer).balance;
  // A balance below `overPointsAvailable` cannot be used at all; `most` is then 0 and any positive
  // number is refused.
  const most = held < pointsRules.overPointsAvailable ? 0 : maxUsablePoints({ payable, freight: deliveryPrice, held }, pointsRules.maxDeductionRate);
  // Too many points are refused, not cut down to `most`, so the buyer never pays another sum than
  // the one shown.
  if (!Number.isInteger(wanted) || wanted < 0 || wanted > most) throw refused(`本单最多可用${most}积分`);
  return wanted;
}

function testDelivery(info: StoreCommitInfo, line: TradeItem): DeliveryType {
  const { testDeliveryType, orderTime, testAddressId } = info.deliveryType ?? {};
  // A type fixed on the line wins over the one in the request.
  const wanted = line.testDeliveryType || Number(testDeliveryType);
  // Type 1 needs a time that begins like "2030-01-01 ". Without one the code falls through to the
  // refusal below, since `wanted` is not 2.
  if (wanted === 1 && /^\d{4}-\d{2}-\d{2} /.test(String(orderTime))) return { testDeliveryType: 1, orderTime: String(orderTime) };
  // The address must be one of the store's own, and its details are taken from there, not from the
  // request.
  const address = testAddresses(line.storeId).find((one) => sameId(one.testAddressId, String(testAddressId)));
  if (wanted !== 2 || !address) throw refused('请选择送检方式');
  const { provinceId, cityId, areaId, addressDetail } = address;
  return { testDeliveryType: 2, provinceId: Number(provinceId), cityId: Number(cityId), areaId: Number(areaId), addressDetail };
}

/** A purchase as it is being ordered. */
interface Placing {
  customer: Customer;
  request: TradeCommitRequest;
  purchase: Purchase;
  parts: readonly StorePart[];
  consignee: Consignee;
  /**
   * True for group buys and for flash sales whose `postage` is 1; freight is then 0 for each
   * store.
   */
  isDeliveredFree: boolean;
  /** Its balance follows later; coupons and points count for that. */
  isDeposit: boolean;
}

/** What the buyer has chosen for one store. */
function infoOf({ request }: Placing, { store }: StorePart): StoreCommitInfo {
  const info = (request.storeCommitInfoList ?? []).find((one) => sameId(one.storeId, store.id));
  // A store without an entry means that the request was made for another purchase than the one now
  // staged.
  if (!info) throw refused('订单信息已变化，请重新下单');
  return info;
}

interface Sums {
  /** `splitPrice` is what is left to pay of each. */
  lines: readonly TradeItem[];
  /** By store. */
  freights: ReadonlyMap<number, number>;
  /**
   * Holds only the coupons that were really applied, which can be fewer than the buyer chose.
   */
  coupons: readonly HeldCoupon[];
}

/** Takes off coupons and points, and adds the freight. */
function sumsOf(placing: Placing): Sums {
  const { customer, request, parts, consignee, isDeliveredFree, isDeposit } = placing;
  // One coupon for the whole purchase and one for each store; `filter(Boolean)` removes the places
  // left empty.
  const chosen = isDeposit ? [] : [request.commonCodeId, ...parts.map((part) => infoOf(placing, part).couponCodeId)].filter(Boolean);
  const { lines, used: coupons } = applyCoupons(customer.coupons, chosen, parts.flatMap((part) => part.lines));
  // The buyer may go on without the lost coupons by sending `forceCommit`; they then simply take
  // nothing off.
  if (coupons.length < chosen.length && request.forceCommit !== true) throw new Refusal('K-999999', '所选优惠券已失效或未达到使用门槛，继续下单将不使用该优惠券');

  const freights = new Map(
    parts.map((part) => {
      // Freight depends on what is left after coupons but before points, so using points does not
      // change it.
      const amount = total(ofStore(lines, part), (line) => line.splitPrice);
      return [part.store.id, isDeliveredFree ? 0 : freight(part.store, consignee, amount, infoOf(placing, part).deliverWay)];
    }),
  );
  const delivery = total([...freights.values()], (one) => one);
  const goods = total(lines, (line) => line.splitPrice);
  // Points are limited by goods and freight together, so the freight has to be known by now.
  const spent = isDeposit ? 0 : usedPoints(customer, request.points, money(goods + delivery), delivery);
  // The shares stand in the order of `lines` and are matched by index below.
  const pointShares = shares(spent, lines);
  const afterPoints = lines.map((line, index): TradeItem => {
    const pointsPrice = pointShares[index]! / POINTS_PER_YUAN;
    // `points` adds the points that the goods themselves cost. With a share of 150 and a
    // `buyPoint` of 20 for 3 pieces it is 210, while only the 150 lower the price, by 1.50.
    return { ...line, splitPrice: money(line.splitPrice! - pointsPrice), points: pointShares[index]! + (line.buyPoint ?? 0) * line.num, pointsPrice };
  });
  return { lines: afterPoints, freights, coupons };
}

const ofStore = (lines: readonly TradeItem[], { store }: StorePart): TradeItem[] => lines.filter((line) => line.storeId === store.id);

/**
 * Expects this store's lines as `sumsOf` left them, with coupons and points already taken off
 * `splitPrice`.
 */
function priceOf(part: StorePart, lines: readonly TradeItem[], deliveryPrice: number, isDeposit: boolean): TradePrice {
  const { goodsPrice, discounts, marketings } = part;
  const pointsPrice = total(lines, (line) => line.pointsPrice);
  // The coupon amount is found as the remainder: goods of 500 less discounts of 50, points worth
  // 10 and 420 paid leave 20 for coupons.
  const paid = total(lines, (line) => line.splitPrice);
  const totalPrice = money(paid + deliveryPrice);
  // Taken from the first line, and used for deposits only. The balance does not fall below 0: a
  // total of 1030 with a `swellPrice` of 200 leaves 830.
  const { earnestPrice, swellPrice = 0 } = lines[0]!;
  return {
    goodsPrice,
    originPrice: goodsPrice,
    discountsPrice: discounts,
    discountsPriceDetails: ([0, 1] as const).flatMap((kind) => {
      // Prices for a number of pieces count as money off.
      const own = marketings.filter(({ marketingType }) => sameId(marketingType, 1) === !!kind);
      // Kind 1 takes marketings of type 1 and kind 0 all others, so two of them worth 20 and 30
      // become one entry of 50.
      const discounts = total(own, ({ discountsAmount }) => discountsAmount);
      // A kind that takes nothing off gets no entry.
      return discounts ? [{ marketingType: kind, discounts }] : [];
    }),
    couponPrice: money(goodsPrice - discounts - pointsPrice - paid),
    deliveryPrice,
    points: total(lines, (line) => line.points),
    pointsPrice,
    totalPrice,
    ...(isDeposit && { earnestPrice, swellPrice, tailPrice: money(Math.max(0, totalPrice - swellPrice)) }),
  };
}

/** The order of one store. */
function draftOf(placing: Placing, part: StorePart, { lines, freights, coupons }: Sums): Draft {
  const { customer, request, purchase, consignee, isDeposit } = placing;
  const { store, gifts, marketings } = part;
  const info = infoOf(placing, part);
  const own = ofStore(lines, part);
  const first = own[0]!;
  const isOffline = sameId(String(info.payType), payType.offline);
  const { buyerRemark = '', encloses } = plain(info, { buyerRemark: '', encloses: '' });
  // False means joining a group, so only undefined tells that this is no group buy.
  const isGroupBuy = purchase.openGroupon !== undefined;
  // A transfer would arrive after the group has filled up or ended.
  if (isGroupBuy && isOffline) throw refused('拼团订单仅支持在线支付');
  return {
    supplier: supplierOf(store),
    tradeItems: own,
    gifts,
    tradeMarketings: marketings,
    tradePrice: priceOf(part, own, freights.get(store.id)!, isDeposit),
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
    classify: store.line === supplierType.materials ? 1 : undefined,
    isShowRequire: store.line === supplierType.lease || undefined,
    deliveryType: store.line === supplierType.testing ? testDelivery(info, first) : undefined,
    isBookingSaleGoods: first.isBookingSaleGoods,
    bookingType: first.bookingType,
    tailNoticeMobile: isDeposit ? plain(request, { tailNoticeMobile: '' }).tailNoticeMobile : undefined,
    grouponFlag: isGroupBuy || undefined,
    tradeGroupon: isGroupBuy ? { grouponNo: purchase.grouponNo ?? '', leader: purchase.openGroupon, goodId: first.spuId, goodInfoId: first.skuId } : undefined,
    storeBagsFlag: purchase.isStoreBag ? 1 : 0,
    needsReview: own.some((line) => line.priceNegotiable),
    couponCodeIds: coupons.filter((one) => one.platformFlag || sameId(one.storeId, store.id)).map((one) => one.couponCodeId),
  };
}

/**
 * Makes orders of the staged purchase, one for each store. Prices, promotions, coupons, freight and points are worked out
 * anew: of the request only the buyer's choices count.
 */
export function commit(shop: Shop, customer: Customer, request: TradeCommitRequest): TradeCommitResultVO[] {
  const purchase = staged.of(customer);
  // Prices come from the shop as it is now; what the client showed is not consulted.
  const parts = priced(shop, customer, purchase, request.forceCommit === true);
  checkStillThere(shop, customer, purchase);
  const [first] = purchase.lines;
  // The group is checked again here, as it may have filled up or ended since the purchase was
  // staged.
  if (purchase.openGroupon !== undefined) groups.of(shop).check(shop.catalog.articleOf(first!.skuId)!, purchase);
  const flash = granted(shop, customer, purchase.lines);
  const placing: Placing = {
    customer,
    request,
    purchase,
    parts,
    consignee: consigneeOf(addresses.find(customer, request.consigneeId)),
    isDeliveredFree: purchase.openGroupon !== undefined || flash?.postage === 1,
    isDeposit: first!.isBookingSaleGoods === true && first!.bookingType === 1,
  };
  const sums = sumsOf(placing);
  const book = orders.of(shop);
  // `map` finishes all drafts before `place` is called, which is what keeps an order from being
  // placed when another store's part is refused.
  const placed = book.place(customer, parts.map((part) => draftOf(placing, part, sums)));
  for (const order of placed) {
    // Only a deposit has a balance to follow, so only then does the order get the start and end of
    // its payment.
    const sale = placing.isDeposit ? shop.catalog.bookingOf(order.tradeItems[0]!.skuId) : undefined;
    if (sale) book.setTailTime(order, Date.parse(sale.tailStartTime!), Date.parse(sale.tailEndTime!));
  }
  if (flash) sell(shop, customer, flash, first!.num);
  // Only goods that came from the purchase list are taken off it; a direct purchase leaves the
  // list alone.
  if (purchase.isFromList) purchases.of(customer).remove(purchase.lines.map((line) => line.skuId));
  if (!shop.switches.keepsStaged) unstage(customer);
  return placed.map(resultOf);
}

/** Settles how the balance of a booking sale is paid: with a coupon, with points, the rest in money. */
export function commitTail(shop: Shop, customer: Customer, request: TailPaymentCommit): TradeCommitResultVO[] {
  const book = orders.of(shop);
  const order = book.find(customer, request.tid);
  const { tailStartTime = '', tailEndTime = '', flowState } = order.tradeState;
  // The state is tested before the times, so an order that awaits no balance gets that reason and
  // not one about dates.
  if (flowState !== 'WAIT_PAY_TAIL') throw refused('订单不在尾款支付阶段');
  if (Date.parse(tailStartTime) > Date.now()) throw refused('尾款支付尚未开始');
  if (Date.parse(tailEndTime) < Date.now()) throw refused('尾款支付时间已过');
  // An order belongs to a single store, so only the first entry can hold its coupon.
  const couponIds = [request.commonCodeId, request.storeCommitInfoList?.[0]?.couponCodeId].filter(Boolean);
  const { used, total: off } = applyCoupons(customer.coupons, couponIds, order.tradeItems);
  // Here the buyer cannot insist: the balance has to be confirmed anew without the lost coupon.
  if (used.length < couponIds.length) throw new Refusal('K-999999', '所选优惠券已失效或未达到使用门槛，请重新确认尾款');
  const { tailPrice = 0, deliveryPrice = 0 } = order.tradePrice;
  // Coupons do not pay for freight. With a balance of 830 that includes 30 for delivery, a coupon
  // worth 900 takes off only 800.
  const couponPrice = Math.min(off, money(tailPrice - deliveryPrice));
  const spent = usedPoints(customer, request.points, money(tailPrice - couponPrice), deliveryPrice);
  const pointsPrice = spent / POINTS_PER_YUAN;
  // A balance of 830 with a coupon of 100 and 500 points, worth 5, leaves 725 to pay.
  const left = { couponPrice, points: spent, pointsPrice, tailPrice: money(tailPrice - couponPrice - pointsPrice) };
  book.openTail(order, left, used.map((one) => one.couponCodeId));
  return [resultOf(order)];
}

