import { Const } from '../../core/const';
import { add, div, sub, type Amount } from '../../core/money';
import type { Id } from '../client';
import type { CouponPageInfo } from '../coupons/records';
import type { CustomerDeliveryAddressResponse } from '../customers/records';
import { sameId } from '../ids';
import type { TradeConfirmItem, TradeConfirmResponse } from './answers';
import type { FreightRequest } from './requests';

// What an order costs while it is being confirmed. The back-end works it out again when the order is placed.

const total = (amounts: readonly Amount[]): number => amounts.reduce<number>((sum, amount) => add(sum, amount), 0);

/** What the promotions take off one store's goods. */
const promotionsOf = ({ discountsPrice = [] }: TradeConfirmItem): number => total(discountsPrice.map(({ amount }) => amount));

export const pointsMoney = (points: Amount): number => div(points, Const.pointRatio);

interface Choices {
  couponPageInfo?: CouponPageInfo | null;
  /** Of each store, in the order of the purchase; nothing while it isn't known. */
  freights?: readonly number[] | null;
  usePoint?: Id;
}

export interface OrderSums {
  goodsTotalPrice: number;
  /** Taken off by promotions and coupons. */
  discountsTotalPrice: number;
  couponTotal: number;
  totalDeliveryPrice: number;
  /** What is left to pay. */
  totalPrice: number;
  /** Points that the goods cost beside it. */
  buyPoint: number;
}

export function orderSums(purchase: TradeConfirmResponse, { couponPageInfo, freights, usePoint }: Choices = {}): OrderSums {
  const goodsTotalPrice = purchase.goodsTotalPrice ?? 0;
  const couponTotal = couponPageInfo?.couponTotalPrice ?? 0;
  const discountsTotalPrice = add(purchase.discountsTotalPrice, couponTotal);
  const totalDeliveryPrice = total(freights ?? []);
  const totalPrice = sub(add(sub(goodsTotalPrice, discountsTotalPrice), totalDeliveryPrice), pointsMoney(usePoint));
  return { goodsTotalPrice, discountsTotalPrice, couponTotal, totalDeliveryPrice, totalPrice, buyPoint: Number(purchase.totalBuyPoint ?? 0) };
}

/** One store's part of the order. Coupons and points count for the whole order only. */
export const storeSum = (store: TradeConfirmItem, freight: Amount): number =>
  add(sub(store.tradePrice.goodsPrice, promotionsOf(store)), freight);

/** The question for the freight of each store. It depends on what promotions and coupons leave of the price. */
export function freightRequests(
  { tradeConfirmItems }: TradeConfirmResponse,
  { provinceId = '', cityId }: Partial<CustomerDeliveryAddressResponse>,
  deliverWay: Id,
  couponPageInfo?: CouponPageInfo | null,
): FreightRequest[] {
  return tradeConfirmItems.map((store) => {
    const { supplier, tradeItems, gifts = [], tradePrice } = store;
    const oldTradeItems = tradeItems.map((line) => {
      const afterCoupons = couponPageInfo?.checkGoodsInfos?.find(({ goodsInfoId }) => sameId(goodsInfoId, line.skuId));
      return afterCoupons ? { ...line, splitPrice: afterCoupons.splitPrice } : line;
    });
    const coupons = total(tradeItems.map((line, place) => sub(line.splitPrice, oldTradeItems[place]!.splitPrice)));
    return {
      supplier: { storeId: supplier.storeId, freightTemplateType: supplier.freightTemplateType },
      consignee: { provinceId, cityId },
      deliverWay,
      tradePrice: { totalPrice: sub(sub(tradePrice.goodsPrice, promotionsOf(store)), coupons) },
      oldTradeItems,
      oldGifts: gifts,
    };
  });
}
