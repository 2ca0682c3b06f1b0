/*
 * Checks a store that joins the states of two actors, the values derived from it, and the
 * components that read it. Both actors handle `lineAdded`, so one dispatch changes the state of
 * each; `CartStore` turns method calls into dispatches. The page tests count drawings in `draws`
 * and gather the stores that pages receive in `stores`, which lets a test change a page's store
 * from outside. Both are emptied before each page test.
 */
import { act, render, screen } from '@testing-library/react-native';
import { produce } from 'immer';
import { StrictMode, useState } from 'react';
import { Text } from 'react-native';

import { Action, ActionType, Actor, QL, Relax, Store, StoreProvider, noop, relaxed, type ActionName } from './quorra';

interface Line {
  readonly id: string;
  readonly count: number;
}

interface CartState {
  readonly lines: readonly Line[];
  readonly address: { readonly city: string };
}

const lineAdded: ActionName<Line> = 'line:added';
const lineChanged: ActionName<{ id: string; count: number }> = 'line:changed';
const { emptied } = ActionType('emptied');

class CartActor extends Actor<CartState> {
  defaultState(): CartState {
    return { lines: [], address: { city: '上海' } };
  }

  @Action(lineAdded)
  add(state: CartState, line: Line) {
    return { ...state, lines: [...state.lines, line] };
  }

  @Action(lineChanged)
  change(state: CartState, { id, count }: { id: string; count: number }) {
    // Immer hands back the same state when the count is what it was, so such a change redraws
    // nobody. An unknown `id` throws, as `find` gives nothing to write to.
    return produce(state, (draft) => {
      draft.lines.find((line) => line.id === id)!.count = count;
    });
  }

  @Action(emptied)
  empty() {
    return this.defaultState();
  }
}

interface TitleState {
  readonly title: string;
  readonly additions: number;
}

class TitleActor extends Actor<TitleState> {
  defaultState() {
    return { title: '', additions: 0 };
  }

  @Action(lineAdded)
  count(state: TitleState) {
    return { ...state, additions: state.additions + 1 };
  }
}

let sums = 0;
const sumQL = QL('sum', ['lines', (lines: readonly Line[]) => ((sums += 1), lines.reduce((sum, { count }) => sum + count, 0))]);
/**
 * The inputs are handed in order to the function at the end: the city by its path, the sum by
 * another query, so `上海` and 2 give `上海2`.
 */
const labelQL = QL('label', [['address', 'city'], sumQL, (city: string, sum: number) => `${city}${sum}`]);

class CartStore extends Store<CartActor | TitleActor> {
  bindActor() {
    return [new CartActor(), new TitleActor()];
  }

  add(id: string, count = 1) {
    this.dispatch(lineAdded, { id, count });
  }

  change(id: string, count: number) {
    this.dispatch(lineChanged, { id, count });
  }

  empty = () => this.dispatch(emptied);
}

describe('a store', () => {
  it('hands an action to every actor that handles it and shows their states as one', () => {
    const store = new CartStore();
    store.add('a');
    expect(store.state()).toEqual({ lines: [{ id: 'a', count: 1 }], address: { city: '上海' }, title: '', additions: 1 });
    store.empty();
    expect(store.state().lines).toEqual([]);
  });

  it('keeps nested records and payloads from stray writes', () => {
    const store = new CartStore();
    store.add('a');
    const { address, lines } = store.state();
    // `Object.isFrozen` looks at one level, so the record, the list and the line from the payload
    // are each asked. The spreading in `add` freezes nothing by itself.
    expect([address, lines, lines[0]].map(Object.isFrozen)).toEqual([true, true, true]);
  });

  it('shows earlier dispatches inside a transaction, which its watchers see as one change, even when it fails', () => {
    const store = new CartStore();
    const seen: number[] = [];
    const Watch = StoreProvider(class extends CartStore {
      /**
       * A constructor that returns an object makes `new` yield that object, so the page works on
       * the very store the test holds.
       */
      constructor() {
        super();
        return store;
      }
    })(Relax(({ relaxProps: { lines } }) => (seen.push(lines.length), null), relaxed<CartStore>()({ lines: 'lines' })));
    render(<Watch />);
    act(() => {
      expect(() =>
        store.transaction(() => {
          store.add('a');
          store.transaction(() => store.add('b'));
          expect(store.state().lines).toHaveLength(2);
          throw new Error('late fault');
        }),
      ).toThrow('late fault');
    });
    // One drawing at the start and one after the outer transaction. A 1 would mean that the inner
    // one had announced itself, a missing 2 that the error had swallowed the change.
    expect(seen).toEqual([0, 2]);
  });

  it('derives values from state, paths and other derived values, and only when an input changed', () => {
    const [first, second] = [new CartStore(), new CartStore()];
    first.add('a', 2);
    sums = 0;
    expect(first.bigQuery(labelQL)).toBe('上海2');
    expect(second.bigQuery(labelQL)).toBe('上海0');
    expect([first.bigQuery(sumQL), second.bigQuery(sumQL)]).toEqual([2, 0]);
    // Both stores share the queries but hold different lines, so each needs one calculation, and
    // asking again in turns adds none. The change to 5 then adds one, for `first`.
    expect(sums).toBe(2);
    first.change('a', 5);
    expect(first.bigQuery(labelQL)).toBe('上海5');
    expect(sums).toBe(3);
  });

  it('keeps a derived value that says the same as before', () => {
    const idsQL = QL('ids', ['lines', (lines: readonly Line[]) => lines.map(({ id }) => id)]);
    const store = new CartStore();
    store.add('a', 2);
    const ids = store.bigQuery(idsQL);
    store.change('a', 5);
    // `map` builds a new array from the changed lines, but it holds just `a` as before, and `toBe`
    // asks for the earlier array itself.
    expect(store.bigQuery(idsQL)).toBe(ids);
  });
});

