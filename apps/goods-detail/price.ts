import { bookingType, type GoodsInfo } from '../../api/goods/records';
import { hasEnterprisePrice, NEGOTIABLE } from '../../api/goods/rules';
import { addZero } from '../../core/util';
import { isDistributed, type IepInfo } from '../../zokit/goods-choose/retail-offer';
import type { Sale } from './sale';

/** What the price block says; absent parts don't show. */
export interface RetailPrice {
  /** Points that are paid before or in place of money. */
  points?: number;
  /** With its sign, or "价格面议". */
  price?: string;
  enterprise?: { price: string; name: string };
  /** Only if it differs. */
  linePrice?: string;
  commission?: string;
  deposit?: string;
}

const isDeposit = (booking: Sale['booking']): boolean => !!booking && Number(booking.bookingType) === bookingType.deposit;

const yuan = (amount: number | undefined): string => `¥${addZero(amount)}`;

function mainPrice(sku: GoodsInfo, { appointment, booking, flash }: Sale): string {
  const market = sku.marketPrice;
  if (appointment) return yuan(appointment.appointmentSaleGood.price || market);
  if (booking && !isDeposit(booking)) return yuan(booking.bookingSaleGoods.bookingPrice || market);
  if (sku.priceNegotiable) return NEGOTIABLE;
  if (booking) return yuan(market);
  if (flash) return yuan(flash.price);
  return yuan(isDistributed(sku) ? market : sku.salePrice);
}

/** What a company pays for the SKU, where the shop has such prices. */
export const enterprisePrice = (sku: GoodsInfo, iep?: IepInfo): RetailPrice['enterprise'] =>
  iep?.isIepAuth && hasEnterprisePrice(sku) ? { price: `￥${addZero(sku.enterPrisePrice)}`, name: iep.iepInfo?.enterprisePriceName ?? '' } : undefined;

export function retailPrice(sku: GoodsInfo, sale: Sale, { iep, isDistributor }: { iep?: IepInfo; isDistributor?: boolean } = {}): RetailPrice {
  if (sku.buyPoint) return { points: sku.buyPoint, price: sku.salePrice === 0 ? undefined : yuan(sku.salePrice) };
  const { appointment, booking, flash } = sale;
  const deposit = isDeposit(booking) ? booking!.bookingSaleGoods : undefined;
  const enterprise = flash ? undefined : enterprisePrice(sku, iep);
  const earns = isDistributor && isDistributed(sku) && !appointment && !booking && !enterprise;
  const price = mainPrice(sku, sale);
  const line = addZero(sku.marketPrice);
  return {
    price,
    enterprise,
    linePrice: !deposit && sku.marketPrice && price !== `¥${line}` ? `￥${line}` : undefined,
    commission: earns ? `/赚${addZero(sku.distributionCommission)}元` : undefined,
    deposit: deposit && `￥${addZero(deposit.handSelPrice)}${deposit.inflationPrice ? `定金可抵￥${addZero(deposit.inflationPrice)}` : '定金'}`,
  };
}
