import { NavigationRouteContext } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import CashDetail from '.';

test('an answer without the application is a failure, not an empty page', async () => {
  fakeBackEnd({ 'GET /draw/cash/detail/7': { context: { customerDrawCashVO: null } }, 'GET /third/login/linked-account-flags': {} });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'CashDetail', params: { drawCashId: '7' } }}>
      <CashDetail />
    </NavigationRouteContext>,
  );
  await screen.findByText('重试');
});
