import type { Id } from '../../api/client';
import type { GoodsInfo } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { msg, tip } from '../../core/msg';
import { isDone, once, type Sent } from '../../core/once';
import { purchaseBatch, type PurchaseLine } from './webapi';

declare module '../../core/msg' {
  interface MsgEvents {
    /** A stepper has set how many of a SKU are on the purchase list. */
    'purchase:counted': [skuId: Id];
    /** Pieces have come onto the purchase list, on top of those that it had: some time after `since`, on the clock of `performance`. */
    'purchase:added': [lines: readonly PurchaseLine[], since: number];
  }
}

/** The lines of the customer's purchase list, for `once`. */
export const listedLines = async (ask: Parameters<Parameters<typeof once>[1]['list']>[0]): Promise<readonly GoodsInfo[] | null> => {
  const answer = await ask(() => purchaseBaseController.info.ask({ goodsInfoIds: [] }));
  return answer && (answer.context?.goodsInfos ?? []);
};

/** The pieces on a purchase list, by SKU. */
export type Counts = Record<string, number>;

export const countsOf = (lines: readonly GoodsInfo[]): Counts => Object.fromEntries(lines.map(({ goodsInfoId, buyCount }) => [goodsInfoId, Number(buyCount)]));

/** Whether a line of the purchase list has got these pieces, on top of those that it had `before`. */
export const hasGot = (line: GoodsInfo, skuId: Id, count: number, before: Counts = {}): boolean =>
  sameId(line.goodsInfoId, skuId) && Number(line.buyCount) >= (before[skuId] ?? 0) + Number(count);

function addTo(counts: Counts, lines: readonly PurchaseLine[]): void {
  for (const { goodsInfoId, buyCount } of lines) counts[goodsInfoId] = (counts[goodsInfoId] ?? 0) + Number(buyCount);
}

/**
 * For a sheet over any page. Pieces that were added to an older line can only be told from those that it had if the list
 * `isKnown` as it was `before`.
 */
const newAddition = (before: Counts, isKnown: boolean) =>
  once(
    { isOnTop: () => true },
    {
      list: listedLines,
      // All come through or none, but for SKUs without a number or stock, which no list takes.
      isIt: (line, sent: readonly PurchaseLine[]) => sent.some(({ goodsInfoId, buyCount }) => buyCount > 0 && hasGot(line, goodsInfoId, buyCount, before)),
      timeOf: isKnown ? undefined : ({ createTime }) => createTime,
    },
  );

/** How long a buyer who presses again means the same pieces. */
const PATIENCE = 120_000;

interface Unanswered {
  customerId: string;
  skuIds: readonly Id[];
  until: number;
  /** The line that they were to replace: its pieces are others than those of another line, or added elsewhere. */
  inPlaceOf: string;
  /** By which `add` tells its pieces: what the list had before, where that is known, with all that others have brought since. */
  counts: Counts;
  add: ReturnType<typeof newAddition>;
}

/** Additions without an answer, each of another customer or other SKUs. */
let unanswered: readonly Unanswered[] = [];

const isAbout = ({ skuIds }: Unanswered, skuId: Id): boolean => skuIds.some((id) => sameId(id, skuId));

msg.on('purchase:counted', (skuId) => {
  unanswered = unanswered.filter((one) => !isAbout(one, skuId));
});

/**
 * Adds lines to the customer's purchase list, and tells how it came out. Another try after a lost answer doesn't add the
 * pieces again; `listed` is the purchase list as it was before, where the caller knows it.
 */
export async function addLines(
  lines: readonly PurchaseLine[],
  send = (): Promise<ResponseEnvelope<unknown>> => purchaseBatch(lines),
  listed?: readonly GoodsInfo[] | null,
  inPlaceOf = '',
): Promise<Sent<unknown, GoodsInfo>> {
  const { customerId } = globals;
  const since = performance.now();
  const skuIds = lines.flatMap(({ goodsInfoId, buyCount }) => (buyCount > 0 ? goodsInfoId : []));
  unanswered = unanswered.filter(({ until }) => since < until);
  // Rows may have been taken out since, or added.
  const before = unanswered.find((one) => one.customerId === customerId && one.inPlaceOf === inPlaceOf && skuIds.some((id) => isAbout(one, id)));
  const counts = before?.counts ?? countsOf(listed ?? []);
  const add = before?.add ?? newAddition(counts, !!listed);
  const sent = await add(lines, send);
  // Whose login has ended mostly comes back, and presses again.
  if (sent.outcome !== 'barred') unanswered = unanswered.filter((one) => one !== before);
  if (sent.outcome === 'lost') {
    unanswered = [...unanswered, { customerId, skuIds: [...skuIds, ...(before?.skuIds ?? [])], until: performance.now() + PATIENCE, inPlaceOf, counts, add }];
  }
  if (sent.outcome === 'granted' || (!before && isDone(sent))) {
    for (const one of unanswered) if (one.customerId === customerId) addTo(one.counts, lines);
    msg.emit('purchase:added', lines, since);
  }
  if (isDone(sent)) tip('加入成功');
  return sent;
}
