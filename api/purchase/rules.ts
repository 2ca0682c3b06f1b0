import type { Id } from '../client';
import { goodsStatus } from '../goods/records';
import { marketingType } from '../marketing/records';
import type { GuestPurchase, MarketingProgress, PurchaseResponse } from './records';

/** The level to order with; undefined while the checked lines don't reach one. */
export function reachedLevelId(progress: MarketingProgress): Id | undefined {
  if (progress.lack !== 0) return undefined;
  switch (progress.marketingType) {
    case marketingType.reduction:
      return progress.fullReductionLevel?.reductionLevelId;
    case marketingType.discount:
      return progress.fullDiscountLevel?.discountLevelId;
    case marketingType.gift:
      return progress.fullGiftLevel?.giftLevelId;
    case marketingType.bundle:
      return progress.buyoutPriceLevel?.reductionLevelId;
    case marketingType.multiBuy:
      return progress.halfPriceSecondPieceLevel?.id;
  }
}

/** A visitor's list as the phone keeps it, renewed from the back-end's answer. */
export const guestPurchases = ({ goodsInfos }: PurchaseResponse): GuestPurchase[] =>
  goodsInfos.map((line) => ({
    goodsInfoId: line.goodsInfoId,
    goodsNum: line.buyCount ?? 0,
    invalid: line.goodsStatus === goodsStatus.invalid,
  }));
