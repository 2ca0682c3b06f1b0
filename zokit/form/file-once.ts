import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { ResponseEnvelope } from '../../core/fetch';
import type { AskOptions, VisitCalls } from '../../core/visit';

interface Records<T> {
  /** Those that the customer has, the new one among them. Nothing: the user has been told that they didn't come. */
  list: (options?: AskOptions) => Promise<readonly T[] | null | undefined>;
  idOf: (one: T) => Id | undefined;
}

/**
 * `sendOnce` for records that may well be equal, as two pours of the same concrete: after a lost answer only one that
 * the customer didn't have before the first try counts as the new one. `isNew` says whether a record is what was sent,
 * or what the answer would have been.
 */
export function fileOnce<T>(page: Pick<VisitCalls, 'sendOnce'>, { list, idOf }: Records<T>) {
  let before: readonly (Id | undefined)[] | undefined;
  return async <A>(request: () => Promise<ResponseEnvelope<A>>, isNew: (one: T) => NonNullable<A> | boolean): Promise<{ context?: A } | null> => {
    // Without them nobody could tell whether an earlier try has come through.
    const there = await list();
    if (!there) return null;
    const known = (before ??= there.map(idOf));
    let isSettled = true;
    const find = async () => {
      isSettled = false;
      const added = (await list({ isOptional: true }))?.filter((one) => !known.some((id) => sameId(id, idOf(one))));
      return added?.map(isNew).find(Boolean);
    };
    const sent = await page.sendOnce(request, find);
    // A refusal leaves nothing to look for.
    if (sent || isSettled) before = undefined;
    return sent;
  };
}
