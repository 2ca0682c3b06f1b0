/*
 * Runs useRecord in a small component whose answers the test controls: first a list from which
 * each read takes the next, then promises that are settled in an order of the test's choice.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { msg } from '../../core/msg';
import { useRecord } from './use-record';

test('a record comes up to date when its page is back on top, and stays when it can’t', async () => {
  const listeners = new Set<() => void>();
  let isOnTop = true;
  // Ignores the event's name, so each turn tells all listeners, whatever they listen for. What
  // they can go by is isFocused, which is why isOnTop is set before they are told.
  const page = { isFocused: () => isOnTop, addListener: (_: string, listener: () => void) => (listeners.add(listener), () => listeners.delete(listener)) };
  const answers = ['6 of 12', '12 of 12', null];
  const Delivered = () => <Text>{useRecord(async () => answers.shift() ?? null).record}</Text>;
  const turn = (onTop: boolean) =>
    act(async () => {
      isOnTop = onTop;
      listeners.forEach((tell) => tell());
    });

  render(
    <NavigationContext value={page as never}>
      <Delivered />
    </NavigationContext>,
  );
  expect(await screen.findByText('6 of 12')).toBeTruthy();
  await turn(false);
  // Two of three answers are left: leaving the page has read nothing.
  expect(answers).toHaveLength(2);
  await turn(true);
  expect(screen.getByText('12 of 12')).toBeTruthy();
  await turn(false);
  await turn(true);
  // The last read took the null, so the list is empty while the record before it stays in sight.
  expect([answers, screen.getByText('12 of 12')]).toEqual([[], expect.anything()]);
});

test('an older answer that comes late takes nothing back', async () => {
  const answers: ((record: string) => void)[] = [];
  const Delivered = () => <Text>{useRecord((page) => page.wait(new Promise<string>((resolve) => answers.push(resolve)))).record}</Text>;
  render(<Delivered />);
  await act(async () => answers[0]!('opened'));
  await act(async () => msg.emit('page:outdated'));
  await act(async () => msg.emit('page:outdated'));
  // The third read is answered before the second. The restart ahead of the third is what must keep
  // the second answer from replacing it.
  await act(async () => answers[2]!('newer'));
  await act(async () => answers[1]!('older'));
  expect(screen.getByText('newer')).toBeTruthy();
});