describe('a page', () => {
  const draws: Record<string, number> = {};
  const drawn = (name: string) => (draws[name] = (draws[name] ?? 0) + 1);
  beforeEach(() => Object.keys(draws).forEach((name) => delete draws[name]));

  // Pressing reaches the store's own `add`, although `noop` is what is listed under that name.
  const Count = Relax(({ relaxProps: { sum, add } }) => {
    drawn('count');
    return <Text onPress={() => add('x')}>{`${sum} pieces`}</Text>;
  }, relaxed<CartStore>()({ sum: sumQL, add: noop }));

  const City = Relax(({ relaxProps: { address } }) => {
    drawn('city');
    return <Text>{address.city}</Text>;
  }, relaxed<CartStore>()({ address: 'address' }));

  const stores: CartStore[] = [];
  const Cart = StoreProvider(CartStore, { debug: false })(({ store, isOpen }: { store: CartStore; isOpen?: boolean }) => {
    drawn('page');
    if (!stores.includes(store)) stores.push(store);
    return (
      <>
        <City />
        {isOpen ? <Count /> : null}
      </>
    );
  });
  beforeEach(() => (stores.length = 0));

  it('redraws only the components that read what changed', () => {
    render(<Cart isOpen />);
    act(() => screen.getByText('0 pieces').props.onPress());
    screen.getByText('1 pieces');
    expect(draws).toEqual({ page: 1, city: 1, count: 2 });
    act(() => stores[0]!.change('x', 1));
    expect(draws).toEqual({ page: 1, city: 1, count: 2 });
  });

  it('does not redraw its components when it is redrawn itself, and shows late ones the present state', () => {
    const page = render(<Cart />);
    act(() => stores[0]!.add('a', 3));
    page.rerender(<Cart isOpen />);
    screen.getByText('3 pieces');
    // Adding the line drew nothing, since neither the page nor `City` reads `lines`. The page's
    // second drawing stops short of `City`, and `Count` starts with 3 instead of correcting a 0.
    expect(draws).toEqual({ page: 2, city: 1, count: 1 });
  });

  it('gives each mounted page a store of its own, one inside another included', () => {
    const Outer = StoreProvider(CartStore)(({ store }: { store: CartStore }) => {
      if (!stores.includes(store)) stores.push(store);
      return (
        <>
          <Count />
          <Cart isOpen />
        </>
      );
    });
    render(<Outer />);
    // The outer page is drawn first, so `stores[0]` is its store. `getByText` fails on two
    // matches, so 7 and 0 each stand in one place.
    act(() => stores[0]!.add('a', 7));
    screen.getByText('7 pieces');
    screen.getByText('0 pieces');
    expect(stores).toHaveLength(2);
  });

  it('survives the double mounting of development', () => {
    let rename: (name: string) => void;
    const Framed = () => {
      const [name, setName] = useState('first');
      rename = setName;
      return (
        <>
          <Text>{name}</Text>
          <Cart isOpen />
        </>
      );
    };
    render(<StrictMode><Framed /></StrictMode>);
    act(() => screen.getByText('0 pieces').props.onPress());
    act(() => rename('second'));
    // Strict mode has unmounted and mounted the effects again, and the parent has been redrawn;
    // the press still shows, so the store was neither replaced nor emptied.
    screen.getByText('1 pieces');
    expect(stores).toHaveLength(1);
  });
});
