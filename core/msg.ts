import type { ImageSourcePropType } from 'react-native';

export type RouteParams = Record<string, unknown>;
export type GoTo = RouteParams & { routeName: string; pageCode?: string | number };

/**
 * Every event of the bus with its arguments. A page adds its own by augmenting this interface:
 * `declare module '<path>/core/msg' { interface MsgEvents { 'goods:picked': [id: string] } }`
 */
export interface MsgEvents {
  'app:tip': [text: string, icon?: 'success' | 'warning' | ImageSourcePropType];
  /** Somebody has logged in or out, or is known to be a distributor: `useCustomer` follows it. */
  'customer:changed': [];
  /** The back-end has ended a login, in its answer to a request. */
  'login:ended': [];
  /** A visitor has sent something that takes a login. */
  'login:missed': [];
  'purchaseNum:refresh': [];
  'purchaseNum:num': [count: number];
  'purchase:refresh': [];
  'order:refresh': [];
  /** Other goods are in the distributor's own shop, or in another order. */
  'ownShop:changed': [];
  /**
   * The page on top may show what is no longer so: what the one before it had sent is answered only now, or the client was
   * out of sight for long.
   */
  'page:outdated': [];
  /** An address of the customer is new or has changed. */
  'address-list:refresh': [];
  /** With the address as it is stored now. */
  'address:saved': [address: object];
  'loginModal:toggleVisible': [payload?: { callBack?: () => void }];
  'goods-detail:closeVideo': [];
  'datePicker:show': [payload: { date?: Date | string; maxDate?: Date | string; minDate?: Date | string; confirm: (date: Date) => void }];
  registerCouponVisible: [
    payload: {
      visible: boolean;
      couponList?: readonly object[];
      title?: string;
      desc?: string;
      isStoreModel?: boolean;
      isShowButton?: boolean;
    },
  ];
  'store-close:visible': [visible: boolean];
  'store-forbid:visible': [payload: { visible: boolean; reason?: string }];
  'upgrade-modal:visible': [payload: { upgradeInfo: object; modalVisible: boolean; upgradeDesc: string }];
  'router: goToNext': [payload: GoTo];
  'router: goTabNext': [payload: RouteParams & { routeName?: string; typeId?: string | number }];
  'router: replace': [payload: GoTo];
  'router: back': [payload?: { key?: string; routeName?: string }];
  'router: backToTop': [];
  'router: reset': [];
  'router: setParams': [params: RouteParams];
  'router: refresh': [];
  'router: refreshRoute': [payload: { routeName: string }];
  'router: refreshRoutes': [payload: { routeNames: readonly string[] }];
}

type Handler<K extends keyof MsgEvents> = (...args: MsgEvents[K]) => void;

const handlers = new Map<keyof MsgEvents, Set<unknown>>();

/** The process-wide message bus. */
export const msg = {
  on<K extends keyof MsgEvents>(name: K, handler: Handler<K>): void {
    const known = handlers.get(name) ?? new Set();
    handlers.set(name, known.add(handler));
  },
  off<K extends keyof MsgEvents>(name: K, handler: Handler<K>): void {
    handlers.get(name)?.delete(handler);
  },
  /** Calls every handler before it returns; handlers added or removed meanwhile wait for the next event. */
  emit<K extends keyof MsgEvents>(name: K, ...args: MsgEvents[K]): void {
    for (const handler of [...(handlers.get(name) ?? [])]) (handler as Handler<K>)(...args);
  },
};

/** Shows a short text over whatever page is open. */
export const tip = (...args: MsgEvents['app:tip']): void => msg.emit('app:tip', ...args);
