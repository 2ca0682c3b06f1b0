import { queryServerTime } from '../../core/ask-shop-time';
import { config } from '../../core/config';
import { Fetch, reasonOf, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { latest } from '../../core/latest';
import { momentOf } from '../../core/shop-time';
import { tip } from '../../core/msg';
import { tipped } from '../../core/page';
import { withSameParts } from '../../core/selection';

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
   * Rows that are there would no longer come. They are brought up to date before the next page, which would else leave out
   * as many: the back-end counts without them.
   */
  hasGaps?: () => boolean;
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

interface RowPage<Row, Answer> {
  answer: ResponseEnvelope<Answer>;
  values: Values;
  rows: readonly Row[];
}

/** A granted answer without a record has failed as well: only a list can be empty. */
const isRefused = ({ answer, rows }: RowPage<unknown, unknown>): boolean =>
  !rows.length && (answer.code !== config.SUCCESS_CODE || answer.context == null);

/** The same text for equal values, whatever the order of their keys. */
export const textOf = (value: object): string =>
  JSON.stringify(value, (_, part: unknown) =>
    part && typeof part === 'object' && !Array.isArray(part)
      ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1)))
      : part,
  );

/** What rows are the answer to. Each customer has prices and orders of his own. */
const questionOf = ({ url, params }: { url: string; params: object }): string => textOf([globals.customerId, url, params]);

/** Most pages that are brought up to date at once: those around what the user sees. The others keep their rows. */
const MOST_RENEWED = 20;

/** Pages that are asked for together. */
interface Range {
  from: number;
  count: number;
}

const firstPage: Range = { from: 0, count: 1 };

/** The rows once the pages of a range have come: in their place among the old ones. Tells whether the last row is one of theirs. */
export function rowsAfter<Row>(old: readonly Row[], pages: readonly { rows: readonly Row[] }[], { from, count }: Range, pageSize: number) {
  const rest = old.slice((from + count) * pageSize);
  return { rows: [...old.slice(0, from * pageSize), ...pages.flatMap(({ rows }) => rows), ...rest], hasLast: !rest.length };
}

async function fetchPage<Row, Answer>(source: RowSource<Row, Answer>, pageNum: number): Promise<RowPage<Row, Answer>> {
  const { url, params, moreParams, pageSize, dataPropsName, otherProps } = source;
  const more = moreParams && (await moreParams());
  const body = JSON.stringify({ ...params, ...more, pageNum, pageSize });
  const answer = await Fetch<Answer>(url, { method: 'POST', body });
  const values = answer.context ? Object.fromEntries(otherProps.map((path) => [path, at(answer.context, path) || {}])) : {};
  // A row needs what came with its own page, however long the list grows.
  const rows = rowsIn(answer, dataPropsName).map((row) => ({ ...row, _otherProps: values }));
  return { answer, values, rows: rows as unknown as Row[] };
}

function noAnswer(reason: unknown): null {
  tipped(reason);
  return null;
}

/** Loads the rows of one list, page by page. What a newer load has replaced, or nobody shows any more, is dropped. */
export class PagedRows<Row, Answer> {
  state: RowState<Row>;
  private readonly turns = latest();
  /** The last page whose rows are there. */
  private pageNum = 0;
  /** What the rows that are there answer. */
  private question = '';
  private isAsking = false;
  /** There is no next page: the last one has come back empty. Holds until the next load. */
  private hasEnded = false;
  /** Place of the last row in sight. */
  private lastSeen = 0;
  private readonly listeners = new Set<() => void>();

