import type { FlowState, PayState } from '../../api/orders/codes';
import { pointsActions } from './store';

test.each<[FlowState, PayState, number, string[]]>([
  ['INIT', 'NOT_PAID', 0, ['取消订单']],
  ['AUDIT', 'NOT_PAID', 1, ['去付款', '取消订单', '退货退款']],
  ['GROUPON', 'NOT_PAID', 1, ['去付款', '取消订单']],
  ['DELIVERED_PART', 'NOT_PAID', 0, ['去付款']],
  ['DELIVERED', 'NOT_PAID', 0, ['去付款', '确认收货']],
  ['DELIVERED', 'PAID', 0, ['确认收货']],
  ['AUDIT', 'PAID', 1, ['退货退款']],
  ['COMPLETED', 'PAID', 0, []],
])('an order in %s, %s, returnable %s', (flowState, payState, canReturnFlag, actions) => {
  expect(pointsActions({ tradeState: { flowState, payState }, canReturnFlag })).toEqual(actions);
});
