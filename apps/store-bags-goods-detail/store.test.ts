/*
 * Checks what a buyer is told, and where they end up, when a gift bag is opened or bought. Alerts,
 * tips and route changes are gathered in one list, while a fake back end gives the answers and
 * records the requests.
 */
import { Alert } from 'react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { StoreBagsGoodsDetailStore } from './store';

/**
 * Each test expects the whole list, so a second message or an extra change of page fails it too.
 */
const told: string[] = [];
jest.spyOn(Alert, 'alert').mockImplementation((_, text) => told.push(text!));
msg.on('app:tip', (text) => told.push(text));
msg.on('router: replace', ({ routeName }) => told.push(routeName));

/**
 * The tests don't await init or immediateBuy; this gives their chain of faked requests time to
 * end.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

const CHECK = 'GET /distribute/verify/storeBags/sku/s';
const DETAIL = 'GET /goods/spu/s/-1';
const BUY = 'POST /trade/store-bags-buy';
const refused = { code: 'K-1', message: '库存不足' };
const invalid = '很抱歉，商品已失效,请重新选择';
const withSku = (goodsInfoId: string) => ({
  context: { goods: { goodsId: 'g', saleType: 1 }, goodsInfos: [{ goodsId: 'g', goodsInfoId, goodsInfoName: '礼包', addedFlag: 1 }] },
});

async function open(answers: Parameters<typeof fakeBackEnd>[0]) {
  Object.assign(globals, { token: 'token', customerId: 'me' });
  // Emptied in place, as the listeners above keep writing to this same array.
  told.length = 0;
  const sent = fakeBackEnd(answers);
  const store = new StoreBagsGoodsDetailStore();
  void store.init('s');
  await settled();
  return { store, sent, answers };
}

test.each([
  ['no gift bag any more', { [CHECK]: refused }, invalid],
  ['out of reach', {}, '网络错误'],
  ['answered without the SKU', { [CHECK]: {}, [DETAIL]: withSku('other') }, 'GoodsEmpty'],
])('a goods that is %s', async (_, answers, expected) => {
  await open(answers);
  expect(told).toEqual([expected]);
});

test('one busy moment of the shop takes no goods away that are on show', async () => {
  const { store, answers } = await open({ [CHECK]: {}, [DETAIL]: withSku('s') });
  // The second init skips the check, as a SKU is on show, so only the refused detail request is
  // met, and that stays silent.
  answers[CHECK] = answers[DETAIL] = refused;
  void store.init('s');
  await settled();
  expect(told).toEqual([]);
});

test.each([
  ['opens its confirmation', {}, {}, 'OrderConfirm', 1],
  ['tells why the shop refuses it', {}, refused, '库存不足', 1],
  ['ends where the goods is no gift bag any more', refused, {}, invalid, 0],
])('buying %s', async (_, check, buy, expected, orders) => {
  const { store, sent, answers } = await open({ [CHECK]: {}, [DETAIL]: withSku('s'), [BUY]: buy });
  // Changed only after the page has opened, so a refusal meets the second check, the one in
  // immediateBuy. That returns before the order, hence 0 orders in the last row.
  answers[CHECK] = check;
  void store.immediateBuy();
  await settled();
  expect(told).toEqual([expected]);
  expect(sent.filter(({ to, body }) => to === BUY && (body as { goodsInfoId: string }).goodsInfoId === 's')).toHaveLength(orders);
});
