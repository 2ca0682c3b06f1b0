import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { useRecord } from './use-record';

test('a record comes up to date when its page is back on top, and stays when it can’t', async () => {
  const listeners = new Set<() => void>();
  let isOnTop = true;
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
  expect(answers).toHaveLength(2);
  await turn(true);
  expect(screen.getByText('12 of 12')).toBeTruthy();
  await turn(false);
  await turn(true);
  expect([answers, screen.getByText('12 of 12')]).toEqual([[], expect.anything()]);
});
