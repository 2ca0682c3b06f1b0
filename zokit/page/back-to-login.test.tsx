/*
 * Follows the five-second countdown to its end, through a return to the page and through an early
 * exit. `heard` collects the events and the `go` callback in the order they come, while
 * `globals.token` tells whether the logout took place.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { useBackToLogin } from './back-to-login';

const heard: string[] = [];
msg.on('login-page:refresh', () => heard.push('refresh'));
msg.on('router: back', () => heard.push('back'));

const Page = () => <Text>{useBackToLogin(true, () => heard.push('login'))}</Text>;
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

beforeEach(() => {
  jest.useFakeTimers();
  fakeBackEnd({ 'GET /logout-log/2': {} });
  heard.length = 0;
  globals.token = 'old';
});

test('counts from 5 to 1, then logs out and goes', () => {
  render(<Page />);
  // Each number is read before its second passes, so the five reads give 5 to 1.
  const shown = Array.from({ length: 5 }, () => {
    const { children } = screen.getByText(/\d/).props;
    pass(1);
    return children;
  });
  expect(shown).toEqual([5, 4, 3, 2, 1]);
  // Further time must not log out or leave a second time.
  pass(3);
  expect([heard, globals.token]).toEqual([['refresh', 'login'], '']);
});

test('who comes back from the login goes on to the page before', () => {
  const handlers: Record<string, (() => void)[]> = { blur: [], focus: [] };
  // `push` returns the new length, which is truthy, so the expression yields the function that
  // unsubscribes.
  const page = { isFocused: () => true, addListener: (name: string, run: () => void) => handlers[name]!.push(run) && (() => {}) };
  render(
    <NavigationContext value={page as never}>
      <Page />
    </NavigationContext>,
  );
  pass(5);
  for (const name of ['blur', 'focus']) act(() => handlers[name]!.forEach((run) => run()));
  expect(heard).toEqual(['refresh', 'login', 'back']);
});

test('leaving the page earlier calls it all off', () => {
  render(<Page />);
  pass(4);
  // One second was left; the three that follow would have finished the countdown had it gone on.
  screen.unmount();
  pass(3);
  expect([heard, globals.token]).toEqual([[], 'old']);
});
