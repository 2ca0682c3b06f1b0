import { queryServerTime } from '../../core/ask-shop-time';
import { config } from '../../core/config';
import { Fetch, reasonOf, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { tipped } from '../../core/page';
import { withSameParts } from '../../core/selection';
import { momentOf, shopNow } from '../../core/shop-time';

type Values = Readonly<Record<string, unknown>>;

export interface RowSource<Row, Answer> {
  /** Back-end path; when it is empty the rows are `dataSource` and nothing is requested. */
  url: string;
  /** Sent with every page. Other values load the list anew. */
  params: object;
  /** Reads what is sent too, but doesn't decide which rows there are. Asked before every page. */
  moreParams?: () => Promise<object>;
  pageSize: number;
  /** Whether there is more than the first page. */
  isPagination: boolean;
  /** Where the rows are in the envelope, as "context.orders.content"; the usual places are known. */
  dataPropsName: string;
  /** Paths in the answer's `context` whose values the rows get. */
  otherProps: readonly string[];
  /** Reads the server's time before every load. */
  getServerTime: boolean;
  dataSource: readonly Row[];
  /** Gets each answer once its rows are in. */
  onDataReached?: (answer: ResponseEnvelope<Answer>) => void;
  /** The rows that were there are up to date, or gone: no further page, but a load or renewal. */
  onRenewed?: () => void;
  /**
   * How often something has happened that keeps rows which are there from coming again. After that they are brought up to
   * date before the next page, which would else leave out as many: the back-end counts without them.
   */
  losses?: () => number;
  /**
   * For what presses on the rows have changed. Called as they are asked for anew; what it answers is called once they are in,
   * and forgets what was pressed before they were asked for. Of later presses they may not know.
   */
  onAsked?: () => () => void;
}

/** For `onDataReached`: tells the user why there are no rows. */
export function tellRefusal({ code, message }: ResponseEnvelope): void {
  if (code !== config.SUCCESS_CODE) tip(message);
}

export interface RowState<Row> {
  isFirstLoading: boolean;
  dataSource: readonly Row[];
  noMore: boolean;
  /** A load is running. */
  refreshing: boolean;
  /** What did not arrive: the first page, or the next one. */
  failed: 'load' | 'page' | null;
  serverTime: number;
  otherPropsObject: Values;
}

const isRecord = (value: unknown): value is Values => typeof value === 'object' && value !== null && !Array.isArray(value);

const at = (value: unknown, path: string): unknown =>
  path.split('.').reduce((found, key) => (isRecord(found) ? found[key] : undefined), value);

/** Fields of the answer's `context` that hold rows, and where in them; the first that is there counts. */
const usualPlaces = [
  ['esGoodsInfoPage', 'esGoodsInfoPage.content'],
  ['content', 'content'],
  ['goodsInfos', 'goodsInfos.content'],
  ['couponViews', 'couponViews.content'],
  ['esGoodsInfoResponse', 'esGoodsInfoResponse.esGoodsInfoPage.content'],
  ['couponCodeVos', 'couponCodeVos.content'],
  ['grouponCenterVOList', 'grouponCenterVOList.content'],
  ['pointsGoodsVOPage', 'pointsGoodsVOPage.content'],
  ['pointsCouponVOPage', 'pointsCouponVOPage.content'],
  ['declareOrderVOList', 'declareOrderVOList'],
] as const;

function rowsIn(answer: ResponseEnvelope, path: string): readonly object[] {
  const usual = usualPlaces.find(([field]) => at(answer.context, field) != null);
  const rows = path ? at(answer, path) : usual && at(answer.context, usual[1]);
  return Array.isArray(rows) ? rows : [];
}

const merged = (old: unknown, next: unknown): unknown => {
  if (Array.isArray(old) && Array.isArray(next)) return [...old, ...next];
  if (!isRecord(old) || !isRecord(next)) return next;
  return { ...old, ...Object.fromEntries(Object.entries(next).map(([key, value]) => [key, merged(old[key], value)])) };
};

/** Rows that came together, and what came beside them. */
interface RowPage<Row> {
  rows: readonly Row[];
  values: Values;
}

/** The same text for equal values, whatever the order of their keys. */
export const textOf = (value: object): string =>
  JSON.stringify(value, (_, part: unknown) =>
    part && typeof part === 'object' && !Array.isArray(part)
      ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1)))
      : part,
  );

