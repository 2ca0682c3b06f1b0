import { askShopTime } from './ask-shop-time';
import { config } from './config';
import { INVALID_TOKEN, OFFLINE, quietly, reasonOf, TIMED_OUT, type ResponseEnvelope } from './fetch';
import { globals } from './globals';
import { msg, tip } from './msg';
import { clockAhead, momentOf, type Time } from './shop-time';
import type { AskOptions, VisitCalls } from './visit';

/** Asks the back-end, also for who has left the page. Null: it couldn't be asked, of which `once` tells. */
type Ask = <A>(request: () => Promise<ResponseEnvelope<A>>) => Promise<ResponseEnvelope<A> | null>;

/** Where it shows whether something has come through without an answer: never a side effect, but the record itself. */
interface Records<T, B> {
  /** Those that there are, the new one among them. Nothing: it couldn't be asked for them. */
  list: (ask: Ask) => Promise<readonly T[] | null | undefined>;
  /** Whether a record is what was sent, in all that it tells of it. */
  isIt: (one: T, sent: B) => boolean;
  /** The question is about one record, which a shop may refuse while there is none. */
  mayRefuse?: boolean;
  /**
   * Where equal records make sense, as two pours of one concrete, only one that wasn't there before the first try counts: by
   * the time of its making if it has one, else by its id, which takes a look at the records before that try.
   */
  timeOf?: (one: T) => Time;
  idOf?: (one: T) => number | string | undefined;
}

interface Found<T> {
  outcome: 'found';
  record: T;
  /** An earlier try has come through, which said something else: what was sent now has not. The user has been told. */
  isOther: boolean;
}

export type Sent<A, T> =
  | { outcome: 'granted'; context?: A }
  | Found<T>
  /** The user has been told, unless the caller takes the refusal's code upon itself. */
  | { outcome: 'refused'; answer: ResponseEnvelope<A> }
  /** Nobody knows whether it has come through: the next press will look. The user has been told. */
  | { outcome: 'lost' }
  /** The login has ended, of which the login dialog tells. */
  | { outcome: 'barred' };

/** What two clocks may differ by. */
const SKEW = 3000;

/** What a shop may need to book a request that has timed out: the phone may deliver it together with the next look. */
export const BOOKING = 3000;

const EARLIER = '上次的提交已经成功，请核对';

/** Whether what was sent now is there. */
export const isDone = (sent: Sent<unknown, unknown>): boolean => sent.outcome === 'granted' || (sent.outcome === 'found' && !sent.isOther);

/** Whether that is there, or an earlier try that said something else. */
export const isThere = <A, T>(sent: Sent<A, T>): sent is { outcome: 'granted'; context?: A } | Found<T> =>
  sent.outcome === 'granted' || sent.outcome === 'found';

interface Reply<A> {
  answer: ResponseEnvelope<A>;
  /** It may have been a yes: no answer came in time, or the back-end broke down over it. */
  isLost: boolean;
  isBarred: boolean;
}

/** What came of a request, of which nobody has told the user. */
export async function replyTo<A>(request: () => Promise<ResponseEnvelope<A>>): Promise<Reply<A>> {
  const isVisitor = !globals.token;
  try {
    const answer = await quietly(request);
    return { answer, isLost: answer.code === OFFLINE || answer.code === TIMED_OUT, isBarred: false };
  } catch (refusal) {
    if (refusal instanceof Error) throw refusal;
    const answer = refusal as ResponseEnvelope<A>;
    const isBarred = answer.code === INVALID_TOKEN;
    if (isBarred && isVisitor) msg.emit('login:missed');
    // Whatever code a broken answer has.
    return { answer: isBarred ? answer : { ...answer, code: OFFLINE }, isLost: !isBarred, isBarred };
  }
}

/**
 * Sends what must not happen twice, as an order or a payment slip. An answer that was lost may have been a yes: the records
 * tell, at once and before anything else goes out. Made once for each thing that a page sends, since it remembers what the
 * tries without an answer have said:
 *
 *   private readonly file = once(this, {
 *     list: async (ask) => (await ask(() => slips.list.ask()))?.context,
 *     isIt: (one, sent: Slip) => one.account === sent.account && one.remark === sent.remark,
 *   });
 *   …
 *   if (isThere(await this.file(slip, () => slips.add.ask(slip)))) this.ifOnTop(goBack);
 */
