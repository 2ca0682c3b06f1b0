/** @jest-environment node */
import type { DeclareBase, DeclareHead, DeclareOrderVO, TransportPlanVO } from '../../../api/declarations/records';
import type { Page } from '../../../api/page';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { orders } from '../orders/book';
import { rewrite } from '../orders/seeds';
import { declarations } from './book';

/**
 * Opens a new shop for each test, so that declarations made in one cannot show up in another. The
 * session belongs to the named customer, and tell and get send it along: tell returns the message,
 * get the content.
 */
function open(who: 'buyer' | 'company') {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const customer = customerNamed(shop, who);
  const book = declarations.of(shop);
  // Takes an order that is settled later, since that one can be declared again however much it
  // already has. The seeds must hold one for the wanted customer, suspended or not.
  const orderOf = (isSuspended = false) => orders.of(shop).of(customer).find((one) => book.of(one).length && one.settlementType === 'SETTLE_NEXT' && !!one.contractSuspend === isSuspended)!;
  const ask = asking(shop);
  const session = shop.customers.openSession(customer);
  // Another token can be passed to ask as somebody else while the shop stays the same.
  const tell = async (path: string, body?: object, token = session) => (await ask(path, body, token)).message;
  const get = async <T>(path: string, body?: object): Promise<T> => (await ask<T>(path, body, session)).context;
  return { shop, customer, book, orderOf, tell, get };
}

const GRANTED = '操作成功';
/**
 * Holds every field that contentOf insists on. The volume is text, as a form may send it, and the
 * year keeps the delivery ahead of the clock.
 */
const told = { skuNum: '20.5', position: '筏板', slump: 201, registrant: '刘工', registrantPhone: '13800001034', deliveryTime: '2090-01-02 08:30:00' };

test('a declaration is its own whatever a copy brings along, and its trucks can be rated once they are there', async () => {
  const { shop, book, orderOf, tell, get } = open('buyer');
  const { id: orderCode } = orderOf();
  // Asks anew each time, so the rows show the state after the last call, with the newest in front.
  const rows = async () => (await get<{ declareOrderVOList: DeclareOrderVO[] }>('POST /mobile/declareorder/declInfoByPage', { orderCode, pageNum: 0, pageSize: 50 })).declareOrderVOList;
  const [source, ...others] = await rows();
  // The made-up history has to show every status from 1 to 9 in this one order; dropping an entry
  // from it can break this line.
  expect(new Set([source!, ...others].map(({ status }) => status))).toEqual(new Set([1, 2, 3, 4, 5, 6, 7, 8, 9]));
  // The copy brings the source's declareId and a status of 5, and neither may get into the new
  // declaration.
  expect(await tell('POST /mobile/declareorder/add', { ...source, ...told, status: 5 })).toBe(GRANTED);
  const [added] = await rows();
  expect([added!.declareId === source!.declareId, added!.status, added!.skuNum]).toEqual([false, 1, 20.5]);

  // This is the book's own object and not a row from an answer, so the steps below change what the
  // routes find.
  const one = book.byId(added!.declareId);
  book.approve(one);
  expect(await tell('POST /mobile/declareorder/cancel', { declareId: one.declareId, orderCode })).toBe('报单已审核，不能取消');
  book.plan(one, 2);
  book.leave(one);
  const { transportPlanVOPage } = await get<{ transportPlanVOPage: Page<TransportPlanVO> }>('POST /mobile/transportplan/page', { code: one.code, pageNum: 0 });
  const [{ transportId }] = transportPlanVOPage.content as [TransportPlanVO];
  const rating = { transportId, attitude: 5, coordination: 4, security: 3, remark: '', enclose: '' };
  expect(await tell('POST /mobile/transportplan/edit', rating)).toBe('车辆尚未到达，不能评价');
  book.arrive(one);
  // The company's session is refused as if the truck did not exist, because findTruck looks only
  // among the orders of the one who asks.
  expect(await tell('POST /mobile/transportplan/edit', rating, shop.customers.openSession(customerNamed(shop, 'company')))).toBe('运输记录不存在');
  expect(await tell('POST /mobile/transportplan/edit', rating)).toBe(GRANTED);
  // One of two trucks has left and arrived, so the status is 4 and not 5. The first carries 10.2
  // of the 20.5, which leaves 10.3 for the last.
  expect(book.byId(one.declareId)).toMatchObject({ status: 4, totalNumber: 20.5, sentNumber: 10.2, unsentNumber: 10.3, vehicles: 1 });
});

