/*
 * Renders the stepper against a simulated back-end and a message bus, then checks which requests
 * go out, what is said to the buyer and which count stays drawn. Timers are fake, so a press is
 * only sent once `rest` lets the delay run out, or when the row is unmounted. The bus listeners
 * are registered once for all tests, and their records are emptied before each one. The tests
 * start with a token, and those about visitors empty it themselves.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { GoodsNum, type GoodsNumProps } from './goods-num';
import { addToGuestList } from './guest-purchase';
import { mergePurchase } from './merge-purchase';

const heard = jest.fn();
const onAfterClick = jest.fn();
msg.on('app:tip', heard);
// Recorded in the same mock as the tips, so one assertion covers both kinds of message and their
// order.
msg.on('purchaseNum:refresh', () => heard('refresh'));

// `clearAllMocks` forgets the calls but leaves the mocks subscribed. `customerId` is not reset
// here, so a test that turns on it must set it.
beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  globals.token = 'token';
  await AsyncStorage.clear();
});
afterEach(() => jest.useRealTimers());

const stepper = (props: Partial<GoodsNumProps> = {}) => <GoodsNum goodsInfoId="a" value={2} max={5} onAfterClick={onAfterClick} {...props} />;
const press = (name: '增加' | '减少') => fireEvent.press(screen.getByLabelText(name));
/**
 * The async variant lets promises settle between the timers, and `act` draws the state that
 * follows. The default 200 ms is enough for the stepper's delay to run out.
 */
const rest = (time = 200) => act(() => jest.advanceTimersByTimeAsync(time));
const shown = (count: number) => expect(screen.getByLabelText(`数量 ${count}`)).toBeTruthy();
const inTurn = (sent: ReturnType<typeof fakeBackEnd>) => sent.map((one) => `${one.to} ${JSON.stringify(one.body)}`);

test('one write for a burst, also when the row redraws in between', async () => {
  const sent = fakeBackEnd({ 'PUT /site/purchase': {} });
  const { rerender } = render(stepper());
  press('增加');
  // The owner still passes 2. If the redraw took back the pressed 3, the second press would give 3
  // again and not 4.
  rerender(stepper());
  press('增加');
  rerender(stepper());
  await rest();
  expect(inTurn(sent)).toEqual(['PUT /site/purchase {"goodsInfoId":"a","goodsNum":4}']);
  expect([heard.mock.calls, onAfterClick.mock.calls]).toEqual([[['refresh']], [[4]]]);
});

test('0 removes the goods', async () => {
  const sent = fakeBackEnd({ 'DELETE /site/purchase': {} });
  render(stepper({ value: 1 }));
  // 1 goes down to 0, which is sent as a DELETE with a list of ids instead of a PUT with a count
  // of 0.
  press('减少');
  await rest();
  expect(inTurn(sent)).toEqual(['DELETE /site/purchase {"goodsInfoIds":["a"]}']);
  expect(onAfterClick.mock.calls).toEqual([[0]]);
});

test('a press counts also when the row goes away right after it', async () => {
  const sent = fakeBackEnd({ 'PUT /site/purchase': {} });
  const { unmount } = render(stepper());
  press('增加');
  // The row goes before its delay has run out, so the count is delivered by the effect's cleanup.
  // `onAfterClick` is still called afterwards.
  unmount();
  await rest();
  expect(inTurn(sent)).toEqual(['PUT /site/purchase {"goodsInfoId":"a","goodsNum":3}']);
  expect(onAfterClick.mock.calls).toEqual([[3]]);
});

test('follows a list that was changed elsewhere, but no owner who has missed its own changes', async () => {
  fakeBackEnd({ 'PUT /site/purchase': {} });
  const { rerender } = render(stepper({ max: 99 }));
  press('增加');
  await rest();
  // The same `value` of 2 as before says nothing new, so the stored 3 stays. The 10 below differs
  // from 2 and replaces it.
  rerender(stepper({ max: 99 }));
  shown(3);
  rerender(stepper({ max: 99, value: 10 }));
  shown(10);
  press('增加');
  // 9 replaces the stored count, but the pressed 11 is still waiting to be written and is drawn in
  // preference to it.
  rerender(stepper({ max: 99, value: 9 }));
  shown(11);
});

test('writes do not overtake each other: the last count is written last', async () => {
  // Each PUT hangs until its entry here is called, so the test decides when a write ends.
  const answers: (() => void)[] = [];
  const sent = fakeBackEnd({ 'PUT /site/purchase': () => new Promise((resolve) => answers.push(() => resolve({}))) });
  render(stepper());
  for (let i = 0; i < 3; i++) {
    press('增加');
    await rest();
  }
  // The presses make 3, 4 and 5, but only 3 is under way. Once it is answered the next write
  // carries 5, and 4 is never sent.
  expect(sent).toHaveLength(1);
  answers[0]!();
  await rest();
  answers[1]!();
  await rest();
  expect(sent.map((one) => one.body)).toMatchObject([{ goodsNum: 3 }, { goodsNum: 5 }]);
  shown(5);
});

