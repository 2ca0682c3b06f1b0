import { useBackPress, useNoSwipeBack } from '../../core/page';
import { goTo } from '../../core/pages';

/**
 * For pages that were reached through a payment or a form that is done with: any way back leads to the my page. Answers
 * what the title bar's arrow does, which is nothing special for `leads` false.
 */
export function useBackToMine(leads = false): (() => void) | undefined {
  const leave = () => goTo('UserCenter');
  useBackPress(() => {
    if (leads) leave();
    return leads;
  });
  useNoSwipeBack(leads);
  return leads ? leave : undefined;
}
