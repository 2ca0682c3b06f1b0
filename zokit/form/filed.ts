import type { ResponseEnvelope } from '../../core/fetch';
import { tip } from '../../core/msg';
import { isThere, type Sent } from '../../core/once';
import type { VisitCalls } from '../../core/visit';

/**
 * Whether what a form has sent is there: a new record, which goes out by `once`, or a changed one, which goes out by `send`.
 * Who has left the page sees no list with it, and is told by `text`.
 */
export function isFiled(page: Pick<VisitCalls, 'isOnTop'>, sent: Sent<unknown, unknown> | ResponseEnvelope | null, text: string): boolean {
  if (!sent || ('outcome' in sent && !isThere(sent))) return false;
  if (!page.isOnTop() && !('isOther' in sent && sent.isOther)) tip(text);
  return true;
}
