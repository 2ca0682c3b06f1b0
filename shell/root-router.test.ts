import {
  CommonActions,
  StackActions,
  type NavigationAction,
  type NavigationState,
  type PartialState,
  type StackNavigationState,
  type ParamListBase,
} from '@react-navigation/native';

import { openClassify } from '../apps/navigation/tab-router';
import { cache } from '../core/cache';
import { fakeBackEnd } from '../core/fake-back-end';
import { globals } from '../core/globals';
import { msg } from '../core/msg';
import { storage } from '../core/storage';
import { RootRouter, type OwnAction } from './root-router';
import { routersConfig } from './routes';

type State = StackNavigationState<ParamListBase>;
type Page = string | [name: string, params: object];

const routeNames = ['Main', ...routersConfig.map(({ name }) => name)];
const config = { routeNames, routeParamList: {}, routeGetIdList: Object.fromEntries(routeNames.map((name) => [name, undefined])) };

const tabKeys = ['Main', 'GoodsList', 'PurchaseOrder', 'UserCenter'];
const tabs = {
  type: 'tab',
  key: 'tab-0',
  stale: false,
  index: 0,
  routeNames: tabKeys,
  routes: tabKeys.map((name) => ({ key: `${name}-0`, name, params: name === 'GoodsList' ? { typeId: 'old' } : undefined })),
};

/** A stack of these pages, keyed by their place; the tab page shows its first tab. */
const stack = (...pages: Page[]): State => ({
  type: 'stack',
  key: 'root',
  stale: false,
  index: pages.length - 1,
  routeNames,
  preloadedRoutes: [],
  routes: pages.map((page, place) => {
    const [name, params] = typeof page === 'string' ? [page, undefined] : page;
    return { key: String(place), name, params, ...(name === 'Main' && { state: tabs as NavigationState }) };
  }),
});

/** The stack as text: fresh pages are starred, the tab shown stands behind the tab page, parameters follow. */
const read = (state: State | PartialState<State> | null): string | null =>
  state &&
  state.routes
    .slice(0, (state.index ?? state.routes.length - 1) + 1)
    .map(({ key, name, params, state: nested }) => {
      const tab = nested?.routes[nested.index ?? 0];
      return [
        name,
        /^\d+$/.test(key ?? '') ? '' : '*',
        tab ? `>${tab.name}${tab.params ? JSON.stringify(tab.params) : ''}` : '',
        params && Object.keys(params).length ? JSON.stringify(params) : '',
      ].join('');
    })
    .join(' ');

let sent: ReturnType<typeof fakeBackEnd>;
let router: ReturnType<typeof RootRouter>;
const act = (state: State, action: NavigationAction | OwnAction) => router.getStateForAction(state, action, config);

beforeEach(() => {
  sent = fakeBackEnd({});
  router = RootRouter({});
  globals.token = 'T';
  globals.needLogin = false;
});

const go = (name: string, params?: object) => CommonActions.navigate(name, params);

