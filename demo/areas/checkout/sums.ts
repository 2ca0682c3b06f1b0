/*
 * Prices a purchase, splits it into one part per store and shapes those parts for the confirmation
 * page. `priced` copies the lines, applies a set price or promotions to the copies, and then
 * groups them by store, so the purchase handed in stays as it was. Promotions go through
 * `promote`, fed by `joined` when the buyer has chosen and by `joinReached` otherwise. A line with
 * `marketingIds` counts as taken, which is how the lines of a set stay out of promotions.
 */
import { sameId } from '../../../api/ids';
import { marketingType, type FullGiftLevelVO } from '../../../api/marketing/records';
import type { TradeConfirmItem, TradeConfirmResponse } from '../../../api/orders/answers';
import type { Supplier, TradeItem, TradeMarketing } from '../../../api/orders/records';
import { isOutOfStock } from '../../../api/goods/rules';
import { money } from '../../catalog/articles';
import { progress, type Promotion } from '../../catalog/promotions';
import { stores, type Store } from '../../catalog/stores';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { spread } from '../orders/book';
import { couponsFor } from './coupons';
import { buyable, orderLine, type Purchase } from './staged';

/**
 * `goodsPrice` less `discounts` is what the lines add up to by `splitPrice`. Gifts are kept apart
 * from `lines`, so they enter neither figure.
 */
export interface StorePart {
  store: Store;
  /** `splitPrice` is what is left of each after the promotions. */
  lines: TradeItem[];
  gifts: TradeItem[];
  marketings: TradeMarketing[];
  goodsPrice: number;
  discounts: number;
}

/**
 * An undefined value counts as 0, and `money` is applied once, to the finished sum.
 */
export const total = <T>(list: readonly T[], value: (one: T) => number | undefined): number =>
  money(list.reduce((sum, one) => sum + (value(one) ?? 0), 0));

const lapsed = () => new Refusal('K-999999', '部分促销活动已失效或未达到条件，继续下单将按当前价格结算');

/**
 * A level with a piece count is measured by that, otherwise by its amount. The results can be
 * compared only between levels that use the same measure.
 */
const giftThreshold = ({ fullAmount, fullCount }: FullGiftLevelVO): number => fullCount ?? fullAmount ?? 0;

/** Gifts that the buyer chose at a level, or those that the level gives by itself, as far as there are any. */
function giftsOf(shop: Shop, customer: Customer, level: FullGiftLevelVO, chosenIds?: readonly string[]): TradeItem[] {
  // Leaves out gifts that the catalogue doesn't know or that are out of stock. Absent `chosenIds`
  // let every remaining gift through, while an empty list lets none through.
  const offered = (level.fullGiftDetailList ?? []).flatMap(({ productId, productNum }) => {
    const sku = shop.catalog.sku(productId);
    return sku && !isOutOfStock(sku) && (!chosenIds || chosenIds.includes(productId)) ? [{ sku, productNum }] : [];
  });
  // Gift type 1 gives at most one gift, the first in the level's own order, even if the buyer
  // named several. For other types the end of the slice is undefined, which keeps them all.
  return offered.slice(0, level.giftType === 1 ? 1 : undefined).map(({ sku, productNum }) =>
    orderLine(shop, customer, sku, productNum, { price: 0, levelPrice: 0, splitPrice: 0, marketingIds: [Number(level.marketingId)] }),
  );
}

/** Goods sold on special terms of their own join nothing. */
const isOpen = (line: TradeItem): boolean => !line.isFlashSaleGoods && !line.isAppointmentSaleGoods && !line.isBookingSaleGoods && !line.marketingIds;

/** Lines of one promotion, with what the buyer chose about it. */
interface Joined {
  promotion: Promotion;
  lines: TradeItem[];
  /**
   * Undefined when no level was named; `promote` then takes the level that the lines reach.
   */
  levelId?: unknown;
  giftIds?: readonly string[];
}

