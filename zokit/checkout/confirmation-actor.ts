import type { Id } from '../../api/client';
import type { CouponPageInfo } from '../../api/coupons/records';
import type { CustomerCenterResponse } from '../../api/customers/records';
import { isDeposit } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import type { TradeConfirmResponse } from '../../api/orders/answers';
import { orderSums, pointsMoney, type OrderSums } from '../../api/orders/sums';
import type { SystemPointsConfigQueryResponse } from '../../api/points/records';
import { maxUsablePoints } from '../../api/points/rules';
import { ValidConst } from '../../core/valid';
import { Actor, QL } from '../../core/quorra';
import type { RadioOption } from '../form/radio';
import { lacksInvoiceAddress } from './commit-request';
import { goodsOf } from './purchase';
import type { Address, StoreChoice } from './records';

export interface ConfirmationState {
  /** What is being ordered. */
  purchase: TradeConfirmResponse;
  /** What the buyer chooses for each store, in the order of the purchase. */
  orderConfirm: readonly StoreChoice[];
  /** Null: the buyer has none. Undefined: that isn't known. */
  defaultAddr: Address | null | undefined;
  /** None until it is known whether online payment is open. */
  payOptions: readonly RadioOption[];
  /** There is no account that a bank transfer could go to. */
  hasNoAccounts: boolean;
  /** One of `payOptions`, see `payWayQL`; -1 once the buyer has saved none. */
  payType: Id;
  /** See `DeliveryWay`. */
  deliver: Id;
  couponPageInfo: CouponPageInfo | null;
  /** For each store; null until they are known. */
  freights: readonly number[] | null;
  hasFreightFailed: boolean;
  /** Undefined until it is known, as is the customer. */
  pointConfig: SystemPointsConfigQueryResponse | undefined;
  customer: CustomerCenterResponse | undefined;
  showPoint: boolean;
  /** Points to use, as typed. */
  integralInput: string;
}

const payWays = { online: { id: '0', name: '在线支付' }, offline: { id: '1', name: '线下支付' } } as const;

export const payOptionsOf = (isOnlineOpen: boolean): readonly RadioOption[] => (isOnlineOpen ? [payWays.online, payWays.offline] : [payWays.offline]);

/** What another purchase starts from. */
export const untouched = {
  payType: 0,
  deliver: 1,
  couponPageInfo: null,
  freights: null,
  hasFreightFailed: false,
  showPoint: false,
  integralInput: '',
};

/** What confirmations of a staged purchase have in common. */
export class ConfirmationActor extends Actor<ConfirmationState> {
  defaultState(): ConfirmationState {
    return {
      purchase: { tradeConfirmItems: [], totalPrice: 0, goodsTotalPrice: 0, discountsTotalPrice: 0 },
      orderConfirm: [],
      defaultAddr: undefined,
      payOptions: [],
      hasNoAccounts: false,
      pointConfig: undefined,
      customer: undefined,
      ...untouched,
    };
  }
}

export const storesQL = QL('stores', [['purchase', 'tradeConfirmItems'], (stores: TradeConfirmResponse['tradeConfirmItems']) => stores]);

/** The way to pay that the page names and the order is sent with. Nothing: the buyer has to choose one. */
export const payWayQL = QL('payWay', [
  'payOptions',
  'payType',
  (options: ConfirmationState['payOptions'], payType: Id) => (Number(payType) < 0 ? undefined : (options.find(({ id }) => sameId(id, payType)) ?? options.at(-1))),
]);

/** Nobody offers to pay online while the shop has that closed. */
export const paysOnlineQL = QL('paysOnline', [payWayQL, (payWay: RadioOption | undefined) => payWay?.id === payWays.online.id]);

/** The freight has been asked for and isn't there: the order has no sum yet. */
export const isFreightComingQL = QL('isFreightComing', [
  'defaultAddr',
  'freights',
  'hasFreightFailed',
  (address: ConfirmationState['defaultAddr'], freights: ConfirmationState['freights'], hasFailed: boolean) => !!address?.provinceId && !freights && !hasFailed,
]);

const sumsBeforePointsQL = QL('sumsBeforePoints', [
  'purchase',
  'couponPageInfo',
  'freights',
  (purchase: TradeConfirmResponse, couponPageInfo: CouponPageInfo | null, freights: ConfirmationState['freights']) => orderSums(purchase, { couponPageInfo, freights }),
]);

