/*
 * Runs the whole client against a fake back-end. One sweep calls each operation with the same four
 * awkward values and collects faults; a table then pins exact paths and bodies, mainly where
 * arguments and path differ in order; the last test pins what callers receive. The fake has to be
 * installed before an operation is called, because it returns the list in which that call's
 * request appears.
 */
import { apiClient } from '.';
import { fakeBackEnd } from '../core/fake-back-end';

type Operation = (...args: unknown[]) => Promise<unknown>;

const operations = Object.entries(apiClient).flatMap(([controller, table]) =>
  Object.entries(table as Record<string, Operation>).map(([name, operation]) => ({ name: `${controller}.${name}`, operation })),
);
/**
 * Tested against method and path together, hence the blank. DELETE is not listed: it carries a
 * body, `{}` when called without a request.
 */
const withoutBody = /^(GET|HEAD|PATCH) /;

test('every operation fills its path and sends a body where its method has one', async () => {
  // Each value holds a character that would break a path unless encoded, and all four differ, so a
  // value used twice can be recognised.
  const values = ['a/1', 'b?2', 'c#3', 'd 4'];
  const seen = new Map<string, string>();
  const faults: string[] = [];
  for (const { name, operation } of operations) {
    // A new fake for each operation, so that `sent[0]` is this operation's own request.
    const sent = fakeBackEnd({});
    await operation(...values);
    if (name === 'tradeBaseController.confirmPoint') {
      if (sent.length) faults.push(`${name} sends a request`);
      continue;
    }
    const { to, body } = sent[0]!;
    // "GET /trade/a%2F1" splits into "GET ", "trade" and "a%2F1"; the slice drops the method, and
    // decoding gives back "a/1".
    const segments = to.split('/').slice(1).map(decodeURIComponent);
    const filled = segments.filter((segment) => values.includes(segment));
    // Catches a placeholder left unfilled, a bare "#" or "?", a missing argument written as
    // "undefined", and one value filling two places.
    if (/[{}#]|\?(?!\w+=)|undefined/.test(to) || new Set(filled).size < filled.length) faults.push(`${name}: ${to}`);
    // Unequal in both directions: a GET with a body is a fault, and so is a POST without one.
    if (withoutBody.test(to) !== (body === undefined)) faults.push(`${name}: ${to} with ${JSON.stringify(body)}`);
    if (name.endsWith('_') !== to.startsWith('DELETE ')) faults.push(`${name}: ${to}, against its name`);
    // All operations get the same values, so equal requests mean equal methods and path patterns.
    if (seen.has(to)) faults.push(`${name} asks the same as ${seen.get(to)}`);
    seen.set(to, name);
  }
  expect(faults).toEqual([]);
});

const { storeBaseController: store, goodsBaseController: goods, couponInfoController: coupons, goodsEvaluateController: evaluations } = apiClient;
const { tradeBaseController: trade, returnOrderBaseController: returns } = apiClient;
const parcel = { code: 'SF', company: '顺丰', no: '1', createTime: '2024-06-01 10:00:00' };

// The operations take their arguments in an order that often differs from the path; swapped ids
// would still type-check, so these rows spell out the result. In the ".." row the percent sign is
// itself encoded, since URL parsers read "%2E%2E" as ".." and would drop a segment.
test.each<[string, () => Promise<unknown>, { to: string; body?: unknown }]>([
  ['store before customer', () => store.entryCoupons('c1', 7), { to: 'GET /store/storeCoupons/7/c1' }],
  ['order before delivery', () => trade.shippItemsByLogisticsNo('d1', 't1', 0), { to: 'GET /trade/shipments/t1/d1/0' }],
  ['phone before id', () => apiClient.thirdLoginController.sendCode('i1', '138'), { to: 'GET /third/login/bind/sendCode/138/i1' }],
  ['gateway before code', () => apiClient.payController.getOpenIdByChannel('c1', 'wx'), { to: 'GET /pay/getOpenId/wx/c1' }],
  ['three in order', () => goods.shopGoodsDetail('d1', 'g1', 's1'), { to: 'GET /goods/shop/goods-detail/d1/g1/s1' }],
  [
    'path, then request',
    () => apiClient.searchHistoryBaseController.addStore(12, { keyword: '砂' }),
    { to: 'POST /goods/store/history/12', body: { keyword: '砂' } },
  ],
  ['value, then path', () => returns.cancel('买错了', 'r1'), { to: 'POST /return/cancel/r1', body: { reason: '买错了' } }],
  ['request, then path', () => returns.deliver(parcel, 'r1'), { to: 'POST /return/deliver/r1', body: parcel }],
  [
    'idle argument; null is sent',
    () => goods.getSkuQrCode({ skuId: 's1', shareUserId: null }, 's1'),
    { to: 'POST /goods/getSkuQrCode', body: { skuId: 's1', shareUserId: null } },
  ],
  ['a list stays one', () => coupons.listCouponForGoodsList(['s1', 's2']), { to: 'POST /coupon-info/goods-list', body: ['s1', 's2'] }],
  ['an empty list too', () => coupons.listCouponForGoodsListFront([]), { to: 'POST /coupon-info/front/goods-list', body: [] }],
  ['and the freight lines', () => trade.getFreight([]), { to: 'POST /trade/getFreight', body: [] }],
  ['no request', () => apiClient.storeHistoryBaseController.delete_(), { to: 'DELETE /store/history', body: {} }],
  ['dots cannot climb', () => goods.detail('..'), { to: 'GET /goods/spu/%252E%252E/-1' }],
  ['upload fields', () => apiClient.imageBaseController.uploadFile(1, { cateId: 2 }), { to: 'POST /common/uploadImage', body: { cateId: 2 } }],
])('%s', async (_, call, expected) => {
  const sent = fakeBackEnd({});
  await call();
  // `toEqual` treats an undefined body like an absent one, so GET rows can leave it out.
  expect(sent.map(({ to, body }) => ({ to, body }))).toEqual([expected]);
});

test('operations answer the context; only a new evaluation answers its envelope', async () => {
  const refusal = { code: 'K-999999', message: '不能评价' };
  // Both evaluation calls get the same refusal, which has no context: editing resolves to
  // undefined, while adding hands over code and message.
  fakeBackEnd({ 'GET /goods/history': { context: ['砂'] }, 'POST /goodsEvaluate/add': refusal, 'POST /goodsEvaluate/edit': refusal });
  await expect(apiClient.searchHistoryBaseController.query()).resolves.toEqual(['砂']);
  await expect(evaluations.editGoodsEvaluate({})).resolves.toBeUndefined();
  await expect(evaluations.addGoodsEvaluate({} as Parameters<typeof evaluations.addGoodsEvaluate>[0])).resolves.toEqual(refusal);
});
