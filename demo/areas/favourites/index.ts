/*
 * Keeps the SKUs that each customer follows and answers the requests to add, drop, list and count
 * them. The state holds ids only; prices, shelf status and sales are looked up in the catalogue on
 * each request. Additions go through `follow`, which keeps the order and admits only SKUs that the
 * catalogue knows, and the later lookups depend on that. `seed` uses the same way in to give the
 * sample customers their first lists.
 */
import type { FollowListResponse, FollowQuery } from '../../../api/customers/records';
import { ON_SHELF } from '../../../api/goods/records';
import { customerNamed } from '../../accounts';
import { seenBy } from '../../catalog';
import type { Customer } from '../../customers';
import { buyer, page, Refusal, type Area, type BuyerCall, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';

/** Ids of the SKUs that a customer keeps in sight, the newest first. They stay when the goods leaves the shelf. */
export const favourites = new State((_: Customer): string[] => []);

/**
 * Puts the SKUs in front, in the order given, and skips those the catalogue lacks without an
 * error. One that was followed already moves to the front instead of appearing twice: [a, b]
 * followed by [b, c] becomes [b, c, a].
 */
export function follow({ catalog }: Shop, customer: Customer, goodsInfoIds: readonly string[]): void {
  const known = goodsInfoIds.filter((id) => catalog.sku(id));
  favourites.set(customer, [...known, ...favourites.of(customer).filter((id) => !known.includes(id))]);
}

/**
 * Takes the call first and the id second, so that the result can be handed straight to `some`. The
 * `!` holds because `follow` lets no unknown SKU in.
 */
const isGone = ({ shop }: BuyerCall<unknown>) => (id: string): boolean => shop.catalog.sku(id)!.addedFlag !== ON_SHELF;

const paths: Paths = {
  'POST /goods/goodsFollow': buyer<{ goodsInfoId: string }>(({ shop, customer, body }) => {
    // Checked here because `follow` would skip an unknown SKU silently and the buyer would take it
    // for done.
    if (!shop.catalog.sku(String(body.goodsInfoId))) throw new Refusal('K-030001', '该商品已下架或不存在');
    follow(shop, customer, [String(body.goodsInfoId)]);
  }),
  'DELETE /goods/goodsFollow': buyer<{ goodsInfoIds?: unknown[] }>(({ customer, body }) => {
    // Ids are kept as strings, so numbers in the body have to be converted to match. Without a
    // list nothing is removed.
    const ids = new Set((body.goodsInfoIds ?? []).map(String));
    favourites.set(customer, favourites.of(customer).filter((id) => !ids.has(id)));
  }),
  /** Of one SKU, to learn whether it is among them, or a page of all. */
  'POST /goods/goodsFollows': buyer<FollowQuery>(({ shop: { catalog }, customer, body }): FollowListResponse => {
    const ids = favourites.of(customer);
    // The presence of the key decides, not its value. A SKU that isn't followed gives an empty
    // page, which is how the asker learns of it.
    const asked = 'goodsInfoId' in body ? ids.filter((id) => id === String(body.goodsInfoId)) : ids;
    const rows = page(asked, 'pageNum' in body ? body : undefined);
    const goodsInfos = rows.content.map((id) => seenBy(customer, catalog.sku(id)!));
    // SKUs that share an article would otherwise bring its price intervals into the answer once
    // for each of them.
    const articles = new Set(goodsInfos.map((sku) => catalog.articleOf(sku.goodsInfoId)!));
    return {
      goodsInfos: { ...rows, content: goodsInfos },
      goodsIntervalPrices: [...articles].flatMap((article) => article.goodsIntervalPrices),
      ...catalog.salesOf(goodsInfos),
    };
  }),
  'DELETE /goods/goodsFollows': buyer((call) => {
    const gone = isGone(call);
    favourites.set(call.customer, favourites.of(call.customer).filter((id) => !gone(id)));
  }),
  'GET /goods/hasInvalidGoods': buyer((call): boolean => favourites.of(call.customer).some(isGone(call))),
  'GET /goods/goodsFollowNum': buyer(({ customer }): number => favourites.of(customer).length),
};

function seed(shop: Shop): void {
  const { special } = shop.catalog;
  // `as const` keeps the literal names, so that the compiler can check each one as a key of
  // `special`. The first name ends up at the head of the buyer's list.
  const kinds = ['twoSpecs', 'sharedSteps', 'offShelf', 'snapUp', 'flashSale', 'booking', 'outOfStock', 'points', 'distribution', 'groupBuy', 'appointment', 'negotiable', 'deposit'] as const;
  follow(shop, customerNamed(shop, 'buyer'), kinds.map((kind) => special[kind].goodsInfoId));
  follow(shop, customerNamed(shop, 'distributor'), [special.distribution.goodsInfoId, special.oneSpec.goodsInfoId]);
  follow(shop, customerNamed(shop, 'company'), [special.enterprise.goodsInfoId, special.ownSteps.goodsInfoId]);
}

export default { paths, seed } satisfies Area;
