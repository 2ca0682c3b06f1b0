import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { lazyPage } from './lazy-page';

test('a page whose code did not arrive can be tried again', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  let isOnline = false;
  const Page = lazyPage(async () => {
    if (!isOnline) throw new Error('Loading module failed');
    return { default: ({ name }: { name: string }) => <Text>{name}</Text> };
  });
  render(<Page {...{ name: 'Orders' }} />);
  const retry = await screen.findByText('重试');
  log.mockRestore();
  isOnline = true;
  fireEvent.press(retry);
  await screen.findByText('Orders');
});