export function once<T, B>(page: Pick<VisitCalls, 'isOnTop'>, { list, isIt, mayRefuse, timeOf, idOf }: Records<T, B>) {
  let lost: readonly B[] = [];
  /** The last of them has timed out, and may still come through. */
  let isUnderWay = false;
  let customerId: typeof globals.customerId;
  let isNew = (_: T): boolean => true;

  /** The records, or why they couldn't be had. */
  async function look(): Promise<readonly T[] | Reply<unknown>> {
    const clock = timeOf && clockAhead() === undefined ? askShopTime() : undefined;
    let problem: Reply<unknown> = { answer: { code: OFFLINE, message: '', context: undefined }, isLost: true, isBarred: false };
    const there = await list(async (request) => {
      const reply = await replyTo(request);
      if (reply.answer.code === config.SUCCESS_CODE) return reply.answer;
      problem = reply;
      return null;
    });
    await clock;
    return there ?? (mayRefuse && !problem.isLost && !problem.isBarred ? [] : problem);
  }

  /** Tells new records from those that are there by now. Answers what keeps it from that. */
  async function remember(): Promise<Reply<unknown> | undefined> {
    if (timeOf) {
      const [since, ahead] = [Date.now() - SKEW, clockAhead()];
      // The shop's clock may not be known before the look, and the phone's may have been set by then.
      isNew = (one) => momentOf(timeOf(one)) >= since + (ahead ?? clockAhead() ?? 0);
    } else if (idOf) {
      const there = await look();
      if ('answer' in there) return there;
      const known = new Set(there.map((one) => String(idOf(one))));
      isNew = (one) => !known.has(String(idOf(one)));
    }
    return undefined;
  }

  /** One of the tries without an answer that has come through; if it can be, the one that says what is sent now. */
  function find(there: readonly T[], sent: B): Found<T> | undefined {
    const fresh = there.filter(isNew);
    const recordOf = (tried: B) => fresh.find((one) => isIt(one, tried));
    const isSame = (tried: B) => JSON.stringify(tried) === JSON.stringify(sent);
    const through = lost.filter(recordOf);
    const tried = through.find(isSame) ?? through[0];
    return tried === undefined ? undefined : { outcome: 'found', record: recordOf(tried)!, isOther: !isSame(tried) };
  }

  function settle<S extends Sent<unknown, T>>(outcome: S): S {
    lost = [];
    if (outcome.outcome === 'found' && outcome.isOther) tip(EARLIER);
    return outcome;
  }

  function fail({ answer, isBarred }: Reply<unknown>): { outcome: 'barred' | 'lost' } {
    if (!isBarred) tip(reasonOf(answer));
    return { outcome: isBarred ? 'barred' : 'lost' };
  }

  /** For what a page asks before it sends: whether an earlier try has come through. Nothing: none has. */
  async function earlier(sent: B): Promise<Found<T> | { outcome: 'barred' | 'lost' } | undefined> {
    // Whose login has ended mostly comes back.
    if (globals.customerId && globals.customerId !== customerId) lost = [];
    if (!lost.length) return undefined;
    let there = await look();
    if (isUnderWay && !('answer' in there) && !find(there, sent)) {
      await new Promise((ready) => setTimeout(ready, BOOKING));
      there = await look();
    }
    if ('answer' in there) return fail(there);
    isUnderWay = false;
    const found = find(there, sent);
    return found && settle(found);
  }

  async function send<A>(sent: B, request: () => Promise<ResponseEnvelope<A>>, { codes = [] }: Pick<AskOptions, 'codes'> = {}): Promise<Sent<A, T>> {
    const sender = globals.customerId;
    const known = await earlier(sent);
    if (known) return known;
    const problem = lost.length ? undefined : await remember();
    if (problem) return fail(problem);
    // Somebody else has logged in, in whose name it would go out.
    if (globals.customerId !== sender) return { outcome: 'barred' };
    customerId = sender;

    const reply = await replyTo(request);
    const { answer, isLost, isBarred } = reply;
    const isGranted = answer.code === config.SUCCESS_CODE;
    if (isLost) lost = [...lost, sent];
    isUnderWay = answer.code === TIMED_OUT;
    const there = isGranted || isBarred || !lost.length ? [] : await look();
    // An answer that comes once the page is covered or left concerns the one on top.
    if (!page.isOnTop()) msg.emit('page:outdated');
    if (isGranted) return settle({ outcome: 'granted', context: answer.context });
    const found = 'answer' in there ? undefined : find(there, sent);
    if (found) return settle(found);
    if (isLost || isBarred) return fail(reply);
    if (codes !== 'all' && !codes.includes(answer.code)) tip(reasonOf(answer));
    return { outcome: 'refused', answer };
  }

  return Object.assign(send, { earlier });
}