describe('with a login', () => {
  test.each<[string, State, NavigationAction | OwnAction, string | null]>([
    ['opens a page', stack('Main'), go('Search'), 'Main>Main Search*'],
    ['returns to a page, closing those above and merging', stack('Main', ['Finance', { titleName: 'a' }], 'Search'), go('Finance', { titleName: 'a', b: 2 }), 'Main>Main Finance{"titleName":"a","b":2}'],
    ['stays on the same page', stack('Main', ['Settings', { a: 1 }]), go('Settings', { a: 1 }), 'Main>Main Settings{"a":1}'],
    ['opens other goods anew', stack('Main', ['GoodsDetail', { skuId: 'A' }], ['StoreMain', { storeId: 1 }]), go('GoodsDetail', { skuId: 'B' }), 'Main>Main GoodsDetail{"skuId":"A"} StoreMain{"storeId":1} GoodsDetail*{"skuId":"B"}'],
    ['opens other goods from goods', stack('Main', ['GoodsDetail', { skuId: 'A' }]), go('GoodsDetail', { skuId: 'B' }), 'Main>Main GoodsDetail{"skuId":"A"} GoodsDetail*{"skuId":"B"}'],
    ['returns to the same goods', stack('Main', ['GoodsDetail', { skuId: 7 }], 'StoreMain'), go('GoodsDetail', { skuId: '7' }), 'Main>Main GoodsDetail{"skuId":"7"}'],
    ['returns to the last page when a move tells none apart', stack('Main', ['DeclareTransport', { code: 'A' }], 'DeclareEvaluate'), go('DeclareTransport', { code: '' }), 'Main>Main DeclareTransport{"code":"A"}'],
    ['tells a missing parameter from a filled one', stack('Main', ['OrderDetail', { oId: 1, demendFlag: true }]), go('OrderDetail', { oId: 1 }), 'Main>Main OrderDetail{"oId":1,"demendFlag":true} OrderDetail*{"oId":1}'],
    ['compares records by what they hold', stack('Main', ['EvaluateSubmit', { queryType: 0, goodInfo: { tid: 1, storeId: 2, skuId: null } }], 'Search'), go('EvaluateSubmit', { queryType: '0', goodInfo: { storeId: '2', tid: 1 } }), 'Main>Main EvaluateSubmit{"queryType":"0","goodInfo":{"storeId":"2","tid":1}}'],
    ['opens another page on top', stack('Main', ['GoodsBill', { storeId: 1 }], 'Search'), go('GoodsBill', { storeId: 1 }), 'Main>Main GoodsBill{"storeId":1} Search GoodsBill*{"storeId":1}'],
    ['opens it once for a double tap', stack('Main', ['GoodsBill', { storeId: 1 }]), go('GoodsBill', { storeId: '1' }), 'Main>Main GoodsBill{"storeId":1}'],
    ['drops the older confirmation', stack('Main', 'OrderConfirm', ['GoodsDetail', { skuId: 1 }]), go('OrderConfirm'), 'Main>Main GoodsDetail{"skuId":1} OrderConfirm*'],
    ['builds a confirmation anew even on top', stack('Main', 'OrderConfirm'), go('OrderConfirm'), 'Main>Main OrderConfirm*'],
    ['rebuilds a list for another question', stack('Main', ['StoreList', { q: 'a', from: 1 }], 'StoreMain'), go('StoreList', { q: 'b' }), 'Main>Main StoreList*{"q":"b"}'],
    ['rebuilds the orders for the same one', stack('Main', ['OrderList', { tabKey: '1' }], 'OrderDetail'), go('OrderList', { tabKey: '1' }), 'Main>Main OrderList*{"tabKey":"1"}'],
    ['keeps a list for the same question', stack('Main', ['GoodsListWithoutBottom', { cateId: 1 }], 'GoodsDetail'), go('GoodsListWithoutBottom', { cateId: 1 }), 'Main>Main GoodsListWithoutBottom{"cateId":1}'],
    ['ignores an unknown page', stack('Main'), go('Nowhere'), null],
    ['collapses to a tab, dropping parameters', stack('Main', 'GoodsDetail', 'StoreMain'), go('UserCenter', { a: 1 }), 'Main*>UserCenter'],
    ['collapses to the classify tab with a kind', stack('Main', 'Portal'), openClassify('3'), 'Main*>GoodsList{"typeId":"3"}'],
    ['collapses to the classify tab without the old kind', stack('Main', 'Portal'), go('GoodsList', { showGoBack: true }), 'Main*>GoodsList'],
    ['leaves the tab page alone after a login', stack('Login'), go('Main'), 'Main*'],
    ['leaves the tab page alone when it replaces', stack('Login', 'Register'), StackActions.replace('Main'), 'Main*'],
    ['replaces the top page', stack('Main', 'PayOrder'), StackActions.replace('PaySuccess', { tid: 1 }), 'Main>Main PaySuccess*{"tid":1}'],
    ['replaces a page by an open one', stack('Main', 'RefundList', ['ReturnDetail', { rid: 1 }]), StackActions.replace('RefundList'), 'Main>Main RefundList'],
    ['replaces once for a double tap', stack('Main', ['PaySuccess', { tid: 1 }]), StackActions.replace('PaySuccess', { tid: 1 }), 'Main>Main PaySuccess{"tid":1}'],
    ['replaces goods by other goods', stack('Main', ['GoodsDetail', { skuId: 1 }]), StackActions.replace('GoodsDetail', { skuId: 2 }), 'Main>Main GoodsDetail*{"skuId":2}'],
    ['never replaces the tab page', stack('Main'), StackActions.replace('PushCenter'), 'Main>Main PushCenter*'],
    ['refreshes the top page', stack('Main', ['UserInfo', { a: 1 }]), { type: 'refresh' }, 'Main>Main UserInfo*{"a":1}'],
    ['refreshes the tab page from its first tab', stack('Main'), { type: 'refresh' }, 'Main*'],
    ['refreshes the lowest page of a name', stack('Main', 'OrderList', 'OrderDetail', 'OrderList'), { type: 'refreshRoute', routeName: 'OrderList' }, 'Main>Main OrderList* OrderDetail OrderList'],
    ['refreshes nothing for an absent name', stack('Main', 'OrderDetail'), { type: 'refreshRoute', routeName: 'OrderList' }, 'Main>Main OrderDetail'],
    ['refreshes every page of the names', stack('Main', 'OrderDetail', 'RefundList', 'OrderDetail'), { type: 'refreshRoutes', routeNames: ['OrderDetail'] }, 'Main>Main OrderDetail* RefundList OrderDetail*'],
    ['goes back to the top', stack('Main', 'GoodsDetail'), { type: 'backToTop' }, 'Main*'],
    ['goes back to a new tab page', stack('Login', 'Register'), { type: 'backToTop' }, 'Main*'],
    ['goes back', stack('Main', 'OrderList', 'OrderDetail'), CommonActions.goBack(), 'Main>Main OrderList'],
    ['has nothing to go back to', stack('Main'), CommonActions.goBack(), null],
  ])('%s', (_, state, action, expected) => {
    expect(read(act(state, action))).toBe(expected);
  });

  test.each([
    ['Settings', {}],
    ['StoreList', { queryString: 'a' }],
    ['DeclareTransport', {}],
  ])('%s learns by its parameters that a move has led back to it, even if they say the same', (name, params) => {
    const before = stack('Main', [name, params], 'Search');
    const after = act(before, go(name, { ...params }));
    expect(after?.routes).toHaveLength(2);
    expect(after?.routes[1]).toMatchObject({ key: '1', params });
    expect(after?.routes[1]!.params).not.toBe(before.routes[1]!.params);
  });

  test('a back tells which page is now on top', () => {
    globals.currentRouteName = 'OrderDetail';
    act(stack('Main', 'OrderList', 'OrderDetail'), CommonActions.goBack());
    expect(globals.currentRouteName).toBe('OrderList');
  });
});