/** The promotions that the buyer has chosen. A line joins one of them. */
function joined({ catalog }: Shop, lines: readonly TradeItem[], chosen: NonNullable<Purchase['chosen']>): Joined[] {
  // Holds the line objects themselves. Taking a line out once it has joined is what keeps it from
  // being discounted twice.
  const open = new Set(lines.filter(isOpen));
  return chosen.map(({ marketingId, marketingLevelId, skuIds, giftSkuIds }) => {
    const promotion = catalog.promotions.find((one) => sameId(one.marketingId, marketingId));
    if (!promotion) throw lapsed();
    // The buyer must have named the SKU and the catalogue must still list the promotion for it. If
    // two chosen promotions name the same SKU, the earlier one gets the line.
    const own = [...open].filter((line) => skuIds?.includes(line.skuId) && catalog.promotionsOf(catalog.sku(line.skuId)!).includes(promotion));
    // The line is gone for later promotions even if this one turns out not to be reached, because
    // `promote` runs only after all the choices have been sorted out.
    for (const line of own) open.delete(line);
    return { promotion, lines: own, levelId: marketingLevelId, giftIds: giftSkuIds };
  });
}

type Promoted = NonNullable<ReturnType<typeof promote>>;

/** Nobody has chosen: each line joins the first promotion that is reached. */
function joinReached(shop: Shop, customer: Customer, lines: readonly TradeItem[]): Promoted[] {
  const { catalog } = shop;
  const open = new Set(lines.filter(isOpen));
  // The order of the catalogue decides: a line that fits two promotions goes to the first one
  // reached. Unlike in `joined`, lines of a promotion that isn't reached stay open for the next.
  return catalog.promotions.flatMap((promotion) => {
    const own = [...open].filter((line) => catalog.promotionsOf(catalog.sku(line.skuId)!).includes(promotion));
    const promoted = promote(shop, customer, { promotion, lines: own });
    if (promoted) for (const line of own) open.delete(line);
    return promoted ?? [];
  });
}

/** Applies one promotion to its lines; nothing when they don't reach it. */
function promote(shop: Shop, customer: Customer, { promotion, lines, levelId, giftIds }: Joined): { marketing: TradeMarketing; gifts: TradeItem[] } | undefined {
  const before = total(lines, (line) => line.splitPrice);
  const state = progress(promotion, before, total(lines, (line) => line.num));
  // A promotion without an end time doesn't expire: parsing the empty string gives NaN, and NaN is
  // not less than the present time.
  if (!lines.length || state.lack > 0 || Date.parse(promotion.endTime ?? '') < Date.now()) return undefined;
  // The gifts may be those of a lower level.
  const giftLevel = state.fullGiftLevel && (promotion.fullGiftLevelList ?? []).find(
    (level) => (levelId === undefined ? level === state.fullGiftLevel : sameId(level.giftLevelId, String(levelId))) && giftThreshold(level) <= giftThreshold(state.fullGiftLevel!),
  );
  // Without a usable level a gift promotion counts as not reached. If the lines reach the level at
  // 200 and the buyer named the one at 300, the level is not found, since 300 is above 200.
  if (promotion.marketingType === marketingType.gift && !giftLevel) return undefined;
  // Lines of 60 and 40 with a saving of 10 go to `spread` with 90 as their new sum. It has to come
  // after `before` is taken, which the marketing record below still needs.
  if (state.saving) spread(lines, money(before - state.saving));
  for (const line of lines) line.marketingIds = [promotion.marketingId];
  // `giftsOf` reads the promotion's id from the level to mark the gifts, so the id is written into
  // a copy of it.
  const gifts = giftLevel ? giftsOf(shop, customer, { ...giftLevel, marketingId: promotion.marketingId }, giftIds) : [];
  return {
    gifts,
    marketing: {
      marketingId: promotion.marketingId,
      marketingType: promotion.marketingType,
      subType: promotion.subType,
      skuIds: lines.map((line) => line.skuId),
      giftIds: gifts.map((gift) => gift.skuId),
      reductionLevel: state.fullReductionLevel,
      fullDiscountLevel: state.fullDiscountLevel,
      giftLevel,
      discountsAmount: state.saving,
      realPayAmount: money(before - state.saving),
    },
  };
}

/**
 * A purchase at today's prices, store by store. A promotion that the buyer counted on and that doesn't apply any more is
 * refused, unless the buyer goes on without it.
 */
