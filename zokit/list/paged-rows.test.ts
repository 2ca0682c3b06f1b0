import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { PagedRows, type RowSource } from './paged-rows';

interface Order {
  id: number;
  state: string;
}

const source: RowSource<Order, unknown> = {
  url: '/orders',
  params: {},
  pageSize: 2,
  isPagination: true,
  dataPropsName: '',
  otherProps: [],
  getServerTime: false,
  dataSource: [],
};

const settled = () => new Promise((done) => setImmediate(done));
afterEach(() => void (globals.customerId = ''));

test('a long list is brought up to date around what is in sight, and keeps the rest', async () => {
  let state = 'unpaid';
  const sent = fakeBackEnd({
    'POST /orders': () => {
      const { pageNum } = sent.at(-1)!.body as { pageNum: number };
      return { context: { content: [0, 1].map((place) => ({ id: pageNum * 2 + place, state })) } };
    },
  });
  const onDataReached = jest.fn();
  const list = new PagedRows({ ...source, onDataReached });
  await list.load();
  for (let page = 1; page < 30; page++) await list.loadNext();
  const before = list.state.dataSource;
  expect(before).toHaveLength(60);

  state = 'paid';
  sent.length = 0;
  onDataReached.mockClear();
  list.onSeen({ viewableItems: [{ index: 50 }, { index: 51 }] });
  await list.renew();
  expect(sent.map(({ body }) => (body as { pageNum: number }).pageNum)).toEqual(Array.from({ length: 20 }, (_, place) => 10 + place));
  expect(onDataReached).toHaveBeenCalledTimes(20);
  expect(list.state.dataSource.map(({ id }) => id)).toEqual(before.map(({ id }) => id));
  expect([19, 20, 51].map((place) => list.state.dataSource[place]!.state)).toEqual(['unpaid', 'paid', 'paid']);

  list.onSeen({ viewableItems: [{ index: 0 }] });
  await list.renew();
  expect(list.state.dataSource[0]!.state).toBe('paid');
  // Nothing has changed: the very same rows, which are not drawn again, unless they may have something else to tell by now.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  for (const [time, isDue, isSame] of [[0, false], [0, false, true], [59_000, false, true], [60_000, false], [60_000, true]] as const) {
    const rows = list.state.dataSource;
    clock.mockReturnValue(time);
    await list.renew(isDue);
    expect(list.state.dataSource[0] === rows[0]).toBe(!!isSame);
  }
  clock.mockRestore();
  await list.loadNext();
  expect(list.state.dataSource.at(-1)!.id).toBe(61);
});

test.each<[string, { was: string; rows: number; now?: string; tab?: string; wasOff?: boolean; kept: boolean }]>([
  ['rows stay', { was: 'C1', rows: 1, kept: true }],
  ['no rows are no failure', { was: 'C1', rows: 0, kept: true }],
  ['rows outlast the end of their login', { was: 'C1', rows: 1, now: '', kept: true }],
  ['nobody sees those of another customer', { was: 'C1', rows: 1, now: 'C2', kept: false }],
  ['nor of another tab', { was: 'C1', rows: 1, tab: 'b', kept: false }],
  ['visitors neither', { was: '', rows: 1, tab: 'b', kept: false }],
  ['rows that are gone leave no empty list', { was: 'C1', rows: 1, wasOff: true, kept: false }],
])('when a list can not be brought up to date, %s', async (_, { was, rows, now = was, tab = 'a', wasOff, kept }) => {
  globals.customerId = was;
  const answers: Record<string, object> = { 'POST /orders': { context: { content: [{ id: 1, state: 'paid' }].slice(0, rows) } } };
  fakeBackEnd(answers);
  const list = new PagedRows({ ...source, params: { tab: 'a' } });
  await list.load();
  if (wasOff) {
    list.source = { ...list.source, url: '' };
    await list.renew();
  }
  globals.customerId = now;
  list.source = { ...list.source, url: source.url, params: { tab } };
  answers['POST /orders'] = { status: 500 };
  // The second time nothing else is known about what has failed.
  for (let time = 0; time < 2; time++) {
    await list.renew();
    expect([list.state.dataSource.length, list.state.failed]).toEqual(kept ? [rows, null] : [0, 'load']);
  }
});

