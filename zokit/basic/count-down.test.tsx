import { act, render, screen } from '@testing-library/react-native';
import { AppState, Text, type AppStateStatus } from 'react-native';

import { globals } from '../../core/globals';
import { CountDown } from './count-down';
import { usePresent } from './present';

let front: (state: AppStateStatus) => void;
beforeEach(() => {
  jest.useFakeTimers();
  globals.currentRouteName = 'OrderList';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    front = listener as typeof front;
    return { remove: jest.fn() };
  });
});
afterEach(() => jest.useRealTimers());

const pass = (seconds: number) => {
  for (let second = 0; second < seconds; second++) act(() => jest.advanceTimersByTime(1000));
};

it('shows what is left and ends once', () => {
  const over = jest.fn();
  const end = jest.fn();
  render(<CountDown timeOffset={3} overHandler={over} endHandle={end} timerName="OrderList" />);
  for (const text of ['00:00:03', '00:00:02', '00:00:01']) {
    expect(screen.getByText(text)).toBeTruthy();
    expect(over).not.toHaveBeenCalled();
    pass(1);
  }
  pass(10);
  expect(screen.getByText('00:00:00')).toBeTruthy();
  expect(over).toHaveBeenCalledTimes(1);
  expect(end).toHaveBeenCalledTimes(1);
});

it.each([
  ['another route on top', { timeOffset: 1, timerName: 'OrderDetail' }, 0],
  ['already over', { timeOffset: -5, timerName: 'OrderList' }, 0],
  ['tiles', { timeOffset: 61, groupFlag: true, timerName: 'OrderDetail' }, 1],
])('calls the end handler as its form says: %s', (_, props, times) => {
  const over = jest.fn();
  const end = jest.fn();
  render(<CountDown {...props} overHandler={over} endHandle={end} />);
  pass(70);
  expect(end).toHaveBeenCalledTimes(times);
  expect(over).toHaveBeenCalledTimes(1);
});

it.each([
  [{ timeOffset: '90000' }, '01:00:00'],
  [{ timeOffset: '90000', showTimeDays: true }, '01天 01:00:00'],
  [{ timeOffset: 3600, showTimeDays: true }, '01:00:00'],
])('writes %j as %s', (props, text) => {
  render(<CountDown {...props} />);
  expect(screen.getByText(text)).toBeTruthy();
});

it('takes off the time that the phone slept through', () => {
  const over = jest.fn();
  render(<CountDown timeOffset={100} overHandler={over} />);
  const sleep = (seconds: number) => {
    act(() => front('background'));
    // No timer runs meanwhile.
    jest.setSystemTime(Date.now() + seconds * 1000);
    act(() => front('active'));
  };
  sleep(40);
  expect(screen.getByText('00:01:00')).toBeTruthy();
  sleep(3600);
  pass(5);
  expect(screen.getByText('00:00:00')).toBeTruthy();
  expect(over).toHaveBeenCalledTimes(1);
});

it('does not count on after its end', () => {
  render(<CountDown timeOffset={1} />);
  pass(1);
  screen.rerender(<CountDown timeOffset={30} />);
  pass(5);
  expect(screen.getByText('00:00:30')).toBeTruthy();
});

it('tells one drawing of one moment, even if a second ends meanwhile', () => {
  const told = jest.spyOn(console, 'error').mockImplementation();
  let second = 0;
  const Present = () => <Text>{usePresent(() => (second += 1))}</Text>;
  render(<Present />);
  expect(told.mock.calls).toEqual([]);
  told.mockRestore();
});
