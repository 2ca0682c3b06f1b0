import { goodsSort, type EsGoodsInfoQueryRequest, type GoodsSort } from '../../api/goods/lists';
import { APPROVED, ON_SHELF, SELF_RUN, type GoodsInfo } from '../../api/goods/records';
import { skuOffer } from '../../api/goods/rules';
import { seenBy, type Article, type Buyer, type Catalog } from '.';
import { FASTENERS, withDescendants } from './categories';
import { servesArea } from './stores';

const LONGEST_SEARCH = 100;

/** The text has the term, or all of it in parts of two letters or more: "袋装水泥" finds "硅酸盐水泥 袋装". */
export function mentions(text: string, term: string): boolean {
  // Where the next part may begin, with all before it found in the text.
  const starts = new Set([0]);
  for (const start of starts) {
    if (text.includes(term.slice(start))) return true;
    for (let end = start + 2; end <= term.length - 2 && text.includes(term.slice(start, end)); end += 1) starts.add(end);
  }
  return false;
}

/** The words that a buyer searches for. */
export const termsOf = (keywords: unknown): string[] =>
  typeof keywords === 'string' ? keywords.slice(0, LONGEST_SEARCH).toLowerCase().split(/\s+/).filter(Boolean) : [];

/** A list of a buyer's choices that lets everything pass while it is empty. */
const passes = <T>(chosen: readonly T[] | null | undefined, value: T): boolean => !chosen?.length || chosen.includes(value);

/** What a list shows: a SKU, or a whole goods by one of its SKUs. */
export interface Hit {
  article: Article;
  sku: GoodsInfo;
}

function fits(query: EsGoodsInfoQueryRequest, catalog: Catalog) {
  const cates = [...(query.cateIds ?? []), ...(query.storeCateIds ?? []).map(Number), ...(query.cateId ? [Number(query.cateId)] : [])];
  const within = cates.flatMap(withDescendants);
  const areas = (query.areas ?? '').split(',').filter(Boolean).map(Number);
  const words = termsOf(query.keywords);

  const article = ({ goods, goodsPropDetailRels, store }: Article): boolean =>
    passes(within, goods.cateId!) &&
    passes(query.brandIds, goods.brandId!) &&
    passes(query.storeId ? [Number(query.storeId)] : [], store.id) &&
    (query.companyType !== '0' || goods.companyType === SELF_RUN) &&
    (!areas.length || areas.some((area) => servesArea(store, area))) &&
    // The value 0 stands for goods with none of the listed ones.
    (query.propDetails ?? []).every(({ propId, detailIds }) =>
      passes(detailIds, goodsPropDetailRels.find((rel) => rel.propId === propId)?.detailId ?? 0),
    );

  const sku = (one: GoodsInfo, { goodsSpecs, goodsSpecDetails, store }: Article): boolean => {
    const text = [one.goodsInfoName, one.specText, one.cateName, store.brand].join(' ').toLowerCase();
    return (
      one.addedFlag === ON_SHELF &&
      words.every((word) => mentions(text, word)) &&
      (!query.stockFlag || seenBy(undefined, one).goodsStatus === 0) &&
      (query.distributionGoodsAudit !== '2' || one.distributionGoodsAudit === APPROVED) &&
      (query.enterPriseGoodsStatus !== '2' || !!one.enterPrisePrice) &&
      (!query.marketingId || catalog.promotionsOf(one).some((promotion) => promotion.marketingId === Number(query.marketingId))) &&
      (query.specs ?? []).every(({ name, values }) => {
        const axis = goodsSpecs.find((spec) => spec.specName === name);
        const own = goodsSpecDetails.find((value) => value.specId === axis?.specId && one.mockSpecDetailIds!.includes(value.specDetailId));
        return passes(values, own?.detailName);
      })
    );
  };
  return { articles: (cates.includes(FASTENERS) ? catalog.fasteners : catalog.articles).filter(article), sku, words };
}

/** Highest first. */
const orders: Partial<Record<GoodsSort, (sku: GoodsInfo) => number | undefined>> = {
  [goodsSort.newest]: (sku) => Date.parse(sku.addedTime!),
  [goodsSort.sales]: (sku) => sku.goodsSalesNum,
  [goodsSort.evaluations]: (sku) => sku.goodsEvaluateNum,
  [goodsSort.praise]: (sku) => sku.goodsFavorableCommentNum,
  [goodsSort.collections]: (sku) => sku.goodsCollectNum,
  [goodsSort.commissionDown]: (sku) => sku.distributionCommission,
  [goodsSort.commissionUp]: (sku) => -(sku.distributionCommission ?? 0),
};

/**
 * Goods that a list asks for, in its order. `whole`: each goods once, by the SKU whose price the client shows for it;
 * else SKU by SKU, where the first ones of all goods come before the second ones.
 */
export function search(catalog: Catalog, query: EsGoodsInfoQueryRequest, whole: boolean, buyer?: Buyer): Hit[] {
  const fit = fits(query, catalog);
  const dearest = query.sortFlag === goodsSort.priceDown;
  const found = fit.articles.flatMap((article) => {
    const skus = article.goodsInfos.filter((sku) => fit.sku(sku, article));
    if (!whole || !skus.length) return skus.map((sku, place) => ({ article, sku, place }));
    const byPrice = article.goodsInfos.filter(({ addedFlag }) => addedFlag === ON_SHELF).sort((a, b) => a.marketPrice! - b.marketPrice!);
    return [{ article, sku: byPrice.at(dearest ? -1 : 0)!, place: 0 }];
  });

  const price = ({ sku }: Hit): number => {
    const shown = skuOffer(seenBy(buyer, sku), catalog.salesOf([sku]), { enterprise: true }).price;
    return typeof shown === 'number' ? shown : dearest ? 0 : Infinity;
  };
  const order = orders[query.sortFlag ?? goodsSort.default];
  let rank: (hit: (typeof found)[number]) => number = ({ place }) => place;
  if (order) rank = ({ sku }) => -(order(sku) ?? 0);
  else if (dearest) rank = (hit) => -price(hit);
  else if (query.sortFlag === goodsSort.priceUp) rank = price;
  else if (fit.words.length) {
    const missing = ({ goodsInfoName }: GoodsInfo) => fit.words.filter((word) => !goodsInfoName.toLowerCase().includes(word)).length;
    rank = ({ sku, place }) => missing(sku) * 100 + place;
  }
  return found
    .map((hit) => ({ hit, rank: rank(hit) }))
    // Goods without a price have an endless one, and the difference of two of these is no number.
    .sort((a, b) => a.rank - b.rank || 0)
    .map(({ hit: { article, sku } }) => ({ article, sku }));
}
