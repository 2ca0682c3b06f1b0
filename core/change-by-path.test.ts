import { assign, commonChange, extraPathsValue, modifyDeep } from './change-by-path';

const element = (props: object) => ({ type: 'input', props });

describe('a change request', () => {
  const cases: [form: string, args: unknown[], paths: string[], value: unknown][] = [
    ['a text and an element with a path', ['typed', element({ 'data-paths': 'main.name' })], ['main', 'name'], 'typed'],
    ['a path and a value', ['main.filter.brand', 3], ['main', 'filter', 'brand'], 3],
    ['a path with commas', ['main,filter,brand', null], ['main', 'filter', 'brand'], null],
    ['an event of an input with a path', [{ target: { 'data-paths': 'main.a', value: 'x' } }], ['main', 'a'], 'x'],
    ['an event of an input with a data set', [{ target: { dataset: { paths: 'main.a' }, value: 'x' } }], ['main', 'a'], 'x'],
    ['a list and a list of elements', [[1, 2], [element({ 'data-paths': 'main.ids' })]], ['main', 'ids'], [1, 2]],
    ['a path as a list and a value', [['main', 'a'], 0], ['main', 'a'], 0],
    ['an element with a path and a value', [undefined, element({ 'data-paths': 'main.a', value: 'x' })], ['main', 'a'], 'x'],
  ];
  it.each(cases)('is made of %s', (_form, args, paths, value) => {
    expect(extraPathsValue(...args)).toEqual({ paths, value, batchUpdate: [] });
  });

  it('is made of several changes', () => {
    expect(extraPathsValue([{ paths: 'main.a', value: 1 }, { paths: ['main', 'b'], value: 2 }])).toEqual({
      paths: [],
      value: undefined,
      batchUpdate: [{ paths: ['main', 'a'], value: 1 }, { paths: ['main', 'b'], value: 2 }],
    });
  });

  it('is handed to a function that comes last', () => {
    const finish = jest.fn(() => 'made');
    expect(extraPathsValue('main.a', 1, finish)).toBe('made');
    expect(finish).toHaveBeenCalledWith({ paths: ['main', 'a'], value: 1, batchUpdate: [], raw: ['main.a', 1, finish] });
  });
});

describe('a change by path', () => {
  const state = () => ({ a: 0, b: 0, list: [1], nested: { deep: { x: 0 } } });

  it('sets nested values of its own part only', () => {
    expect(commonChange(state(), { key: 'main', paths: 'main.nested.deep.x', value: 5 }).nested.deep.x).toBe(5);
    expect(commonChange(state(), { key: 'activity', paths: 'main.nested.deep.x', value: 5 })).toEqual(state());
    expect(commonChange(state(), { key: 'main', paths: 'main', value: 5 })).toEqual(state());
  });

  it('skips the changes of a batch that are meant for another part', () => {
    const batchUpdate = [
      { paths: 'main.a', value: 1 },
      { paths: 'goods.a', value: 2 },
      { paths: ['main', 'b'], value: 3 },
    ];
    expect(commonChange(state(), { key: 'main', paths: [], value: undefined, batchUpdate })).toEqual({ ...state(), a: 1, b: 3 });
  });

  it('lets a function change the value that is there', () => {
    const changed = state();
    modifyDeep(changed, ['list'], (list: number[]) => list.push(2));
    expect(changed.list).toEqual([1, 2]);
  });
});

it('copies fields, or nothing', () => {
  const target: { a?: number } = {};
  expect(assign(target, { a: 1 })).toBe(target);
  expect(assign(target)).toEqual({ a: 1 });
});
