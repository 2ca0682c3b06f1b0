/*
 * Connects the declarations book to the buyer's routes and to the operator's desk. A route first
 * finds the order or declaration for the customer who asks and then leaves the rules to the book,
 * whose refusals are thrown through to the caller. The desk works on the same objects without
 * being bound to a customer: it shows the steps that the state of each declaration allows, and its
 * actions call the matching methods of the book. The seed adds an order seen by an employee.
 */
import { html } from 'hono/html';

import type {
  DeclarationKey,
  DeclareBase,
  DeclareDetail,
  DeclareHead,
  DeclareOrderRequest,
  DeclareOrderVO,
  DeclarePageRequest,
  TransportPlanVO,
  TransportRating,
} from '../../../api/declarations/records';
import { declareStateText, isDeclarationOpen } from '../../../api/declarations/rules';
import { sameId } from '../../../api/ids';
import type { Page, PageRequest } from '../../../api/page';
import type { Controls, Desk, Html } from '../../operator/desk';
import { plain } from '../../form';
import { buyer, page, type Area, type BuyerCall, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { orders, type Order } from '../orders/book';
import { rewrite } from '../orders/seeds';
import { declarations, type Declaration } from './book';
import { settings } from './settings';
import { truckPages } from './site';

const orderOf = ({ shop, customer }: BuyerCall<unknown>, orderCode: unknown): Order => orders.of(shop).find(customer, orderCode);

/** The declaration that a request names, and its order. */
function named(call: BuyerCall<Partial<DeclarationKey>>): [Order, Declaration] {
  // The order comes from the declaration found and not from the request, so the two cannot
  // disagree, whatever orderCode was sent.
  const one = declarations.of(call.shop).find(call.customer, call.body.declareId);
  return [orderOf(call, one.orderCode), one];
}

const paths: Paths = {
  'POST /mobile/declareorder/declInfo/': buyer<{ orderCode?: unknown }>((call): DeclareHead => declarations.of(call.shop).headOf(orderOf(call, call.body.orderCode))),
  'POST /mobile/declareorder/declInfoByPage': buyer<Partial<DeclarePageRequest>>((call): { declareOrderVOList: DeclareOrderVO[] } => {
    // What remains after taking out orderCode is the place in the list. Without an orderCode the
    // answer is an empty page and no refusal.
    const { orderCode, ...place } = call.body;
    const rows = orderCode ? declarations.of(call.shop).of(orderOf(call, orderCode)) : [];
    return { declareOrderVOList: page(rows, place as PageRequest).content };
  }),
  'POST /mobile/declareorder/declOrderBaseInfo': buyer<Partial<DeclarationKey>>((call): DeclareBase => {
    // With a declareId the answer is for changing that declaration, without one for adding the
    // next.
    const { orderCode, declareId } = call.body;
    return declarations.of(call.shop).baseOf(orderOf(call, orderCode), declareId ? named(call)[1] : undefined);
  }),
  'GET /mobile/declareorder/decl/detail/:declareId': buyer((call): DeclareDetail => {
    const one = declarations.of(call.shop).find(call.customer, call.params.declareId);
    return { declareOrderVOList: [one], tradeVO: orderOf(call, one.orderCode) };
  }),
  'POST /mobile/declareorder/add': buyer<Partial<DeclareOrderRequest>>((call) => {
    const order = orderOf(call, call.body.orderCode);
    const book = declarations.of(call.shop);
    // The list is fetched before add runs, so the history of an order gets its ids before the new
    // declaration does. If add refuses, nothing is put into the list.
    book.of(order).unshift(book.add(order, call.body));
  }),
  'POST /mobile/declareorder/modify': buyer<Partial<DeclareOrderRequest>>((call) =>
    declarations.of(call.shop).change(...named(call as BuyerCall<Partial<DeclarationKey>>), call.body),
  ),
  'POST /mobile/declareorder/cancel': buyer<Partial<DeclarationKey>>((call) => declarations.of(call.shop).cancel(...named(call))),
  'POST /concretesetting/web/list': buyer(() => ({ concreteSettingVOList: settings })),

  'POST /mobile/transportplan/page': buyer<PageRequest & { code?: unknown }>(({ shop, customer, body }): { transportPlanVOPage: Page<TransportPlanVO> } => {
    const book = declarations.of(shop);
    // Declarations that were not planned have no code. Without the first test, a request that
    // lacks a code would match one of them.
    const one = book.ofCustomer(customer).find(({ code }) => code && code === body.code);
    return { transportPlanVOPage: page(one ? book.trucksOf(one) : [], body) };
  }),
  'GET /mobile/transportplan/:transportId': buyer(({ shop, customer, params }): { transportPlanVO: TransportPlanVO } => ({
    transportPlanVO: declarations.of(shop).findTruck(customer, params.transportId),
  })),
  'POST /mobile/transportplan/edit': buyer<Partial<TransportRating>>(({ shop, customer, body }) => {
    const book = declarations.of(shop);
    // transportId is left out here because it only serves to find the truck; rate stores what it
    // is given on that truck.
    const said = plain(body as Required<TransportRating>, { attitude: 0, coordination: 0, security: 0, remark: '' });
    // Addresses of pictures are long.
    const enclose = typeof body.enclose === 'string' ? body.enclose.slice(0, 5000) : '';
    // The truck is looked up before the rating is checked, so a customer with no claim to it
    // learns only that it was not found.
    book.rate(book.findTruck(customer, body.transportId), { ...said, enclose });
  }),
};

/**
 * Offers just those steps that the book would accept at the moment. An empty list means there is
 * nothing left to do, and the desk then leaves the declaration out.
 */
function stepsOf(shop: Shop, one: Declaration, { button, form }: Controls): Html[] {
  const declareId = String(one.declareId);
  if (isDeclarationOpen(one)) {
    const reason = html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${one.declareCode}" /><button>Refuse</button>`;
    return [button('Approve', 'approve', { declareId }, true), form('refuse', { declareId }, reason)];
  }
  if (sameId(one.status, 2)) {
    // The limits here only guide the browser; the plan action applies them again to whatever is
    // sent.
    const trucks = html`<input name="trucks" type="number" min="1" max="20" value="3" aria-label="Trucks for ${one.declareCode}" /><button class="main">Plan so many trucks</button>`;
    return [form('plan', { declareId }, trucks)];
  }
  const trucks = declarations.of(shop).trucksOf(one);
  // Both buttons can show at once. With 3 trucks, of which 1 is on the road, the second can leave
  // or the first arrive; once all are there, neither is shown.
  return [
    ...(trucks.some(({ driverStartTime }) => !driverStartTime) ? [button('Next truck leaves', 'leave', { declareId }, true)] : []),
    ...(trucks.some(({ driverStartTime, driverEndTime }) => driverStartTime && !driverEndTime) ? [button('Next truck arrives', 'arrive', { declareId })] : []),
  ];
}

const desk: Desk = {
  title: 'Concrete declarations',
  // Counts only what has yet to be approved or refused. Declarations that wait for a plan or for
  // trucks are shown below but not counted.
  waiting: (shop) => declarations.of(shop).all().filter(isDeclarationOpen).length,
  show: (shop, controls) =>
    html`${declarations.of(shop).all().flatMap((one) => {
      const steps = stepsOf(shop, one, controls);
      return steps.length
        ? html`<div class="entry">
            <b>${one.declareCode}</b> ${declareStateText(one.status)}, for ${one.deliveryTime}
            <p class="quiet">Order ${one.orderCode}: ${one.skuName} ×${one.skuNum}${one.unit}, ${one.position}</p>
            <div class="row">${steps}</div>
          </div>`
        : [];
    })}`,
  actions: {
    approve: (shop, { declareId }) => declarations.of(shop).approve(declarations.of(shop).byId(declareId)),
    // A reason left blank is replaced, so the buyer gets one in any case.
    refuse: (shop, { declareId, reason }) => declarations.of(shop).refuse(declarations.of(shop).byId(declareId), reason || '当日产能已满，请改约其他时间'),
    // Keeps the count between 1 and 20, as plan divides by it: '2.7' gives 2, '50' gives 20, and
    // '0' or text that is no number gives 1.
    plan: (shop, { declareId, trucks }) => declarations.of(shop).plan(declarations.of(shop).byId(declareId), Math.min(20, Math.max(1, Math.floor(Number(trucks)) || 1))),
    leave: (shop, { declareId }) => declarations.of(shop).leave(declarations.of(shop).byId(declareId)),
    arrive: (shop, { declareId }) => declarations.of(shop).arrive(declarations.of(shop).byId(declareId)),
  },
};

/** A foreman's view: the order is the employer's, and nobody has told where the site is. */
function seed(shop: Shop): void {
  // The first goods decides which history past makes up, and the terms let it be declared more
  // than once.
  const order = rewrite(shop, 'company', {
    age: 16, goods: [['C30 细石混凝土', 40]], steps: ['half'],
    terms: { settlementType: 'SETTLE_NEXT', paymentOrder: 'NO_LIMIT', classify: 2, orderTimeOut: undefined },
  });
  Object.assign(order.consignee, { provinceId: undefined, cityId: undefined, areaId: undefined, address: undefined });
  const book = declarations.of(shop);
  // This look makes the history and has to come before the next line: once the order is marked as
  // the employer's, contentOf refuses to write for it.
  book.of(order);
  book.ofEmployers.add(order);
}

export default { paths, desk, seed, site: truckPages } satisfies Area;
