/*
 * Answers the buyer's requests about returns by handing them to the shop's return book, which
 * holds the rules and throws a `Refusal` for what they forbid. A client can leave its picks with
 * `/return/transfer` and read them back with `/return/findTransfer`. The application itself
 * doesn't read that snapshot: `apply` works from the body it gets.
 */
import type { Page } from '../../../api/page';
import type {
  Choice,
  ExpressCompanyVO,
  RefundOrderResponse,
  ReturnApplyRequest,
  ReturnItemVO,
  ReturnLogisticsVO,
  ReturnOrderVO,
  ReturnPageRequest,
  ReturnSnapshot,
} from '../../../api/returns/records';
import type { TradeVO } from '../../../api/orders/records';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import { buyer, page, Refusal, type BuyerCall, type Paths } from '../../route';
import { State } from '../../state';
import { carriers } from './carriers';
import { orders } from './book';
import { orderOf } from './paths';
import { returnReasons, returns, returnWays, type Return } from './returns';

/** What a customer has picked for a return, until the application follows. */
export const snapshots = new State((_: Customer): ReturnSnapshot | null => null);

/**
 * Takes a call with any body, so that handlers with and without one can share it.
 */
const returnOf = ({ shop, customer, params }: BuyerCall<unknown>): Return => returns.of(shop).find(customer, params.rid);

const detail = buyer((call): ReturnOrderVO => returnOf(call));

/**
 * A refund record exists from `approve` on for money alone, and from `receive` on for goods. A
 * return that hasn't come that far is refused here.
 */
const refund = buyer((call): RefundOrderResponse => {
  const found = returns.of(call.shop).refundOf(returnOf(call));
  if (!found) throw new Refusal('K-050320', '暂无退款记录');
  return found;
});

/**
 * Answers with the new return's id alone. `withGoods` must fit the order's state, or the book
 * refuses: true for a completed order, false for one that isn't.
 */
const apply = (withGoods: boolean) =>
  buyer<ReturnApplyRequest>(({ shop, customer, body }): string => returns.of(shop).apply(orders.of(shop).find(customer, body.tid), body, withGoods).id);

export const returnPaths: Paths = {
  'POST /return/page': buyer<ReturnPageRequest>(({ shop, customer, body }): Page<ReturnOrderVO> => {
    const own = returns.of(shop).of(customer);
    // Filtered before paging, so that a page is cut from the returns in the wanted state.
    return page(body.returnFlowState ? own.filter((one) => one.returnFlowState === body.returnFlowState) : own, body);
  }),
  'GET /return/:rid': detail,
  'POST /return/:rid': detail,
  'PUT /return/:rid': detail,
  'GET /return/images/:rid': buyer((call): string[] => returnOf(call).images ?? []),
  'GET /return/returnItems/:rid': buyer((call): ReturnItemVO[] => returnOf(call).returnItems),
  'GET /return/returnLogistics/:rid': buyer((call): ReturnLogisticsVO | undefined => returnOf(call).returnLogistics),
  'GET /return/refundOrder/:rid': refund,
  'GET /account/refundOrders/:rid': refund,

  'GET /return/returnable/:tid': buyer((call) => returns.of(call.shop).check(orderOf(call))),
  'GET /return/trade/:tid': buyer((call): TradeVO => returns.of(call.shop).returnable(orderOf(call))),
  'GET /return/findByTid/:tid': buyer((call): ReturnOrderVO[] => returns.of(call.shop).ofOrder(orderOf(call))),
  'GET /return/findCompletedByTid/:tid': buyer((call): ReturnOrderVO[] =>
    returns.of(call.shop).ofOrder(orderOf(call)).filter(({ returnFlowState }) => returnFlowState === 'COMPLETED'),
  ),
  'GET /return/reasons': buyer((): Choice[] => returnReasons),
  'GET /return/ways': buyer((): Choice[] => returnWays),

  'POST /return/transfer': buyer<ReturnSnapshot>(({ shop, customer, body }) => {
    const order = orders.of(shop).find(customer, body.tid);
    returns.of(shop).check(order);
    const returnItems = returns.of(shop).picked(order, body.returnItems ?? []);
    // Price and points are kept here without a check; `apply` compares the price it gets with its
    // own.
    const { totalPrice } = plain(body.returnPrice ?? {}, { totalPrice: 0 });
    const { applyPoints } = plain(body.returnPoints ?? {}, { applyPoints: 0 });
    // There is one snapshot per customer, so picks for another order take its place.
    snapshots.set(customer, { tid: order.id, returnItems, returnPrice: { totalPrice }, returnPoints: { applyPoints } });
  }),
  'GET /return/findTransfer': buyer(({ customer }): ReturnSnapshot | null => snapshots.of(customer)),
  'POST /return/add': apply(true),
  'POST /return/addRefund': apply(false),

  'POST /return/cancel/:rid': buyer((call) => returns.of(call.shop).cancel(returnOf(call), (call.query.reason ?? '用户取消').slice(0, 100))),
  'POST /return/deliver/:rid': buyer<ReturnLogisticsVO>((call) => {
    const sent = plain(call.body, { code: '', company: '', no: '', createTime: '' });
    if (!sent.company?.trim()) throw new Refusal('K-050311', '请填写物流公司');
    // One to 50 letters or digits: "SF1234" passes, "SF 1234" fails for its space, and an absent
    // number is tested as an empty text and fails.
    if (!/^[A-Za-z0-9]{1,50}$/.test(sent.no ?? '')) throw new Refusal('K-050311', '请输入正确的物流单号！');
    returns.of(call.shop).deliver(returnOf(call), sent);
  }),

  'GET /boss/expressCompany': buyer((): readonly ExpressCompanyVO[] => carriers),
};
