/*
 * Drives SearchStore against a fake back-end and checks its state, the requests sent and the
 * router messages emitted. Replies are keyed by method and path, and fakeBackEnd returns the list
 * of requests, which the tests read afterwards. Several store methods start requests without
 * handing back a promise, so the tests call settle before they look at what the answers changed.
 */
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { SearchStore } from './store';

/**
 * One mock listens to both messages, so its calls also show their order: goToNext before
 * refreshRoute.
 */
const moves = jest.fn();
msg.on('router: goToNext', moves);
msg.on('router: refreshRoute', moves);

const WORDS = 'POST /search_associational_word/like_associational_word';
/**
 * Gives the shop's word C30, which becomes preKeywords once the answer is in.
 */
const preset = { 'POST /preset_search_terms/list': { context: { presetSearchTermsVO: [{ presetSearchKeyword: 'C30' }] } } };
/**
 * A short real delay lets the pending promise chains run to their end.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 10));

// The mock and the globals outlive a test, so both are set anew. Each test starts with a token;
// those about visitors empty it themselves.
beforeEach(() => {
  moves.mockClear();
  globals.token = 'T';
  globals.needLogin = false;
});

// The back-end always replies a, b. Four kinds show it reversed, as the newest keyword comes last
// in the reply; distributeGoods has isNewestFirst and shows it unchanged.
test.each([
  ['goods', '/goods/history', ['b', 'a'], 'GoodsListWithoutBottom', true],
  ['supplier', '/store/history', ['b', 'a'], 'StoreList', false],
  ['distribute', '/goods/distribute/history', ['b', 'a'], 'ShopGoods', true],
  ['groupon', '/goods/groupon/history', ['b', 'a'], 'GrouponSearchList', false],
  ['distributeGoods', '/goods/distribute-goods/history', ['a', 'b'], 'DistributionGoodsList', true],
] as const)('the search "%s" has keywords and a list of its own', async (key, path, shown, routeName, showGoBack) => {
  const sent = fakeBackEnd({ [`GET ${path}`]: { context: ['a', 'b'] }, [`POST ${path}`]: {}, [WORDS]: {}, ...preset });
  const store = new SearchStore();
  store.init({ key, queryString: ' 水泥 ' });
  await settle();
  expect(store.state()).toMatchObject({ key, searchHistory: shown, queryString: ' 水泥 ' });
  store.goSearch();
  // The field keeps its blanks while the list gets the trimmed text. Comparing all the calls also
  // proves that nothing else was emitted.
  expect(moves.mock.calls).toEqual([[{ routeName, queryString: '水泥', showGoBack }], [{ routeName }]]);
  expect(sent.at(-1)).toMatchObject({ to: `POST ${path}`, body: { keyword: '水泥' } });
});

// toString is a name that plain objects inherit, so looking it up in kinds directly would find
// something; comparing with kindNames doesn't. The number 30 becomes the text "30", and an object
// becomes an empty text.
test.each([{ key: 'toString', queryString: 30 }, { key: { toString: 1 }, queryString: { toString: 1 } }])('a link that brings %j searches for goods', (params) => {
  fakeBackEnd(preset);
  const store = new SearchStore();
  store.init(params as never);
  expect(store.state()).toMatchObject({ key: 'goods', queryString: params.queryString === 30 ? '30' : '' });
});

// The first search runs before the preset answer arrives, so there is no keyword: the list opens
// without queryString and no refresh follows. After settle the same empty field searches for C30.
test('an empty field searches for the word of the shop, and without one for everything', async () => {
  fakeBackEnd(preset);
  const store = new SearchStore();
  store.init({ key: 'supplier' });
  store.goSearch();
  expect(moves.mock.calls).toEqual([[{ routeName: 'StoreList', showGoBack: false }]]);
  await settle();
  store.goSearch();
  expect(moves.mock.calls[1]).toEqual([{ routeName: 'StoreList', queryString: 'C30', showGoBack: false }]);
});

// The second init stands for the return from logging in. It must not bring back 水泥 or the goods
// tab, yet it must load the history that was skipped without a token. The trailing blank stays in
// the field and is cut only for the search.
test('what was typed stays for whoever logs in, and may hold blanks', async () => {
  globals.token = '';
  const sent = fakeBackEnd({ [WORDS]: {}, 'GET /store/history': {}, ...preset });
  const store = new SearchStore();
  store.init({ queryString: '水泥' });
  store.tabActive('supplier');
  store.handleQueryString('P·O ');
  globals.token = 'T';
  store.init({ queryString: '水泥' });
  await settle();
  expect(store.state()).toMatchObject({ key: 'supplier', queryString: 'P·O ' });
  expect(sent.at(-1)!.to).toBe('GET /store/history');
  store.goSearch();
  expect(moves.mock.calls[0]).toEqual([{ routeName: 'StoreList', queryString: 'P·O', showGoBack: false }]);
});

// Opening, searching and clearing would each touch the history, so the filter covers reading,
// adding and deleting at once.
test('keeps no keywords of visitors', async () => {
  globals.token = '';
  const sent = fakeBackEnd({ [WORDS]: {}, ...preset });
  const store = new SearchStore();
  store.init({ queryString: '水泥' });
  store.goSearch();
  await store.clearHistory();
  expect(sent.filter(({ to }) => to.includes('history'))).toEqual([]);
});

// Both cases end in an empty list; hasNoHistory alone tells them apart. A reply without a context
// counts as loaded.
test('tells keywords that could not be loaded from none at all', async () => {
  const history = 'GET /goods/history';
  fakeBackEnd({ ...preset, [history]: { status: 500 } });
  const store = new SearchStore();
  store.init({});
  await settle();
  expect(store.state()).toMatchObject({ searchHistory: [], hasNoHistory: true });
  fakeBackEnd({ [history]: {} });
  await store.getHistory();
  expect(store.state()).toMatchObject({ searchHistory: [], hasNoHistory: false });
});

test('drops answers for a text or a kind that has changed', async () => {
  const answers: Record<string, (answer: object) => void> = {};
  // Keeps the resolver of each pending request under a name, so the test chooses the order in
  // which answers arrive.
  const late = (name: string) => () => new Promise<object>((resolve) => (answers[name] = resolve));
  const sent = fakeBackEnd({
    'GET /goods/history': late('goods'),
    'GET /store/history': { context: ['恒信'] },
    [WORDS]: () => late(String((sent.at(-1)!.body as { associationalWord: string }).associationalWord))(),
    ...preset,
  });
  const store = new SearchStore();
  store.init({});
  store.handleQueryString('水');
  store.handleQueryString('水泥');
  await settle();
  const words = (...names: string[]) => ({ context: { associationLongTailLikeWordList: names.map((associationalWord) => ({ associationalWord })) } });
  // The newer text is answered first, with a duplicate that must shrink to one entry. The answer
  // for 水 comes last and must not replace it, as the store last asked for 水泥.
  answers['水泥']!(words('水泥', '水泥'));
  answers['水']!(words('水管'));
  await settle();
  expect(store.state().associationalWordList).toEqual([{ associationalWord: '水泥' }]);

  // The goods history is still pending when the kind turns to supplier. Its late answer 砂 must not
  // overwrite 恒信.
  store.searchStores();
  answers.goods!({ context: ['砂'] });
  await settle();
  answers['水泥']!({});
  expect(store.state()).toMatchObject({ key: 'supplier', queryString: '水泥', searchHistory: ['恒信'] });
  expect(moves.mock.calls[0]).toEqual([{ routeName: 'StoreList', queryString: '水泥', showGoBack: false }]);

  // No settle is needed here: for a blank text the list is emptied before anything is awaited.
  store.handleQueryString('');
  expect(store.state().associationalWordList).toEqual([]);
});
