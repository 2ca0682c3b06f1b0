import { html } from 'hono/html';

import type { AppMessagePageResponse, MessageQuery, PushCustomerEnableByIdResponse, PushSwitches } from '../../../api/messages/records';
import { messageType } from '../../../api/messages/records';
import { refusal, type Customer } from '../../customers';
import { buyer, page, type Area, type Paths } from '../../route';
import { State } from '../../state';
import { followOrders, orders, type OrderEvent } from '../orders/book';
import { followReturns } from '../orders/returns';
import { messages, notify, writeLetters } from './book';

const orderNews: Partial<Record<OrderEvent, readonly [node: number, title: string, content: string]>> = {
  approved: [1, '订单审核通过', '已通过审核，请及时付款'],
  shipped: [2, '订单已发货', '已由商家发货，请留意查收'],
  completed: [3, '订单已完成', '已完成，感谢您的购买，期待您的评价'],
  cancelled: [4, '订单已取消', '已取消，如有疑问请联系商家'],
};

followOrders((shop, order, event) => {
  const news = orderNews[event];
  const customer = news && orders.of(shop).ownerOf(order);
  if (!customer) return;
  const [node, title, content] = news;
  notify(customer, { title, content: `您的订单${order.id}${content}`, leadsTo: { type: 9, node, id: order.id } }, orders.of(shop).now());
});

/** Distributors hear of what they earn by the orders of others. */
followOrders((shop, order, event) => {
  const { inviteeId, commission, buyer: by } = order;
  const earner = event === 'paid' && commission && inviteeId !== by.id && shop.customers.byId(inviteeId ?? '');
  if (!earner) return;
  const content = `${by.name || '您的顾客'}的订单已付款，预计可赚¥${commission.toFixed(2)}`;
  notify(earner, { title: '新的推广订单', content, leadsTo: { type: 11, node: 0, id: order.id } }, orders.of(shop).now());
});

const returnNews: Readonly<Record<string, readonly [node: number, title: string, content: string] | undefined>> = {
  AUDIT: [1, '退单审核通过', '已通过审核'],
  REJECT_RECEIVE: [3, '商家拒绝收货', '退回的商品未被签收，请查看原因'],
  REJECT_REFUND: [4, '商家拒绝退款', '未能退款，请查看原因'],
  COMPLETED: [5, '退款成功', '已退款，请注意查收'],
};

followReturns((shop, one) => {
  const news = returnNews[one.returnFlowState];
  const customer = news && orders.of(shop).ownerOf(orders.of(shop).byId(one.tid));
  if (!customer) return;
  const [node, title, content] = news;
  notify(customer, { title, content: `您的退单${one.id}${content}`, leadsTo: { type: 10, node, id: one.id } }, orders.of(shop).now());
});

/** The kinds of push notifications that customers want; none about distribution for those who have nothing to do with it. */
const switches = new State(({ isDistributor }: Customer): Required<PushSwitches> => ({
  orderProgressRate: 1,
  returnOrderProgressRate: 1,
  distribution: isDistributor ? 1 : null,
  accountAssets: 0,
  accountSecurity: 1,
}));

const newestFirst = (customer: Customer) => [...messages.of(customer)].sort((a, b) => (a.sendTime < b.sendTime ? 1 : -1));

const unread = (customer: Customer, kind: number): number =>
  messages.of(customer).filter((one) => one.messageType === kind && !one.isRead).length;

const paths: Paths = {
  /** Counts both kinds, whichever is listed. */
  'POST /appMessage/page': buyer<MessageQuery>(({ customer, body }): AppMessagePageResponse => ({
    appMessageVOPage: page(newestFirst(customer).filter((one) => body.messageType == null || one.messageType === Number(body.messageType)), body),
    noticeNum: unread(customer, messageType.notice),
    preferentialNum: unread(customer, messageType.promotion),
  })),
  'PUT /appMessage/setMessageRead/:id': buyer(({ customer, params }) => {
    messages.find(customer, params.id).isRead = 1;
  }),
  'PUT /appMessage/setMessageAllRead': buyer(({ customer }) => {
    for (const one of messages.of(customer)) one.isRead = 1;
  }),
  'DELETE /appMessage/delete/:id': buyer(({ customer, params }) => messages.remove(customer, params.id)),

  'GET /umengConfig/getConfigDetail': buyer(({ customer }): PushCustomerEnableByIdResponse => ({
    pushCustomerEnableVO: { customerId: customer.customerId, enableStatus: 1, ...switches.of(customer) },
  })),
  'POST /umengConfig/modifyConfig': buyer<PushSwitches>(({ customer, body }) => {
    const own = switches.of(customer);
    const changed = (Object.keys(own) as (keyof PushSwitches)[]).filter((name) => body[name] === 0 || body[name] === 1);
    if (!changed.length) throw refusal('请选择要修改的通知');
    for (const name of changed) own[name] = body[name]!;
  }),
};

export default {
  paths,
  seed: writeLetters,
  desk: {
    title: 'Messages',
    show: (_, { form }) =>
      form(
        'send',
        {},
        html`<div class="row">
          <input class="wide" name="title" placeholder="Title" aria-label="Title of the message" required />
          <input class="wide" name="content" placeholder="Text" aria-label="Text of the message" />
          <select class="middle" name="kind" aria-label="Kind of the message"><option value="notice">Notice</option><option value="offer">Offer</option></select>
          <button class="main">Send to all</button>
        </div>`,
      ),
    actions: {
      send: (shop, { title = '', content = '', kind }) => {
        for (const customer of shop.customers.list()) notify(customer, { title, content, isOffer: kind === 'offer' });
      },
    },
  },
} satisfies Area;
