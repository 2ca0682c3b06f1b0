import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { isIOS } from '../../core/layout';
import { ifIphoneX } from '../../core/notch';
import { useFootBar } from '../../platform/page-foot';

const none = { top: 0, right: 0, bottom: 0, left: 0 };

const useInsets = () => useContext(SafeAreaInsetsContext) ?? none;

/** Space to keep free at the top of the screen, under clock and notch; `least` fits phones that tell nothing. */
export const useTopSpace = (least = ifIphoneX(35, isIOS ? 15 : 0)) => Math.max(least, useInsets().top);

/** Space to keep free at the bottom of the screen, above the home indicator. */
export const useBottomSpace = (least = 0) => Math.max(least, useInsets().bottom);

/** As `useBottomSpace`, for a bar at the foot of a page. A page without one may end higher. */
export function useFootSpace(least?: number): number {
  useFootBar();
  return useBottomSpace(least);
}
