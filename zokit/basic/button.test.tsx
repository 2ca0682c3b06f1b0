import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { LongButton, SendButton, Submit } from './button';
import { NumInputDelay } from '../form/num-input';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

it('runs one action at a time and takes presses again after a refusal', async () => {
  let refuse = (_: unknown) => {};
  const onClick = jest.fn(() => new Promise((_, reject) => (refuse = reject)));
  render(<Submit text="提交" onClick={onClick} />);
  press('提交');
  press('提交');
  await pass(1000);
  press('提交');
  expect(onClick).toHaveBeenCalledTimes(1);

  refuse({ code: 'K-000001' });
  await pass(0);
  press('提交');
  expect(onClick).toHaveBeenCalledTimes(2);
});

it('counts a double tap once, also when the action is over at once', async () => {
  const onClick = jest.fn();
  render(<LongButton onClick={onClick} />);
  press('确定');
  await pass(300);
  press('确定');
  expect(onClick).toHaveBeenCalledTimes(1);
  await pass(300);
  press('确定');
  expect(onClick).toHaveBeenCalledTimes(2);
});

it('acts on a count that was typed just before the press', async () => {
  const bought = jest.fn();
  const Page = () => {
    const [count, setCount] = useState(1);
    return (
      <>
        <NumInputDelay value={count} min={1} onDelayChange={setCount} />
        <Submit text="加入" onClick={() => bought(count)} />
      </>
    );
  };
  render(<Page />);
  fireEvent.changeText(screen.getByLabelText('数量'), '12');
  press('加入');
  await pass(0);
  expect(bought.mock.calls).toEqual([[12]]);
});

describe('SendButton', () => {
  it('counts down and then takes presses again', async () => {
    const onClick = jest.fn(() => Promise.resolve());
    render(<SendButton time={3} resetWhenError onClick={onClick} />);
    press('获取验证码');
    for (const left of [3, 2, 1]) {
      press(`${left}秒后重新获取`);
      await pass(1000);
    }
    press('获取验证码');
    expect(onClick).toHaveBeenCalledTimes(2);
  });

  const refusal = { message: '发送失败' };
  it.each([
    ['rejects', () => Promise.reject(refusal)],
    [
      'throws',
      () => {
        throw refusal;
      },
    ],
  ])('is free at once when its action %s, and idle when the check says no', async (_, action) => {
    const onClick = jest.fn(action);
    const clickValid = jest.fn(() => false).mockReturnValueOnce(true);
    render(<SendButton resetWhenError onClick={onClick} clickValid={clickValid} />);
    press('获取验证码');
    await pass(0);
    press('获取验证码');
    expect(clickValid).toHaveBeenCalledTimes(2);
    expect(onClick).toHaveBeenCalledTimes(1);
  });
});