describe('without a login', () => {
  beforeEach(() => {
    globals.token = '';
  });

  const needed = true;
  test.each<[string, boolean, State, NavigationAction | OwnAction, string | null]>([
    ['opens what visitors may see', !needed, stack('Main'), go('GoodsDetail', { skuId: 1 }), 'Main>Main GoodsDetail*{"skuId":1}'],
    ['asks for a login before the rest', !needed, stack('Main'), go('UserInfo'), 'Main>Main Login*'],
    ['asks for a login before everything', needed, stack('Main'), go('GoodsDetail', { skuId: 1 }), 'Main>Main Login*'],
    ['asks for a login before a replacement', !needed, stack('Main', 'Search'), StackActions.replace('UserInfo'), 'Main>Main Search Login*'],
    ['opens what is always open', needed, stack('Login'), go('Register'), 'Login Register*'],
    ['asks only once', needed, stack('Main', 'Login'), go('GoodsDetail', { skuId: 1 }), 'Main>Main Login'],
    ['returns to the login after a registration', needed, stack('Login', 'ImproveIepInfo'), go('UserCenter'), 'Login'],
    ['lets a swipe back through', needed, stack('Login', 'Register'), { ...StackActions.pop(), source: '1', target: 'root' }, 'Login'],
    ['lets parameters through', needed, stack('Main', 'UserInfo'), CommonActions.setParams({ a: 1 }), 'Main>Main UserInfo{"a":1}'],
    ['lets a refresh through', needed, stack('Main', 'Search'), { type: 'refreshRoute', routeName: 'Search' }, 'Main>Main Search*'],
    ['lets a reset through', needed, stack('Main', 'Search'), CommonActions.reset({ index: 1, routes: [{ name: 'Main' }, { name: 'Login' }] }), 'Main* Login*'],
    ['collapses to an open tab', !needed, stack('Main', 'GoodsDetail'), go('UserCenter'), 'Main*>UserCenter'],
    ['guards the tabs too', needed, stack('Main', 'GoodsDetail'), go('UserCenter'), 'Main>Main GoodsDetail Login*'],
  ])('%s', (_, needLogin, state, action, expected) => {
    globals.needLogin = needLogin;
    expect(read(act(state, action))).toBe(expected);
  });

  test('keeps what was held back', async () => {
    act(stack('Main'), go('UserInfo', { a: 1 }));
    expect(await storage.getJson(cache.TARGET_PAGES)).toMatchObject({ payload: { name: 'UserInfo', params: { a: 1 } } });
  });

  test('the order list asks in a dialog and opens after the login', () => {
    const opened = jest.fn();
    const onLogin = ({ callBack }: { callBack?: () => void } = {}) => callBack?.();
    msg.on('router: goToNext', opened);
    msg.on('loginModal:toggleVisible', onLogin);
    expect(act(stack('Main'), go('OrderList', { tabKey: '2', other: 1 }))).toBeNull();
    msg.off('router: goToNext', opened);
    msg.off('loginModal:toggleVisible', onLogin);
    expect(opened.mock.calls).toEqual([[{ routeName: 'OrderList', tabKey: '2' }]]);
  });
});