/** Most pages that are brought up to date at once: those around what the user sees. The others keep their rows. */
const MOST_RENEWED = 20;

interface Answered<Row, Answer> {
  envelope: ResponseEnvelope<Answer>;
  page: RowPage<Row>;
  isRefused: boolean;
}

async function fetchPage<Row, Answer>(source: RowSource<Row, Answer>, pageNum: number): Promise<Answered<Row, Answer>> {
  const { url, params, moreParams, pageSize, dataPropsName, otherProps } = source;
  const more = moreParams && (await moreParams());
  const body = JSON.stringify({ ...params, ...more, pageNum, pageSize });
  const envelope = await Fetch<Answer>(url, { method: 'POST', body });
  const values = envelope.context ? Object.fromEntries(otherProps.map((path) => [path, at(envelope.context, path) || {}])) : {};
  // A row needs what came with its own page, however long the list grows.
  const rows = rowsIn(envelope, dataPropsName).map((row) => ({ ...row, _otherProps: values })) as unknown as Row[];
  // Without a record a list has failed to come; further on that is its end.
  const isRefused = !rows.length && (envelope.code !== config.SUCCESS_CODE || (!pageNum && envelope.context == null));
  return { envelope, page: { rows, values }, isRefused };
}

function noAnswer(reason: unknown): null {
  tipped(reason);
  return null;
}

/** Null stands for a page that did not come. */
async function fetchPages<Row, Answer>(source: RowSource<Row, Answer>, from: number, count: number) {
  const time = source.getServerTime ? await queryServerTime().catch(noAnswer) : undefined;
  const ask = (_: unknown, place: number) => (time === null ? null : fetchPage(source, from + place).catch(noAnswer));
  return { serverTime: momentOf(time?.context), answers: await Promise.all(Array.from({ length: source.url ? count : 0 }, ask)) };
}

/** The rows before any request, and all that a list without a path has. */
const own = <Row>({ url, dataSource, pageSize }: RowSource<Row, never>) => ({
  dataSource: url ? [] : dataSource,
  noMore: !url && dataSource.length < pageSize,
});

/** Loads the rows of one list, page by page. What a newer load has replaced, or nobody shows any more, is dropped. */
export class PagedRows<Row, Answer> {
  state: RowState<Row>;
  private readonly turns = latest();
  private pages: readonly RowPage<Row>[] = [];
  /** What the pages answer; empty before there is an answer. */
  private question = '';
  /** Whose rows they are. Each customer has prices and orders of his own, and still sees them when his login has ended. */
  private customerId = '';
  private losses?: number;
  private isAsking = false;
  /**
   * Whether a page follows. The list on the screen asks for it once at each of its lengths, and isn't heard during a load:
   * that then asks by itself.
   */
  private next: 'unknown' | 'wanted' | 'none' = 'unknown';
  /** Place of the last row in sight. */
  private lastSeen = 0;
  /** Of the last load. */
  private minute = 0;
  private readonly listeners = new Set<() => void>();

  constructor(public source: RowSource<Row, Answer>) {
    this.state = {
      ...own(source),
      isFirstLoading: !!source.url || source.getServerTime,
      refreshing: false,
      failed: null,
      serverTime: 0,
      otherPropsObject: {},
    };
  }

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** Loads from the first page, if wanted with other properties than the list's own. */
  readonly load = (changes?: Partial<RowSource<Row, Answer>>): Promise<void> => this.begin({ ...this.source, ...changes });

  /** Brings the rows that are there up to date, so that the user keeps the place. What is due tells something else by now, if only by the clock. */
  readonly renew = (isDue = false): Promise<void> => this.begin(this.source, true, isDue);

  readonly onSeen = ({ viewableItems }: { viewableItems: readonly { index: number | null }[] }): void => {
    this.lastSeen = viewableItems.at(-1)?.index ?? this.lastSeen;
  };

