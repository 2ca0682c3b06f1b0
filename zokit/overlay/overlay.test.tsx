import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Overlay } from './overlay';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const listeners = new Set<() => void>();
let isFocused = true;
const page = {
  isFocused: () => isFocused,
  addListener: (_: string, listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
const cover = (isCovered: boolean) =>
  act(() => {
    isFocused = !isCovered;
    listeners.forEach((listener) => listener());
  });
const pass = (time = 500) => act(() => jest.advanceTimersByTime(time));
const isShown = () => screen.queryAllByText('优惠券').length > 0;

const sheet = (visible: boolean) => (
  <NavigationContext value={page as never}>
    <Overlay visible={visible}>
      <Text>优惠券</Text>
    </Overlay>
  </NavigationContext>
);

test('stays behind with its page and comes back with it, unless it has been closed meanwhile', () => {
  render(sheet(true));
  pass();
  cover(true);
  expect(isShown()).toBe(false);
  cover(false);
  expect(isShown()).toBe(true);

  screen.rerender(sheet(false));
  pass(50);
  cover(true);
  pass();
  cover(false);
  expect(isShown()).toBe(false);
});
