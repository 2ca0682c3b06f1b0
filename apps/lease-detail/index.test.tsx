/*
 * Checks that an opened lease survives a new token of the same customer and gives way to the
 * notice once another customer logs in.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { keepLogin } from '../../core/login-state';
import { useMsg } from '../../core/page';
import LeaseDetail from '.';

/**
 * Plays the navigator: the params are kept in state and `router: setParams` is merged into them,
 * so what the page emits comes back to it as new params.
 */
const Route = () => {
  const [params, setParams] = useState<object>({ item: { id: 'L1', oid: 'O1', requireStatus: 'WAIT_CHECK', contactPerson: '刘工' } });
  useMsg('router: setParams', (change) => setParams({ ...params, ...change }));
  return (
    <NavigationRouteContext value={{ key: 'a', name: 'LeaseDetail', params }}>
      <LeaseDetail />
    </NavigationRouteContext>
  );
};

test('a lease stays for its own customer only', async () => {
  await keepLogin({ token: 'a', customerId: 'A' });
  render(<Route />);
  await act(() => keepLogin({ token: 'a2', customerId: 'A' }));
  expect(screen.getByText('刘工')).toBeTruthy();
  await act(() => keepLogin({ token: 'b', customerId: 'B' }));
  expect([screen.queryByText('刘工'), screen.getByText('计划单不存在')]).toEqual([null, expect.anything()]);
});
