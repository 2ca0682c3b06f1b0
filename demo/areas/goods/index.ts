/*
 * Answers requests for goods: lists of SKUs and of whole goods, the detail of one, and the props,
 * brands and categories around them. Both lists search the catalog, cut a page from the hits, show
 * its SKUs as the caller sees them, and add what `extras` gathers. A detail takes two steps:
 * `articleOf` finds goods on the shelf or refuses, then `detailOf` builds the answer, and who
 * already holds an article can go straight to the second.
 */
import type { GoodsSpuDetail } from '../../../api/goods/detail';
import type {
  EsGoodsInfo,
  EsGoodsInfoQueryRequest,
  EsGoodsInfoResponse,
  GoodsBrandVO,
  GoodsCateVO,
  GoodsPropVO,
  SpuListRequest,
  SpuListResponse,
  SpuListRow,
} from '../../../api/goods/lists';
import { ON_SHELF, type GoodsInfo, type GoodsSpec, type GoodsSpecDetail } from '../../../api/goods/records';
import type { GuestPurchase } from '../../../api/purchase/records';
import type { ShowcaseNode } from '../../../api/showcase';
import { seenBy, type Article } from '../../catalog';
import { cateName, cateTree, propsOf } from '../../catalog/categories';
import { search, type Hit } from '../../catalog/search';
import { stores, type Store } from '../../catalog/stores';
import { anyone, page, Refusal, type Area, type Paths, type Call } from '../../route';
import { purchases } from '../purchase/list';

/**
 * A brand takes the number of its store, so the route for a single brand can look it up among the
 * stores.
 */
const brandOf = (store: Store): GoodsBrandVO => ({ brandId: store.id, brandName: store.brand, storeId: store.id });

/** A SKU as the caller sees it, with the number of pieces on the caller's purchase list. */
function shown({ customer }: Call<unknown>, guestList: readonly GuestPurchase[] | null = []) {
  // A signed-in customer's own list counts, and the one in the request is ignored. The default
  // covers a list left out, `?? []` one that is null. If a SKU comes twice, the later line wins.
  const counts = new Map(
    customer
      ? purchases.of(customer).lines.map((line) => [line.goodsInfoId, line.num])
      : (guestList ?? []).map((line) => [line.goodsInfoId, Number(line.goodsNum)]),
  );
  return (sku: GoodsInfo): GoodsInfo => ({ ...seenBy(customer, sku), buyCount: counts.get(sku.goodsInfoId) ?? 0 });
}

/** Specs of different goods count as one when they have the same name. */
function specsOf(hits: readonly Hit[]): { goodsSpecs: GoodsSpec[]; goodsSpecDetails: GoodsSpecDetail[] } {
  const goodsSpecs = new Map<string, GoodsSpec>();
  const goodsSpecDetails = new Map<string, GoodsSpecDetail>();
  for (const { article } of hits) {
    for (const spec of article.goodsSpecs) if (!goodsSpecs.has(spec.specName)) goodsSpecs.set(spec.specName, spec);
    for (const detail of article.goodsSpecDetails) {
      const { specName } = article.goodsSpecs.find((spec) => spec.specId === detail.specId)!;
      const key = `${specName}:${detail.detailName}`;
      // The number is replaced by that of the spec kept above. If one goods has 颜色 as spec 11 and
      // the next has it as 21, only 11 is kept, and a colour that only the second has is listed
      // under 11; with 21 it would belong to no spec in the answer.
      if (!goodsSpecDetails.has(key)) goodsSpecDetails.set(key, { ...detail, specId: goodsSpecs.get(specName)!.specId });
    }
  }
  return { goodsSpecs: [...goodsSpecs.values()], goodsSpecDetails: [...goodsSpecDetails.values()] };
}

/** What both lists carry beside their rows. */
type Extras = Omit<SpuListResponse, 'esGoods' | 'goodsList'>;

/**
 * Brands and specs come from all hits, so they stay the same from page to page; prices and sales
 * are gathered for the page alone.
 */
function extras(call: Call<unknown>, all: readonly Hit[], onPage: readonly Article[]): Extras {
  return {
    brands: [...new Set(all.map(({ article }) => article.store))].map(brandOf),
    goodsIntervalPrices: onPage.flatMap((article) => article.goodsIntervalPrices),
    ...call.shop.catalog.salesOf(onPage.flatMap((article) => article.goodsInfos)),
    ...specsOf(all),
  };
}

/** A list of SKUs, of those that `isMeant` if told. */
export function skusFor(call: Call<EsGoodsInfoQueryRequest>, isMeant: (sku: GoodsInfo) => boolean = () => true): EsGoodsInfoResponse {
  const { shop, body, customer } = call;
  // What isn't meant is dropped before the page is cut, so it is missing from the brands, specs
  // and categories too.
  const hits = search(shop.catalog, body, false, customer).filter(({ sku }) => isMeant(sku));
  const rows = page(hits, body);
  const toShown = shown(call, body.esGoodsInfoDTOList);
  const cateIds = [...new Set(hits.map(({ sku }) => sku.cateId!))];
  // Several SKUs on a page can share an article; without the Set, its interval prices would come
  // once for each of them.
  return {
    esGoodsInfoPage: { ...rows, content: rows.content.map(({ sku }): EsGoodsInfo => ({ id: sku.goodsInfoId, goodsInfo: toShown(sku) })) },
    ...extras(call, hits, [...new Set(rows.content.map(({ article }) => article))]),
    ...(body.cateAggFlag && { cateList: cateIds.map((cateId): GoodsCateVO => ({ cateId, cateName: cateName(cateId) })) }),
  };
}

