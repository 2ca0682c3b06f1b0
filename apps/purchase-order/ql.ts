import type { Id } from '../../api/client';
import { goodsStatus, type Goods, type GoodsInfo } from '../../api/goods/records';
import type { ListSales } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import type { MarketingVO } from '../../api/marketing/records';
import { isLocked } from '../../api/purchase/rules';
import type { StoreVO } from '../../api/stores/records';
import { QL } from '../../core/quorra';
import { momentOf } from '../../core/shop-time';
import type { ChosenGift, ListedSku, ListState } from './actor';
import { orderedSkus } from './staging';

const isInvalid = (sku: ListedSku): boolean => sku.goodsStatus === goodsStatus.invalid;

/** Goods that a box for several ticks. */
export const isSelectable = (sku: ListedSku, edit: boolean, sales: ListSales): boolean =>
  edit ? !isInvalid(sku) : sku.goodsStatus === goodsStatus.available && !isLocked(sku, sales);

/** The ticked lines, to be deleted or ordered. */
export const checkedQL = QL('checked', ['skus', 'edit', (skus: readonly ListedSku[], edit: boolean) =>
  edit ? skus.filter((sku) => sku.checked) : orderedSkus(skus),
]);

export const isAllCheckedQL = QL('isAllChecked', ['skus', 'edit', 'sales', (skus: readonly ListedSku[], edit: boolean, sales: ListSales) => {
  const selectable = skus.filter((sku) => isSelectable(sku, edit, sales));
  return selectable.length > 0 && selectable.every((sku) => sku.checked);
}]);

/** Ticked lines that can't be ordered in their quantity. */
export const disableCountQL = QL('disableCount', ['skus', (skus: readonly ListedSku[]) =>
  skus.filter((sku) => sku.checked && !isInvalid(sku) && sku.error).length,
]);

export const disableOrderQL = QL('disableOrder', ['skus', (skus: readonly ListedSku[]) => {
  const ordered = orderedSkus(skus);
  return !ordered.length || ordered.some((sku) => sku.error);
}]);

/** A gift's SKU with the unit that it is counted in. */
export type GiftGoods = GoodsInfo & { goodsUnit?: string };

export const giftGoodsInfosQL = QL('giftGoodsInfos', ['goodsMarketingMap', (map: ListState['goodsMarketingMap']) => {
  const gifts = new Map<string, GiftGoods>();
  for (const { goodsList } of Object.values(map).flat()) {
    for (const sku of goodsList?.goodsInfos ?? []) {
      const goodsUnit = goodsList?.goodses?.find(({ goodsId }) => goodsId === sku.goodsId)?.goodsUnit ?? '';
      if (!gifts.has(sku.goodsInfoId)) gifts.set(sku.goodsInfoId, { ...sku, goodsUnit });
    }
  }
  return gifts;
}]);

/** Stores whose selectable lines are all ticked. */
export const checkedStoresQL = QL('checkedStores', [
  'skus',
  'stores',
  'edit',
  'sales',
  (skus: readonly ListedSku[], stores: readonly StoreVO[], edit: boolean, sales: ListSales) =>
    stores.flatMap(({ storeId, goodsIds }) => {
      const selectable = skus.filter((sku) => goodsIds?.includes(sku.goodsId) && isSelectable(sku, edit, sales));
      return selectable.length && selectable.every((sku) => sku.checked) ? storeId : [];
    }),
]);

/**
 * What stands on the list, from top to bottom. Lines and promotions are only named: a tick or another count then leaves
 * the list as it is, and draws what it is about.
 */
export type Item = { key: string; isLast?: boolean } & (
  | { kind: 'store'; store: StoreVO; hasCoupons: boolean }
  | { kind: 'promotion'; marketingId: Id }
  | { kind: 'sku'; skuId: string; isOnly: boolean; hasOneSpec: boolean }
  | { kind: 'gift'; gift: GiftGoods; num: number }
  | { kind: 'invalidHead'; count: number }
  | { kind: 'invalid'; skuId: string }
);

const newestFirst = (a: ListedSku, b: ListedSku): number => (momentOf(b.createTime) || 0) - (momentOf(a.createTime) || 0);

function giftItems(storeId: Id, chosen: readonly ChosenGift[], goods: ReadonlyMap<string, GiftGoods>): Item[] {
  const counts = new Map<string, number>();
  for (const { goodsInfoId, goodsNum } of chosen.filter((gift) => sameId(gift.storeId, storeId))) {
    counts.set(goodsInfoId, (counts.get(goodsInfoId) ?? 0) + goodsNum);
  }
  return [...counts].flatMap(([id, num]): Item[] => {
    const gift = goods.get(id);
    return gift ? [{ kind: 'gift', key: `gift ${storeId} ${id}`, gift, num }] : [];
  });
}

const closed = (items: readonly Item[]): Item[] => items.map((item, place) => (place === items.length - 1 ? { ...item, isLast: true } : item));

/** Store by store what can be ordered, and at the end what can't any more. */
export const itemsQL = QL('items', [
  'skus',
  'spus',
  'stores',
  'storeCouponMap',
  'storeMarketing',
  'selectedMarketingGifts',
  'edit',
  giftGoodsInfosQL,
  (
    skus: readonly ListedSku[],
    spus: readonly Goods[],
    stores: readonly StoreVO[],
    coupons: ListState['storeCouponMap'],
    marketing: ListState['storeMarketing'],
    chosenGifts: readonly ChosenGift[],
    edit: boolean,
    giftGoods: ReadonlyMap<string, GiftGoods>,
  ): Item[] => {
    const blocks = stores.map((store) => {
      const own = spus.filter(({ goodsId }) => store.goodsIds?.includes(goodsId));
      const lines = own.flatMap((spu): Item[] => {
        const live = skus.filter((sku) => sku.goodsId === spu.goodsId && !isInvalid(sku)).sort(newestFirst);
        return live.map(({ goodsInfoId: skuId }) => ({ kind: 'sku', key: skuId, skuId, isOnly: live.length === 1, hasOneSpec: !!spu.singleSpecFlag }));
      });
      if (!lines.length) return [];
      const { storeId } = store;
      return closed([
        { kind: 'store', key: `store ${storeId}`, store, hasCoupons: !edit && !!coupons[storeId] },
        ...(marketing[storeId] ?? []).map(({ marketingId }): Item => ({ kind: 'promotion', key: `promotion ${marketingId}`, marketingId })),
        ...lines,
        ...giftItems(storeId, chosenGifts, giftGoods),
      ]);
    });
    const invalid = skus.filter(isInvalid);
    if (invalid.length) {
      blocks.push(closed([
        { kind: 'invalidHead', key: 'invalid', count: invalid.length },
        ...invalid.map(({ goodsInfoId: skuId }): Item => ({ kind: 'invalid', key: skuId, skuId })),
      ]));
    }
    return blocks.flat();
  },
]);

/** A promotion by its id. */
export const marketingOf = (map: ListState['goodsMarketingMap'], marketingId: Id): MarketingVO | undefined =>
  Object.values(map)
    .flat()
    .find((marketing) => sameId(marketing.marketingId, marketingId));
