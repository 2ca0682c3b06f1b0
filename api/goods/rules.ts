import { momentOf, shopNow } from '../../core/shop-time';

import type { Id } from '../client';
import { sameId } from '../ids';
import { isOfLine, supplierType } from '../orders/codes';
import {
  APPROVED,
  bookingType,
  labelType,
  ON_SHELF,
  SHARED_STEPS,
  STEP_PRICE,
  type AppointmentSaleVO,
  type BookingSaleVO,
  type BookingType,
  type Goods,
  type GoodsInfo,
  type GoodsIntervalPrice,
  type GoodsSpecDetail,
  type MarketingLabel,
} from './records';

/** Stands in the place of a price that is agreed with the seller. */
export const NEGOTIABLE = '价格面议';
export type ShownPrice = number | typeof NEGOTIABLE;

export const isOutOfStock = ({ stock, count }: Pick<GoodsInfo, 'stock' | 'count'>): boolean =>
  Number(stock ?? 0) <= 0 || Number(count ?? 0) > Number(stock ?? 0);

/** Nobody can buy it any more. What the shop says nothing about is for sale; some say it by true and false. */
export const isOffShelf = ({ addedFlag }: Pick<GoodsInfo, 'addedFlag'>): boolean => addedFlag !== undefined && Number(addedFlag) !== ON_SHELF;

/** Over the picture of a gift or reserved goods, by its `goodsStatus`. */
export const goodsStatusTexts = ['', '缺货', '失效'] as const;

/** Goods lists offer to put the SKU on the purchase list. */
export const hasAddButton = (sku: Pick<GoodsInfo, 'supplierType'>): boolean =>
  !isOfLine(sku.supplierType, supplierType.concrete, supplierType.testing, supplierType.lease);

const measured: readonly unknown[] = [1213, 1322, 1214, 1317];

/** Waterproofing, paint and pipes, which are ordered like ready-made goods. */
export const isMeasured = ({ cateId }: Pick<GoodsInfo, 'cateId'>): boolean => measured.includes(Number(cateId));

/** The shop tells how much of it has been sold. */
export const tellsSales = (goods: Pick<GoodsInfo, 'cateId' | 'supplierType'>): boolean =>
  isMeasured(goods) || isOfLine(goods.supplierType, supplierType.energy);

export const hasEnterprisePrice = (sku: Pick<GoodsInfo, 'enterPriseAuditStatus' | 'enterPriseAuditState'>): boolean =>
  sameId(sku.enterPriseAuditStatus ?? sku.enterPriseAuditState, APPROVED);

export const isDistributed = (sku: Pick<GoodsInfo, 'distributionGoodsAudit'>): boolean => sameId(sku.distributionGoodsAudit, APPROVED);

/** A company pays its own price for it, outside of sales. */
export const hasCompanyPrice = (sku: Partial<GoodsInfo>): boolean => hasEnterprisePrice(sku) && !isDistributed(sku) && !sku.buyPoint;

export const onFlashSale = (sku: Pick<GoodsInfo, 'marketingLabels'>): boolean =>
  !!sku.marketingLabels?.some((label) => label.marketingType === labelType.flashSale);

/** Promotions that have a list of goods. A flash sale has its channel, and the goods' own page. */
export const promotionsOf = ({ marketingLabels }: Pick<GoodsInfo, 'marketingLabels'>): MarketingLabel[] =>
  (marketingLabels ?? []).filter((label) => label.marketingType !== labelType.flashSale);

/** One price of a SKU, and the count from which it holds. */
export type PriceStep = Pick<GoodsIntervalPrice, 'count' | 'price'>;

/** Sold at a price that falls with the quantity. */
export const isInSteps = ({ priceType }: Pick<Goods, 'priceType'>): boolean => sameId(priceType, STEP_PRICE);

/** All SKUs of the goods have the same steps. */
export const sharesSteps = ({ allowPriceSet }: Pick<Goods, 'allowPriceSet'>): boolean => sameId(allowPriceSet, SHARED_STEPS);

