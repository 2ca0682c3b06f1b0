import type { CouponPageInfo } from '../../api/coupons/records';
import { tailCommit, tailSums } from './tail';

const order = { id: 'O1', supplier: { storeId: 7, supplierId: 70, storeName: '固蓝' }, tradePrice: { goodsPrice: 500, swellPrice: 100 } };
const coupons = (couponTotalPrice: number): CouponPageInfo => ({ enableCoupons: { commonCoupons: [], stores: [] }, couponTotalPrice });
const config = { status: 1, maxDeductionRate: 50 };

test.each([
  ['nothing chosen', null, '', { couponTotal: 0, maxPoint: 20000, usePoint: 0, totalPrice: 400 }],
  ['a coupon leaves less to points', coupons(80), '99999', { couponTotal: 80, maxPoint: 16000, usePoint: 16000, totalPrice: 160 }],
  ['a coupon worth more than the balance', coupons(450), '100', { couponTotal: 400, maxPoint: 0, usePoint: 0, totalPrice: 0 }],
  ['no number', null, '12.5', { couponTotal: 0, maxPoint: 20000, usePoint: 0, totalPrice: 400 }],
])('balance: %s', (_, couponPageInfo, integralInput, sums) => {
  expect(tailSums(order, { couponPageInfo, pointConfig: config, totalPoint: 30000, showPoint: true, integralInput })).toEqual(sums);
});

test('who no longer holds enough points to use any uses none', () => {
  const pointConfig = { ...config, overPointsAvailable: 500 };
  const usedOf = (totalPoint: number) => tailSums(order, { couponPageInfo: null, pointConfig, totalPoint, showPoint: true, integralInput: '300' }).usePoint;
  expect([usedOf(500), usedOf(400)]).toEqual([300, 0]);
});

test('the coupon of a store is only named once there was a choice', () => {
  const held = (couponCodeId: string, chosen?: unknown) => ({ couponCodeId, chosen }) as never;
  const chosen: CouponPageInfo = {
    couponTotalPrice: 30,
    // An older client marks by number.
    enableCoupons: { commonCoupons: [held('a'), held('b', 1)], stores: [{ storeId: '7', coupons: [held('c', true)] }, { storeId: 8, coupons: [held('d', true)] }] },
  };
  const codes = (info: CouponPageInfo | null) => {
    const { commonCodeId, storeCommitInfoList } = tailCommit(order, info, 0);
    return [commonCodeId, storeCommitInfoList[0].couponCodeId];
  };
  expect(codes(null)).toEqual([null, undefined]);
  expect(codes(chosen)).toEqual(['b', 'c']);
  expect(codes({ ...chosen, enableCoupons: { commonCoupons: [], stores: [] } })).toEqual([null, null]);
});
