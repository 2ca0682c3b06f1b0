import {
  StackRouter,
  type CommonNavigationAction,
  type NavigationAction,
  type ParamListBase,
  type Router,
  type RouterConfigOptions,
  type StackActionType,
  type StackNavigationState,
  type StackRouterOptions,
} from '@react-navigation/native';

import { CLASSIFY, isClassifyMove } from '../apps/navigation/tab-router';
import { tabAt, tabPlaces } from '../apps/navigation/tab-set';
import { isClosed } from '../core/access';
import { cache } from '../core/cache';
import { globals } from '../core/globals';
import { msg } from '../core/msg';
import { myPvUvStatis } from '../core/page-view';
import { storage } from '../core/storage';
import { wayTo } from './routes';
import { arrive, fresh, type Route, type Target } from './way';

type State = StackNavigationState<ParamListBase>;

/** Moves of this client's own. Their fields stand outside `payload`, which marks a move to a page. */
export type OwnAction =
  | { type: 'refresh' }
  | { type: 'refreshRoute'; routeName: string }
  | { type: 'refreshRoutes'; routeNames: readonly string[] }
  | { type: 'backToTop' };

type Action = OwnAction | CommonNavigationAction | StackActionType;

/** These pages count their own views, with their goods or store. */
const selfCounting = new Set([
  'GoodsDetail',
  'StoreMain',
  'StoreCateList',
  'StoreFile',
  'StoreMember',
  'StoreSearch',
  'StoreGoodsList',
]);

const sameParams = (a?: object, b?: object): boolean => JSON.stringify(a ?? {}) === JSON.stringify(b ?? {});

interface Nested {
  index?: number;
  routes: readonly { name: string; params?: object; state?: Nested }[];
}

/** The page that is really shown: the focused tab's while the tab page is on top. */
export function getActiveRoute(state: Nested): Nested['routes'][number] | undefined {
  const route = state.routes[state.index ?? state.routes.length - 1] ?? state.routes.at(-1);
  return route?.state ? getActiveRoute(route.state) : route;
}

/** Leaves a fresh tab page alone, showing the tab at `place`. */
function onlyTabs(state: State, place: number, params?: object): State {
  const main = fresh({ name: 'Main', params: undefined });
  const tabs = place ? { state: { routes: [{ name: tabAt(place), params }] } } : undefined;
  return { ...state, index: 0, routes: [{ ...main, ...tabs }] };
}

/** Opens a page, or returns to it; a replacement closes the page on top for it. */
function open(state: State, target: Target, isReplacement = false): State | null {
  if (!state.routeNames.includes(target.name)) return null;
  const way = wayTo(target.name);
  // What lies above the page shown has been left.
  const pages = state.routes.slice(0, state.index + 1);
  const top = pages.at(-1)!;
  let routes = arrive(pages, target, way);
  // Nothing replaces the tab page, and a second tap finds itself where the first one led.
  if (isReplacement && top.name !== 'Main' && routes.at(-1)!.key !== top.key) {
    routes = arrive(pages.slice(0, -1), target, way);
  }
  return { ...state, index: routes.length - 1, routes };
}

/** What a visitor gets in place of a page that needs a login. */
function askForLogin(state: State, action: Action, target: string, params?: object): State | null {
  if (target === 'OrderList') {
    const { tabKey } = (params ?? {}) as { tabKey?: unknown };
    const goTo = { routeName: 'OrderList', ...(tabKey !== undefined && { tabKey }) };
    msg.emit('loginModal:toggleVisible', { callBack: () => msg.emit('router: goToNext', goTo) });
    return null;
  }
  storage.setJson(cache.TARGET_PAGES, action).catch(() => undefined);
  // A second tap on the same button must not put a second login page under the first.
  if (state.routes[state.index]?.name === 'Login') return state;
  const login = { name: 'Login', params: undefined };
  // In a shop that must be visited logged in, only steps of a registration lie above an earlier login page.
  const routes = globals.needLogin ? arrive(state.routes, login, wayTo(login.name)) : [...state.routes, fresh(login)];
  return { ...state, index: routes.length - 1, routes };
}

/** The page that an action wants to open, if it wants one. */
const targetOf = (action: Action): Target | undefined =>
  'payload' in action && action.payload && 'name' in action.payload ? action.payload : undefined;

const topOf = (state: Nested): string | undefined => state.routes[state.index ?? state.routes.length - 1]?.name;

/** The page that the statistics count for an action. */
function viewOf(state: State, action: Action): string | undefined {
  switch (action.type) {
    case 'NAVIGATE':
    case 'REPLACE':
      return action.payload.name;
    case 'refresh':
      return topOf(state);
    case 'backToTop':
      return 'Main';
    default:
      return undefined;
  }
}

/** The library's stack router with the login gate, fresh keys and the return to the tab page laid over it. */
export function RootRouter(options: StackRouterOptions): Router<State, NavigationAction> {
  const library = StackRouter(options);

  const standard = (state: State, action: Action, config: RouterConfigOptions) =>
    library.getStateForAction(state, action as CommonNavigationAction | StackActionType, config);

  function move(state: State, action: Action, config: RouterConfigOptions) {
    const refreshed = (isMeant: (route: Route, at: number) => boolean): State => ({
      ...state,
      routes: state.routes.map((route, at) => (isMeant(route, at) ? fresh(route) : route)),
    });
    switch (action.type) {
      case 'refresh':
        return refreshed((_, at) => at === state.index);
      case 'refreshRoute': {
        const lowest = state.routes.findIndex((route) => route.name === action.routeName);
        return refreshed((_, at) => at === lowest);
      }
      case 'refreshRoutes':
        return refreshed((route) => action.routeNames.includes(route.name));
      case 'backToTop':
        return onlyTabs(state, (state.routes[0]?.name === 'Main' && state.routes[0].state?.index) || 0);
      case 'REPLACE':
      case 'NAVIGATE': {
        const { name, params } = action.payload;
        if (isClassifyMove(action.payload)) return onlyTabs(state, CLASSIFY, params);
        const place = tabPlaces.get(name);
        return place === undefined ? open(state, { name, params }, action.type === 'REPLACE') : onlyTabs(state, place);
      }
      case 'GO_BACK':
      case 'POP': {
        const next = standard(state, action, config);
        if (next) globals.currentRouteName = topOf(next) ?? '';
        return next;
      }
      default:
        return standard(state, action, config);
    }
  }

  return {
    ...library,

    getStateForAction(state, given, config) {
      const action = given as Action;
      // `canGoBack` asks with empty tables; nothing moves then.
      const isQuestion = action.type === 'GO_BACK' && !Object.keys(config.routeGetIdList).length;
      if (isQuestion || action.type === 'RESET') return standard(state, action, config);

      msg.emit('goods-detail:closeVideo');
      const view = viewOf(state, action);
      if (view && !selfCounting.has(view)) myPvUvStatis(view);

      const target = targetOf(action);
      // Nor does a login lead to a page that doesn't exist.
      if (target && !state.routeNames.includes(target.name) && !tabPlaces.has(target.name)) return null;
      if (action.type === 'NAVIGATE' && target) {
        const active = getActiveRoute(state);
        if (active?.name === target.name && sameParams(active.params, target.params)) {
          return open(state, target);
        }
      }
      if (target && isClosed(target.name)) {
        return askForLogin(state, action, target.name, target.params);
      }
      return move(state, action, config);
    },

    getStateForRouteFocus(state, key) {
      const index = state.routes.findIndex((route) => route.key === key);
      return index < 0 || index === state.index ? state : { ...state, index };
    },
  };
}
