import { goodsStatus, type GoodsInfo } from '../../api/goods/records';
import { isOffShelf, isOutOfStock, isPresale, reservationState, salesOfSku, skuOffer, type ListSales } from '../../api/goods/rules';
import { shopNow } from '../../core/shop-time';
import type { GoodsFacts } from '../../zokit/goods-list/facts';

const isGone = ({ addedFlag, delFlag, goodsStatus: status }: GoodsInfo): boolean =>
  isOffShelf({ addedFlag }) || !!Number(delFlag) || status === goodsStatus.invalid;

/** What the row of a favourite tells. Unlike elsewhere, a reservation sale that is over shows, and no flash sale does. */
export function favouriteFacts(sku: GoodsInfo, sales: ListSales = {}, { isCompany = false, now = shopNow() } = {}): GoodsFacts {
  const gone = isGone(sku);
  const offer = skuOffer(sku, sales, { enterprise: isCompany && !gone, outOfStock: false, now });
  const inSale = offer.appointment || offer.presale;
  const { appointments, bookings } = salesOfSku(sku.goodsInfoId, sales);
  const saleStates = [
    ...appointments.slice(0, 1).map((sale) => reservationState(sale, now)),
    ...bookings.filter((sale) => isPresale(sale, now)).map(() => '预售中'),
  ].filter(Boolean);
  return {
    sku,
    evaluated: sku,
    outOfStock: isOutOfStock(sku),
    isGone: gone,
    offer: { ...offer, linePrice: inSale ? sku.marketPrice : undefined, saleStates: sku.buyPoint ? [] : saleStates, showGroupon: false },
    steps: [],
    unit: sku.goodsUnit,
  };
}
