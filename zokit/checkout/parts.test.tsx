/*
 * Checks that the address line of an order takes over a saved change to the very address it shows
 * and ignores a change to another one.
 */
import { act, render, screen } from '@testing-library/react-native';

import { Actor, Store, StoreProvider } from '../../core/quorra';
import { addressSaved } from './addresses';
import { AddressLine } from './parts';
import type { Address } from './records';
import { testAddress } from './test-address';

class OrderActor extends Actor<{ defaultAddr?: Address | null }> {
  defaultState() {
    return { defaultAddr: testAddress('a') };
  }
}

class OrderStore extends Store<OrderActor> {
  bindActor() {
    return [new OrderActor()];
  }
  /**
   * AddressLine takes this from its store, so it has to be there; nothing is pressed here.
   */
  async saveSessionStorage() {}
}

test('an address that is stored only after the way back from its form is up to date in the order; another one stays out', async () => {
  const Order = StoreProvider(OrderStore)(() => <AddressLine comeFrom={{ list: 'address', first: 'firstAddress' }} />);
  render(<Order />);
  // Its id b is not the a on show, so the name stays.
  await act(() => addressSaved({ ...testAddress('b'), consigneeName: '王五' }));
  expect(screen.getByText(/张三/)).toBeVisible();
  await act(() => addressSaved({ ...testAddress('a'), consigneeName: '李四' }));
  expect(screen.getByText(/李四/)).toBeVisible();
});