test('a list that has failed offers no retry once there is nothing to ask for', async () => {
  fakeBackEnd({ 'POST /orders': { status: 500 } });
  const list = new PagedRows(source);
  await list.load();
  list.source = { ...source, url: '' };
  await list.renew();
  expect(list.state).toMatchObject({ dataSource: [], failed: null });
});

test('rows that would no longer come leave no gap before the next page, also if they go during a renewal', async () => {
  const goods = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((id) => ({ id, state: '' }));
  let losses = 0;
  const lose = (count: number) => {
    goods.splice(1, count);
    losses += 1;
  };
  let onAsked = () => {};
  const sent = fakeBackEnd({
    'POST /orders': () => {
      const { pageNum } = sent.at(-1)!.body as { pageNum: number };
      const content = goods.slice(pageNum * 2, pageNum * 2 + 2);
      onAsked();
      return { context: { content } };
    },
  });
  const list = new PagedRows({ ...source, losses: () => losses });
  await list.load();
  await list.loadNext();
  lose(2);
  onAsked = () => {
    onAsked = () => {};
    lose(1);
  };
  await list.loadNext();
  await settled();
  expect(list.state.dataSource.map(({ id }) => id)).toEqual([1, 5, 6, 7, 8, 9]);
});

test('whatever comes in whatever order, who stays at the end of the list has all of its rows at last, and no wheel', async () => {
  for (let seed = 1; seed <= 300; seed++) {
    let last = seed;
    const random = (below: number) => (last = (last * 48_271) % 2_147_483_647) % below;
    const open: (() => void)[] = [];
    const rows: Record<string, number[]> = { a: [], b: [] };
    let isBroken = false;
    const sent = fakeBackEnd({
      'POST /orders': () => {
        const { pageNum, tab } = sent.at(-1)!.body as { pageNum: number; tab: string };
        return new Promise<object>((resolve) =>
          open.push(() => {
            const content = rows[tab]!.slice(pageNum * 2, pageNum * 2 + 2).map((id) => ({ id }));
            // Nobody has to send a record for a page past the end.
            const answer = content.length || !pageNum ? { context: { content } } : {};
            resolve(isBroken && random(3) === 0 ? { status: 500 } : answer);
          }),
        );
      },
    });
    const list = new PagedRows<{ id: number }, unknown>({ ...source, params: { tab: 'a' } });
    // As the list on the screen does, once for each of its lengths.
    let length = 0;
    list.subscribe(() => {
      const { length: now } = list.state.dataSource;
      if (now === length) return;
      length = now;
      void list.loadNext();
    });
    const steps = [
      () => void list.load(),
      () => void list.renew(),
      () => void list.renew(),
      () => void list.loadNext(),
      () => (list.source = { ...list.source, params: { tab: 'ab'[random(2)] } }) && void list.load(),
      () => (globals.customerId = ['', 'C1', 'C2'][random(3)]!) && void list.renew(),
      () => rows.a!.splice(random(rows.a!.length + 1), random(3), ...Array.from({ length: random(4) }, () => random(1e6))),
      () => rows.b!.push(random(1e6)),
      ...Array.from({ length: 8 }, () => () => open.splice(random(open.length), 1)[0]?.()),
    ];
    isBroken = true;
    for (let step = 0; step < 40; step++) {
      steps[random(steps.length)]!();
      await settled();
    }
    const answerAll = async () => {
      while (open.length) {
        open.shift()!();
        await settled();
      }
    };
    await answerAll();
    isBroken = false;
    void list.renew();
    await settled();
    await answerAll();
    const { tab } = list.source.params as { tab: string };
    const { dataSource, noMore, failed, refreshing } = list.state;
    expect([seed, dataSource.map(({ id }) => id), noMore || !dataSource.length, failed, refreshing]).toEqual([seed, rows[tab], true, null, false]);
  }
});
