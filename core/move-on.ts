import { config } from './config';
import type { ResponseEnvelope } from './fetch';
import { msg, tip } from './msg';
import { replyTo } from './once';
import type { VisitCalls } from './visit';

interface Move<T> {
  request: () => Promise<ResponseEnvelope<unknown>>;
  /** Asks for the record that is moved, or for one that holds it. */
  read: () => Promise<ResponseEnvelope<T>>;
  isThere: (record: T) => boolean;
  /** What the user hears of a refusal without words. */
  refusal?: string;
}

/**
 * Moves a record to another state, as a cancellation does. What isn't granted may be done all the same, by this press or an
 * earlier one: the record tells. Answers whether it is there; if not, the user has been told why.
 */
export async function moveOn<T>(page: Pick<VisitCalls, 'isOnTop'>, { request, read, isThere, refusal = '操作失败' }: Move<T>): Promise<boolean> {
  const { answer, isBarred } = await replyTo(request);
  const isGranted = answer.code === config.SUCCESS_CODE;
  const record = isGranted || isBarred ? undefined : (await replyTo(read)).answer.context;
  // An answer that comes once the page is covered or left concerns the one on top.
  if (!page.isOnTop()) msg.emit('page:outdated');
  if (isGranted || (record && isThere(record))) return true;
  if (!isBarred) tip(answer.message || refusal);
  return false;
}