test('counts each view once, blocked and unknown pages included, and leaves goods and stores to themselves', async () => {
  globals.token = '';
  sent.length = 0;
  act(stack('Main'), go('UserInfo'));
  act(stack('Main'), go('Nowhere'));
  act(stack('Main'), go('GoodsDetail', { skuId: 1 }));
  act(stack('Main', 'Search'), { type: 'refresh' });
  act(stack('Main', 'Search'), { type: 'backToTop' });
  act(stack('Main', 'Search'), CommonActions.goBack());
  await new Promise((resolve) => setTimeout(resolve, 0));
  const urls = sent.map(({ to }) => new URL(to.replace('POST ', '')).searchParams.get('url'));
  expect(urls).toEqual(['UserInfo', 'Nowhere', 'Search', 'Main']);
});

test('stops videos on every move, but not when only asked whether there is a way back', () => {
  const stop = jest.fn();
  msg.on('goods-detail:closeVideo', stop);
  router.getStateForAction(stack('Main', 'GoodsDetail'), CommonActions.goBack(), { routeNames, routeParamList: {}, routeGetIdList: {} });
  expect(stop).not.toHaveBeenCalled();
  act(stack('Main', 'GoodsDetail'), CommonActions.goBack());
  msg.off('goods-detail:closeVideo', stop);
  expect(stop).toHaveBeenCalledTimes(1);
});
