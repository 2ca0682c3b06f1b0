/*
 * Tests reducer pages on the shared application store, with one page of two parts built for the
 * whole file. One test sends commands straight through a proxy, while others mount components that
 * leave their operations in `handles` and count their draws in `draws`. A `load` stays pending in
 * `answers` until a test releases it by id, so the test decides whether an answer comes before or
 * after a page is covered or unmounted. Only the draw counts are reset between tests.
 */
import { act, render, screen } from '@testing-library/react-native';
import { StrictMode } from 'react';
import { Text } from 'react-native';

import { applicationStore, getReducerData, registerReducer } from './application-store';
import { msg } from './msg';
import { useMsg } from './page';
import { part, reducerPage } from './reducer-page';

interface GoodsState {
  readonly isReady: boolean;
  readonly name: string;
  /** Of whoever is logged in. */
  readonly owner?: string;
  readonly filter: { readonly brands: readonly string[] };
}

interface NoticeState {
  readonly isReady: boolean;
  readonly count: number;
}

/**
 * Has no `owner`, so `clean` can't get rid of a customer's value by copying these fields over it;
 * it has to delete the field.
 */
const initialGoods: GoodsState = { isReady: false, name: '', filter: { brands: [] } };
const initialNotice: NoticeState = { isReady: false, count: 0 };

const groupPage = reducerPage('GroupTrial', {
  goods: part(initialGoods, {
    setName(state, name: string) {
      state.name = name;
    },
    bump(state) {
      state.name += '!';
    },
  }),
  notice: part(initialNotice, {
    bump(state) {
      state.count += 1;
    },
  }),
});

const answers = new Map<string, () => void>();
const { page, usePage, useActions } = groupPage.actions((run, state) => ({
  ...run,
  /** Answers when the test says so. */
  async load(id: string) {
    // The promise stores its resolver at once, so `answers` has the id as soon as `load` returns.
    // A second load with the same id would replace the first resolver.
    await new Promise<void>((resolve) => answers.set(id, resolve));
    run.init({ goods: { name: id } });
    return state().goods.name;
  },
}));

const draws = { name: 0, count: 0 };
const handles: Record<string, ReturnType<typeof useActions>> = {};

const Name = ({ id }: { id: string }) => {
  handles[id] = useActions();
  const { isReady, name } = usePage(({ goods }) => ({ isReady: goods.isReady, name: goods.name }));
  draws.name += 1;
  return <Text testID={id}>{isReady ? name : 'loading'}</Text>;
};
const Count = () => {
  const count = usePage(({ notice }) => notice.count);
  draws.count += 1;
  return <Text>{`count ${count}`}</Text>;
};
const Group = page(
  ({ id }: { id: string }) => (
    <>
      <Name id={id} />
      <Count />
    </>
  ),
  () => undefined,
);

/**
 * The async `act` also lets the rest of `load` run, so its `init` has been dispatched and drawn
 * before the next expectation.
 */
const answer = (id: string) => act(async () => answers.get(id)!());
const shown = (id: string) => screen.getByTestId(id).props.children as string;
beforeEach(() => Object.assign(draws, { name: 0, count: 0 }));

it('keeps each part under its own key and hands every command to all parts', () => {
  const run = groupPage.getActionProxy((commands) => commands)(applicationStore.dispatch);
  run.init({ goods: { name: 'a', owner: '林晓梅' } });
  run.bump();
  // `init` named only `goods` but reached `notice` too, hence `isReady` in both; `bump` then made
  // 'a' into 'a!' and the count 0 into 1.
  expect(getReducerData('groupTrialGoods')).toEqual({ isReady: true, name: 'a!', owner: '林晓梅', filter: { brands: [] } });
  expect(getReducerData('groupTrialNotice')).toEqual({ isReady: true, count: 1 });
  run.commonChange([
    { paths: 'goods.filter.brands', value: ['x'] },
    { paths: 'notice.count', value: 9 },
  ]);
  run.commonChange('goods.filter.brands', (brands) => void brands.push('y'));
  expect(getReducerData<GoodsState>('groupTrialGoods').filter.brands).toEqual(['x', 'y']);
  run.set({ notice: { count: 3 } });
  expect(getReducerData<NoticeState>('groupTrialNotice')).toEqual({ isReady: true, count: 3 });
  applicationStore.dispatch({ type: 'GroupTrial_CLEAN' });
  expect(getReducerData('groupTrialGoods')).toEqual(initialGoods);
});

