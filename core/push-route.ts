import { cache } from './cache';
import { msg, type GoTo } from './msg';
import { plainFields } from './outside-data';
import { storage } from './storage';

type Id = string | number;

/** Where a tap on a notification, or on a message of the message centre, leads. */
export interface PushPayload {
  type: number;
  /** The case within a type, also as its decimal text. */
  node?: number | string | null;
  /** Order, return or group-buy number, by type. */
  id?: Id;
  skuId?: Id;
  storeId?: Id;
  cataId?: Id;
  name?: string;
  mid?: Id;
  pageType?: string;
  pageCode?: Id;
  /** Order of an evaluation. */
  tid?: Id;
  router?: string;
}

const DECORATED_PAGE = 6;

type Payload = Partial<PushPayload>;
type Route = (payload: Payload) => GoTo | undefined;

const page =
  (routeName: string): Route =>
  () => ({ routeName });

const goods: Route = ({ skuId }) => ({ routeName: 'GoodsDetail', skuId });
const order: Route = ({ id }) => ({ routeName: 'OrderDetail', oId: id });
const returned: Route = ({ id }) => ({ routeName: 'ReturnDetail', rid: id });
const group: Route = ({ id }) => ({ routeName: 'GroupBuyDetail', grouponNo: id });
const evaluation =
  (queryType: number): Route =>
  ({ skuId, storeId, tid }) => ({ routeName: 'EvaluateSubmit', queryType, goodInfo: { skuId, storeId, tid } });

/** By type; a list holds one route per `node`, from 0. */
const routes: ReadonlyMap<unknown, Route | readonly Route[]> = new Map<unknown, Route | readonly Route[]>([
  [0, goods],
  [3, ({ cataId, name }) => ({ routeName: 'GoodsList', cateId: cataId, cateName: name, showGoBack: true })],
  [4, ({ storeId }) => ({ routeName: 'StoreMain', storeId })],
  [
    5,
    [
      ({ skuId }) => ({ routeName: 'SpellGroupDetail', skuId }),
      goods,
      ({ mid }) => ({ routeName: 'GoodsListPromotion', mid }),
    ],
  ],
  [DECORATED_PAGE, ({ pageType, pageCode }) => ({ routeName: 'PageLink', pageType, pageCode })],
  [
    8,
    [
      ...Array<Route>(2).fill(page('MyCoupon')),
      ...Array<Route>(3).fill(page('PointsList')),
      page('GrowthValue'),
      page('CashAccountDetail'),
      ...Array<Route>(3).fill(page('BalanceCashRecord')),
    ],
  ],
  [
    9,
    [
      ...Array<Route>(6).fill(order),
      page('EvaluateCenter'),
      evaluation(0),
      evaluation(1),
      ...Array<Route>(4).fill(group),
    ],
  ],
  [10, Array<Route>(6).fill(returned)],
  [
    11,
    (payload) =>
      nodeOf(payload) === 0 ? { routeName: 'CustomerOrderDetail', oId: payload.id } : { routeName: 'MyCustomer' },
  ],
  [12, ({ router }) => (router && typeof router === 'string' ? { routeName: router } : undefined)],
]);

/** A missing or empty node is no number, not 0. */
const nodeOf = ({ node }: Payload): number => parseFloat(String(node));

/** Opens the page that a push payload names, if it names one. */
export function pageReplace(data: PushPayload | null | undefined): void {
  const payload = plainFields(data) as Payload;
  const found = routes.get(payload.type);
  const goTo = (typeof found === 'function' ? found : found?.[nodeOf(payload)])?.(payload);
  if (!goTo) return;
  // A decorated page belongs to no store, so none is open from here on.
  if (payload.type === DECORATED_PAGE) storage.removeItem(cache.STORE_ID).catch(() => undefined);
  msg.emit('router: goToNext', goTo);
}
