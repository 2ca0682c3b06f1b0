import {
  BaseRouter,
  TabRouter as LibraryTabRouter,
  type CommonNavigationAction,
  type ParamListBase,
  type Router,
  type TabActionType,
  type TabNavigationState,
  type TabRouterOptions,
} from '@react-navigation/native';

import { readVisitRule } from '../../core/access';
import { globals } from '../../core/globals';
import { msg, tip } from '../../core/msg';
import { generateKey } from '../../core/route-key';

type State = TabNavigationState<ParamListBase>;
type Action = CommonNavigationAction | TabActionType;

/** Place of the classify tab, from 0; its key differs between the tab sets. */
export const CLASSIFY = 1;

/** A move to the classify tab whichever key it has, showing one kind of goods. */
export const openClassify = (typeId: unknown) => ({
  type: 'NAVIGATE',
  payload: { name: 'GoodsList', params: { typeId }, isClassify: true },
});

/** Whether a move was made by `openClassify`. */
export const isClassifyMove = (payload: object): boolean => 'isClassify' in payload;

/** The shop may have begun to require a login since the visitor came. */
async function checkVisitor(): Promise<void> {
  try {
    if (!(await readVisitRule())) tip('您的网络不给力！');
    else if (globals.needLogin && !globals.token) msg.emit('router: reset');
  } catch {
    // `Fetch` has shown the tip.
  }
}

/** The library's tab router, but every switch to a tab loads its page anew. */
export function TabRouter(options: TabRouterOptions): Router<State, Action> {
  const library = LibraryTabRouter(options);
  return {
    ...library,
    getStateForAction(state, action) {
      if (action.type !== 'NAVIGATE') {
        return BaseRouter.getStateForAction(state, action as CommonNavigationAction) as State | null;
      }
      const { name, params } = action.payload;
      const index = isClassifyMove(action.payload) ? CLASSIFY : state.routes.findIndex((route) => route.name === name);
      // Before any other page a shop that is known to require a login asks for it by itself.
      if (!globals.token && (index >= 0 || !globals.needLogin)) void checkVisitor();
      if (index < 0) return null;
      const routes = state.routes.map((route, place) =>
        place === index
          ? { ...route, key: generateKey(route.name), params: place === CLASSIFY ? params : route.params }
          : route,
      );
      return { ...state, index, routes };
    },
    getRehydratedState(state, options) {
      const { routeNames } = options;
      // A browser that loads the client anew begins with the first set, whatever set its tabs were of.
      const isWhole = state.routes.length === routeNames.length;
      const routes = state.routes.map((route, place) => (isWhole ? { ...route, name: routeNames[place]! } : route));
      return library.getRehydratedState({ ...state, routes } as typeof state, options);
    },
    getStateForRouteNamesChange(state, { routeNames }) {
      // The sets have the same tabs under other names: what is shown stays, and stays in place.
      const routes = routeNames.map((name, place) => ({ key: generateKey(name), ...state.routes[place], name }));
      return { ...state, routeNames, routes };
    },
  };
}
