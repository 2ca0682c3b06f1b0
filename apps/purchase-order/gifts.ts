import { sameId } from '../../api/ids';
import type { FullGiftDetailVO, FullGiftLevelVO, MarketingVO } from '../../api/marketing/records';
import { reachedLevelId } from '../../api/purchase/rules';
import type { ChosenGift, ListState } from './actor';

type Marketings = ListState['storeMarketing'];

export const progressOf = (storeMarketing: Marketings, marketingId: ChosenGift['marketingId']) =>
  Object.values(storeMarketing)
    .flat()
    .find((progress) => sameId(progress.marketingId, marketingId));

/** The gifts whose promotion has reached the same level as before. */
export const keptGifts = (gifts: readonly ChosenGift[], before: Marketings, after: Marketings): readonly ChosenGift[] =>
  gifts.filter(({ marketingId }) => {
    const [old, present] = [before, after].map((marketings) => progressOf(marketings, marketingId));
    return old && present && sameId(reachedLevelId(old), reachedLevelId(present));
  });

export interface OfferedGift {
  marketing: MarketingVO;
  level: FullGiftLevelVO;
  gift: FullGiftDetailVO;
}

export const isChosen = (gifts: readonly ChosenGift[], { marketing, level, gift }: OfferedGift): boolean =>
  gifts.some(
    (one) => sameId(one.marketingId, marketing.marketingId) && sameId(one.giftLevelId, level.giftLevelId) && one.goodsInfoId === gift.productId,
  );

/** The gifts with this one taken or given back, or why that can't be. */
export function withGift(gifts: readonly ChosenGift[], offered: OfferedGift): readonly ChosenGift[] | string {
  const { marketing, level, gift } = offered;
  const { marketingId, storeId } = marketing;
  if (isChosen(gifts, offered)) return gifts.filter((one) => !isChosen([one], offered));
  const present = gifts.find((one) => sameId(one.marketingId, marketingId));
  if (present && !sameId(present.giftLevelId, level.giftLevelId)) return '只可参加1个满赠活动哦';
  if (present && level.giftType === 1) return '只可选择1种赠品哦~';
  return [...gifts, { marketingId, giftLevelId: level.giftLevelId, goodsInfoId: gift.productId, storeId, goodsNum: gift.productNum }];
}
