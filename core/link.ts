import { msg, type GoTo } from './msg';
import { plainFields } from './outside-data';

type Id = string | number;

interface LinkInfo {
  skuId?: Id;
  storeId?: Id;
  cataId?: Id;
  name?: string;
  /** Kind of a promotion. */
  cateKey?: string;
  goodsInfoId?: Id;
  marketingId?: Id;
  pageType?: string;
  pageCode?: Id;
  /** Name of a page of the client. */
  key?: string;
}

/** Where operators let a popup, a menu entry or a search word lead. */
export interface LinkTarget {
  linkKey: string;
  info?: LinkInfo;
}

type Route = (info: LinkInfo) => GoTo | undefined;

const promotions: ReadonlyMap<unknown, Route> = new Map<unknown, Route>([
  ['groupon', ({ goodsInfoId }) => ({ routeName: 'SpellGroupDetail', skuId: goodsInfoId })],
  ['flash', ({ goodsInfoId }) => ({ routeName: 'GoodsDetail', skuId: goodsInfoId })],
  ['full', ({ marketingId }) => ({ routeName: 'GoodsListPromotion', mid: marketingId })],
]);

const pages: ReadonlyMap<unknown, GoTo> = new Map<unknown, GoTo>([
  ['myHome', { routeName: 'Main' }],
  ['category', { routeName: 'AllList' }],
  ['allProduct', { routeName: 'GoodsList', showGoBack: true }],
  ['cart', { routeName: 'PurchaseOrderWithoutBottom' }],
  ['order', { routeName: 'OrderList' }],
  ['myReturnOrder', { routeName: 'RefundList' }],
  ['UserCenter', { routeName: 'UserCenter' }],
  ['follow', { routeName: 'UserStore' }],
  ['likeStore', { routeName: 'StoreAttention' }],
  ['couponCenter', { routeName: 'CouponCenter' }],
  ['grouponCenter', { routeName: 'GrouponCenter' }],
  ['tolVoGouWuDai', { routeName: 'FlashSale' }],
  ['integral-mall', { routeName: 'PointsMall' }],
  ['member-center', { routeName: 'MemberCenter' }],
]);

const routes: ReadonlyMap<unknown, Route> = new Map<unknown, Route>([
  ['goodsList', ({ skuId }) => ({ routeName: 'GoodsDetail', skuId })],
  ['storeList', ({ storeId }) => ({ routeName: 'StoreMain', storeId })],
  ['categoryList', ({ cataId, name }) => ({ routeName: 'GoodsList', cateId: cataId, cateName: name, showGoBack: true })],
  ['promotionList', (info) => promotions.get(info.cateKey)?.(info)],
  ['pageList', ({ pageType, pageCode }) => ({ routeName: 'PageLink', pageType, pageCode })],
  ['userpageList', ({ key }) => pages.get(key)],
]);

/** Goes where a page link leads; a link of an unknown kind leads nowhere. */
export function link(target: LinkTarget | '' | null | undefined): void {
  const goTo = target && routes.get(target.linkKey)?.(plainFields(target.info));
  if (goTo) msg.emit('router: goToNext', goTo);
}

/** A page link from the JSON text it travels as; null when there is none. */
export function readLink(text: string | null | undefined): LinkTarget | null {
  try {
    const value: unknown = text ? JSON.parse(text) : null;
    return value && typeof value === 'object' && 'linkKey' in value ? (value as LinkTarget) : null;
  } catch {
    return null;
  }
}