/** Steps that all SKUs of a goods share. */
export const sharedSteps = (intervalPrices: readonly GoodsIntervalPrice[]): PriceStep[] =>
  intervalPrices.filter((step) => sameId(step.type, 0)).sort((a, b) => a.count - b.count);

/** The steps that a SKU is sold by: those of its goods, or its own. `intervalPrices` may hold those of other goods too. */
function stepsOf(sku: Partial<GoodsInfo>, intervalPrices: readonly GoodsIntervalPrice[]): PriceStep[] {
  const own = intervalPrices.filter((step) => sku.intervalPriceIds?.some((id) => sameId(id, step.intervalPriceId))).sort((a, b) => a.count - b.count);
  if (!sharesSteps(sku)) return own;
  const shared = sharedSteps(intervalPrices.filter(({ goodsId }) => !goodsId || sameId(goodsId, sku.goodsId)));
  // The only SKU of a goods without specs has its own.
  return shared.length && (sku.mockSpecDetailIds?.length || !own.length) ? shared : own;
}

/** What one piece costs outside of sales, from few pieces to many. */
export function priceSteps(sku: Partial<GoodsInfo>, intervalPrices: readonly GoodsIntervalPrice[] = []): PriceStep[] {
  const always = (price = 0): PriceStep[] => [{ count: 1, price }];
  if (sku.buyPoint) return always(sku.salePrice);
  if (isDistributed(sku)) return always(sku.marketPrice);
  if (!isInSteps(sku)) return always(sku.salePrice);
  const steps = stepsOf(sku, intervalPrices);
  return steps.length ? steps : always(sku.intervalMinPrice ?? sku.salePrice);
}

/** The step that a count reaches. Below the first one that is the dearest. */
export const reachedPrice = (steps: readonly PriceStep[], count: number): number =>
  Number(steps.findLast((step) => Number(step.count) <= Number(count))?.price ?? Math.max(0, ...steps.map(({ price }) => price)));

/** What a goods costs over all its SKUs, and what that is compared with. Market prices are for buyers only. */
export function priceRange(goods: Goods, skus: readonly GoodsInfo[], isBuyer: boolean): { lowest: number; highest: number; linePrice?: number } {
  const inSteps = isInSteps(goods);
  const ends = skus.map((sku) => {
    if (isDistributed(sku)) return [sku.marketPrice, sku.marketPrice];
    return inSteps ? [sku.intervalMinPrice, sku.intervalMaxPrice] : [sku.salePrice, sku.salePrice];
  });
  const lowest = Math.min(...ends.map(([price]) => price ?? 0));
  const highest = Math.max(...ends.map(([, price]) => price ?? 0));
  const line = goods.linePrice || (isBuyer ? Math.max(...skus.map((sku) => sku.marketPrice ?? 0)) : 0);
  return { lowest, highest, linePrice: line > highest ? line : undefined };
}

/** The sale that a SKU is bought in now, if any, and the steps that came with it. */
export interface PriceTerms {
  appointment?: Partial<AppointmentSaleVO> | null;
  booking?: Partial<BookingSaleVO> | null;
  flash?: { price?: number };
  intervalPrices?: readonly GoodsIntervalPrice[];
}

/** What one of `count` pieces costs: on the goods' page, in its choosers, and in the order. Companies may pay less. */
export function unitPrice(sku: Partial<GoodsInfo>, count: number, { appointment, booking, flash, intervalPrices }: PriceTerms = {}): number {
  if (!sku.buyPoint) {
    const market = Number(sku.marketPrice ?? 0);
    if (booking) return Number(booking.bookingSaleGoods?.bookingPrice) || market;
    if (appointment) return Number(appointment.appointmentSaleGood?.price || sku.appointmentPrice) || market;
    if (flash) return Number(flash.price ?? 0);
  }
  return reachedPrice(priceSteps(sku, intervalPrices), count);
}

