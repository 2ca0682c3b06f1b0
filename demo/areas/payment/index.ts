/*
 * Takes payments for orders: from the customer's balance, by a slip for a bank transfer, through a
 * partner's payment module, or with no money at all where nothing is due. A request is first
 * resolved to orders of the customer through the order book, and the same book then records what
 * was paid or filed. The switches in open are kept for each shop and flipped at the operator's
 * desk, and the paths that list ways to pay read them afresh on each request.
 */
import { html } from 'hono/html';

import type { DefaultPayRequest, JdPayOrder, OfflineAccountVO, PayChannelItemVO, PayGatewayConfigResponse, TradePayRequest } from '../../../api/payment/records';
import type { OfflinePaymentRequest } from '../../../api/orders/requests';
import { plain } from '../../form';
import type { Desk } from '../../operator/desk';
import { buyer, Refusal, type Area, type BuyerCall, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { amountDue, orders, type Order } from '../orders/book';
import { checkPayPassword } from '../pay-password/lock';

/** What the operator can switch. */
const open = new State((_: Shop) => ({ online: true, transfers: true, enterpriseBank: true }));

const accounts: readonly OfflineAccountVO[] = [
  { accountId: 1, accountName: '澜岳启衡科技有限公司', bankName: '中国建设银行', bankNo: '11050163880000000123', bankBranch: '北京丰台支行', isDefaultAccount: 1 },
  { accountId: 2, accountName: '澜岳启衡科技有限公司', bankName: '招商银行', bankNo: '110945678910000456', bankBranch: '北京分行营业部', isDefaultAccount: 0 },
];

/**
 * Being unpaid is not enough: an order that is void, still in INIT or waiting for its tail payment
 * is not due here either.
 */
const isDue = ({ tradeState: { payState, flowState } }: Order): boolean =>
  payState !== 'PAID' && flowState !== 'VOID' && flowState !== 'INIT' && flowState !== 'WAIT_PAY_TAIL';

/** The order that a request names, or what is still due of one commit. */
function ordersOf({ shop, customer, body }: BuyerCall<Pick<TradePayRequest, 'tid' | 'parentTid'>>): Order[] {
  const book = orders.of(shop);
  // An order id goes before the id of the commit if a request has both. Either way the search
  // stays within the customer's own orders.
  const found = body.tid ? [book.find(customer, body.tid)] : book.of(customer).filter(({ parentId }) => parentId === body.parentTid);
  if (!found.length) throw new Refusal('K-050100', '订单不存在');
  const due = found.filter(isDue);
  if (!due.length) throw new Refusal('K-100203', '订单已付款或已不能付款，请刷新后查看');
  // Never empty, which jdPayUnifiedorderForApp relies on when it takes the first. Of a commit with
  // three orders, one of them paid, the other two are returned.
  return due;
}

const paths: Paths = {
  'GET /pay/gateway/isopen/:type': buyer(({ shop }): number => (open.of(shop).online ? 1 : 0)),
  'GET /pay/items/:type': buyer(({ shop }): PayChannelItemVO[] => [{ id: 1, channel: 'Jdpay', name: '京东支付', isOpen: open.of(shop).online ? 1 : 0, terminal: 2 }]),
  'GET /pay/queryUnionB2bConfig': buyer(({ shop }): PayGatewayConfigResponse => ({ id: 3, payGateway: { id: 3, isOpen: open.of(shop).enterpriseBank ? 1 : 0 } })),
  /** The partner's module takes it from here; the operator tells when the money has come. */
  'POST /pay/jdPayUnifiedorderForApp': buyer<Pick<TradePayRequest, 'tid' | 'parentTid'>>((call): JdPayOrder => {
    const [first] = ordersOf(call);
    // The id tells what is being paid: a single order by its own id, a whole commit by the parent
    // id that its orders share.
    return { merchant: '110000000001', orderId: `JD${call.body.tid ? first!.id : first!.parentId}` };
  }),
  'POST /pay/balancePay': buyer<TradePayRequest>((call) => {
    const wanted = ordersOf(call);
    // The orders are looked up first, so a request with nothing to pay is refused before the
    // password is tried and can't add to the wrong tries. The balance is touched only after the
    // password was right.
    checkPayPassword(call.customer, call.body.payPassword);
    orders.of(call.shop).payFromBalance(call.customer, wanted);
  }),
  'POST /pay/default': buyer<DefaultPayRequest>(({ shop, customer, body }) => {
    const book = orders.of(shop);
    // All orders are found and tested before the first is paid, so one with an amount due stops
    // the whole request and none is paid by halves. An empty list pays nothing and is no error.
    const free = (body.tradeIds ?? []).map((tid) => book.find(customer, tid));
    if (free.some((order) => amountDue(order) > 0)) throw new Refusal('K-050111', '订单金额不为零，请选择支付方式');
    for (const order of free) book.pay(order);
  }),

  'GET /account/offlineValidAccounts': buyer(({ shop }): readonly OfflineAccountVO[] | null => (open.of(shop).transfers ? accounts : null)),
  'POST /trade/pay/offline': buyer<OfflinePaymentRequest>(({ shop, customer, body }) => {
    const order = orders.of(shop).find(customer, body.tid);
    // The id may come as text, so "2" finds the second account. An unknown one is refused just as
    // when transfers are switched off.
    const account = accounts.find((one) => one.accountId === Number(body.accountId));
    if (!account || !open.of(shop).transfers) throw new Refusal('K-100301', '请选择收款账号');
    if (!body.encloses) throw new Refusal('K-100302', '请上传付款单附件');
    const { remark = '' } = plain(body, { remark: '' });
    // Only the first 100 characters of the remark are kept.
    orders.of(shop).fileSlip(order, remark.slice(0, 100));
  }),
};

/**
 * The type asks for a text for each key of open, so a new switch without one doesn't compile. The
 * desk shows the switches in this order.
 */
const switchTexts: Readonly<Record<keyof ReturnType<typeof open.of>, string>> = {
  online: 'Online payment',
  transfers: 'Accounts for bank transfers',
  enterpriseBank: 'Payment by enterprise online banking',
};

const desk: Desk = {
  title: 'Ways to pay',
  show: (shop, { toggle }) =>
    html`${Object.entries(switchTexts).map(([name, text]) => toggle(text, open.of(shop)[name as keyof typeof switchTexts], 'flip', { name }))}`,
  actions: {
    flip: (shop, { name = '' }) => {
      const state = open.of(shop);
      // The name comes from a form. Only the state's own keys are flipped, so an unknown name, or
      // an inherited one such as toString, changes nothing.
      if (Object.hasOwn(state, name)) state[name as keyof typeof state] = !state[name as keyof typeof state];
    },
  },
};

export default { paths, desk } satisfies Area;
