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
  // Nothing has changed: the very same rows, which are not drawn again.
  const rows = list.state.dataSource;
  await list.renew();
  expect(list.state.dataSource).toBe(rows);
  await list.loadNext();
  expect(list.state.dataSource.at(-1)!.id).toBe(61);
});

test('the end of a login leaves the rows there', async () => {
  globals.customerId = 'C1';
  const answers: Record<string, object> = { 'POST /orders': { context: { content: [{ id: 1, state: 'paid' }] } } };
  fakeBackEnd(answers);
  const list = new PagedRows(source);
  await list.load();
  globals.customerId = '';
  answers['POST /orders'] = { status: 401, code: 'K-000015', message: '' };
  await list.renew();
  expect([list.state.dataSource.length, list.state.failed]).toEqual([1, null]);
  globals.customerId = 'C2';
  await list.renew();
  expect([list.state.dataSource.length, list.state.failed]).toEqual([0, 'load']);
});

test('rows that would no longer come leave no gap before the next page', async () => {
  const goods = [1, 2, 3, 4, 5, 6, 7].map((id) => ({ id, state: '' }));
  const sent = fakeBackEnd({
    'POST /orders': () => {
      const { pageNum } = sent.at(-1)!.body as { pageNum: number };
      return { context: { content: goods.slice(pageNum * 2, pageNum * 2 + 2) } };
    },
  });
  let hasGaps = false;
  const list = new PagedRows({ ...source, hasGaps: () => hasGaps, onRenewed: () => (hasGaps = false) });
  const ids = () => list.state.dataSource.map(({ id }) => id);
  await list.load();
  await list.loadNext();
  goods.splice(1, 2);
  hasGaps = true;
  await list.loadNext();
  expect(ids()).toEqual([1, 4, 5, 6, 7]);
});
