import { config } from '../../core/config';
import { quietly, reasonOf, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { tip } from '../../core/msg';
import { untold, type VisitCalls } from '../../core/visit';
import { Alert } from '../overlay/dialog';
import { isSure } from '../overlay/sure';
import { startOver } from './start-over';

/**
 * For a page that changes how its customer logs in or pays. What it answers sends the change, and tells whether it was
 * granted. After a lost answer nothing proves whether the change was made, since codes lapse and logins end for other
 * reasons too: then `hint` says what to try first, the new one.
 */
export function accessChange(page: Pick<VisitCalls, 'send' | 'ifOnTop'>, hint: string, isOfLogin = true) {
  let isUnsure = false;
  return async (request: () => Promise<ResponseEnvelope<unknown>>): Promise<boolean> => {
    const hadLogin = !!globals.token;
    const answer = await page.send(quietly(request), untold);
    if (answer?.code === config.SUCCESS_CODE) return true;
    const isEnded = hadLogin && !globals.token;
    isUnsure ||= !answer && !isEnded;
    if (!isUnsure) {
      if (answer) tip(reasonOf(answer));
    } else if (isEnded) {
      // The login dialog has come up by itself.
      tip(hint);
    } else {
      // A refusal may also have its own reason, as a mistyped code.
      const text = answer ? `${reasonOf(answer)}\n${hint}` : hint;
      await page.ifOnTop(async () => {
        if (!isOfLogin) return Alert({ text });
        if (await isSure({ text, cancelText: '留在本页', okText: '去登录' })) await startOver(hint, 'Login');
      });
    }
    return false;
  };
}
