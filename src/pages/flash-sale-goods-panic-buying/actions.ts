/*
 * Loads the goods a buyer is waiting for and polls the shop until it grants or refuses them. Both
 * actions share `due`: loading sets it, and each round of polling moves it on. It outlives a
 * single poll, so one that is stopped and started again keeps to the same schedule. A decision
 * sets `isOver`, which tells the page to stop asking.
 */
import { flashSaleController } from '../../../api/marketing/operations';
import { config } from '../../../core/config';
import { isLoginOrNotOpen } from '../../../core/login-state';
import { tip } from '../../../core/msg';
import { tipped } from '../../../core/page';
import { replaceWith, type PageParams } from '../../../core/pages';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';
import { replaceByConfirmation } from '../../../zokit/checkout/open-confirmation';

export type Rush = PageParams['FlashSaleGoodsPanicBuying'];

const PERIOD = 5000;
/** Time to read why there are no goods. */
const READING = 1000;

interface WaitState {
  readonly isReady: boolean;
  /** It is known whether the buyer gets the goods. */
  readonly isOver: boolean;
  readonly goodsInfo: { readonly goodPrice?: number; readonly goodImage?: string; readonly goodName?: string; readonly goodIntro?: string };
}

const initial: WaitState = { isReady: false, isOver: false, goodsInfo: {} };

export const { page, usePage, useActions } = reducerPage('FlashSaleGoodsPanicBuying', { main: part(initial) }).actions((run) => {
  /** When the next question is due. */
  let due = 0;

  return {
    /** Whoever waits does so without the goods in sight too. */
    async getGoodsInfoDetail({ flashSaleGoodsId }: Partial<Rush>): Promise<void> {
      if (!flashSaleGoodsId) return replaceWith('FlashSale');
      // A failed read leaves `offer` empty; the fields below are then undefined and the waiting
      // goes on.
      const offer = await run.read(flashSaleController.getFlashSaleInfo.ask({ flashSaleGoodsId }), optional);
      due = Date.now() + PERIOD;
      const goodsInfo = { goodPrice: offer?.price, goodImage: offer?.goods?.goodsImg, goodName: offer?.goodsInfo?.goodsInfoName, goodIntro: offer?.specText };
      run.init({ main: { goodsInfo } });
    },

    /** Asks again and again whether the buyer gets the goods. Answers how to stop; no answer counts after that. */
    getFlashSaleGoodsQualifications({ flashSaleGoodsId, flashSaleGoodsNum }: Rush): () => void {
      let isStopped = false;
      let timer: ReturnType<typeof setTimeout> | undefined;
      const stop = () => {
        isStopped = true;
        clearTimeout(timer);
      };
      const end = () => {
        stop();
        run.commonChange('main.isOver', true);
      };
      const ask = async () => {
        // The next round is already scheduled, so a missing login just skips this question.
        if (!isLoginOrNotOpen()) return;
        const answer = await flashSaleController.getFlashSaleGoodsQualifications.ask({ flashSaleGoodsId, flashSaleGoodsNum }).catch(tipped);
        // A slow answer can overlap with the next question; once one of them has decided, the
        // other is dropped here.
        if (isStopped || !answer) return;
        if (answer.code !== config.SUCCESS_CODE) {
          end();
          tip(answer.message);
          setTimeout(() => run.whenOnTop(() => replaceWith('FlashSale')), READING);
        } else if (answer.context?.flashSaleGoodsId) {
          end();
          replaceByConfirmation('FlashSaleOrderConfirm');
        }
      };
      // Schedules before asking, so a slow answer doesn't shift the rhythm.
      const next = () => {
        due = Date.now() + PERIOD;
        timer = setTimeout(next, PERIOD);
        void ask();
      };
      // After a pause `due` may be past: 10 seconds late gives a negative delay, and the question
      // goes out at once.
      timer = setTimeout(next, due - Date.now());
      return stop;
    },
  };
});