test('nothing is poured ahead of its day, and what is paid first only once', () => {
  const { shop, book } = open('buyer');
  for (const order of orders.of(shop).all()) {
    const poured = book.of(order).filter(({ status }) => status === 5);
    expect(poured.filter(({ deliveryTime }) => Date.parse(deliveryTime!) > shop.openedAt)).toEqual([]);
    // The set drops repeated lines, so equal sizes mean that no line was poured twice.
    if (order.settlementType !== 'SETTLE_NEXT') expect(new Set(poured.map(({ skuNo }) => skuNo)).size).toBe(poured.length);
  }
});

test('each line of an order that is paid first is declared once, one after the other', async () => {
  const { shop, book, tell, get } = open('buyer');
  // past has a history for this first goods, but only for orders placed more than a day before the
  // shop opened. This one has to be younger, or its first line would be taken already.
  const order = rewrite(shop, 'buyer', { age: 0.1, goods: [['C30 商品混凝土', 10], ['C35 商品混凝土', 20]], steps: ['pay'] });
  const orderCode = order.id;
  const next = async () => {
    const { isShowAddDecl } = await get<DeclareHead>('POST /mobile/declareorder/declInfo/', { orderCode });
    const { tradeVO } = await get<DeclareBase>('POST /mobile/declareorder/declOrderBaseInfo', { orderCode });
    return [isShowAddDecl, ...tradeVO.tradeItems!.map(({ skuName, num }) => `${skuName} ${num}`)];
  };
  // The 99 must have no effect: the lines keep their own 10 and 20.
  const declare = (place: number) => tell('POST /mobile/declareorder/add', { ...told, orderCode, skuNo: order.tradeItems[place]!.skuNo, skuNum: 99 });
  expect(await next()).toEqual([true, 'C30 商品混凝土 10']);
  // The calls run one after the other, so the second finds the line taken by the first.
  expect([await declare(0), await declare(0)]).toEqual([GRANTED, '该商品已全部报单']);
  expect(await next()).toEqual([true, 'C35 商品混凝土 20']);
  expect(await declare(1)).toBe(GRANTED);
  // With both lines taken there is nothing left to offer, so only the flag remains.
  expect(await next()).toEqual([false]);
  // What is refused can be declared again.
  book.refuse(book.of(order)[1]!, '停产');
  // The newest comes first, so place 1 held the C30 line. It is free again, while C35 stays taken.
  expect(await next()).toEqual([true, 'C30 商品混凝土 10']);
});

test('suspended projects and employees declare nothing', async () => {
  // Suspension is checked before everything else in add, so the otherwise complete request gets
  // this message.
  const buyer = open('buyer');
  expect(await buyer.tell('POST /mobile/declareorder/add', { ...told, orderCode: buyer.orderOf(true).id })).toBe('该项目暂时无法下单，请联系客服');
  const { orderOf, tell, get } = open('company');
  const { id: orderCode } = orderOf();
  expect((await get<DeclareHead>('POST /mobile/declareorder/declInfo/', { orderCode })).isEmployee).toBe(1);
  // The order itself is open, so the refusal comes only when the content is built.
  expect(await tell('POST /mobile/declareorder/add', { ...told, orderCode })).toBe('您没有报单权限');
});