export function priced(shop: Shop, customer: Customer, purchase: Purchase, goesOn = false): StorePart[] {
  // A customer with nothing staged has a purchase without lines and is refused here.
  if (!purchase.lines.length) throw new Refusal('K-050200', '订单信息已失效，请重新下单');
  const { suit } = purchase;
  // The copies matter because `promote` and `spread` write to the lines. A staged purchase is
  // priced on every reading, and without copies the discounts would add up.
  const lines = purchase.lines.map((line) => ({ ...line, ...(suit && { marketingIds: [suit.marketingId] }) }));
  if (suit) spread(lines, suit.price);
  // Tests whether a choice was made, not whether it holds anything: an empty list applies no
  // promotion, an absent one joins those that are reached.
  const applied = purchase.chosen ? joined(shop, lines, purchase.chosen).map((one) => promote(shop, customer, one)) : joinReached(shop, customer, lines);
  // Only promotions that the buyer chose can leave an undefined entry; `joinReached` drops its own
  // misses.
  if (!goesOn && applied.includes(undefined)) throw lapsed();
  const reached = applied.flatMap((one) => one ?? []);
  // The parts follow the order of the catalogue's stores, not that of the lines.
  return stores
    .filter((store) => lines.some((line) => line.storeId === store.id))
    .map((store) => {
      const own = lines.filter((line) => line.storeId === store.id);
      const ownIds = own.map((line) => line.skuId);
      const ownPromotions = reached.filter(({ marketing }) => marketing.skuIds?.some((id) => ownIds.includes(id)));
      const goodsPrice = total(own, (line) => money(line.price! * line.num));
      // Two pieces at 50 make 100; if their `splitPrice` is 90, the discount is 10. This covers
      // promotions and set prices alike.
      const discounts = money(goodsPrice - total(own, (line) => line.splitPrice));
      // A set doesn't pass through `promote`, so its saving is entered here as a reduction.
      // Otherwise the confirmation page would have no discount entry for it.
      const ofSuit: TradeMarketing[] = suit
        ? [{ marketingId: suit.marketingId, marketingType: marketingType.reduction, skuIds: ownIds, discountsAmount: discounts }]
        : [];
      return {
        store,
        lines: own,
        gifts: ownPromotions.flatMap((one) => one.gifts),
        marketings: [...ownPromotions.map((one) => one.marketing), ...ofSuit],
        goodsPrice,
        discounts,
      };
    });
}

/** Checks everything that may have changed since the goods were chosen, all lines of a SKU together. */
export function checkStillThere(shop: Shop, customer: Customer, { lines }: Purchase): void {
  // Two lines of one SKU with 3 and 4 pieces are checked once as 7, so a stock of 5 refuses them
  // although each would fit alone.
  for (const skuId of new Set(lines.map((line) => line.skuId))) {
    buyable(shop, skuId, lines.reduce((sum, line) => sum + (line.skuId === skuId ? line.num : 0), 0), customer);
  }
}

/**
 * `supplierType` is the store's line, the same value that `freight` compares with the supplier
 * codes.
 */
export const supplierOf = (store: Store): Supplier => ({
  storeId: store.id,
  storeName: store.name,
  supplierId: store.id,
  supplierName: store.company,
  supplierType: store.line,
  isSelf: store.selfRun ? 1 : 0,
  freightTemplateType: 0,
});

/** The staged purchase as its confirmation page reads it. */
export function confirmation(customer: Customer, purchase: Purchase, parts: readonly StorePart[]): TradeConfirmResponse {
  // Gifts are not among these lines, so they add no points or commission and no coupon is measured
  // by them. Coupons are listed with their status but not taken off the total.
  const lines = parts.flatMap((part) => part.lines);
  const goodsTotalPrice = total(parts, (part) => part.goodsPrice);
  const discountsTotalPrice = total(parts, (part) => part.discounts);
  return {
    tradeConfirmItems: parts.map((part): TradeConfirmItem => ({
      supplier: supplierOf(part.store),
      tradeItems: part.lines,
      gifts: part.gifts,
      tradePrice: { goodsPrice: part.goodsPrice, deliveryPrice: 0, totalPrice: money(part.goodsPrice - part.discounts) },
      discountsPrice: part.marketings.flatMap(({ marketingType: type, discountsAmount: amount }) => (amount ? [{ type: Number(type), amount }] : [])),
    })),
    couponCodes: couponsFor(customer.coupons, lines),
    totalPrice: money(goodsTotalPrice - discountsTotalPrice),
    goodsTotalPrice,
    discountsTotalPrice,
    totalBuyPoint: total(lines, (line) => (line.buyPoint ?? 0) * line.num),
    totalCommission: customer.isDistributor ? total(lines, (line) => line.distributionCommission) : undefined,
    openGroupon: purchase.openGroupon,
    grouponFreeDelivery: purchase.openGroupon === undefined ? undefined : true,
    storeBagsFlag: purchase.isStoreBag ? 1 : 0,
  };
}
