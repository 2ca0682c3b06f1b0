import { goTo, replaceWith, type ParamsOf } from '../../core/pages';
import { clearDrafts } from './drafts';

type Confirmation = 'OrderConfirm' | 'FlashSaleOrderConfirm' | 'PointsOrderConfirm';

const opening =
  (move: typeof goTo) =>
  <N extends Confirmation>(routeName: N, ...params: ParamsOf<N>): void => {
    // Storage takes its requests in turn: the page that opens reads after this.
    void clearDrafts();
    move(routeName, ...params);
  };

/** Opens the confirmation of a purchase that has just been staged, without a trace of the one before. */
export const openConfirmation = opening(goTo);

/** The same in the place of the page on top. */
export const replaceByConfirmation = opening(replaceWith);
