/*
 * Renders the reward centre against a fake back end and a hand-made navigation context, then takes
 * it out of sight and back twice. The answers read their variables when asked, so a value changed
 * between blur and focus is what the next request gets.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import RewardCenter from '.';

test('whoever comes back sees the balance as it is now, or as a distributor is sent on', async () => {
  const opened: string[] = [];
  msg.on('router: replace', ({ routeName }) => opened.push(routeName));
  const handlers: Record<string, (() => void)[]> = { blur: [], focus: [] };
  let isOnTop = true;
  // The push returns the new length, at least 1, so the expression goes on to the empty function
  // that stands for unsubscribing.
  const page = { isFocused: () => isOnTop, addListener: (name: string, run: () => void) => handlers[name]!.push(run) && (() => {}) };
  const pass = (name: string) =>
    act(async () => {
      // Set before the handlers run, so one that asks isFocused gets the new state.
      isOnTop = name === 'focus';
      handlers[name]!.forEach((run) => run());
    });
  let context = false;
  let accountBalanceTotal = 12130.4;
  fakeBackEnd({
    'GET /distribute/check/loginIsDistributor': () => ({ context }),
    'GET /customer/funds/statistics': () => ({ context: { accountBalanceTotal } }),
  });
  Object.assign(globals, { token: 'T', customerId: 'C', isDistributor: '0' });
  render(
    <NavigationContext value={page as never}>
      <RewardCenter />
    </NavigationContext>,
  );
  await screen.findByText('12130.40');

  await pass('blur');
  accountBalanceTotal = 12030.4;
  await pass('focus');
  await screen.findByText('12030.40');

  await pass('blur');
  context = true;
  const now = performance.now();
  jest.spyOn(performance, 'now').mockReturnValue(now + 5000);
  await pass('focus');
  expect(opened).toEqual(['DistributionCenter']);
});
