import type { Id } from '../../api/client';
import { couponType, scopeType, type CouponCateVO, type CouponCodeVO, type GrantedCoupon, type NameMap, type ScopeMaps } from '../../api/coupons/records';
import { sameId } from '../../api/ids';
import type { GoodsInfo } from '../../api/goods/records';
import { cateName, withDescendants } from './categories';
import { stores } from './stores';

/** A coupon as the shop knows it. */
export interface ShopCoupon extends GrantedCoupon {
  /** Brands or categories that it is for, or goods by their names. */
  scopeIds?: readonly Id[];
}

/** A coupon that anybody can take while there are any. */
export interface CouponOffer extends ShopCoupon {
  /** Where it stands in the coupon centre. */
  cate: string;
  /** Days from the shop's opening between which it can be used. */
  period?: readonly [start: number, end: number];
  /** How many there were, and how many of them are gone from the start. */
  supply: number;
  gone: number;
  /** Minutes from the shop's opening until it can no longer be taken. */
  minutes?: number;
}

export const couponCates: readonly CouponCateVO[] = [
  { couponCateId: 'hot', couponCateName: '今日热门' },
  { couponCateId: 'materials', couponCateName: '建筑材料' },
  { couponCateId: 'parts', couponCateName: '备品备件' },
  { couponCateId: 'energy', couponCateName: '清洁能源' },
];

const coupon = (couponId: string, denomination: number, fullBuyPrice: number, own: Partial<CouponOffer>): CouponOffer => ({
  couponId,
  couponName: own.platformFlag ? '满减券' : '店铺券',
  couponDesc: fullBuyPrice ? `满${fullBuyPrice}减${denomination}` : `立减${denomination}`,
  denomination,
  fullBuyPrice,
  fullBuyType: fullBuyPrice ? 1 : 0,
  couponType: own.platformFlag ? couponType.general : couponType.store,
  platformFlag: 0,
  scopeType: scopeType.all,
  rangeDayType: own.period ? 0 : 1,
  effectiveDays: 30,
  totalCount: 1,
  cate: 'materials',
  supply: 1000,
  gone: 240,
  ...own,
});

/** What a store gives to whoever enters it: yuan off, from an amount on. */
const welcomes = [
  coupon('store-1004', 200, 10000, { storeId: 1004 }),
  coupon('store-1007', 50, 1000, { storeId: 1007, gone: 455 }),
  coupon('store-1008', 100, 3000, { storeId: 1008, gone: 0 }),
  coupon('store-1012', 30, 500, { storeId: 1012, cate: 'parts' }),
];

export const couponOffers: readonly CouponOffer[] = [
  ...welcomes,
  coupon('mall-20', 20, 500, { platformFlag: 1, scopeType: scopeType.brands, scopeIds: [1004, 1007, 1008, 1012], period: [-5, 2], cate: 'hot' }),
  coupon('store-1008-300', 300, 8000, { storeId: 1008, gone: 1000, cate: 'hot' }),
  coupon('store-1012-60', 60, 1000, { storeId: 1012, period: [3, 18], cate: 'hot' }),
  coupon('mall-cement', 80, 3000, { platformFlag: 1, scopeType: scopeType.cates, scopeIds: [1192, 1193, 1194], cate: 'hot', gone: 960, minutes: 2 }),
  coupon('store-1007-drains', 40, 800, { storeId: 1007, scopeType: scopeType.storeCates, scopeIds: [1317], cate: 'hot', minutes: 30 }),
  coupon('mall-freight', 30, 0, { platformFlag: 1, couponType: couponType.freight, couponName: '运费券', cate: 'hot' }),
  coupon('mall-pipes', 15, 0, { platformFlag: 1, scopeType: scopeType.cates, scopeIds: [1240], minutes: 25 * 60 }),
  coupon('store-1006-rebar', 150, 5000, { storeId: 1006, scopeType: scopeType.goods, scopeIds: ['HRB400E 抗震螺纹钢', 'HRB400E 盘螺'] }),
  coupon('store-1012-oil', 10, 0, { storeId: 1012, scopeType: scopeType.storeCates, scopeIds: [1293], cate: 'parts' }),
  coupon('store-1011', 500, 20000, { storeId: 1011, cate: 'energy' }),
];

/** What of an offer becomes the customer's. */
export function couponOf({ supply: _, gone: _gone, minutes: _minutes, cate: _cate, period: _period, ...coupon }: CouponOffer): ShopCoupon {
  return coupon;
}

export const storeCoupons = (storeId: unknown): ShopCoupon[] => welcomes.filter((offer) => offer.storeId === storeId).map(couponOf);

type Scope = Pick<ShopCoupon, 'platformFlag' | 'storeId' | 'scopeType' | 'scopeIds'>;

/** What of a goods decides on its coupons. */
type Covered = Pick<GoodsInfo, 'storeId' | 'brandId' | 'cateId'> & { name: string | undefined };

export function covers({ platformFlag, storeId, scopeType: scope, scopeIds = [] }: Scope, goods: Covered): boolean {
  if (platformFlag === 0 && !sameId(storeId, goods.storeId)) return false;
  const has = (id: Id | undefined) => scopeIds.some((one) => sameId(one, id));
  if (scope === scopeType.brands) return has(goods.brandId);
  if (scope === scopeType.goods) return has(goods.name);
  if (scope === scopeType.all) return true;
  return scopeIds.some((cate) => withDescendants(Number(cate)).includes(goods.cateId!));
}

/** The coupons on offer that can be used for a goods. */
export const couponsOn = (goods: Covered): CouponOffer[] =>
  couponOffers.filter((offer) => offer.couponType !== couponType.freight && covers(offer, goods));

const cateNames: NameMap = Object.fromEntries(couponOffers.flatMap(({ scopeIds = [] }) => scopeIds.map((id) => [id, cateName(Number(id))])));

/** Names of all that coupons on offer are for. */
export const couponMaps: Required<ScopeMaps> & { storeMap: NameMap } = {
  storeMap: Object.fromEntries(stores.map(({ id, name }) => [id, name])),
  brandMap: Object.fromEntries(stores.map(({ id, brand }) => [id, brand])),
  cateMap: cateNames,
  storeCateMap: cateNames,
};

/** What a held coupon tells by itself of where it can be used. */
export function namesOf({ platformFlag, storeId, scopeType: scope, scopeIds = [] }: Scope) {
  const { storeMap, brandMap } = couponMaps;
  return {
    storeId: platformFlag ? -1 : storeId,
    storeName: storeMap[String(storeId)],
    brandNames: scope === scopeType.brands ? scopeIds.map((id) => brandMap[id]!) : undefined,
    goodsCateNames: scope === scopeType.cates ? scopeIds.map((id) => cateNames[id]!) : undefined,
    storeCateNames: scope === scopeType.storeCates ? scopeIds.map((id) => cateNames[id]!) : undefined,
  } satisfies Partial<CouponCodeVO>;
}
