/*
 * Serves the pages on which a distributor picks goods for a shop of their own, and fills one such
 * shop at the start. The paths share the list of SKU ids that ownShops holds for a customer, and
 * its order is the order of the shelf. A page of goods starts from these ids or from a search in
 * the catalog, and its rows are marked with joinDistributior. Adding, deleting and reordering each
 * put a new list in place of the old one, after checkSeller has let the customer through.
 */
import type { DistributorGoodsInfoAddResponse, ShopGoods, ShopGoodsPlace } from '../../../api/distribution/records';
import type { GoodsSpuDetail } from '../../../api/goods/detail';
import type { EsGoodsInfo, EsGoodsInfoQueryRequest, EsGoodsInfoResponse } from '../../../api/goods/lists';
import { APPROVED } from '../../../api/goods/records';
import { customerNamed } from '../../accounts';
import { seenBy } from '../../catalog';
import type { Customer } from '../../customers';
import { buyer, page, Refusal, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { articleOf, detailOf, skusFor } from '../goods';
import { checkSeller, ownShops, putOnShelf } from './shelves';

/**
 * Derived from both ids, so nothing has to be stored to get the same value again: customer C1 and
 * SKU 8 give C1-8, in the list as in the answer to adding.
 */
const entryId = ({ customerId }: Customer, skuId: string): string => `${customerId}-${skuId}`;

const paths: Paths = {
  'POST /goods/shop/sku-list': buyer<EsGoodsInfoQueryRequest>(({ shop, customer, body }): EsGoodsInfoResponse => {
    // An id that the catalog doesn't know vanishes here, because flatMap flattens the empty array
    // away. The others keep the order of the shelf.
    const skus = ownShops.of(customer).flatMap((id) => shop.catalog.sku(id) ?? []);
    const rows = skus.map((sku): EsGoodsInfo => ({
      id: sku.goodsInfoId,
      goodsInfo: { ...seenBy(customer, sku), joinDistributior: 1, distributionGoodsInfoId: entryId(customer, sku.goodsInfoId) },
    }));
    return { esGoodsInfoPage: page(rows, body) };
  }),
  /** Goods that a distributor can sell. */
  'POST /goods/shop/add-distributor-goods': buyer<EsGoodsInfoQueryRequest>((call): EsGoodsInfoResponse => {
    // Serves twice below: to hide goods already chosen, if the request wants that, and to mark the
    // rows.
    const own = new Set(ownShops.of(call.customer));
    const { esGoodsInfoPage: found, ...extras } = skusFor(
      call,
      ({ distributionGoodsAudit, priceNegotiable, goodsInfoId }) =>
        distributionGoodsAudit === APPROVED && !priceNegotiable && !(call.body.hideSelectedDistributionGoods && own.has(goodsInfoId)),
    );
    // The mark goes on copies, so the objects that the search returned stay as they are. The other
    // fields of the page pass through.
    const content = found.content.map(({ id, goodsInfo }): EsGoodsInfo => ({ id, goodsInfo: { ...goodsInfo, joinDistributior: own.has(id) ? 1 : 0 } }));
    return { ...extras, esGoodsInfoPage: { ...found, content } };
  }),
  /** For the distributor's own eyes. */
  'GET /goods/shop/goods-detail/:distributorId/:goodsId/:skuId': buyer((call): GoodsSpuDetail => {
    const { customer, params } = call;
    checkSeller(customer);
    const article = articleOf(call);
    // The shop must be the customer's own and the goods must be those of the article found. Both
    // mismatches end in the same refusal.
    if (params.distributorId !== customer.customerId || params.goodsId !== article.goods.goodsId) throw new Refusal('K-030001', '该商品已下架或不存在');
    return detailOf(call, article);
  }),

  'POST /distributor-goods/add': buyer<ShopGoods>(({ shop, customer, body: { goodsInfoId } }): DistributorGoodsInfoAddResponse => {
    // Throws for a forbidden seller or goods that aren't approved, so the answer below is built
    // only after the shelf has taken the SKU. Adding it twice changes nothing and gives the same
    // entry id.
    putOnShelf(shop, customer, goodsInfoId);
    return { id: entryId(customer, goodsInfoId), customerId: customer.customerId, goodsInfoId };
  }),
  'POST /distributor-goods/delete': buyer<{ goodsInfoId: string }>(({ customer, body }): { result: number } => {
    checkSeller(customer);
    const before = ownShops.of(customer);
    const rest = before.filter((id) => id !== body.goodsInfoId);
    ownShops.set(customer, rest);
    // The number of ids removed: 12 before and 11 after give 1. An id that isn't on the shelf
    // gives 0 and no refusal.
    return { result: before.length - rest.length };
  }),
  /** What the order doesn't name keeps its place behind the others. */
  'POST /distributor-goods/modify-sequence': buyer<{ distributorGoodsInfoDTOList: ShopGoodsPlace[] }>(({ customer, body }): void => {
    checkSeller(customer);
    // A missing list counts as empty and leaves the shelf as it was. If an id is named twice, its
    // last sequence wins.
    const places = new Map((body.distributorGoodsInfoDTOList ?? []).map(({ goodsInfoId, sequence }) => [goodsInfoId, Number(sequence)]));
    const placeOf = (id: string) => places.get(id) ?? Number.MAX_VALUE;
    // Sorts a copy, since sort works in place. Ids without a place compare as equal, and as the
    // sort is stable they keep their order: A, B, C, D with C at 0 and A at 1 becomes C, A, B, D.
    ownShops.set(customer, [...ownShops.of(customer)].sort((a, b) => placeOf(a) - placeOf(b)));
  }),
};

/**
 * Each name must match an article of the catalog exactly, or seed throws. The position counts too,
 * as seed picks the sold-out one by its index.
 */
const stocked = [
  '搅拌主机耐磨衬板', 'PP-R 冷热给水管', '硬质合金眼镜板', '46号抗磨液压油 18L', '切割环', 'PE100 给水管 1.6MPa',
  '混凝土抗渗性能检测', '双卧轴搅拌臂', '履带挖掘机 按台班', '混凝土活塞 Φ230', 'C30 细石混凝土', '粉料仓除尘滤芯',
];

/** One of the distributor's goods is sold out. */
function seed(shop: Shop): void {
  const skus = stocked.map((name) => shop.catalog.articles.find(({ goods }) => goods.goodsName === name)!.goodsInfos.at(-1)!);
  // Index 7 is 双卧轴搅拌臂. The stock is changed on the catalog's own SKU, not on a copy for this shop.
  skus[7]!.stock = 0;
  const owner = customerNamed(shop, 'distributor');
  ownShops.set(owner, skus.map(({ goodsInfoId }) => goodsInfoId));
}

export default { paths, seed } satisfies Area;
