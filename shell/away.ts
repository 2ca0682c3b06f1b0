import { AppState } from 'react-native';

import { msg } from '../core/msg';
import { askShopTime } from '../core/ask-shop-time';

const LONG = 60_000;

/** After a longer while in another app, or with the phone locked, the page on top may show what is no longer so. */
export function listenForReturn(): () => void {
  let leftAt = Infinity;
  const front = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftAt = Date.now();
    if (state !== 'active') return;
    // The phone's clock may have been set meanwhile.
    void askShopTime();
    // The pages themselves have to learn first that they are in sight again.
    if (Date.now() - leftAt >= LONG) setTimeout(() => msg.emit('page:outdated'));
    leftAt = Infinity;
  });
  return () => front.remove();
}