  private async begin(source: RowSource<Row, Answer>, isRenewal = false, isDue = false): Promise<void> {
    const isLast = this.turns();
    this.customerId = globals.customerId || this.customerId;
    const question = textOf([this.customerId, source.url, source.params]);
    const isSame = question === this.question;
    const isInPlace = isRenewal && isSame;
    const old = isInPlace ? this.pages : [];
    const count = isRenewal ? Math.min(this.pages.length, MOST_RENEWED) || 1 : 1;
    const from = Math.max(Math.min(Math.floor(this.lastSeen / source.pageSize) - MOST_RENEWED / 2, old.length - count), 0);
    const losses = source.losses?.();
    const forget = source.onAsked?.();
    this.isAsking = true;
    if (!isInPlace) this.set({ refreshing: true });

    const { serverTime, answers } = await fetchPages(source, from, count);
    if (!isLast()) return;

    this.isAsking = false;
    const done = { isFirstLoading: false, refreshing: false, failed: null, serverTime: serverTime || this.state.serverTime };
    if (!source.url) {
      [this.question, this.pages] = ['', []];
      return this.set({ ...own(source), ...done });
    }
    const missing = answers.findIndex((answer) => !answer || answer.isRefused);
    // What is a little old serves better than nothing.
    if (missing >= 0 && isSame) return this.keep(isRenewal ? null : answers[0]);

    const got = answers.slice(0, missing < 0 ? count : missing).map((answer) => answer!);
    this.question = missing ? question : '';
    this.losses = losses;
    // Rows that have not changed are not drawn again, but for what they tell by the clock.
    const minute = Math.floor(shopNow() / 60_000);
    const isLater = isDue || minute !== this.minute;
    this.minute = minute;
    const pages = got.map(({ page }, place) => (isLater ? page : withSameParts(old[from + place], page)));
    const { next } = this;
    this.next = missing > 0 ? 'wanted' : 'unknown';
    this.put([...old.slice(0, from), ...pages, ...old.slice(from + count)], { ...done, failed: missing < 0 ? null : missing ? 'page' : 'load' });
    forget?.();
    this.source.onRenewed?.();
    for (const answer of got.length ? got : answers.slice(0, 1)) if (answer) this.source.onDataReached?.(answer.envelope);
    if (missing < 0 && (next === 'wanted' || (next === 'none' && !this.state.noMore))) void this.loadNext();
  }

  /** Leaves the rows as they are. */
  private keep(refused: Answered<Row, Answer> | null | undefined): void {
    this.set({ refreshing: false, failed: this.next === 'wanted' ? 'page' : null });
    if (refused) tip(reasonOf(refused.envelope));
  }

  /** Adds the next page. One that could not be had is asked for again the next time. */
  readonly loadNext = async (): Promise<void> => {
    const { source } = this;
    if (!source.url || !source.isPagination || !this.state.dataSource.length || this.next === 'none') return;
    this.next = 'wanted';
    if (this.isAsking) return;
    this.set({ failed: null });
    // It goes on to the next page by itself.
    if (source.losses?.() !== this.losses) return this.renew();

    const isLast = this.turns();
    this.isAsking = true;
    const answer = await fetchPage(source, this.pages.length).catch(noAnswer);
    if (!isLast()) return;

    this.isAsking = false;
    if (!answer || answer.isRefused) return this.keep(answer);
    const hasRows = answer.page.rows.length > 0;
    this.next = hasRows ? 'unknown' : 'none';
    this.put([...this.pages, answer.page]);
    if (hasRows) this.source.onDataReached?.(answer.envelope);
  };

  /** Shows the rows of these pages. */
  private put(pages: readonly RowPage<Row>[], change?: Partial<RowState<Row>>): void {
    const { dataSource, otherPropsObject } = this.state;
    const rows = pages.flatMap((page) => page.rows);
    const isOther = rows.length !== dataSource.length || rows.some((row, place) => row !== dataSource[place]);
    const values = pages.reduce<Values>((all, page) => merged(all, page.values) as Values, {});
    this.pages = pages.slice(0, pages.map((page) => page.rows.length > 0).lastIndexOf(true) + 1);
    this.set({
      dataSource: isOther ? rows : dataSource,
      noMore: (pages.at(-1)?.rows.length ?? 0) < this.source.pageSize,
      otherPropsObject: withSameParts(otherPropsObject, values),
      ...change,
    });
  }

  /** Shows rows that the page has brought itself. */
  show(dataSource: readonly Row[]): void {
    this.set({ dataSource, noMore: true });
  }

  /** Drops all answers that are still on their way. */
  readonly stop = (): void => {
    this.turns();
  };

  private set(change: Partial<RowState<Row>>): void {
    this.state = { ...this.state, ...change };
    for (const listener of [...this.listeners]) listener();
  }
}
