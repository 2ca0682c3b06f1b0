import { APPROVED, bookingType, STEP_PRICE } from '../../api/goods/records';
import { hasEnterprisePrice, isPresale, NEGOTIABLE, reservationState, SALE_OVER } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import type { FlashSaleGoodsVO } from '../../api/marketing/records';
import type { IepSetting } from '../../core/vas';
import { addZero } from '../../core/util';
import type { ChooseSku } from './records';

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
  /** Distribution goods in a flash sale show no promotions. */
  showLabels: boolean;
}

interface Circumstances {
  flash?: FlashEntry;
  iep?: IepInfo;
  isDistributor?: boolean;
  now?: number;
}

export const isDistributed = (sku: Pick<ChooseSku, 'distributionGoodsAudit'>): boolean => sameId(sku.distributionGoodsAudit, APPROVED);

export const inBookingWindow = (sku: Pick<ChooseSku, 'bookingSaleVO'>, now?: number): boolean =>
  !!sku.bookingSaleVO && isPresale(sku.bookingSaleVO, now);

/** A sale begins and ends while its goods is looked at; outside of it the SKU costs what it always does. */
const present = ({ appointmentSaleVO, ...sku }: Partial<ChooseSku>, now?: number): Partial<ChooseSku> => ({
  ...sku,
  appointmentSaleVO: appointmentSaleVO && reservationState(appointmentSaleVO, now) !== SALE_OVER ? appointmentSaleVO : undefined,
  bookingSaleVO: inBookingWindow(sku, now) ? sku.bookingSaleVO : undefined,
});

/** Points, distribution and flash sale go before the step price; an appointment or booking sale has its own price. */
function moneyPrice(sku: Partial<ChooseSku>, flash?: FlashEntry): string {
  const market = String(sku.marketPrice ?? 0);
  if (sku.buyPoint) return String(sku.salePrice ?? 0);
  const bookingPrice = sku.bookingSaleVO?.bookingSaleGoods?.bookingPrice;
  if (sku.bookingSaleVO) return bookingPrice ? addZero(bookingPrice) : market;
  if (sku.appointmentSaleVO) return sku.appointmentPrice ? addZero(sku.appointmentPrice) : market;
  if (isDistributed(sku)) return market;
  if (flash) return addZero(flash.price);
  return addZero(sameId(sku.priceType, STEP_PRICE) ? sku.intervalMinPrice : sku.salePrice);
}

export function retailOffer(record: Partial<ChooseSku>, { flash, iep, isDistributor, now }: Circumstances = {}): RetailOffer {
  const sku = present(record, now);
  const amount = moneyPrice(sku, flash);
  const distributed = isDistributed(sku);
  const enterprise = !!iep?.isIepAuth && hasEnterprisePrice(sku) && !distributed && !flash && !sku.buyPoint;
  const struck = sku.appointmentSaleVO || flash || (sku.bookingSaleVO && !sameId(sku.bookingSaleVO.bookingType, bookingType.deposit));
  const earns = isDistributor && distributed && !sku.buyPoint && !sku.appointmentSaleVO && !sku.bookingSaleVO && !flash && !enterprise;
  const withMoney = !sku.buyPoint || Number(amount) > 0;
  return {
    points: sku.buyPoint ? `${sku.buyPoint}积分${withMoney ? '+' : ''}` : undefined,
    price: withMoney ? (sku.priceNegotiable ? NEGOTIABLE : `¥${amount}`) : undefined,
    enterprise: enterprise ? { price: `￥${addZero(sku.enterPrisePrice)}`, name: iep.iepInfo?.enterprisePriceName ?? '' } : undefined,
    linePrice: struck && sku.marketPrice ? `¥${addZero(sku.marketPrice)}` : undefined,
    commission: earns ? `赚${addZero(sku.distributionCommission)}` : undefined,
    showLabels: !(distributed && flash),
  };
}