const skuList = anyone<EsGoodsInfoQueryRequest>((call): EsGoodsInfoResponse => skusFor(call));

const spuList = anyone<SpuListRequest>((call): SpuListResponse => {
  const { shop, body, customer } = call;
  const hits = search(shop.catalog, body, true, customer);
  const rows = page(hits, body);
  const toShown = shown(call, body.esGoodsInfoDTOList);
  return {
    esGoods: {
      ...rows,
      content: rows.content.map(({ article: { goods, goodsInfos } }): SpuListRow => ({
        id: goods.goodsId,
        goodsInfos: goodsInfos.filter(({ addedFlag }) => addedFlag === ON_SHELF).map(toShown),
        goodsSalesNum: goods.goodsSalesNum,
      })),
    },
    ...extras(call, hits, rows.content.map(({ article }) => article)),
  };
});

/**
 * The store and the terms stay behind, the rest of the article goes out. SKUs off the shelf are
 * kept, unlike in the list of goods. No guest list is passed, so `buyCount` is 0 without a
 * customer.
 */
export function detailOf(call: Call<unknown>, article: Article): GoodsSpuDetail {
  const { store: _store, terms: _terms, ...detail } = article;
  const { catalog } = call.shop;
  const toShown = shown(call);
  const goodsInfos = article.goodsInfos.map((sku): GoodsInfo => {
    const appointmentSaleVO = catalog.appointmentOf(sku.goodsInfoId);
    const appointmentPrice = appointmentSaleVO?.appointmentSaleGood.price;
    return { ...toShown(sku), appointmentSaleVO, appointmentPrice, bookingSaleVO: catalog.bookingOf(sku.goodsInfoId) };
  });
  return { ...detail, goodsInfos, grouponFlag: !!article.terms.group };
}

/** The goods on offer that has a SKU. */
export function articleOf({ shop, params }: Call<unknown>): Article {
  const article = shop.catalog.articleOf(params.skuId!);
  if (article?.goods.addedFlag !== ON_SHELF) throw new Refusal('K-030001', '该商品已下架或不存在');
  return article;
}

const detail = anyone((call): GoodsSpuDetail => detailOf(call, articleOf(call)));

const paths: Paths = {
  'POST /goods/skus': skuList,
  'POST /goods/skuListFront': skuList,
  'POST /goods/spus': spuList,
  'POST /goods/spuListFront': spuList,

  'GET /goods/spu/:skuId/2': detail,
  'GET /goods/unLogin/spu/:skuId': detail,
  /** Asked by lists, which tell a goods that is gone by its missing SKUs. */
  'GET /goods/spu/:skuId/-1': anyone((call): GoodsSpuDetail => {
    const article = call.shop.catalog.articleOf(call.params.skuId!);
    // With all its SKUs off the shelf, the goods goes out without any. A SKU that the catalog
    // doesn't know makes the test undefined, and `articleOf` then refuses it, as it does when the
    // goods itself is off the shelf.
    return article?.goodsInfos.every(({ addedFlag }) => addedFlag !== ON_SHELF) ? { goods: article.goods, goodsInfos: [] } : detailOf(call, articleOf(call));
  }),

  'GET /goods/props/:cateId': anyone(({ params }): GoodsPropVO[] => propsOf(Number(params.cateId))),
  'GET /goods/props/all/:cateId': anyone(({ params }): GoodsPropVO[] => propsOf(Number(params.cateId))),
  'GET /goods/goodsBrand/:brandId': anyone(({ params }): GoodsBrandVO | undefined => {
    const store = stores.find((one) => one.id === Number(params.brandId));
    return store && brandOf(store);
  }),
  'GET /goods/allGoodsCates': anyone(({ shop }): string => JSON.stringify(cateTree(shop.baseUrl))),
  'POST /showcase/getShowcaseTree': anyone(({ shop }): ShowcaseNode[] => [
    { bitTitle: '分类', children: cateTree(shop.baseUrl).filter((cate) => cate.isDefault === 'NO').map(showcase) },
  ]),
};

/**
 * Calls itself down the tree, and a category without a list of its own gets `children` undefined.
 * It can stand below `paths` because it is only called by a request, after the module has loaded.
 */
const showcase = ({ cateId, cateName: bitTitle, cateImg, goodsCateList }: GoodsCateVO): ShowcaseNode => ({
  bitTitle,
  imgUrl: cateImg,
  androidUrl: String(cateId),
  children: goodsCateList?.map(showcase),
});

export default { paths } satisfies Area;