it('redraws only the components whose values have changed', () => {
  render(<Group id="a" />);
  act(() => handles.a!.init({ goods: { name: 'x' } }));
  // `init` gave `Name` its second draw. It made `notice` ready as well, but `Count` selects only
  // `count`, which is still 0.
  expect(draws).toEqual({ name: 2, count: 1 });
  act(() => handles.a!.commonChange('goods.filter.brands', ['x']));
  expect(draws).toEqual({ name: 2, count: 1 });
  expect(shown('a')).toBe('x');
});

it('leaves a covered page as it was, with the answers it still waited for', async () => {
  const Stack = ({ ids }: { ids: string[] }) => ids.map((id) => <Group key={id} id={id} />);
  const stack = render(<Stack ids={['a']} />, { wrapper: StrictMode });
  void handles.a!.load('a');
  await answer('a');
  // Still pending when 'b' covers this page. Its answer must not show in 'b', which has the same
  // store keys, nor in 'a' until 'a' is on top again.
  void handles.a!.load('late a');
  stack.rerender(<Stack ids={['a', 'b']} />);
  expect([shown('a'), shown('b')]).toEqual(['a', 'loading']);
  void handles.b!.load('b');
  await answer('b');
  await answer('late a');
  expect([shown('a'), shown('b')]).toEqual(['a', 'b']);
  stack.rerender(<Stack ids={['a']} />);
  expect(shown('a')).toBe('late a');
});

it('starts every visit afresh and drops the answers of one that has ended', async () => {
  const first = render(<Group id="a" />);
  void handles.a!.load('a');
  first.unmount();
  await answer('a');
  render(<Group id="b" />);
  // The text would be 'a' if the `init` from the ended visit had reached the state of this one.
  expect(shown('b')).toBe('loading');
});

it('calls the latest handlers of its page, however often that was drawn', () => {
  const heard: string[] = [];
  const Trial = page(() => {
    const name = usePage(({ goods }) => goods.name);
    handles.trial = useActions();
    useMsg('purchase:refresh', () => heard.push(name));
    return null;
  }, () => undefined);
  render(<Trial />);
  for (const name of ['a', 'b', 'c']) {
    // Two `act` calls, so that the new name is drawn before the message goes out. A handler kept
    // from the first draw would push '' three times.
    act(() => handles.trial!.setName(name));
    act(() => msg.emit('purchase:refresh'));
  }
  expect(heard).toEqual(['a', 'b', 'c']);
});

it('replaces a reducer that is registered again and lets functions be dispatched', () => {
  registerReducer({ trial: (count = 1) => count });
  registerReducer({ trial: (count = 1, { type }) => (type === 'double' ? count * 2 : count) });
  applicationStore.dispatch((dispatch) => dispatch({ type: 'double' }));
  // The second reducer doubles 1 to 2; the first one ignores `double` and would have left 1.
  expect(getReducerData('trial')).toBe(2);
  expect(getReducerData('global')).toEqual({});
});

/**
 * For the type checker alone: no test calls it, and a call would dispatch the wrong payloads to
 * the store.
 */
export const neverRun = (): void => {
  const run = groupPage.getActionProxy((commands) => commands)(applicationStore.dispatch);
  // @ts-expect-error wrong payload
  run.setName(1);
  // @ts-expect-error no payload
  run.bump(1);
  // @ts-expect-error misspelt command
  run.setNam('a');
  // @ts-expect-error misspelt field
  run.init({ goods: { nam: 'a' } });
  // @ts-expect-error misspelt path
  run.commonChange('goods.filter.brand', ['x']);
  // @ts-expect-error value of another type
  run.commonChange('goods.filter.brands', [1]);
  // @ts-expect-error value of another type
  run.commonChange([{ paths: 'notice.count', value: 'x' }]);
};
