import { goBack, onceLeft } from '../../core/pages';
import type { VisitCalls } from '../../core/visit';
import { Alert, type AlertOptions } from './dialog';

/**
 * For a page that can't be shown: `tell` opens a dialog that says why and leads elsewhere. It goes with the page, and is
 * there again on the way back. Never comes back: the page neither opens nor fails any more.
 */
export const turnAwayBy = (page: Pick<VisitCalls, 'makeWay'>, tell: () => void): Promise<never> =>
  page.makeWay(() => {
    tell();
    onceLeft(() => void turnAwayBy(page, tell));
  });

/**
 * The same with the usual dialog. `fn` leads elsewhere in the page's place, so that no way back leads to it; the back button
 * leads to the page before.
 */
export const turnAway = (page: Pick<VisitCalls, 'makeWay'>, refusal: AlertOptions & { fn: () => void }): Promise<never> =>
  turnAwayBy(page, () => Alert({ ...refusal, onBack: goBack }));
