/*
 * Drives the paged list against a faked back-end and checks which pages it asks for, which rows it
 * holds and what it shows in place of rows. Requests are recorded in `sent`, while answers to the
 * order requests stay pending in `waiting` until a test gives them, so that they can come late,
 * failed or in reverse. The hooks around each test renew this shared state and settle what is
 * still pending. Scrolling and layout are calls of the list's own handlers, since nothing is
 * measured here.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { StrictMode, type ReactElement } from 'react';
import { FlatList, Text } from 'react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import type { ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { ZoListView, type ZoListViewProps } from './list-view';
import { usePagedRows } from './use-paged-rows';

interface Order {
  id: number;
  name: string;
  /**
   * Not part of the answers: the list puts it on a row, with the values of the page that the row
   * came with.
   */
  _otherProps?: { prices?: Record<string, number> };
}

/**
 * `orders(10, 4)` has the ids 10 to 13.
 */
const orders = (first: number, count: number): Order[] =>
  Array.from({ length: count }, (_, index) => ({ id: first + index, name: `order ${first + index}` }));

type Props = Partial<ZoListViewProps<Order, unknown, { edit?: boolean }>>;
/**
 * What a test hands in comes last and replaces the defaults. The default `renderRow` is a new
 * function at each drawing, so a test that counts drawings needs a steady one of its own.
 */
const List = (props: Props) => (
  <ZoListView
    url="/orders"
    renderRow={(order: Order) => <Text>{order.name}</Text>}
    renderEmpty={() => <Text>no orders</Text>}
    {...props}
  />
);

/** Answers that come when the test says so, by page and filter. */
let waiting: { body: Record<string, unknown>; answer: (context: unknown, envelope?: object) => Promise<void> }[] = [];
let sent: ReturnType<typeof fakeBackEnd>;
let tips: string[] = [];
/**
 * Has a name so that `msg.off` gets the same function as `msg.on`.
 */
const tip = (text: string) => tips.push(text);

beforeEach(() => {
  waiting = [];
  tips = [];
  msg.on('app:tip', tip);
  sent = fakeBackEnd({
    'POST /orders': () =>
      new Promise((resolve) => {
        // Relies on a request being recorded before its handler runs: the last of `sent` is the
        // one to answer here.
        const body = sent.at(-1)!.body as Record<string, unknown>;
        // The envelope is laid over the context, so `answer(undefined, { status: 500 })` makes a
        // failed request. `act` lets the list draw the outcome before the test goes on.
        waiting.push({ body, answer: (context, envelope) => act(async () => resolve({ context, ...envelope })) });
      }),
    'GET /system/queryServerTime': { context: 1234 },
  });
});
afterEach(async () => {
  msg.off('app:tip', tip);
  globals.customerId = '';
  // Settles requests that a test left open. For those already answered this changes nothing, as a
  // promise resolves once.
  for (const { answer } of waiting) await answer(undefined);
});

/** Draws a list on a page that `turn` covers and brings back on top. */
function renderOnPage(list: ReactElement) {
  const listeners: Record<string, () => void> = {};
  // More than one hook may listen to the same event, so listeners are chained, the earlier ones
  // first.
  const addListener = (event: string, listener: () => void) => {
    const before = listeners[event];
    listeners[event] = () => [before, listener].forEach((tell) => tell?.());
    return () => undefined;
  };
  let isOnTop = true;
  render(<NavigationContext value={{ isFocused: () => isOnTop, addListener } as never}>{list}</NavigationContext>);
  return (event: 'focus' | 'blur') =>
    act(async () => {
      // Set before the listeners are told, so that one that asks `isFocused` gets the new state.
      isOnTop = event === 'focus';
      listeners[event]!();
    });
}

/**
 * Works without a layout: both lengths then stand at -1, which the list does not take for a
 * covered page of height 0.
 */
const scrollToEnd = () => act(async () => screen.UNSAFE_getByType(FlatList).props.onEndReached());
// The list itself draws no more than the first page without a layout.
const names = () => (screen.UNSAFE_getByType(FlatList).props.data as Order[]).map((order) => order.name);
const endLine = () => screen.queryByText('没有更多了');
/**
 * `[0, 1, 1]` means that the second page was asked for twice.
 */
