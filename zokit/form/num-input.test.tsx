import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Keyboard } from 'react-native';

import { msg } from '../../core/msg';
import { isUnseenCorrection } from './edits';
import { NumInput, NumInputDelay, type NumInputProps } from './num-input';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (name: string) => fireEvent.press(screen.getByLabelText(name));
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const calls = { onChange: jest.fn(), onDelayChange: jest.fn(), onAddClick: jest.fn() };
beforeEach(() => Object.values(calls).forEach((call) => call.mockClear()));

/** An owner that feeds the counts back, as pages do. */
const Owner = ({ start = 1, ...props }: NumInputProps & { start?: number }) => {
  const [count, setCount] = useState(start);
  const change = (next: number) => {
    setCount(next);
    calls.onChange(next);
  };
  return <NumInput {...calls} {...props} value={count} onChange={change} />;
};

it('reports every step at once and a burst of them once', async () => {
  render(<Owner />);
  for (let step = 0; step < 3; step++) {
    press('增加');
    await pass(100);
  }
  expect(calls.onChange.mock.calls).toEqual([[2], [3], [4]]);
  expect(calls.onDelayChange).not.toHaveBeenCalled();
  await pass(100);
  expect(calls.onDelayChange.mock.calls).toEqual([[4]]);
});

it('stops at its limits and says so to the owner', async () => {
  render(<Owner start={0} max={0} />);
  press('增加');
  press('减少');
  await pass(500);
  expect(calls.onAddClick.mock.calls).toEqual([[true, 1]]);
  expect(calls.onChange).not.toHaveBeenCalled();
  expect(calls.onDelayChange).not.toHaveBeenCalled();
});

it('goes on from a count that has come as a text, up to its limit, where only an owner who says why hears of a press', () => {
  const row = (value: string, onAddClick?: () => void) => <NumInput {...{ ...calls, onAddClick }} value={value as unknown as number} max={41} />;
  render(row('40'));
  press('增加');
  expect(calls.onChange.mock.calls).toEqual([[41]]);
  screen.rerender(row('41'));
  expect(screen.getByLabelText('增加')).toBeDisabled();
  screen.rerender(row('41', calls.onAddClick));
  expect(screen.getByLabelText('增加')).toBeEnabled();
});

it('tells nothing more once it is gone', async () => {
  render(<Owner />);
  press('增加');
  screen.unmount();
  await pass(500);
  expect(calls.onDelayChange).not.toHaveBeenCalled();
});

const type = (text: string) => fireEvent.changeText(screen.getByLabelText('数量'), text);
const confirm = () => fireEvent.press(screen.getByText('确认'));
const tips: string[] = [];
msg.on('app:tip', (text) => void tips.push(text));
beforeEach(() => void (tips.length = 0));

it('takes a count typed in the dialog on "确认", and says why not 0', async () => {
  render(<Owner min={5} max={100} />);
  press('数量 1');
  type('');
  confirm();
  expect([tips, !!screen.getByText('修改数量')]).toEqual([['数量不能为0'], true]);
  type('120');
  expect(screen.getByLabelText('数量')).toHaveProp('value', '100');
  type('3');
  expect(calls.onChange).not.toHaveBeenCalled();
  confirm();
  await pass(300);
  expect(screen.queryByText('修改数量')).toBeNull();
  expect(calls.onChange.mock.calls).toEqual([[3]]);
  expect(calls.onDelayChange.mock.calls).toEqual([[3]]);
});

it.each([
  // typed or pasted -> the count that is taken, and what the field shows until then
  ['12.5', 12, '12.5'],
  ['1,200', 1200, '1200'],
  ['１２', 12, '12'],
  ['\u202d12 吨', 12, '12'],
  ['12a5', 12, '12'],
  ['123456', 99_999, '99999'],
])('reads "%s" as %d', (text, count, shown) => {
  render(<Owner max={9_999_999} />);
  press('数量 1');
  type(text);
  expect(screen.getByLabelText('数量')).toHaveProp('value', shown);
  confirm();
  expect(calls.onChange.mock.calls).toEqual([[count]]);
});

it('neither shows nor reports a typed count that is given up, also right after a step', async () => {
  render(<Owner start={1} />);
  press('增加');
  press('数量 2');
  type('18');
  await pass(200);
  fireEvent.press(screen.getByText('关闭'));
  expect(screen.getByLabelText('数量 2')).toBeTruthy();
  expect([calls.onChange.mock.calls, calls.onDelayChange.mock.calls]).toEqual([[[2]], [[2]]]);
});

describe('NumInputDelay', () => {
  const field = () => screen.getByLabelText('数量');
  const listeners = new Set<() => void>();
  const hideKeyboard = () => [...listeners].forEach((listen) => listen());
  beforeEach(() => {
    jest.spyOn(Keyboard, 'addListener').mockImplementation((_, listener) => {
      const listen = listener as () => void;
      listeners.add(listen);
      return { remove: () => listeners.delete(listen) } as unknown as ReturnType<typeof Keyboard.addListener>;
    });
  });

  it('delivers a typed count when the keyboard hides, once, and when the field is left', () => {
    render(<NumInputDelay value={1} {...calls} />);
    for (const text of ['1', '12', '123']) fireEvent.changeText(field(), text);
    hideKeyboard();
    hideKeyboard();
    expect(calls.onDelayChange.mock.calls).toEqual([[123]]);
    fireEvent(field(), 'blur');
    expect(calls.onDelayChange.mock.calls).toEqual([[123], [123]]);
    expect(calls.onChange).not.toHaveBeenCalled();
  });

  it('does not go back to what was typed after a step from it', async () => {
    render(<NumInputDelay value={1} {...calls} />);
    fireEvent.changeText(field(), '12.5');
    press('增加');
    await pass(200);
    hideKeyboard();
    expect(calls.onDelayChange.mock.calls).toEqual([[13]]);
    press('减少');
    expect(field()).toHaveProp('value', '12');
  });

  it('keeps a fraction in sight while it is typed, counts without it, and says so to whoever has pressed a button meanwhile', () => {
    render(<NumInputDelay value={1} {...calls} />);
    for (const text of ['12', '12.', '12.5']) fireEvent.changeText(field(), text);
    expect(field()).toHaveProp('value', '12.5');
    fireEvent(field(), 'blur');
    expect([field().props.value, calls.onDelayChange.mock.calls]).toEqual(['12', [[12]]]);
    expect([tips, isUnseenCorrection()]).toEqual([['数量只能是整数'], true]);
  });

  it('raises an emptied field to the minimum', () => {
    render(<NumInputDelay value={4} min={1} {...calls} />);
    fireEvent.changeText(field(), '');
    expect(field()).toHaveProp('value', '0');
    fireEvent(field(), 'blur');
    expect(calls.onChange.mock.calls).toEqual([[1]]);
    expect(calls.onDelayChange.mock.calls).toEqual([[1]]);
  });
});