/** Of an absent time, one that no other compares with. */
const time = (text: string | undefined): number => (text ? momentOf(text) : NaN);

const within = (now: number, start: string | undefined, end: string | undefined): boolean => time(start) < now && now < time(end);

/** Empty before the reservations start and after the sale. */
export function appointmentState(sale: Omit<AppointmentSaleVO, 'appointmentSaleGood'>, now = shopNow()): '预约中' | '预约结束' | '抢购中' | '' {
  if (within(now, sale.appointmentStartTime, sale.appointmentEndTime)) return '预约中';
  if (within(now, sale.snapUpStartTime, sale.snapUpEndTime)) return '抢购中';
  return time(sale.appointmentEndTime) <= now && now <= time(sale.snapUpStartTime) ? '预约结束' : '';
}

export const SALE_OVER = '活动已结束';

/** For pages that also show sales which are over. */
export const reservationState = (sale: Omit<AppointmentSaleVO, 'appointmentSaleGood'>, now = shopNow()): string =>
  appointmentState(sale, now) || (time(sale.snapUpEndTime) <= now ? SALE_OVER : '');

/** The deposit is paid now, the balance later. */
export const isDeposit = (sale?: { bookingType?: BookingType }): boolean => sameId(sale?.bookingType, bookingType.deposit);

/** The sale is "预售中". */
export const isPresale = (sale: BookingSaleVO, now = shopNow()): boolean =>
  isDeposit(sale)
    ? within(now, sale.handSelStartTime, sale.handSelEndTime)
    : within(now, sale.bookingStartTime, sale.bookingEndTime);

export interface ListSales {
  appointmentSaleVOList?: readonly AppointmentSaleVO[];
  bookingSaleVOList?: readonly BookingSaleVO[];
}

/** The sales that a SKU is in. Whose a sale is that comes without its terms, nobody knows. */
export const salesOfSku = (skuId: Id, { appointmentSaleVOList = [], bookingSaleVOList = [] }: ListSales) => ({
  appointments: appointmentSaleVOList.filter((sale) => sameId(sale.appointmentSaleGood?.goodsInfoId, skuId)),
  bookings: bookingSaleVOList.filter((sale) => sameId(sale.bookingSaleGoods?.goodsInfoId, skuId)),
});

export interface SkuOffer {
  price: ShownPrice;
  /** To be struck through beside the price. */
  linePrice?: number;
  /** The price is the enterprise price and bears its name. */
  enterprise: boolean;
  /** The price is the lowest step: what one piece costs at a count tells `unitPrice`. */
  stepped: boolean;
  appointment: boolean;
  presale: boolean;
  /** Texts across the picture, one for each sale of the SKU; an appointment sale outside its windows has an empty one. */
  saleStates: string[];
  /** Hidden while the SKU is sold in another special way. */
  showGroupon: boolean;
}

/**
 * What a row of a goods list offers a SKU for, by the sales that came with the list.
 * `enterprise`: this buyer gets enterprise prices. `outOfStock` matters where a row stands for several SKUs.
 */
