/*
 * Tests overlays and dialogs under fake timers, so a slide runs only as far as `pass` moves the
 * clock. A small navigation object plays the page: `cover` flips its focus flag first and then
 * calls the listeners, which can read the new value.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { ask, DialogHost } from './dialog';
import { Overlay } from './overlay';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const listeners = new Set<() => void>();
let isFocused = true;
const page = {
  isFocused: () => isFocused,
  // The event name is ignored, so each listener is called on every change, whichever event it
  // asked for.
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
/**
 * The default of 500 ms outlasts the 220 ms slide of an overlay.
 */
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
  // After 50 of 220 ms the sheet is still sliding out when its page is covered; it must not
  // reappear with the page.
  pass(50);
  cover(true);
  pass();
  cover(false);
  expect(isShown()).toBe(false);
});

test.each([true, false])('the back button answers a dialog by its own way if it has one (%s), else by the first button', (hasWay) => {
  const [press, goBack] = [jest.fn(), jest.fn()];
  render(<DialogHost />);
  act(() => ask({ text: '活动已结束', buttons: [{ text: '确定', onPress: press }], onBack: hasWay ? goBack : undefined }));
  pass();
  act(() => screen.getByLabelText('活动已结束').props.onAccessibilityEscape());
  pass();
  expect([goBack.mock.calls.length, press.mock.calls.length, screen.queryByText('活动已结束')]).toEqual(hasWay ? [1, 0, null] : [0, 1, null]);
});