// After a refusal or a failure the row falls back to the stored 2. A full list has no line for
// these goods, hence 0. `onAfterClick` stays silent in all three cases, as the list has taken
// nothing.
test.each([
  // answer -> what is heard, count afterwards
  ['refused', { code: 'K-1' }, [['修改失败！请重试']], 2],
  ['failing', { status: 500, message: '系统异常' }, [['系统异常']], 2],
  ['too full', { code: 'K-050121' }, [['购物车容量达到50种上限！']], 0],
])('%s', async (_, answer, events, count) => {
  fakeBackEnd({ 'PUT /site/purchase': answer });
  render(stepper());
  press('增加');
  await rest();
  expect([heard.mock.calls, onAfterClick.mock.calls]).toEqual([events, []]);
  shown(count);
});

test('plus at the last piece only says what is in stock', async () => {
  // No request is given an answer here, and `sent` must stay empty: the next count, 6, is above
  // the stock of 5, so there is only the tip.
  const sent = fakeBackEnd({});
  render(stepper({ value: 5 }));
  press('增加');
  await rest();
  expect([heard.mock.calls, sent]).toEqual([[['库存数量：5！']], []]);
});

// Minus wants 8 from the listed 9. That is still above the stock, so the stock itself is written:
// 5 as a PUT, 0 as a removal. Only the first message is compared, because the refresh follows the
// tip.
test.each([
  [5, 'PUT /site/purchase {"goodsInfoId":"a","goodsNum":5}'],
  [0, 'DELETE /site/purchase {"goodsInfoIds":["a"]}'],
])('a listed count above the stock of %d is cut to it', async (max, request) => {
  const sent = fakeBackEnd({ 'PUT /site/purchase': {}, 'DELETE /site/purchase': {} });
  render(stepper({ value: 9, max }));
  press('减少');
  await rest();
  expect([inTurn(sent), heard.mock.calls[0]]).toEqual([[request], [`库存数量：${max}！`]]);
  shown(max);
});

test('a count that is set while a login hands on the pieces is not added to them', async () => {
  // Plays the customer's list on the server: the merge adds the visitor's 3 pieces after 500 ms,
  // while a PUT sets the count. In the right order that gives 3, then 4; a PUT that went first
  // would end at 4 + 3 = 7.
  let listed = 0;
  const sent = fakeBackEnd({
    'POST /site/purchases': { context: {} },
    'POST /site/mergePurchase': async () => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      listed += 3;
      return {};
    },
    'PUT /site/purchase': () => {
      listed = (sent.at(-1)!.body as { goodsNum: number }).goodsNum;
      return {};
    },
  });
  Object.assign(globals, { customerId: '', token: '' });
  await addToGuestList('a', 3);
  render(stepper({ value: 3 }));
  Object.assign(globals, { customerId: 'C', token: 'token' });
  // Not awaited, so that the press falls into the running merge. The 1000 ms below cover both the
  // merge and the write after it.
  void mergePurchase();
  press('增加');
  await rest(1000);
  expect(listed).toBe(4);
});

test('a page that has come on top meanwhile hears of the new count', async () => {
  fakeBackEnd({ 'PUT /site/purchase': {} });
  const outdated = jest.fn();
  msg.on('page:outdated', outdated);
  const { unmount } = render(stepper());
  press('增加');
  await rest();
  expect(outdated).not.toHaveBeenCalled();
  // The first count was written with the row's page on top, so nothing was outdated. This one is
  // written after the unmount, when the visit no longer counts as on top.
  press('增加');
  unmount();
  await rest();
  expect(outdated).toHaveBeenCalledTimes(1);
});

test.each([
  ['the customer', 'C', 'token'],
  ['a visitor who logged in afterwards', '', ''],
])("once the shop has ended the login, pieces that were loaded for %s don't get onto a visitor's list", async (_, customerId, token) => {
  Object.assign(globals, { customerId, token });
  render(stepper());
  // Logs in and out again. In the second case the login marks the visitor's pieces as the
  // customer's, so after the logout both cases refuse the press, ask for a login and leave the
  // visitor's storage empty.
  for (const who of [{ customerId: 'C', token: 'token' }, { customerId: '', token: '' }]) {
    Object.assign(globals, who);
    act(() => msg.emit('customer:changed'));
  }
  const askForLogin = jest.fn();
  msg.on('loginModal:toggleVisible', askForLogin);
  press('增加');
  await rest();
  shown(2);
  expect([askForLogin.mock.calls.length, await AsyncStorage.getItem(cache.PURCHASE_CACHE)]).toEqual([1, null]);
});

test("a visitor's full list puts the stepper back to 0", async () => {
  globals.token = '';
  // 50 kinds fill the list, so the pressed 1 finds no room. With a starting count of 0 the check
  // for an ended login does not step in, and the press reaches the visitor's list.
  const kinds = Array.from({ length: 50 }, (_, i) => ({ goodsInfoId: `k${i}`, goodsNum: 1 }));
  await AsyncStorage.setItem(cache.PURCHASE_CACHE, JSON.stringify(kinds));
  render(stepper({ value: 0 }));
  press('增加');
  await rest();
  shown(0);
  expect([heard.mock.calls, onAfterClick.mock.calls]).toEqual([[['购物车容量达到50种上限！']], []]);
});