export function skuOffer(
  sku: GoodsInfo,
  sales: ListSales = {},
  { enterprise = false, outOfStock = isOutOfStock(sku), now = shopNow() } = {},
): SkuOffer {
  const forPoints = !!sku.buyPoint;
  const distributed = isDistributed(sku);
  const enterprisePrice = enterprise && !outOfStock && hasCompanyPrice(sku);
  const { appointments, bookings } = salesOfSku(sku.goodsInfoId, forPoints ? {} : sales);
  const presales = bookings.filter((sale) => isPresale(sale, now));
  const flashSale = onFlashSale(sku);
  const inSteps = isInSteps(sku);

  let price = sku.salePrice;
  if (!forPoints) {
    if (distributed) price = sku.marketPrice;
    else if (enterprisePrice) price = sku.enterPrisePrice;
    else if (inSteps) price = sku.intervalMinPrice;
  }
  if (appointments.length) price = appointments.at(-1)!.appointmentSaleGood.price || sku.marketPrice;
  if (presales.length) price = presales.at(-1)!.bookingSaleGoods.bookingPrice ?? sku.marketPrice;

  const stepped =
    inSteps && !forPoints && !distributed && !enterprisePrice && !appointments.length && !presales.length && !sku.priceNegotiable;

  const struck = !!appointments.length || flashSale || bookings.some((sale) => !isDeposit(sale));
  return {
    price: sku.priceNegotiable ? NEGOTIABLE : (price ?? 0),
    linePrice: struck ? sku.marketPrice : undefined,
    enterprise: enterprisePrice,
    stepped,
    appointment: !!appointments.length,
    presale: !!presales.length,
    saleStates: [...appointments.map((sale) => appointmentState(sale, now)), ...presales.map(() => '预售中')],
    showGroupon: !forPoints && !flashSale && !appointments.length && !presales.length,
  };
}

/** "1.5万+评价" and "98%好评". */
export function evaluationSummary(sku: Pick<GoodsInfo, 'goodsEvaluateNum' | 'goodsFavorableCommentNum'>): { count: string; rate: string } {
  const total = Number(sku.goodsEvaluateNum) || 0;
  if (!total) return { count: '暂无评价', rate: '100%好评' };
  const rate = Math.round(((sku.goodsFavorableCommentNum ?? 0) * 100) / total);
  return { count: total < 10000 ? `${total}评价` : `${(Math.round(total / 1000) / 10).toFixed(1)}万+评价`, rate: `${rate}%好评` };
}

const labelTexts: Readonly<Record<number, string | undefined>> = {
  [labelType.reduction]: '满减',
  [labelType.discount]: '满折',
  [labelType.gift]: '满赠',
  [labelType.flashSale]: '秒杀',
  [labelType.coupon]: '券',
};

/** Short text of a promotion label; a package's description goes on after its first "，". */
export function labelText({ marketingType, marketingDesc = '' }: Pick<MarketingLabel, 'marketingType' | 'marketingDesc'>): string {
  return labelTexts[marketingType] ?? (marketingType === labelType.bundle ? marketingDesc.split('，')[0]! : marketingDesc);
}

export interface SkuLabels extends Pick<GoodsInfo, 'marketingLabels' | 'couponLabels' | 'grouponLabel'> {
  /** Shown in a flash sale. */
  isFlashFlag?: boolean;
  /** Shown as distribution goods. */
  isSocial?: boolean;
}

/** Texts of a SKU's promotion tags: at most one of each kind, in the order of `labelType`. */
export function labelTags({ marketingLabels, couponLabels, grouponLabel, isFlashFlag, isSocial }: SkuLabels): string[] {
  let labels: Pick<MarketingLabel, 'marketingType' | 'marketingDesc'>[] = isSocial ? [] : (marketingLabels ?? []);
  if (labels.some((label) => label.marketingType === labelType.flashSale)) labels = [{ marketingType: labelType.flashSale }];
  if (!isSocial && !isFlashFlag && grouponLabel?.grouponActivityId) {
    labels = [{ marketingType: labelType.groupon, marketingDesc: grouponLabel.marketingDesc }];
  }
  if (couponLabels?.length) labels = [...labels, { marketingType: labelType.coupon }];
  return Object.values(labelType).flatMap((type) => {
    const label = labels.find(({ marketingType }) => marketingType === type);
    return label ? labelText(label) : [];
  });
}

/** Spec values of a SKU in one line. */
export const specText = (sku: Pick<GoodsInfo, 'mockSpecDetailIds'>, details: readonly GoodsSpecDetail[] = []): string =>
  details
    .filter((detail) => sku.mockSpecDetailIds?.includes(detail.specDetailId))
    .map((detail) => detail.detailName)
    .join(' ');
