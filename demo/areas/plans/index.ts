/*
 * Connects the book of call-offs to the buyers' requests and to the operator's desk. For a buyer,
 * the order and the call-off are looked up among the customer's own before the book acts on them;
 * the desk finds them by the call-off's id alone. The checks of status are left to the book, while
 * the desk picks the buttons that fit the status. Plans of leased orders are read from the book of
 * leases.
 */
import { html } from 'hono/html';

import { requireStatusText, type Waybill } from '../../../api/orders/projects';
import type { TradeVO } from '../../../api/orders/records';
import type { CallOffChange, CallOffKey, RequireEvaluateVO, WaybillRequest } from '../../../api/plans/records';
import type { Controls, Desk, Html } from '../../operator/desk';
import { plain } from '../../form';
import { buyer, page, type Area, type BuyerCall, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { isLeased, leases } from '../leases/book';
import { orders, type Order } from '../orders/book';
import { orderOf } from '../orders/paths';
import { callOffs, type CallOff } from './book';
import { transportPage, transportPages } from './transport';

/** The order and the call-off that a request names, if they are the customer's own. */
function named({ shop, customer }: BuyerCall<unknown>, { oid, requireId }: Partial<CallOffKey>): [Order, CallOff] {
  // Throws if either isn't found. The pair is spread into the arguments of change and receive, so
  // its order must match theirs.
  return [orders.of(shop).find(customer, oid), callOffs.of(shop).find(customer, oid, requireId)];
}

const paths: Paths = {
  'GET /trade/require/:tid': buyer((call): { tradeVO: TradeVO } => {
    const order = orderOf(call);
    // Both books offer planOf, so the page gets the same kind of answer for leased orders and for
    // those called off bit by bit.
    return { tradeVO: (isLeased(order) ? leases : callOffs).of(call.shop).planOf(order) };
  }),
  'POST /trade/createRequireItem': buyer<Partial<CallOffChange>>(({ shop, customer, body }) => {
    callOffs.of(shop).add(orders.of(shop).find(customer, body.oid), body);
  }),
  'POST /trade/modifyRequireItem': buyer<Partial<CallOffChange>>((call) => callOffs.of(call.shop).change(...named(call, call.body), call.body)),
  'POST /trade/cancelRequireItem': buyer<Partial<CallOffKey>>((call) => callOffs.of(call.shop).cancel(named(call, call.body)[1])),
  'POST /trade/customerReceive': buyer<{ tid?: string; requireId?: string }>((call) => {
    // The order comes as tid in this request and is handed on as the oid that named expects.
    const { tid, requireId } = call.body;
    callOffs.of(call.shop).receive(...named(call, { oid: tid, requireId }));
  }),
  'POST /trade/waybillRecord': buyer<Partial<WaybillRequest>>((call): { list: Waybill[] } => {
    // What remains after the three ids are taken out says which page of the waybills is wanted.
    const { contractId, requireId, skuNo, ...place } = call.body;
    const [, one] = named(call, { oid: contractId, requireId });
    return { list: page(callOffs.of(call.shop).waybillsOf(one, skuNo), place as WaybillRequest).content };
  }),
  'GET /order/share/url/:key': buyer((call): string => {
    // The key is the id of the call-off, a hyphen and the id of the order: Y5-A7 stands for
    // call-off Y5 of order A7. This works only as long as neither id has a hyphen of its own.
    const [requireId, oid] = call.params.key!.split('-');
    return transportPage(call.shop, named(call, { oid, requireId })[1]);
  }),

  'POST /require/evaluate/add': buyer<Partial<RequireEvaluateVO>>((call) => {
    const { requireCode, orderCode } = call.body;
    const [, one] = named(call, { oid: orderCode, requireId: requireCode });
    const said = plain(call.body as RequireEvaluateVO, { timeliness: 0, speciality: 0, quality: 0, content: '' });
    // Addresses of pictures are long.
    const encloses = typeof call.body.encloses === 'string' ? call.body.encloses.slice(0, 5000) : '';
    // Both codes are taken from the call-off that was found, not from the request, and the
    // pictures are added apart from the short texts.
    callOffs.of(call.shop).evaluate(one, { ...said, requireCode: one.requireId, orderCode: one.oid, encloses });
  }),
  'GET /require/evaluate/findByRequire/:requireCode': buyer(({ shop, customer, params }): { requireEvaluateVO?: RequireEvaluateVO } => ({
    requireEvaluateVO: callOffs.of(shop).evaluationOf(customer, params.requireCode),
  })),
};

function stepsOf({ requireId, requireStatus }: CallOff, { button, form }: Controls): Html[] {
  if (requireStatus === 'WAIT_CHECK') {
    const reason = html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${requireId}" /><button>Refuse</button>`;
    return [button('Approve', 'approve', { requireId }, true), form('refuse', { requireId }, reason)];
  }
  // For any other status there is nothing to do, and the empty list also keeps the call-off off
  // the desk.
  if (requireStatus !== 'HANDLING') return [];
  const trucks = html`<input name="trucks" type="number" min="1" max="20" value="5" aria-label="Trucks for ${requireId}" /><button class="main">Send all by so many trucks</button>`;
  return [button('Send one truck', 'load', { requireId }), form('ship', { requireId }, trucks)];
}

/**
 * The way from a call-off back to its order, for actions that have to update the order's lines
 * too.
 */
const withOrder = (shop: Shop, requireId: unknown): [Order, CallOff] => {
  const one = callOffs.of(shop).byId(requireId);
  return [orders.of(shop).byId(one.oid), one];
};

const desk: Desk = {
  title: 'Call-offs',
  // Only those to be approved or refused are counted. The ones being sent are shown as well but
  // don't add to the number.
  waiting: (shop) => callOffs.of(shop).all().filter(({ requireStatus }) => requireStatus === 'WAIT_CHECK').length,
  show: (shop, controls) =>
    html`${callOffs.of(shop).all().flatMap((one) => {
      const steps = stepsOf(one, controls);
      const lines = one.requireSkuItemList.map(({ goodsInfoName, num, unit, surplusNum }) => `${goodsInfoName} ×${num}${unit}${surplusNum ? `, ${surplusNum} left` : ''}`);
      return steps.length
        ? html`<div class="entry">
            <b>${one.requireId}</b> ${requireStatusText[one.requireStatus]}, for ${one.deliveryDate}
            <p class="quiet">Order ${one.oid}${one.vendorId && `, works ${one.vendorId}`}: ${lines.join(', ')}</p>
            <div class="row">${steps}</div>
          </div>`
        : [];
    })}`,
  actions: {
    approve: (shop, { requireId }) => callOffs.of(shop).approve(callOffs.of(shop).byId(requireId)),
    // An empty field counts as no reason, so the customer is given this text instead.
    refuse: (shop, { requireId, reason }) => callOffs.of(shop).refuse(callOffs.of(shop).byId(requireId), reason || '当日产能已满，请改约其他时间'),
    // Dividing by 2 sends half of what is left: of 40 tons the first truck takes 20 and the next
    // 10. The whole rest goes only with ship.
    load: (shop, { requireId }) => callOffs.of(shop).load(...withOrder(shop, requireId), 2),
    // Keeps the number whole and from 1 to 20: 7.9 becomes 7, 50 becomes 20, and an empty or
    // unreadable field becomes 1. With less than 1, ship would load nothing.
    ship: (shop, { requireId, trucks }) => callOffs.of(shop).ship(...withOrder(shop, requireId), Math.min(20, Math.max(1, Math.floor(Number(trucks)) || 1))),
  },
};

export default { paths, desk, site: transportPages } satisfies Area;
