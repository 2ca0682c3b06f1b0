import { goodsStatus } from '../../api/goods/records';
import { isDeposit, isPresale, salesOfSku } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import { marketingType, type MarketingVO } from '../../api/marketing/records';
import type { PurchaseConfirmRequest, StagedItem } from '../../api/orders/requests';
import { reachedLevelId } from '../../api/purchase/rules';
import type { ListedSku, ListState } from './actor';
import { progressOf } from './gifts';

type Promotions = PurchaseConfirmRequest['tradeMarketingList'];

/** The lines that "下单" is about. */
export const orderedSkus = (skus: readonly ListedSku[]): ListedSku[] =>
  skus.filter(({ checked, goodsStatus: status }) => checked && status === goodsStatus.available);

/** The promotion that a line joins. */
export const chosenPromotion = (
  { goodsMarketingMap, goodsMarketings }: Pick<ListState, 'goodsMarketingMap' | 'goodsMarketings'>,
  skuId: string,
): MarketingVO | undefined => {
  const chosen = goodsMarketings.find(({ goodsInfoId }) => sameId(goodsInfoId, skuId));
  return goodsMarketingMap[skuId]?.find(({ marketingId }) => sameId(marketingId, chosen?.marketingId));
};

function levelOf({ marketingId, marketingType: kind }: MarketingVO, { storeMarketing, selectedMarketingGifts }: ListState) {
  const progress = progressOf(storeMarketing, marketingId);
  const reached = progress && reachedLevelId(progress);
  if (kind !== marketingType.gift) return { marketingLevelId: reached, giftSkuIds: [] };
  // Gifts may also be those of a lower level. Without any the promotion has nothing to give.
  const gifts = reached === undefined ? [] : selectedMarketingGifts.filter((gift) => sameId(gift.marketingId, marketingId));
  return { marketingLevelId: gifts[0]?.giftLevelId, giftSkuIds: gifts.map(({ goodsInfoId }) => goodsInfoId) };
}

/** What the back-end is told of the ticked lines, the promotions that they reach included. */
export function stagedPurchase(list: ListState): Omit<PurchaseConfirmRequest, 'forceConfirm'> {
  const ordered = orderedSkus(list.skus);
  // Goods that take a deposit now need an order of their own.
  const plain = ordered.filter(({ goodsInfoId }) => {
    const [booking] = salesOfSku(goodsInfoId, list.sales).bookings;
    return !booking || !isDeposit(booking) || !isPresale(booking);
  });
  const tradeItems = (plain.length ? plain : ordered).map(({ goodsInfoId, buyCount = 0 }): StagedItem => {
    const [appointment] = salesOfSku(goodsInfoId, list.sales).appointments;
    const item = { skuId: goodsInfoId, num: buyCount };
    return appointment ? { ...item, isAppointmentSaleGoods: true, appointmentSaleId: appointment.id } : item;
  });

  const tradeMarketingList: Promotions = [];
  for (const { skuId } of tradeItems) {
    const promotion = chosenPromotion(list, skuId);
    const joined = tradeMarketingList.find(({ marketingId }) => sameId(marketingId, promotion?.marketingId));
    const { marketingLevelId, giftSkuIds } = promotion && !joined ? levelOf(promotion, list) : { giftSkuIds: [] };
    if (joined) joined.skuIds.push(skuId);
    else if (promotion && marketingLevelId !== undefined) {
      tradeMarketingList.push({ marketingId: promotion.marketingId, marketingLevelId, skuIds: [skuId], giftSkuIds });
    }
  }
  return { tradeItems, tradeMarketingList };
}
