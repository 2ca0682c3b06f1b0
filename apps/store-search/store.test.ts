/*
 * Checks that a search opens the goods list with or without a login, and that only a logged-in one
 * talks to the back end.
 */
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { StoreSearchStore } from './store';

const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
const moved = jest.fn();
msg.on('router: goToNext', moved);

test.each([
  ['', []],
  ['T', ['GET /goods/store/history/7', 'POST /store/storeInfo', 'POST /goods/store/history/7']],
])('with the token "%s" a search sends %j, and opens the list whatever comes of it', async (token, paths) => {
  Object.assign(globals, { token });
  moved.mockClear();
  // Saving the keyword fails on purpose, yet the list must open.
  const sent = fakeBackEnd({ 'GET /goods/store/history/7': { context: ['水泥', '粉煤灰'] }, 'POST /goods/store/history/7': { status: 500 } });
  const store = new StoreSearchStore();
  store.init({ storeId: 7, queryString: ' 散装 ' });
  await settle();
  // The field keeps its spaces; only the keyword sent on is trimmed. The history comes out in
  // reverse of the answer.
  expect(store.state()).toMatchObject({ queryString: ' 散装 ', searchHistory: token ? ['粉煤灰', '水泥'] : [] });
  store.goSearch();
  await settle();
  expect(sent.map(({ to }) => to)).toEqual(paths);
  expect(moved).toHaveBeenCalledWith({ routeName: 'StoreGoodsList', storeId: 7, queryString: '散装', showGoBack: true });
});
