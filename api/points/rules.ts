import { addZero, mul, sub, type Amount } from '../../core/money';
import type { Id } from '../client';
import { sameId } from '../ids';
import { jsonRecord } from '../json-text';
import type { CustomerLevelVO, CustomerLevelWithRightsByCustomerIdResponse, GrowthMovement } from './levels';
import { pointsUsage, type MovementDetail, type PointsMovement, type SystemPointsConfigQueryResponse } from './records';

export const arePointsOn = (config: Partial<SystemPointsConfigQueryResponse> | null | undefined): boolean => sameId(config?.status, 1);

/** Points take money off an order, unless they are what its goods cost. */
export const arePointsMoney = (config: Partial<SystemPointsConfigQueryResponse> | null | undefined): boolean =>
  arePointsOn(config) && !sameId(config?.pointsUsageFlag, pointsUsage.goodsPrice);

/**
 * The most points an order can use, at 100 points per yuan: a share of the payable amount without its freight, and
 * never more than the customer holds.
 */
export function maxUsablePoints(order: { payable: number; freight: number; held: number }, maxDeductionRate: number | undefined): number {
  if (order.payable <= 0) return 0;
  // A percent of a yuan is one point. A coupon may leave nothing but the freight.
  return Math.max(0, Math.min(order.held, Math.floor(mul(sub(order.payable, order.freight), maxDeductionRate))));
}

/** Kinds of points movements by `serviceType`, with the number that their details show. The first 12 also move growth value. */
const kinds: readonly (readonly [name: string, shows?: keyof MovementDetail])[] = [
  ['签到'],
  ['注册'],
  ['分享商品'],
  ['分享注册'],
  ['分享购买'],
  ['评论商品'],
  ['晒单'],
  ['完善基本信息'],
  ['绑定微信'],
  ['添加收货地址'],
  ['关注店铺'],
  ['订单完成', 'orderNo'],
  ['订单抵扣', 'orderNo'],
  ['优惠券兑换', 'orderNo'],
  ['积分兑换', 'orderNo'],
  ['退单返还', 'returnOrderNo'],
  ['订单取消返还', 'orderNo'],
  ['过期扣除'],
  ['会员导入增加积分'],
  ['权益发放'],
];

const labels = { orderNo: '订单编号:', returnOrderNo: '退单编号:' };

export const movementName = (serviceType: Id): string => kinds[Number(serviceType)]?.[0] ?? '';

/** The order or return that moved the points; empty for the kinds without one. */
export function movementNumber({ serviceType, content }: Pick<PointsMovement, 'serviceType' | 'content'>): string {
  const shows = kinds[Number(serviceType)]?.[1];
  const number = shows && jsonRecord<MovementDetail>(content)[shows];
  return number ? labels[shows] + number : '';
}

/** The completed order that brought growth values. */
export const growthNumber = ({ serviceType, tradeNo }: Pick<GrowthMovement, 'serviceType' | 'tradeNo'>): string =>
  tradeNo && kinds[serviceType]?.[1] ? labels.orderNo + tradeNo : '';

export interface LevelProgress {
  current?: CustomerLevelVO;
  /** None at the top. */
  next?: CustomerLevelVO;
  /** Growth value up to the next level; not above 0 once its threshold is reached. */
  missing: number;
  /** Of the next level's threshold; 99 when there is nothing left to reach. */
  percent: number;
}

/** Where the customer stands among the shop's levels, which come in ascending order. */
export function levelProgress(levels: readonly CustomerLevelVO[], own: Partial<CustomerLevelWithRightsByCustomerIdResponse>): LevelProgress {
  const position = levels.findIndex((level) => sameId(level.customerLevelId, own.customerLevelId));
  const next = levels[position + 1];
  const reached = own.customerGrowthValue ?? 0;
  const threshold = next?.growthValue ?? 0;
  const missing = next ? threshold - reached : 0;
  return { current: levels[position], next, missing, percent: missing > 0 ? (reached / threshold) * 100 : 99 };
}

/** An amount, or the points of what costs nothing else. */
export const sumText = (amount: Amount, points?: number): string => (Number(amount) || !points ? `¥${addZero(amount)}` : `${points}积分`);
