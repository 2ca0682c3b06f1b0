import type { CouponPageInfo } from '../../api/coupons/records';
import { isDeposit } from '../../api/goods/rules';
import { awaitsTail, orderActions, type OrderAction } from '../../api/orders/rules';
import type { TradeVO } from '../../api/orders/records';
import type { SystemPointsConfigQueryResponse } from '../../api/points/records';
import type { StoreVO } from '../../api/stores/records';
import { Actor, QL } from '../../core/quorra';
import { tailSums, type TailChoice, type TailSums } from './tail';

export interface OrderDetailState extends TailChoice {
  /** Empty until it is there. */
  detail: Partial<TradeVO>;
  /** The store of a concrete order. */
  storeInfo: Partial<StoreVO> | null;
}

/** How the balance of a booking sale is to be paid, until the buyer says more. */
export const nothingChosen = { couponPageInfo: null, showPoint: false, integralInput: '' };

export class OrderDetailActor extends Actor<OrderDetailState> {
  defaultState(): OrderDetailState {
    return { detail: {}, storeInfo: null, pointConfig: null, totalPoint: 0, ...nothingChosen };
  }
}

type Detail = OrderDetailState['detail'];

export const operationsQL = QL('operations', ['detail', (detail: Detail): OrderAction[] => orderActions(detail, 'detail')]);

/** Sold ahead of delivery, in two payments. */
export const isBookingSaleGoodsQL = QL('isBookingSaleGoods', [
  'detail',
  (detail: Detail): boolean => !!detail.isBookingSaleGoods && isDeposit(detail),
]);

/** Its balance can still be made less with coupons and points: it has not been ordered yet. */
export const isTailOpenQL = QL('isTailOpen', ['detail', (detail: Detail): boolean => awaitsTail(detail) && detail.tradeState?.flowState === 'WAIT_PAY_TAIL']);

export const tailSumsQL = QL('tailSums', [
  'detail',
  'couponPageInfo',
  'pointConfig',
  'totalPoint',
  'showPoint',
  'integralInput',
  (
    detail: Detail,
    couponPageInfo: CouponPageInfo | null,
    pointConfig: SystemPointsConfigQueryResponse | null,
    totalPoint: number,
    showPoint: boolean,
    integralInput: string,
  ): TailSums => tailSums(detail, { couponPageInfo, pointConfig, totalPoint, showPoint, integralInput }),
]);
