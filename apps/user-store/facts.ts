import { goodsStatus, ON_SHELF, type GoodsInfo } from '../../api/goods/records';
import { isOutOfStock, isPresale, reservationState, skuOffer, type ListSales } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import type { GoodsFacts } from '../../zokit/goods-list/facts';

const isGone = ({ addedFlag, delFlag, goodsStatus: status }: GoodsInfo): boolean =>
  addedFlag !== ON_SHELF || !!delFlag || status === goodsStatus.invalid;

/** What the row of a favourite tells. Unlike elsewhere, a reservation sale that is over shows, and no flash sale does. */
export function favouriteFacts(sku: GoodsInfo, sales: ListSales = {}, { isCompany = false, now = Date.now() } = {}): GoodsFacts {
  const gone = isGone(sku);
  const offer = skuOffer(sku, sales, { enterprise: isCompany && !gone, outOfStock: false, now });
  const inSale = offer.appointment || offer.presale;
  const appointment = sales.appointmentSaleVOList?.find((sale) => sameId(sale.appointmentSaleGood.goodsInfoId, sku.goodsInfoId));
  const bookings = sales.bookingSaleVOList?.filter((sale) => sameId(sale.bookingSaleGoods.goodsInfoId, sku.goodsInfoId) && isPresale(sale, now)) ?? [];
  const saleStates = [...(appointment ? [reservationState(appointment, now)] : []), ...bookings.map(() => '预售中')].filter(Boolean);
  return {
    sku,
    evaluated: sku,
    outOfStock: isOutOfStock(sku),
    isGone: gone,
    offer: { ...offer, linePrice: inSale ? sku.marketPrice : undefined, saleStates: sku.buyPoint ? [] : saleStates, showGroupon: false },
    steps: [],
  };
}
