import { tip } from '../core/msg';
import { exitApp } from '../platform/exit-app';
import { nav } from './navigation-events';

/** A second press within this many milliseconds leaves the client. */
const EXIT_WINDOW = 2000;
let lastPress = -Infinity;

/** The last to be asked about a press of the back button. */
export function onBack(): boolean {
  // A phone's navigation container has gone back by itself already; browsers leave it to us.
  if (nav.isReady() && nav.canGoBack()) {
    nav.goBack();
  } else if (Date.now() - lastPress <= EXIT_WINDOW) {
    exitApp();
  } else {
    lastPress = Date.now();
    tip('再次按下返回键退出');
  }
  return true;
}
