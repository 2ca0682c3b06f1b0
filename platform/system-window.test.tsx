import { act, render, screen } from '@testing-library/react-native';
import { Platform, Text } from 'react-native';

import { inSystemWindow, takeStrayTouch } from './system-window';
import { TopLayer } from './top-layer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const isSeen = () => !!screen.queryByText('登录', { includeHiddenElements: false });

test.each([
  ['ios', false],
  ['android', true],
])('on %s, whether a layer stays in sight behind the album: %s', async (system, staysInSight) => {
  jest.replaceProperty(Platform, 'OS', system as 'ios');
  render(<TopLayer><Text>登录</Text></TopLayer>);
  let close = (): void => {};
  let answer: Promise<string>;
  act(() => void (answer = inSystemWindow(() => new Promise((resolve) => (close = () => resolve('photo'))))));
  expect([isSeen(), takeStrayTouch()]).toEqual([staysInSight, !staysInSight]);
  close();
  expect(await act(() => answer)).toBe('photo');
  expect([isSeen(), takeStrayTouch()]).toEqual([true, false]);
});

test('a share list that never answers doesn’t keep the layers away', () => {
  render(<TopLayer><Text>登录</Text></TopLayer>);
  act(() => void inSystemWindow(() => new Promise(() => {})));
  // The second half of a double tap comes before the list is up.
  act(() => void takeStrayTouch());
  expect(isSeen()).toBe(false);
  jest.advanceTimersByTime(5000);
  act(() => expect(takeStrayTouch()).toBe(true));
  expect([isSeen(), takeStrayTouch()]).toEqual([true, false]);
});
