import { globals } from '../../core/globals';
import { logout } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { goTo } from '../../core/pages';

/**
 * After a logout: a shop that must be visited logged in shows its login, and nothing of it stays below. Answers whether
 * this is one.
 */
export function closeShop(): boolean {
  if (!globals.needLogin) return false;
  // Pages that are open to all would not give way to the login.
  msg.emit('router: backToTop');
  msg.emit('router: reset');
  return true;
}

/** Time to read the tip. */
const PAUSE = 1000;

/** Ends a login whose number or password is no longer good. The pages that led here are of no use to a visitor. */
export async function startOver(text: string, next: 'Main' | 'Login' = 'Main'): Promise<void> {
  logout();
  tip(text);
  await new Promise((resolve) => setTimeout(resolve, PAUSE));
  if (closeShop()) return;
  goTo('Main');
  if (next === 'Login') goTo(next);
}
