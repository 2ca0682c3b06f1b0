import { sameId } from '../../api/ids';
import { purchaseBaseController } from '../../api/purchase/operations';
import { config } from '../../core/config';
import { OFFLINE, quietly, TIMED_OUT, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { momentOf, shopNow } from '../../core/shop-time';
import { purchaseBatch, type PurchaseLine } from './webapi';

/** Nobody knows whether such a request has done its work. */
export const isUnanswered = ({ code }: ResponseEnvelope): boolean => code === TIMED_OUT || code === OFFLINE;

/** The last lines without an answer. The shop may still take them, late. */
let unanswered: { key: string; since: number } | undefined;

/** Whether the purchase list has got these lines since then. Of pieces added to an older line nobody can tell. */
async function areListed(lines: readonly PurchaseLine[], since: number): Promise<boolean> {
  const answer = await quietly(() => purchaseBaseController.info.ask({ goodsInfoIds: [] })).catch(() => undefined);
  const listed = (answer?.code === config.SUCCESS_CODE && answer.context?.goodsInfos) || [];
  return lines.every(({ goodsInfoId, buyCount }) =>
    listed.some((line) => sameId(line.goodsInfoId, goodsInfoId) && Number(line.buyCount) >= buyCount && momentOf(line.createTime ?? '') >= since),
  );
}

/**
 * Adds lines to the customer's purchase list. A lost answer may have been a yes, and another try would add the pieces
 * again: the list tells, at once and before that try.
 */
export async function addOnce(lines: readonly PurchaseLine[], send = () => purchaseBatch(lines)): Promise<ResponseEnvelope<unknown>> {
  const key = JSON.stringify([globals.customerId, lines]);
  const before = unanswered?.key === key ? unanswered : undefined;
  // The list's times have no more than seconds.
  const since = before?.since ?? Math.floor(shopNow() / 1000) * 1000;
  const granted = { code: config.SUCCESS_CODE, message: '', context: undefined };
  unanswered = undefined;
  if (before && (await areListed(lines, since))) return granted;
  const answer = await send();
  if (!isUnanswered(answer)) return answer;
  if (await areListed(lines, since)) return granted;
  unanswered = { key, since };
  return answer;
}
