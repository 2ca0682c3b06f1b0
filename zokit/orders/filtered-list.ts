import type { Id } from '../../api/client';
import { plainText } from '../../core/plain-text';
import { Actor, Store } from '../../core/quorra';

type Query = Readonly<Record<string, string | null | undefined>>;

interface ListState {
  /** Of the chosen tab; empty until one is chosen. */
  key: string;
  /** What the rows are asked for with. */
  form: Query;
}

class FilterActor extends Actor<ListState> {
  constructor(private readonly form: Query) {
    super();
  }

  defaultState(): ListState {
    return { key: '', form: this.form };
  }
}

/** Which rows a list of orders or the like shows: those of a tab, or what is found there by words. */
export class FilteredListStore extends Store<FilterActor> {
  /** Asked for until the buyer chooses. */
  protected readonly firstForm: Query = {};
  private renewRows: () => unknown = () => undefined;

  /** What a tab asks for: a field with its value, as "flowState-AUDIT", or nothing. */
  protected formOf(key: string): Query {
    const [field = '', value] = key.split('-');
    return value ? { [field]: value } : {};
  }

  bindActor() {
    return [new FilterActor(this.firstForm)];
  }

  /** Begins with the tab that the page is opened for; a link may name it by a number. */
  init(tabKey: Id = ''): void {
    this.changeTopActive(plainText(tabKey));
  }

  /** The list hands over how it is brought up to date. */
  initToRefresh(_: unknown, renew: () => unknown): void {
    this.renewRows = renew;
  }

  /** Brings the rows up to date where they are. */
  renew(): unknown {
    return this.renewRows();
  }

  changeTopActive(key: string): void {
    if (key !== this.state().key) this.set({ key, form: this.formOf(key) });
  }

  /** Each letter searches. */
  handleQueryString(keywords: string): void {
    this.set({ form: { ...this.formOf(this.state().key), keywords } });
  }
}
