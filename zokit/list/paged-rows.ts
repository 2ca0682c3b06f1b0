import { config } from '../../core/config';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';
import { queryServerTime } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';

type Values = Readonly<Record<string, unknown>>;

export interface RowSource<Row, Answer> {
  /** Back-end path; when it is empty the rows are `dataSource` and nothing is requested. */
  url: string;
  /** Sent with every page. Other values load the list anew. */
  params: object;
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

const isRefused = ({ answer }: { answer: ResponseEnvelope }): boolean => answer.code !== config.SUCCESS_CODE;

interface RowPage<Row, Answer> {
  answer: ResponseEnvelope<Answer>;
  values: Values;
  rows: readonly Row[];
}

async function fetchPage<Row, Answer>(source: RowSource<Row, Answer>, pageNum: number): Promise<RowPage<Row, Answer>> {
  const { url, params, pageSize, dataPropsName, otherProps } = source;
  const answer = await Fetch<Answer>(url, { method: 'POST', body: JSON.stringify({ ...params, pageNum, pageSize }) });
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
  private turn = 0;
  private pageNum = 0;
  /** Set while no next page may be asked for: during a request, and for good once a page has come back empty. */
  private isBusy = false;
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
  readonly load = async (changes?: Partial<RowSource<Row, Answer>>): Promise<void> => {
    const source = { ...this.source, ...changes };
    const turn = ++this.turn;
    this.isBusy = true;
    this.pageNum = 0;
    this.set({ noMore: false, refreshing: true });

    const time = source.getServerTime ? await queryServerTime().catch(noAnswer) : undefined;
    if (turn !== this.turn) return;
    const page = source.url && time !== null ? await fetchPage(source, 0).catch(noAnswer) : null;
    if (turn !== this.turn) return;

    const rows = source.url ? (page?.rows ?? []) : source.dataSource;
    this.isBusy = !source.url;
    this.set({
      isFirstLoading: false,
      refreshing: false,
      dataSource: rows,
      noMore: rows.length < source.pageSize,
      failed: source.url && !rows.length && (!page || isRefused(page)) ? 'load' : null,
      serverTime: time?.context || this.state.serverTime,
      otherPropsObject: page?.values ?? {},
    });
    if (page) this.source.onDataReached?.(page.answer);
  };

  /** Adds the next page. One that could not be had is asked for again the next time. */
  readonly loadNext = async (): Promise<void> => {
    const { source, turn } = this;
    if (this.isBusy || !source.isPagination || !this.state.dataSource.length) return;
    this.isBusy = true;
    this.pageNum += 1;
    this.set({ failed: null });

    const page = await fetchPage(source, this.pageNum).catch(noAnswer);
    if (turn !== this.turn) return;

    if (!page || isRefused(page)) {
      this.pageNum -= 1;
      this.isBusy = false;
      this.set({ failed: 'page' });
      if (page) msg.emit('app:tip', page.answer.message);
      return;
    }
    const { answer, values, rows } = page;
    if (!rows.length) {
      this.pageNum -= 1;
      this.set({ noMore: true });
      return;
    }
    this.isBusy = false;
    this.set({
      dataSource: [...this.state.dataSource, ...rows],
      noMore: rows.length < source.pageSize,
      // Every row is drawn again for another record.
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
    this.turn += 1;
  };

  private set(change: Partial<RowState<Row>>): void {
    this.state = { ...this.state, ...change };
    for (const listener of [...this.listeners]) listener();
  }
}
