import { Action, ActionType, Actor, QL, Relax, Store, StoreProvider, noop, relaxed, type ActionName, type Relaxed } from './quorra';

/* The type checker is the judge here: a line under "@ts-expect-error" that compiles is an error of its own. */

interface Sku {
  readonly id: string;
  readonly price: number;
}

interface SkuState {
  readonly skus: readonly Sku[];
  readonly filter: { readonly brand: string };
}

const loaded: ActionName<readonly Sku[]> = 'skus:loaded';
const { cleared, priced } = ActionType<{ cleared: void; priced: number }>('cleared', 'priced');

class SkuActor extends Actor<SkuState> {
  defaultState() {
    return { skus: [], filter: { brand: '' } };
  }

  @Action(loaded)
  load(state: SkuState, skus: readonly Sku[]) {
    return { ...state, skus };
  }

  @Action(cleared)
  clear() {
    return this.defaultState();
  }

  // @ts-expect-error the payload is a list of goods
  @Action(loaded)
  wrongPayload(state: SkuState, count: number) {
    return { ...state, skus: state.skus.slice(count) };
  }

  // @ts-expect-error this action has no payload
  @Action(cleared)
  surplusPayload(state: SkuState, skus: readonly Sku[]) {
    return { ...state, skus };
  }

  // @ts-expect-error the state has no such key
  @Action(loaded)
  misspeltKey(state: SkuState, skus: readonly Sku[]) {
    return { ...state, skuss: skus };
  }

  // @ts-expect-error a handler returns the whole state
  @Action(cleared)
  half() {
    return { skus: [] };
  }
}

class PageActor extends Actor<{ page: number }> {
  defaultState() {
    return { page: 0 };
  }
}

const countQL = QL('count', ['skus', (skus: readonly Sku[]) => skus.length]);
const titleQL = QL('title', [countQL, ['filter', 'brand'], 'page', (count: number, brand: string, page: number) => `${brand} ${count} ${page}`]);
const misspeltQL = QL('misspelt', ['skuss', (skus: readonly Sku[]) => skus.length]);
const wrongTypeQL = QL('wrong type', [['filter', 'brand'], (brand: number) => brand]);
const wrongInputQL = QL('wrong input', [countQL, (count: string) => count]);

class SkuStore extends Store<SkuActor | PageActor> {
  bindActor() {
    return [new SkuActor(), new PageActor()];
  }

  select(id: string): string {
    return `${id} of ${this.bigQuery(titleQL)}`;
  }

  neverRun(sku: Sku): void {
    const page: number = this.state().page;
    this.dispatch(loaded, [sku]);
    this.dispatch(cleared);
    this.dispatch(priced, page);
    // @ts-expect-error the state has no such key
    void this.state().skuss;
    // @ts-expect-error the state is readonly
    this.state().page = 1;
    // @ts-expect-error wrong payload
    this.dispatch(loaded, [page]);
    // @ts-expect-error missing payload
    this.dispatch(loaded);
    // @ts-expect-error surplus payload
    this.dispatch(cleared, 1);
    // @ts-expect-error a text that nobody has declared as an action
    this.dispatch('skus:loadde', [sku]);
    // @ts-expect-error an input that the state does not have
    this.bigQuery(misspeltQL);
    // @ts-expect-error an input of another type
    this.bigQuery(wrongTypeQL);
    // @ts-expect-error an input of another type
    this.bigQuery(wrongInputQL);
  }
}

class HalfBoundStore extends Store<SkuActor | PageActor> {
  bindActor() {
    return [new SkuActor()];
  }
}

export const neverRun = (): void => {
  const relaxProps = relaxed<SkuStore>()({ goods: 'skus', title: titleQL, select: noop });

  Relax(({ relaxProps: { goods, title, select } }) => {
    const texts: string[] = [title, select(goods[0]!.id)];
    // @ts-expect-error wrong argument to an operation
    select(1);
    // @ts-expect-error not asked for
    void relaxProps.page;
    return texts.join();
  }, relaxProps);

  const Row = Relax(({ index, relaxProps: { goods } }: Relaxed<typeof relaxProps> & { index: number }) => goods[index]?.id, relaxProps);
  Row({ index: 1 });
  // @ts-expect-error the component's own prop
  Row({});

  // @ts-expect-error misspelt key
  relaxed<SkuStore>()({ goods: 'skuss' });
  // @ts-expect-error misspelt operation
  relaxed<SkuStore>()({ selct: noop });
  // @ts-expect-error a derived value of another state
  relaxed<SkuStore>()({ count: misspeltQL });

  StoreProvider(SkuStore, { debug: false })(({ store, id }: { store: SkuStore; id: string }) => store.select(id));
  // @ts-expect-error the page expects another store
  StoreProvider(SkuStore)(({ store }: { store: HalfBoundStore }) => store.state().page);
  // @ts-expect-error an actor of the store's type is not bound
  StoreProvider(HalfBoundStore);
};

it('runs what compiles', () => {
  const store = new SkuStore();
  store.dispatch(loaded, [{ id: 'a', price: 1 }]);
  expect(store.select('a')).toBe('a of  1 0');
});
