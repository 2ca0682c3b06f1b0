/*
 * Drives the waiting page with fake timers and a scripted shop, and checks when it asks, what it
 * tells and where it leads. `open` renders the page, hands out the given answers in turn and
 * returns a function that lists the questions asked so far. `pass` moves the clock and `turn`
 * covers or uncovers the page. Tips and route names gather in `heard`, which is shared by the
 * tests and emptied by `open`.
 */
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import PanicBuying from '.';

jest.useFakeTimers();
/**
 * The async variant lets promises settle between timers, and `act` applies the updates they cause
 * before the test goes on.
 */
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

const QUESTION = 'POST /flashsale/getFlashSaleGoodsQualifications';
const granted = { context: { flashSaleGoodsId: 7 } };
const refused = { code: 'K-140004', message: '手慢了，已抢完' };

const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: replace', ({ routeName }) => heard.push(routeName));

let turn: (event: 'focus' | 'blur') => Promise<void>;

/** Opens the page for a buyer who has to wait. `answers` come one after the other, the last one again and again. */
async function open(...answers: (object | (() => Promise<object>))[]) {
  // Stands in for the navigation's events, with one set of listeners for each event name.
  const listeners = new Map<string, Set<() => void>>();
  let isOnTop = true;
  const addListener = (event: string, listener: () => void) => {
    listeners.set(event, (listeners.get(event) ?? new Set()).add(listener));
    return () => listeners.get(event)!.delete(listener);
  };
  turn = (event) =>
    act(async () => {
      isOnTop = event === 'focus';
      // Walks over a copy, because a listener may add or remove listeners while it runs.
      for (const listener of [...listeners.get(event)!]) listener();
    });
  const sent = fakeBackEnd({
    'POST /flashsale/getFlashSaleInfo': { status: 500, code: 'K-1', message: '系统繁忙' },
    [QUESTION]: () => {
      // The last answer is not taken off the list, so it repeats for as long as the page asks.
      const answer = answers.length > 1 ? answers.shift()! : answers[0]!;
      return typeof answer === 'function' ? answer() : answer;
    },
  });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'FlashSaleGoodsPanicBuying', params: { flashSaleGoodsId: 7 } }}>
      <NavigationContext value={{ isFocused: () => isOnTop, addListener } as never}>
        <PanicBuying />
      </NavigationContext>
    </NavigationRouteContext>,
  );
  // Lets the opening finish; the first question is due five seconds after it.
  await pass(0);
  heard.length = 0;
  return () => sent.filter(({ to }) => to === QUESTION).map(({ body }) => body);
}

beforeEach(() => (globals.token = 'T'));

test('asks every five seconds, without the goods in sight too, until the goods are granted', async () => {
  // Questions fall at 5, 10 and 15 seconds. At 14.9 two were asked, and the 502 was told without
  // ending the wait; the third is granted, and none follows in the remaining time.
  const asked = await open({ context: null }, { status: 502 }, granted);
  await pass(4.9);
  expect(asked()).toEqual([]);
  await pass(10);
  expect([asked(), heard]).toEqual([[{ flashSaleGoodsId: 7 }, { flashSaleGoodsId: 7 }], ['网络错误']]);
  await pass(30);
  expect([asked().length, heard]).toEqual([3, ['网络错误', 'FlashSaleOrderConfirm']]);
});

test('leads on once if two answers grant the goods', async () => {
  // Asked at 5 seconds, this answer arrives at 11, after the question at 10 was already granted.
  const late = () => new Promise<object>((resolve) => setTimeout(() => resolve(granted), 6000));
  await open(late, granted);
  await pass(30);
  expect(heard).toEqual(['FlashSaleOrderConfirm']);
});

test('tells of a refusal, and leads back to the channel a second later', async () => {
  await open(refused);
  // The refusal comes at 5 seconds and the way back at 6, so 5.9 lies between the two.
  await pass(5.9);
  expect(heard).toEqual([refused.message]);
  await pass(1);
  expect(heard).toEqual([refused.message, 'FlashSale']);
});

test('neither asks nor leads anywhere while it is covered, and catches up on it at once', async () => {
  const late = () => new Promise<object>((resolve) => setTimeout(() => resolve(granted), 2000));
  const asked = await open(late, granted);
  await pass(5);
  // Covered at 5 seconds with an answer due at 7, which must not count. By the time of the focus
  // the next question is long overdue and goes out without a wait.
  await turn('blur');
  await pass(60);
  expect([asked().length, heard]).toEqual([1, []]);
  await turn('focus');
  await pass(0);
  expect([asked().length, heard]).toEqual([2, ['FlashSaleOrderConfirm']]);
});

test.each(['before the answer', 'before the way back'])('does nothing more once it was left %s', async (moment) => {
  const asked = await open(refused);
  // 4 seconds is before the first question; 5.5 is after the refusal, but before the way back at
  // 6.
  await pass(moment === 'before the answer' ? 4 : 5.5);
  screen.unmount();
  await pass(30);
  expect([asked().length, heard]).toEqual(moment === 'before the answer' ? [0, []] : [1, [refused.message]]);
});

test('a login that has ended is waited for', async () => {
  const asked = await open(granted);
  // The rounds at 5, 10, 15 and 20 seconds pass without a question; the one at 25 finds the login
  // again and asks.
  globals.token = '';
  await pass(20);
  expect(asked()).toEqual([]);
  globals.token = 'T';
  await pass(5);
  expect(heard).toEqual(['FlashSaleOrderConfirm']);
});
