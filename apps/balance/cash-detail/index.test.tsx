import { NavigationRouteContext } from '@react-navigation/native';
import { render, screen, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { msg } from '../../../core/msg';
import CashDetail from '.';

const open = (answer: object) => {
  fakeBackEnd({ 'GET /draw/cash/detail/7': answer, 'GET /third/login/linked-account-flags': {} });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'CashDetail', params: { drawCashId: '7' } }}>
      <CashDetail />
    </NavigationRouteContext>,
  );
};

test('an answer without the application is a failure, not an empty page', async () => {
  open({ context: { customerDrawCashVO: null } });
  await screen.findByText('重试');
});

test('an application that does not exist makes way for the others', async () => {
  const heard: string[] = [];
  msg.on('app:tip', (text) => heard.push(text));
  msg.on('router: replace', ({ routeName }) => heard.push(routeName));
  open({ code: 'K-1', message: '提现申请不存在' });
  await waitFor(() => expect(heard).toEqual(['提现申请不存在', 'BalanceCashRecord']));
});