/** Points that the buyer holds. */
export const totalPointQL = QL('totalPoint', ['customer', (customer: CustomerCenterResponse | undefined) => customer?.pointsAvailable ?? 0]);

/** The most points that the order can use, beside those that its goods cost. */
export const OrderMaxPointQL = QL('OrderMaxPoint', [
  sumsBeforePointsQL,
  totalPointQL,
  'pointConfig',
  (sums: OrderSums, held: number, config: ConfirmationState['pointConfig']) =>
    maxUsablePoints({ payable: sums.totalPrice, freight: sums.totalDeliveryPrice, held: Math.max(0, held - sums.buyPoint) }, config?.maxDeductionRate),
]);

/** What `OrderMaxPointQL` stands for in money. */
export const OrderMaxPointDiscountQL = QL('OrderMaxPointDiscount', [OrderMaxPointQL, pointsMoney]);

/** How many points the buyer has to exceed before any can be used; absent when that is the case. */
export const lackedPointsQL = QL('lackedPoints', [
  totalPointQL,
  OrderMaxPointQL,
  'pointConfig',
  (held: number, most: number, config: ConfirmationState['pointConfig']) => {
    const least = Number(config?.overPointsAvailable ?? 0);
    return held > least || !most ? undefined : least;
  },
]);

/** The points that the order does use. Whoever has spent some elsewhere meanwhile may hold too few by now. */
export const usePointQL = QL('usePoint', [
  'showPoint',
  'integralInput',
  OrderMaxPointQL,
  lackedPointsQL,
  (showPoint: boolean, typed: string, most: number, lacked: number | undefined) =>
    showPoint && lacked === undefined && ValidConst.number.test(typed) ? Math.min(Number(typed), most) : 0,
]);

export const OrderUsePointDiscountQL = QL('OrderUsePointDiscount', [usePointQL, pointsMoney]);

export const sumsQL = QL('sums', [
  'purchase',
  'couponPageInfo',
  'freights',
  usePointQL,
  (purchase: TradeConfirmResponse, couponPageInfo: CouponPageInfo | null, freights: ConfirmationState['freights'], usePoint: number) =>
    orderSums(purchase, { couponPageInfo, freights, usePoint }),
]);

/** Why the order could not be paid; nothing as far as it is known to be payable. */
export const unpayableQL = QL('unpayable', [
  'purchase',
  payWayQL,
  'hasNoAccounts',
  'customer',
  sumsQL,
  (
    { tradeConfirmItems: [store], openGroupon }: TradeConfirmResponse,
    payWay: RadioOption | undefined,
    hasNoAccounts: boolean,
    customer: CustomerCenterResponse | undefined,
    { totalPrice, buyPoint }: OrderSums,
  ) => {
    if (customer && buyPoint > (customer.pointsAvailable ?? 0)) return '积分不足，无法下单';
    const line = store?.tradeItems[0];
    const isOffline = payWay?.id === payWays.offline.id;
    // Deposits, balances and groups are paid online only.
    if (isOffline && line?.isBookingSaleGoods && isDeposit(line)) return '在线支付暂未开通，无法支付定金';
    if (isOffline && openGroupon != null) return '在线支付暂未开通，无法参与拼团';
    return isOffline && hasNoAccounts && totalPrice > 0 ? '商家暂未开通任何付款方式，无法下单' : undefined;
  },
]);

/** What the buyer sees and orders. */
export const lookQL = QL('look', [
  'purchase',
  'defaultAddr',
  sumsQL,
  (purchase: TradeConfirmResponse, address: ConfirmationState['defaultAddr'], { totalPrice }: OrderSums) => [goodsOf(purchase, true), !address, totalPrice].join(),
]);

/** The first thing that is missing or wrong, beside the address and what only one page asks for. */
export const complaintQL = QL('complaint', [
  payWayQL,
  unpayableQL,
  'orderConfirm',
  'integralInput',
  (payWay: RadioOption | undefined, unpayable: string | undefined, choices: ConfirmationState['orderConfirm'], points: string) => {
    if (!payWay) return '请选择支付方式!';
    if (unpayable) return unpayable;
    if (choices.some(lacksInvoiceAddress)) return '请选择发票收货地址!';
    return points && !ValidConst.number.test(points) ? '请填写正确的积分!' : undefined;
  },
]);
