import { APPROVED } from '../../api/goods/records';
import { goodsStatusTexts, hasEnterprisePrice, isOutOfStock, reservationState, skuOffer } from '../../api/goods/rules';
import type { AppointmentRecordVO } from '../../api/marketing/records';
import { shopNow } from '../../core/shop-time';
import type { GoodsFacts } from '../../zokit/goods-list/facts';

/** What the row of a reservation tells. The sale's own price wins over all others, except for points. */
export function reservationFacts({ goodsInfo: sku, appointmentSaleInfo, appointmentSaleGoodsInfo }: AppointmentRecordVO, isIepAuth = false, now = shopNow()): GoodsFacts | null {
  if (!sku) return null;
  const outOfStock = isOutOfStock(sku);
  const offer = skuOffer(sku, {}, { enterprise: isIepAuth, now });
  const salePrice = sku.buyPoint ? undefined : appointmentSaleGoodsInfo?.price;
  return {
    // Labels belong to other sales.
    sku: { ...sku, marketingLabels: undefined, couponLabels: undefined, grouponLabel: undefined },
    evaluated: sku,
    outOfStock,
    cover: !sku.buyPoint && sku.goodsStatus ? (goodsStatusTexts[sku.goodsStatus] ?? '失效') : '',
    offer: {
      ...offer,
      price: salePrice ?? offer.price,
      linePrice: undefined,
      enterprise: isIepAuth && !outOfStock && sku.distributionGoodsAudit !== APPROVED && hasEnterprisePrice(sku),
      saleStates: appointmentSaleInfo && !sku.buyPoint ? [reservationState(appointmentSaleInfo, now)] : [],
    },
    steps: [],
  };
}
