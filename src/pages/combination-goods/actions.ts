import type { Id } from '../../../api/client';
import { sameId } from '../../../api/ids';
import { marketingController } from '../../../api/marketing/operations';
import type { MarketingMoreGoodsInfoResponse } from '../../../api/marketing/records';
import { tradeBaseController } from '../../../api/orders/operations';
import { isLoginOrNotOpen } from '../../../core/login-state';
import { msg } from '../../../core/msg';
import { part, reducerPage } from '../../../core/reducer-page';
import { openConfirmation } from '../../../zokit/checkout/open-confirmation';

interface SuitsState {
  readonly isReady: boolean;
  readonly combinationList: readonly MarketingMoreGoodsInfoResponse[];
  /** The suit that is open, if one is. */
  readonly currId: Id | null;
}

const initial: SuitsState = { isReady: false, combinationList: [], currId: null };

export const { page, usePage, useActions, useOpening } = reducerPage('SrcPagesCombinationGoods', { main: part(initial) }).actions((run, state) => ({
  async load(skuId: Id = ''): Promise<boolean> {
    const suits = await run.read(marketingController.getMoreSuitsInfo.ask({ goodsInfoId: skuId }));
    if (!suits) return false;
    const { marketingMoreGoodsInfoResponseList: combinationList = [] } = suits;
    run.init({ main: { combinationList, currId: combinationList[0]?.marketingSuitsGoodsInfoDetailVO.marketingId ?? null } });
    return true;
  },

  /** Opens a suit in the place of the one that is open, or closes it. */
  changeCheck(marketingId: Id): void {
    run.commonChange('main.currId', sameId(marketingId, state().main.currId ?? '') ? null : marketingId);
  },

  async immediateBuy(marketingId: Id): Promise<void> {
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible', {});
    const answer = await run.send(tradeBaseController.suitBuy.ask({ marketingId }));
    if (answer) run.ifOnTop(() => openConfirmation('OrderConfirm'));
  },
}));
