import type { Id } from '../../../api/client';
import { sameId } from '../../../api/ids';
import { marketingController } from '../../../api/marketing/operations';
import type { MarketingMoreGoodsInfoResponse } from '../../../api/marketing/records';
import { tradeBaseController } from '../../../api/orders/operations';
import { isLoginOrNotOpen } from '../../../core/login-state';
import { msg } from '../../../core/msg';
import { part, reducerPage } from '../../../core/reducer-page';
import { type AskOptions, optional } from '../../../core/visit';
import { openConfirmation } from '../../../zokit/checkout/open-confirmation';

interface SuitsState {
  readonly isReady: boolean;
  readonly combinationList: readonly MarketingMoreGoodsInfoResponse[];
  /** The suit that is open, if one is. */
  readonly currId: Id | null;
}

const initial: SuitsState = { isReady: false, combinationList: [], currId: null };

export const { page, usePage, useActions, useOpening } = reducerPage('SrcPagesCombinationGoods', { main: part(initial) }).actions((run, state) => {
  let goodsInfoId: Id = '';

  /** Shows the suits with one of them open: the first, if the one asked for is not among them. */
  async function show(openId: Id = '', options?: AskOptions): Promise<boolean> {
    const suits = await run.read(marketingController.getMoreSuitsInfo.ask({ goodsInfoId }), options);
    if (!suits) return false;
    const { marketingMoreGoodsInfoResponseList: combinationList = [] } = suits;
    const ids = combinationList.map((suit) => suit.marketingSuitsGoodsInfoDetailVO.marketingId);
    run.init({ main: { combinationList, currId: ids.find((id) => sameId(id, openId)) ?? ids[0] ?? null } });
    return true;
  }

  return {
    load(skuId: Id = ''): Promise<boolean> {
      goodsInfoId = skuId;
      return show();
    },

    /** Opens a suit in the place of the one that is open, or closes it. */
    changeCheck(marketingId: Id): void {
      run.commonChange('main.currId', sameId(marketingId, state().main.currId ?? '') ? null : marketingId);
    },

    async immediateBuy(marketingId: Id): Promise<void> {
      if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible', {});
      const answer = await run.send(tradeBaseController.suitBuy.ask({ marketingId }));
      if (answer) run.ifOnTop(() => openConfirmation('OrderConfirm'));
      // A suit may be over, or have changed.
      else await show(marketingId, optional);
    },
  };
});
