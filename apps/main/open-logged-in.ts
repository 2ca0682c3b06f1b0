import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, type GoTo } from '../../core/msg';

/** Opens a page that is for buyers, for a visitor after the login. */
export function openLoggedIn(goTo: GoTo): void {
  const open = () => msg.emit('router: goToNext', goTo);
  if (isLoginOrNotOpen()) open();
  else msg.emit('loginModal:toggleVisible', { callBack: open });
}
