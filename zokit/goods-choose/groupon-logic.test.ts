import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { findPlaceBy } from '../../core/pages';
import { createImmutableData, immediateBuy, settleNum } from './groupon-logic';
import { testGoods } from './test-goods';

const open = () => createImmutableData(testGoods({ skus: { a: { count: 3, stock: 8 } } }));
const check = 'POST /groupon/vaildateGrouponStatusForOpenOrJoin';
const order = 'POST /trade/groupon-buy';

const heard = jest.fn();
msg.on('app:tip', heard);
msg.on('router: goToNext', heard);
beforeEach(() => {
  heard.mockClear();
  globals.token = 'token';
});

test.each([
  [{ count: 3 }, 3],
  [{ count: undefined }, 1],
  [{ count: 3, stock: 2 }, 0],
])('%j starts with %d', (sku, num) => {
  expect(createImmutableData(testGoods({ skus: { a: sku } })).goodsInfo.num).toBe(num);
});

test('counts are cut to the stock, but not raised to the minimum', () => {
  expect([settleNum(open(), 12).goodsInfo.num, settleNum(open(), 1).goodsInfo.num]).toEqual([8, 1]);
});

test.each([
  ['opens', true, null, {}],
  ['joins', false, 'G1', { grouponNo: 'G1' }],
])('%s a group, then confirms the order', async (_, openGroupon, grouponNo, more) => {
  const sent = fakeBackEnd({ [check]: {}, [order]: {} });
  await immediateBuy(open(), openGroupon, grouponNo);
  const body = { goodsInfoId: 'a', buyCount: 3, openGroupon, ...more };
  expect(sent).toMatchObject([{ to: check, body }, { to: order, body }]);
  expect(heard.mock.calls).toEqual([[{ routeName: 'OrderConfirm' }]]);
});

test.each([check, order])('goes no further when %s is refused', async (refused) => {
  fakeBackEnd({ [check]: {}, [order]: {}, [refused]: { code: 'K-050402', message: '已参与该团' } });
  await immediateBuy(open(), true);
  expect(heard.mock.calls).toEqual([['已参与该团']]);
});

test('a buyer who is elsewhere by the time of the answer stays there', async () => {
  let place = 'SpellGroupDetail';
  findPlaceBy(() => place);
  fakeBackEnd({ [check]: {}, [order]: () => ((place = 'OrderList'), {}) });
  await immediateBuy(open(), true);
  expect(heard).not.toHaveBeenCalled();
});