const asked = () => sent.map(({ body }) => (body as { pageNum: number }).pageNum);

describe('a paged list', () => {
  it('divides its rows once, wherever the first fitting one comes to stand', async () => {
    const texts = () => screen.getAllByText(/order|older/).map(({ props }) => props.children as string);
    const list = (from: number) => (
      <List dataSource={orders(0, 4)} url="" divider={{ fits: ({ id }) => id >= from, content: <Text>older</Text> }} />
    );
    render(list(2));
    await act(async () => {});
    expect(texts()).toEqual(['order 0', 'order 1', 'older', 'order 2', 'order 3']);
    // No id reaches 9, so no row fits and the divider is left out.
    screen.rerender(list(9));
    expect(texts()).toHaveLength(4);
  });

  it('adds page after page until one comes back empty', async () => {
    render(<List params={{ state: 'open', pageNum: 7 }} />);
    screen.getByLabelText('加载中');
    // The list's own count wins over the `pageNum` 7 in the parameters.
    expect(waiting[0]!.body).toEqual({ state: 'open', pageNum: 0, pageSize: 10 });
    await waiting[0]!.answer({ content: orders(0, 10) });
    expect(endLine()).toBeNull();

    await scrollToEnd();
    // Page 1 is still on its way, so this second scroll must not ask for anything.
    await scrollToEnd();
    // Four rows of ten bring up the end line, yet the next scroll still asks for page 2. It takes
    // the empty answer to stop the asking.
    await waiting[1]!.answer({ content: orders(10, 4) });
    expect(names()).toHaveLength(14);
    expect(endLine()).not.toBeNull();

    await scrollToEnd();
    await waiting[2]!.answer({ content: [] });
    await scrollToEnd();
    expect(asked()).toEqual([0, 1, 2]);
    expect(endLine()).not.toBeNull();
  });

  it('has only a first page without paging', async () => {
    render(<List isPagination={false} />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    await scrollToEnd();
    expect(asked()).toEqual([0]);
    // There may be more that it doesn't show.
    expect(endLine()).toBeNull();
  });

  it('does not end at a failed page, which the next scroll or a press asks for again', async () => {
    const reached = jest.fn();
    render(<List onDataReached={reached} />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    await scrollToEnd();
    await waiting[1]!.answer(undefined, { code: 'K-000009', message: 'try later' });
    expect(tips).toEqual(['try later']);
    expect(endLine()).toBeNull();
    // The page number has not moved on with the refusal: page 1 is asked for again, and once more
    // after the failure below.
    await scrollToEnd();
    await waiting[2]!.answer(undefined, { status: 500, message: 'out of order' });
    expect(tips).toEqual(['try later', 'out of order']);
    fireEvent.press(screen.getByText('加载失败，点击重试'));
    await waiting[3]!.answer({ content: orders(10, 10) });
    expect(asked()).toEqual([0, 1, 1, 1]);
    expect(names()).toHaveLength(20);
    expect(reached).toHaveBeenCalledTimes(2);
  });

  // The last value is how often `onDataReached` is called: an answer that came is reported even if
  // it was refused or has no record, a failed request is not.
  it.each([
    ['refused', { code: 'K-000009', message: 'closed' }, 1],
    ['granted without a record', { code: 'K-000000', message: '操作成功' }, 1],
    ['failed', { status: 500, message: 'closed' }, 0],
  ])('says so and offers another try, never the empty view, when the first page is %s', async (_, envelope, reports) => {
    const reached = jest.fn();
    render(<List onDataReached={reached} />);
    await waiting[0]!.answer(undefined, envelope);
    expect(screen.queryByText('no orders')).toBeNull();
    expect(endLine()).toBeNull();
    expect(reached).toHaveBeenCalledTimes(reports);
    // Matches the whole text, so it cannot be the line under the rows, whose text is longer.
    fireEvent.press(screen.getByText('重试'));
    await waiting[1]!.answer({ content: orders(0, 1) });
    expect(names()).toEqual(['order 0']);
  });

  it('goes on to the second page when the first one, come at the second try, leaves room', async () => {
    render(<List />);
    await waiting[0]!.answer(undefined, { status: 500 });
    const { onLayout, onContentSizeChange } = screen.UNSAFE_getByType(FlatList).props;
    await act(async () => onLayout({ nativeEvent: { layout: { height: 700 } } }));
    fireEvent.press(screen.getByText('重试'));
    await waiting[1]!.answer({ content: orders(0, 10) });
    // 660 is less than 700 × 1.3 = 910, the height of the view with the default threshold of 0.3,
    // so page 1 is asked for without a scroll.
    await act(async () => onContentSizeChange(390, 660));
    expect(asked()).toEqual([0, 0, 1]);
  });

  it('goes on after pages of which it shows no row', async () => {
    jest.useFakeTimers();
    render(<List renderRow={() => null} />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    const { onLayout, onContentSizeChange } = screen.UNSAFE_getByType(FlatList).props;
    await act(async () => onLayout({ nativeEvent: { layout: { height: 700 } } }));
    // 60 is far below 910, which brings the request for page 1.
    await act(async () => onContentSizeChange(390, 60));
    await waiting[1]!.answer({ content: orders(10, 10) });
    // The second page draws nothing either, so no length changes and no event follows. The timer
    // that runs 300 ms after new rows asks for page 2, which stays unanswered, so the rest of the
    // second brings no further request.
    await act(async () => jest.advanceTimersByTime(1000));
    jest.useRealTimers();
    expect(asked()).toEqual([0, 1, 2]);
  });

  it('asks once for a second page that fails, however much room is left', async () => {
    render(<List />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    // Reads the handler anew at each call: it closes over the failure state, and one from an
    // earlier drawing would not know that the page has failed.
    const laidOut = (height: number) => act(async () => screen.UNSAFE_getByType(FlatList).props.onContentSizeChange(390, height));
    await act(async () => screen.UNSAFE_getByType(FlatList).props.onLayout({ nativeEvent: { layout: { height: 700 } } }));
    await laidOut(660);
    // The second child of the footer is the box around the end line, which holds the wheel before
    // the failure and the retry line after it.
    const endHeight = () => screen.UNSAFE_getByType(FlatList).props.ListFooterComponent.props.children[1].props.style.height as number;
    const before = endHeight();
    await waiting[1]!.answer(undefined, { status: 500 });
    // 661 is still below 910; what holds the list back is the failed page, which now waits for a
    // scroll or a press.
    await laidOut(661);
    expect(asked()).toEqual([0, 1]);
    // Another length would have the list itself ask again.
    expect(endHeight()).toBe(before);
  });

  it('keeps its rows when it cannot bring them up to date', async () => {
    // Replaced by the list's own operation as soon as it hands that over through `toRefresh`.
    let reload = () => {};
    render(<List toRefresh={(operation) => (reload = operation)} />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    await act(async () => void reload());
    await waiting[1]!.answer(undefined, { code: 'K-000009', message: 'closed' });
    expect([names().length, tips]).toEqual([10, ['closed']]);
    // The refused reload has not set the paging back: with ten rows still there, the next page is
    // 1.
    await scrollToEnd();
    expect(asked()).toEqual([0, 0, 1]);
  });

  it('shows an empty answer as empty, not as failed', async () => {
    // This path leads nowhere in the answer below, so its three rows are not found and the list
    // counts as empty.
    render(<List dataPropsName="context.orders.content" />);
    await waiting[0]!.answer({ content: orders(0, 3) });
    screen.getByText('no orders');
    expect(screen.queryByText('重试')).toBeNull();
  });
});

const logIn = (customerId: string) =>
  act(async () => {
    // Set before the event, so that a listener that reads it finds the new customer.
    globals.customerId = customerId;
    msg.emit('customer:changed');
  });

describe('a list loads anew', () => {
  it('when its parameters have other values, and then drops whatever was on its way', async () => {
    const reached = jest.fn();
    const list = render(<List params={{ filter: { states: ['open'], city: 1 } }} onDataReached={reached} />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    // New objects with the same values, their keys in another order, must not count as other
    // parameters.
    list.rerender(<List params={{ filter: { city: 1, states: ['open'] } }} onDataReached={reached} />);
    expect(sent).toHaveLength(1);

    await scrollToEnd();
    list.rerender(<List params={{ filter: { states: ['paid'] } }} onDataReached={reached} />);
    list.rerender(<List params={{ filter: { states: ['sent'] } }} onDataReached={reached} />);
    // Request 1 is page 1 of the first filter, 2 is for `paid` and 3 for `sent`. The newest is
    // answered first; the two that come after it must neither change a row nor be reported.
    await waiting[3]!.answer({ content: orders(50, 2) });
    await waiting[2]!.answer({ content: orders(30, 2) });
    await waiting[1]!.answer({ content: orders(10, 10) });
    expect(names()).toEqual(['order 50', 'order 51']);
    expect(reached).toHaveBeenCalledTimes(2);
  });

  it('once each time its flag is raised, together with other parameters too', async () => {
    const list = render(<List extraData={{ toRefresh: false }} />);
    // Flag and parameters change in one drawing, which must make one request and not two.
    list.rerender(<List extraData={{ toRefresh: true }} params={{ state: 'paid' }} />);
    list.rerender(<List extraData={{ toRefresh: true }} params={{ state: 'paid' }} />);
    await waiting[1]!.answer({ content: orders(0, 2) });
    expect(sent).toHaveLength(2);
    // The flag has to fall before it can be raised again; staying true, as in the drawing before,
    // asks for nothing.
    list.rerender(<List extraData={{ toRefresh: false }} params={{ state: 'paid' }} />);
    list.rerender(<List extraData={{ toRefresh: true }} params={{ state: 'paid' }} />);
    expect(sent).toHaveLength(3);
  });

  it('from the top for other parameters, but not for the flag alone', async () => {
    // In the list this callback may scroll back to the first rows, so a call for the flag alone
    // could lose the user's place.
    const onFiltered = jest.fn();
    const source = { pageSize: 10, isPagination: true, dataPropsName: '', otherProps: [], getServerTime: false, dataSource: [] };
    const { rerender } = renderHook(
      ({ state, isWanted }: { state: string; isWanted: boolean }) =>
        usePagedRows({ ...source, url: '/orders', params: { state } }, { isWanted, onFiltered }),
      { initialProps: { state: 'open', isWanted: false } },
    );
    rerender({ state: 'open', isWanted: true });
    await waiting[1]!.answer({ content: orders(0, 2) });
    expect(onFiltered).not.toHaveBeenCalled();
    rerender({ state: 'open', isWanted: false });
    rerender({ state: 'paid', isWanted: true });
    await waiting[2]!.answer({ content: orders(0, 2) });
    expect(onFiltered).toHaveBeenCalledTimes(1);
  });

  it('for another customer, as far as it had come, and keeps no row of the one before', async () => {
    render(<List />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    await scrollToEnd();
    await waiting[1]!.answer({ content: orders(10, 10) });
    // Two pages had come, so both are asked for again at once, before either is answered.
    await logIn('C1');
    expect(asked()).toEqual([0, 1, 0, 1]);
    await waiting[2]!.answer({ content: orders(50, 10) });
    // Page 1 fails for the new customer. Rows 10 to 19 of the one before must go all the same,
    // which leaves the ten of page 0.
    await waiting[3]!.answer(undefined, { status: 500 });
    expect(names()).toEqual(orders(50, 10).map(({ name }) => name));

    // The shop has ended the login, and the same customer comes back.
    await logIn('');
    // The same customer with rows that had come: still four requests. After a failed load, as
    // further down, the same return does ask again.
    await logIn('C1');
    expect(asked()).toHaveLength(4);
    await logIn('C2');
    await waiting[4]!.answer(undefined, { status: 500 });
    screen.getByText('重试');
    // What the end of a login has kept from the list comes with the next one.
    await logIn('');
    await logIn('C2');
    await waiting[5]!.answer({ content: orders(0, 1) });
    expect(names()).toEqual(['order 0']);
  });

  it('once when its page is on top again, whatever has happened meanwhile', async () => {
    const turn = renderOnPage(<List isFreshOnReturn />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    await turn('blur');
    // The page is covered, so the change of customer waits.
    await logIn('C1');
    expect(asked()).toEqual([0]);
    // The return and the other customer are two reasons to load, but they make one request.
    await turn('focus');
    expect(asked()).toEqual([0, 0]);
    await waiting[1]!.answer({ content: orders(1, 10) });
    await turn('blur');
    await turn('focus');
    // A renewal on return fails quietly: the rows stay and no tip shows, unlike a refused reload
    // that the page has asked for.
    await waiting[2]!.answer(undefined, { code: 'K-000009', message: 'closed' });
    expect([names()[0], tips]).toEqual(['order 1', []]);
    // The page that covered it has had its answer only now.
    await act(async () => msg.emit('page:outdated'));
    await waiting[3]!.answer({ content: orders(2, 10) });
    expect(names()[0]).toBe('order 2');
  });

  it('on the way back if it had failed, and only then', async () => {
    const turn = renderOnPage(<List />);
    await waiting[0]!.answer(undefined, { status: 500 });
    await turn('blur');
    await turn('focus');
    await waiting[1]!.answer({ content: orders(0, 1) });
    expect([names(), screen.queryByText('重试')]).toEqual([['order 0'], null]);
    // Now that the rows are there, the same way back brings no third request.
    await turn('blur');
    await turn('focus');
    expect(asked()).toEqual([0, 0]);
  });

  it('at the wish of its page, with the rows staying meanwhile', async () => {
    let reload = () => {};
    render(<List toRefresh={(operation) => (reload = operation)} />);
    await waiting[0]!.answer({ content: orders(0, 10) });
    await scrollToEnd();
    await waiting[1]!.answer({ content: orders(10, 2) });
    // Starts over with page 0 alone, though two pages had come; a change of customer asks for
    // both.
    await act(async () => void reload());
    expect(names()).toHaveLength(12);
    await waiting[2]!.answer({ content: orders(1, 10) });
    expect(names()[0]).toBe('order 1');
    expect(asked()).toEqual([0, 1, 0]);
  });
});

describe('a row gets', () => {
  it('the answer values of its own page, all values so far, and the server time', async () => {
    const seen: Record<string, unknown[]> = {};
    render(
      <List
        getServerTime
        otherProps={['prices', 'deep.shops']}
        extraData={{ edit: true }}
        renderRow={(order, ...rest) => {
          // `rest` holds the extra data, the index, the values of all pages so far and the server
          // time, in this order.
          seen[order.name] = [order._otherProps, ...rest];
          return null;
        }}
      />,
    );
    await act(async () => undefined);
    await waiting[0]!.answer({ content: orders(0, 1), prices: { a: 1 } });
    // A value is kept under its whole path as one key, and a path missing from the answer gives an
    // empty record.
    const first = { prices: { a: 1 }, 'deep.shops': {} };
    expect(seen['order 0']).toEqual([first, { edit: true }, 0, first, 1234]);
    await scrollToEnd();
    await waiting[1]!.answer({ content: orders(1, 1), prices: { b: 2 }, deep: { shops: { s: 1 } } });
    const own = { prices: { b: 2 }, 'deep.shops': { s: 1 } };
    // The row's own values have `b` alone, while those of all pages are merged key by key into `a`
    // and `b`.
    expect(seen['order 1']).toEqual([own, { edit: true }, 1, { prices: { a: 1, b: 2 }, 'deep.shops': { s: 1 } }, 1234]);
  });

  it('no new drawing while it stays the same', async () => {
    // One function for all drawings, as another one would have each row drawn again.
    const draw = jest.fn((order: Order) => <Text>{order.name}</Text>);
    const drawn = (edit: boolean) => <List renderRow={draw} otherProps={['prices']} extraData={{ edit }} />;
    const list = render(drawn(false));
    await waiting[0]!.answer({ content: orders(0, 10), prices: { a: 1 } });
    await scrollToEnd();
    await waiting[1]!.answer({ content: orders(10, 10), prices: { b: 2 } });
    list.rerender(drawn(false));
    // Ten and not twenty: without a layout the list draws its first ten rows. Neither the prices
    // of the second page nor a new `extraData` with equal values draws them again.
    expect(draw).toHaveBeenCalledTimes(10);
    list.rerender(drawn(true));
    expect(draw).toHaveBeenCalledTimes(20);
  });
});

// The third value is the number of rows expected, 1 where it is left out. A list that is found
// first counts even when empty: `content: []` gives no rows, although `goodsInfos` has one.
it.each([
  ['esGoodsInfoPage', { esGoodsInfoPage: { content: orders(0, 1) } }],
  ['a page record', { content: orders(0, 1), goodsInfos: { content: [] } }],
  ['an empty list that comes first', { content: [], goodsInfos: { content: orders(0, 1) } }, 0],
  ['a nested page', { esGoodsInfoResponse: { esGoodsInfoPage: { content: orders(0, 1) } } }],
  ['a plain list', { declareOrderVOList: orders(0, 1) }],
  ['no context', undefined, 0],
])('finds rows in %s', async (_, context, count = 1) => {
  render(<List />);
  await waiting[0]!.answer(context);
  expect(names()).toHaveLength(count);
});

it('shows its header while the first page is on its way', async () => {
  // With a header the list is drawn at once and the wheel stands where its rows will be; without
  // one the wheel replaces the whole list.
  render(<List renderHeader={() => <Text>filters</Text>} />);
  screen.getByText('filters');
  screen.getByLabelText('加载中');
  expect(screen.queryByText('no orders')).toBeNull();
  await waiting[0]!.answer({ content: orders(0, 1) });
  screen.getByText('filters');
  screen.getByText('order 0');
});

it('shows rows of the page itself without a request', () => {
  const list = render(<List url="" dataSource={orders(0, 2)} />);
  expect(names()).toHaveLength(2);
  expect(endLine()).not.toBeNull();
  list.rerender(<List url="" dataSource={[]} />);
  screen.getByText('no orders');
  expect(sent).toHaveLength(0);
});

it('leaves out a row that cannot be drawn, until its record is another one', async () => {
  // React reports errors that a boundary has caught to `console.error`; this keeps the expected
  // one out of the output.
  const log = jest.spyOn(console, 'error').mockReturnValue();
  const rows = orders(0, 3);
  const list = (dataSource: Order[]) => (
    <List url="" dataSource={dataSource} renderRow={(order: Order) => <Text>{order.name.toUpperCase()}</Text>} />
  );
  // Record 1 has no `name`, so `toUpperCase` throws in its row, and the other two must still be
  // drawn.
  render(list(rows.map((order) => (order.id === 1 ? ({ id: 1 } as Order) : order))));
  const drawn = () => screen.getAllByText(/ORDER/).length;
  expect(drawn()).toBe(2);
  // Records 0 and 2 are the same objects as before; record 1 is another one, with which its row
  // gets a new try.
  screen.rerender(list(rows));
  expect(drawn()).toBe(3);
  log.mockRestore();
});

it('survives the double mounting of development and repeated rows', async () => {
  // Not muted, just watched: React would report two rows with the same key here.
  const fault = jest.spyOn(console, 'error');
  render(<List />, { wrapper: StrictMode });
  // Strict mode runs the effects twice, so the second request is the one that counts. The ids 0,
  // 1, 1 become the keys `0`, `1` and `1#1`.
  await waiting[1]!.answer({ content: [...orders(0, 2), ...orders(1, 1)] });
  expect(names()).toEqual(['order 0', 'order 1', 'order 1']);
  expect(fault).not.toHaveBeenCalled();
});

export const neverRun = (): unknown => [
  <ZoListView key="a" renderRow={(order: Order) => order.name} onDataReached={({ context }: ResponseEnvelope<{ total: number }>) => context.total.toFixed()} />,
  // @ts-expect-error misspelt field of a row
  <ZoListView key="b" renderRow={(order: Order) => order.nam} />,
];
