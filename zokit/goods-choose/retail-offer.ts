import { bookingType, type GoodsIntervalPrice } from '../../api/goods/records';
import { hasCompanyPrice, isDistributed, isPresale, NEGOTIABLE, reservationState, SALE_OVER, unitPrice } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import type { FlashSaleGoodsVO } from '../../api/marketing/records';
import type { IepSetting } from '../../core/vas';
import { addZero } from '../../core/util';
import type { CountedSku } from './records';

/** The flash sale that a SKU is in. */
export type FlashEntry = Pick<FlashSaleGoodsVO, 'goodsInfoId' | 'stock' | 'minNum' | 'price'> & { maxNum?: number };

/** The answer of `VAS.fetchIepInfo`. */
export interface IepInfo {
  isIepAuth?: boolean;
  iepInfo?: IepSetting;
}

/** What the sheet says about the price of a SKU; absent parts are not shown. */
export interface RetailOffer {
  /** As "200积分+". */
  points?: string;
  /** With its sign, or "价格面议". */
  price?: string;
  enterprise?: { price: string; name: string };
  /** Struck through. */
  linePrice?: string;
  commission?: string;
  /** Distribution goods in a flash sale show none. Sales ahead of delivery or by reservation go without promotions. */
  labels: Pick<CountedSku, 'marketingLabels' | 'couponLabels'>;
}

export interface Circumstances {
  flash?: FlashEntry;
  iep?: IepInfo;
  isDistributor?: boolean;
  /** Steps that came with the goods. */
  intervalPrices?: readonly GoodsIntervalPrice[];
  now?: number;
}

export const inBookingWindow = (sku: Pick<CountedSku, 'bookingSaleVO'>, now?: number): boolean =>
  !!sku.bookingSaleVO && isPresale(sku.bookingSaleVO, now);

/** A sale begins and ends while its goods is looked at; outside of it the SKU costs what it always does. */
const present = ({ appointmentSaleVO, ...sku }: Partial<CountedSku>, now?: number): Partial<CountedSku> => ({
  ...sku,
  appointmentSaleVO: appointmentSaleVO && reservationState(appointmentSaleVO, now) !== SALE_OVER ? appointmentSaleVO : undefined,
  bookingSaleVO: inBookingWindow(sku, now) ? sku.bookingSaleVO : undefined,
});

/** The price is that of one piece at the chosen count. */
export function retailOffer(record: Partial<CountedSku>, { flash, iep, isDistributor, intervalPrices, now }: Circumstances = {}): RetailOffer {
  const sku = present(record, now);
  const { appointmentSaleVO: appointment, bookingSaleVO: booking, num } = sku;
  const amount = unitPrice(sku, num || sku.count || 1, { appointment, booking, flash, intervalPrices });
  const distributed = isDistributed(sku);
  const enterprise = !!iep?.isIepAuth && hasCompanyPrice(sku) && !flash;
  const struck = appointment || flash || (booking && !sameId(booking.bookingType, bookingType.deposit));
  const earns = isDistributor && distributed && !sku.buyPoint && !appointment && !booking && !flash && !enterprise;
  const withMoney = !sku.buyPoint || amount > 0;
  return {
    points: sku.buyPoint ? `${sku.buyPoint}积分${withMoney ? '+' : ''}` : undefined,
    price: withMoney ? (sku.priceNegotiable ? NEGOTIABLE : `¥${addZero(amount)}`) : undefined,
    enterprise: enterprise ? { price: `￥${addZero(sku.enterPrisePrice)}`, name: iep.iepInfo?.enterprisePriceName ?? '' } : undefined,
    linePrice: struck && (sku.marketPrice ?? 0) > amount ? `¥${addZero(sku.marketPrice)}` : undefined,
    commission: earns ? `赚${addZero(sku.distributionCommission)}` : undefined,
    labels: distributed && flash ? {} : { marketingLabels: appointment || booking ? [] : sku.marketingLabels, couponLabels: sku.couponLabels },
  };
}
