/** @jest-environment node */
import type { DemandSheet } from '../../../api/demands/records';
import type { TradeVO } from '../../../api/orders/records';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { demands } from '../demands/book';
import { orders } from '../orders/book';
import { callOffs } from './book';

/**
 * Each test opens a shop of its own, so amounts called off in one cannot use up what another
 * counts on. Requests go out with the session of 'buyer'.
 */
function open() {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const customer = customerNamed(shop, 'buyer');
  const token = shop.customers.openSession(customer);
  const ask = asking(shop);
  // Gives the message of an answer, for steps that may be refused; get gives the content and does
  // not look at the code.
  const tell = async (path: string, body?: object) => (await ask(path, body, token)).message;
  const get = async <T>(path: string, body?: object): Promise<T> => (await ask<T>(path, body, token)).context;
  const { minimum, sharedSteps, oneSpec } = shop.catalog.special;
  // Builds the body of a sheet from pairs of goods and number. The price of 0.01 is sent on
  // purpose: the totals expected below come from the catalog's sale prices, so a price from the
  // phone must not count.
  const demand = (...items: [{ goodsInfoId: string }, unknown][]) => ({
    demand: {
      consignee: { id: addresses.of(customer)[0]!.deliveryAddressId },
      demandItems: items.map(([{ goodsInfoId: skuId }, num]) => ({ skuId, num, originalPrice: 0.01 })),
      projectInfo: { orderBuyer: '中基建设', contactName: '刘工', contactPhone: '13800001034', projectName: '滨河' },
    },
  });
  return { shop, ask, tell, get, demand, minimum, sharedSteps, oneSpec };
}

const GRANTED = '操作成功';

test('a sheet becomes an order, of which no more is called off than there is', async () => {
  const { shop, tell, get, demand, minimum } = open();
  const [{ id }] = await get<[{ id: string }]>('POST /demand/add', demand([minimum, 100]));
  // Has to be asked before approve: until then the sheet has no order to show.
  expect(await tell(`GET /trade/demand/${id}`)).toBe('订单不存在');
  demands.of(shop).approve(id);
  const { id: oid, tradePrice } = await get<TradeVO>(`GET /trade/demand/${id}`);
  // The order has an id of its own, not the sheet's, and 100 pieces cost 100 times the catalog's
  // price.
  expect([oid === id, tradePrice!.totalPrice]).toEqual([false, 100 * minimum.salePrice!]);

  const plan = async () => (await get<{ tradeVO: TradeVO }>(`GET /trade/require/${oid}`)).tradeVO;
  // The number is of unknown type so that text can be sent too. The default date lies far ahead,
  // so only the call that passes its own date is refused for it.
  const callOff = (num: unknown, demandDate = '2090-01-02 08:00:00') => ({ oid, demandDate, requireSkuItemList: [{ skuNo: minimum.goodsInfoNo, num }] });
  // The text '060' counts as 60, which leaves 40 of the 100. That is why 41 is refused below with
  // 40 as the most that can still be had.
  expect(await tell('POST /trade/createRequireItem', callOff('060'))).toBe(GRANTED);
  expect(await tell('POST /trade/createRequireItem', callOff(1, '2026-01-02 08:00:00'))).toContain('配送时间已过');
  expect(await tell('POST /trade/createRequireItem', callOff(41))).toContain('最多还可要货40吨');
  const { requireId } = (await plan()).requireItemList![0]!;
  // What it holds itself is free for it.
  expect(await tell('POST /trade/modifyRequireItem', { ...callOff(100), requireId })).toBe(GRANTED);
  // With all 100 called off, the order's line has 0 left and the plan no longer offers another
  // call-off.
  expect(await plan()).toMatchObject({ isShowRequire: false, tradeItems: [{ num: 0 }] });

  const book = callOffs.of(shop);
  const one = book.byId(requireId);
  // Approval is given through the book, as no customer's request does it. From here on the
  // customer can no longer cancel, and cannot confirm receipt before everything is sent.
  book.approve(one);
  expect(await tell('POST /trade/cancelRequireItem', { oid, requireId })).toContain('不能取消');
  expect(await tell('POST /trade/customerReceive', { tid: oid, requireId })).toContain('尚未全部发货');
  const [line] = one.requireSkuItemList;
  const order = orders.of(shop).byId(oid);
  // Loading for 3 trucks sends the first share: 100 / 3 is 33.33 in two decimals, and 66.67
  // remain.
  book.load(order, one, 3);
  expect([line!.transportNum, line!.surplusNum]).toEqual([33.33, 66.67]);
  // The other two trucks take the rest, so the line reaches exactly 100 and 0 in spite of the
  // rounding, with 3 trucks listed.
  book.ship(order, one, 2);
  expect([line!.transportNum, line!.surplusNum, one.tmsLogistics.length]).toEqual([100, 0, 3]);
  expect(await tell('POST /trade/customerReceive', { tid: oid, requireId })).toBe(GRANTED);
  const said = { requireCode: requireId, orderCode: oid, timeliness: 5, speciality: 5, quality: 5, content: '准时', encloses: '' };
  // The three requests run one after the other, since each is awaited inside the array. A quality
  // of 6 is refused and leaves the call-off open for the valid review; the same review sent again
  // is refused.
  expect([await tell('POST /require/evaluate/add', { ...said, quality: 6 }), await tell('POST /require/evaluate/add', said), await tell('POST /require/evaluate/add', said)]).toEqual([
    '请完成评价', GRANTED, '要货单不能评价或已评价',
  ]);
});

test('a sheet is for goods of one store, in a number that it sells, at its own prices', async () => {
  const { tell, get, demand, minimum, sharedSteps, oneSpec } = open();
  // The limits are tried one at a time: goods of two stores, 29 where 30 is the least, a broken
  // number, and no goods at all.
  expect(await tell('POST /demand/add', demand([minimum, 30], [oneSpec, 1]))).toContain('同一店铺');
  expect(await tell('POST /demand/add', demand([minimum, 29]))).toContain('低于最小购买量');
  expect(await tell('POST /demand/add', demand([minimum, 30.5]))).toContain('购买数量');
  expect(await tell('POST /demand/add', demand())).toBe('请选择商品');
  const [{ id }] = await get<[{ id: string }]>('POST /demand/add', demand([minimum, 30], [sharedSteps, 5]));
  expect((await get<DemandSheet>(`GET /demand/${id}`)).demandPrice!.totalPrice).toBe(30 * minimum.salePrice! + 5 * sharedSteps.salePrice!);
});

test("nobody sees or touches another customer's sheets and call-offs", async () => {
  const { shop, ask } = open();
  // The call-off and the sheet are already there in a new shop; this test makes neither. The token
  // below belongs to 'company', so the requests come from somebody else.
  const [one] = callOffs.of(shop).all();
  const [sheet] = demands.of(shop).of(customerNamed(shop, 'buyer'));
  const token = shop.customers.openSession(customerNamed(shop, 'company'));
  const { requireId, oid } = one!;
  const asked = [`GET /demand/${sheet!.id}`, `GET /trade/require/${oid}`, `GET /order/share/url/${requireId}-${oid}`, `POST /trade/cancelRequireItem`, `POST /trade/waybillRecord`];
  // Only the POST requests carry a body, and both get the same one with all the ids. Promise.all
  // keeps the order of the paths, so the codes can be compared by place.
  const codes = await Promise.all(asked.map(async (path) => (await ask(path, path.startsWith('POST') ? { oid, contractId: oid, requireId } : undefined, token)).code));
  expect(codes).toEqual(['K-000014', 'K-050100', 'K-050100', 'K-050100', 'K-050100']);
});
