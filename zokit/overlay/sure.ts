import { tip } from '../../core/msg';
import { Confirm, type ConfirmOptions } from './dialog';

type Question = Pick<ConfirmOptions, 'title' | 'text' | 'okText' | 'cancelText'>;

/** Asks a question that the user can only agree to or not. */
export const isSure = ({ cancelText = '取消', ...question }: Question): Promise<boolean> =>
  new Promise((answer) =>
    Confirm({ ...question, cancelText, okFn: () => answer(true), cancelFn: () => answer(false) }),
  );

interface Errand extends Question {
  /** `() => this.send(addressController.remove.ask(id))`: null or false once the user has been told why not. */
  send: () => Promise<object | boolean | null>;
  /** Tells of the success. */
  tip?: string;
  /** Brings the page up to date then. */
  reload?: () => unknown;
  /** After a refusal too: what can't be done may have been done already. */
  isAlwaysReloaded?: boolean;
}

/**
 * Asks the user, sends, tells the outcome and reloads. Answers at the very end, whether it was done: a button that hands
 * the promise on takes no second press until then.
 */
export async function sendIfSure({ send, tip: done, reload, isAlwaysReloaded, ...question }: Errand): Promise<boolean> {
  if (!(await isSure(question))) return false;
  const isDone = !!(await send());
  if (isDone && done) tip(done);
  if (isDone || isAlwaysReloaded) await reload?.();
  return isDone;
}
