import {
  CommonActions,
  StackActions,
  createNavigationContainerRef,
  type NavigationAction,
  type ParamListBase,
} from '@react-navigation/native';

import { openClassify } from '../apps/navigation/tab-router';
import { isClosed, unAuthRoutes } from '../core/access';
import { Fetch } from '../core/fetch';
import { globals } from '../core/globals';
import { msg, type MsgEvents, tip } from '../core/msg';
import { outsidePage } from '../core/outside-pages';
import { findPlaceBy } from '../core/pages';
import { openLink } from '../platform/open-link';
import { recountPurchases } from './purchase-count';
import type { OwnAction } from './root-router';
import { meant } from './routes';

export const nav = createNavigationContainerRef<ParamListBase>();
findPlaceBy(
  () => (nav.isReady() ? nav.getCurrentRoute()?.key : undefined),
  (changed) => nav.addListener('state', changed),
);

/** Before the client is initialised there is nowhere to go. */
function dispatch(action: NavigationAction | OwnAction): void {
  if (nav.isReady()) nav.dispatch(action);
}

let isTrying = false;

/** Tries the login of an earlier run. `Fetch` ends it by itself when its token turns out to be invalid. */
export async function tryLogin(): Promise<void> {
  isTrying = true;
  await Fetch('/customer/check-token').catch(() => undefined);
  isTrying = false;
}

const groupPages = new Set(['SpellGroupDetail', 'GroupOrderList', 'GroupBuyDetail']);

/** What the root does on the bus's events; the tip layer and the overlays listen by themselves. */
const handlers: { readonly [K in keyof MsgEvents]?: (...args: MsgEvents[K]) => void } = {
  'purchaseNum:refresh': () => void recountPurchases(),
  'order:refresh': () => {
    dispatch({ type: 'refreshRoutes', routeNames: ['OrderDetail'] });
    dispatch({ type: 'refreshRoutes', routeNames: ['PointsOrderDetail'] });
  },
  'login:ended': () => {
    // The count of somebody who may not come back.
    void recountPurchases();
    // Nobody has pressed anything yet: a visitor it is, where the shop lets them in.
    if (isTrying && !(nav.isReady() && nav.canGoBack())) {
      if (globals.needLogin) msg.emit('router: reset');
      return;
    }
    if ((nav.getCurrentRoute()?.name ?? '') in unAuthRoutes) return;
    tip('登录已失效，请重新登录');
    // Whatever was typed stays beneath.
    msg.emit('loginModal:toggleVisible');
  },
  'login:missed': () => {
    // Who has put off the login on a page that takes one can't be left with buttons that do nothing.
    if (isClosed(nav.getCurrentRoute()?.name ?? '')) msg.emit('loginModal:toggleVisible');
  },
  'router: goToNext': ({ routeName, ...params }) => {
    const outside = outsidePage(params.pageCode);
    if (outside) {
      void openLink(outside);
      return;
    }
    const name = meant(routeName, params);
    globals.currentRouteName = name;
    // A tab of that name would take the move.
    const target = name === 'MaterialCircle' ? nav.getRootState()?.key : undefined;
    dispatch({ ...CommonActions.navigate(name, params), target });
  },
  'router: goTabNext': ({ typeId }) => dispatch(openClassify(typeId)),
  'router: replace': ({ routeName, ...params }) => dispatch(StackActions.replace(meant(routeName, params), params)),
  'router: reset': () => {
    if (!nav.isReady()) return;
    // Every switch of tabs asks for this by itself: whoever is logging in by now must not lose what is typed.
    if ((nav.getCurrentRoute()?.name ?? '') in unAuthRoutes) return;
    nav.resetRoot({ index: 1, routes: [{ name: 'Main' }, { name: 'Login' }] });
  },
  'router: back': ({ key, routeName } = {}) => {
    dispatch({ ...CommonActions.goBack(), ...(key && { source: key, target: nav.getRootState()?.key }) });
    if (routeName && groupPages.has(routeName)) globals.currentRouteName = routeName;
  },
  'router: backToTop': () => dispatch({ type: 'backToTop' }),
  'router: setParams': (params) => dispatch(CommonActions.setParams(params)),
  'router: refresh': () => dispatch({ type: 'refresh' }),
  'router: refreshRoute': ({ routeName }) => dispatch({ type: 'refreshRoute', routeName }),
  'router: refreshRoutes': ({ routeNames }) => dispatch({ type: 'refreshRoutes', routeNames }),
};

function listen<K extends keyof MsgEvents>(name: K): () => void {
  const handler = handlers[name]!;
  msg.on(name, handler);
  return () => msg.off(name, handler);
}

/** Turns the bus's events into moves until the returned function is called. */
export function listenToBus(): () => void {
  const stops = (Object.keys(handlers) as (keyof MsgEvents)[]).map(listen);
  return () => stops.forEach((stop) => stop());
}