  constructor(public source: RowSource<Row, Answer>) {
    const { url, getServerTime, dataSource, pageSize } = source;
    this.state = {
      isFirstLoading: !!url || getServerTime,
      dataSource: url ? [] : dataSource,
      noMore: !url && dataSource.length < pageSize,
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

  /** Brings the rows that are there up to date, so that the user keeps the place. */
  readonly renew = (): Promise<void> => {
    const count = Math.min(this.pageNum + 1, MOST_RENEWED);
    const middle = Math.floor(this.lastSeen / this.source.pageSize);
    const from = Math.min(Math.max(middle - MOST_RENEWED / 2, 0), this.pageNum + 1 - count);
    return this.begin(this.source, { from, count }, true);
  };

  readonly onSeen = ({ viewableItems }: { viewableItems: readonly { index: number | null }[] }): void => {
    this.lastSeen = viewableItems.at(-1)?.index ?? this.lastSeen;
  };

  private async begin(source: RowSource<Row, Answer>, wanted = firstPage, isRenewal = false): Promise<void> {
    const isLast = this.turns();
    const question = questionOf(source);
    const { dataSource } = this.state;
    const isSame = question === this.question && dataSource.length > 0;
    const isInPlace = isRenewal && isSame;
    const range = isSame ? wanted : { ...wanted, from: 0 };
    this.isAsking = true;
    if (!isInPlace) this.set({ refreshing: true });

    const time = source.getServerTime ? await queryServerTime().catch(noAnswer) : undefined;
    if (!isLast()) return;
    const numbers = source.url ? Array.from({ length: range.count }, (_, place) => range.from + place) : [];
    const pages = await Promise.all(numbers.map((pageNum) => (time === null ? null : fetchPage(source, pageNum).catch(noAnswer))));
    if (!isLast()) return;

    this.isAsking = false;
    const missing = pages.findIndex((page) => !page || isRefused(page));
    const hasLostLogin = isRenewal && !globals.customerId && dataSource.length > 0;
    if (missing >= 0 && (isSame || hasLostLogin)) return this.keepRows(isRenewal ? null : pages[0]);

    const got = (missing < 0 ? pages : pages.slice(0, missing)) as RowPage<Row, Answer>[];
    this.question = question;
    this.hasEnded = !source.url;
    const next = this.taken(source, got, range, isInPlace ? dataSource : []);
    this.set({
      ...next,
      isFirstLoading: false,
      refreshing: false,
      failed: missing < 0 ? null : next.dataSource.length ? 'page' : 'load',
      serverTime: momentOf(time?.context) || this.state.serverTime,
    });
    this.source.onRenewed?.();
    for (const page of got.length ? got : pages.slice(0, 1)) if (page) this.source.onDataReached?.(page.answer);
  }

  /** Rows that are a little old serve better than none, also to a customer whose login has ended. */
  private keepRows(refused: RowPage<Row, Answer> | null | undefined): void {
    this.set({ refreshing: false });
    if (refused) tip(reasonOf(refused.answer));
  }

  /** What has come with the pages, among the old rows that stay. */
  private taken(source: RowSource<Row, Answer>, pages: readonly RowPage<Row, Answer>[], range: Range, old: readonly Row[]) {
    const { pageSize, dataSource: own } = source;
    const { rows, hasLast } = source.url ? rowsAfter(old, pages, range, pageSize) : { rows: own, hasLast: true };
    if (hasLast) this.pageNum = Math.max(range.from + pages.length - 1, 0);
    const lastPage = source.url ? (pages.at(-1)?.rows ?? []) : own;
    const values = pages.reduce<Values>((all, page) => merged(all, page.values) as Values, {});
    return {
      // Rows that have not changed are not drawn again.
      dataSource: old.length ? withSameParts(old, rows) : rows,
      noMore: hasLast ? lastPage.length < pageSize : this.state.noMore,
      otherPropsObject: withSameParts(this.state.otherPropsObject, values),
    };
  }

  /** Adds the next page. One that could not be had is asked for again the next time. */
  readonly loadNext = async (): Promise<void> => {
    const { source } = this;
    const canAsk = () => !this.isAsking && !this.hasEnded;
    if (!canAsk() || !source.isPagination || !this.state.dataSource.length) return;
    this.set({ failed: null });
    if (source.hasGaps?.()) {
      await this.renew();
      if (source.hasGaps()) return this.set({ failed: 'page' });
      if (!canAsk() || this.state.noMore) return;
    }

    const isLast = this.turns();
    this.isAsking = true;
    const page = await fetchPage(source, this.pageNum + 1).catch(noAnswer);
    if (!isLast()) return;

    this.isAsking = false;
    if (!page || isRefused(page)) {
      this.set({ failed: 'page' });
      if (page) tip(reasonOf(page.answer));
      return;
    }
    const { answer, values, rows } = page;
    if (!rows.length) {
      this.hasEnded = true;
      this.set({ noMore: true });
      return;
    }
    this.pageNum += 1;
    this.set({
      dataSource: [...this.state.dataSource, ...rows],
      noMore: rows.length < source.pageSize,
      // The list goes through all its rows for another record.
      otherPropsObject: source.otherProps.length ? (merged(this.state.otherPropsObject, values) as Values) : this.state.otherPropsObject,
    });
    this.source.onDataReached?.(answer);
  };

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
