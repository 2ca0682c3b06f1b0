import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';

import { globals } from '../core/globals';
import { msg } from '../core/msg';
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

test('a page begins anew for each customer who follows another', async () => {
  const Profile = () => {
    const [owner] = useState(globals.customerId);
    return <Text>{`record of ${owner}`}</Text>;
  };
  const Page = lazyPage(async () => ({ default: Profile }));
  const become = (customerId: string) =>
    act(() => {
      globals.customerId = customerId;
      msg.emit('customer:changed');
    });
  globals.customerId = 'a';
  render(<Page />);
  await screen.findByText('record of a');
  for (const customer of ['b', 'c', 'd']) {
    become('');
    become(customer);
    screen.getByText(`record of ${customer}`);
  }
  become('');
});
