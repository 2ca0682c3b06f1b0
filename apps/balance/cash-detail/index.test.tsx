import { NavigationRouteContext } from '@react-navigation/native';
import { render, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { msg } from '../../../core/msg';
import CashDetail from '.';

test.each([
  ['none in the answer', { context: { customerDrawCashVO: null } }, '操作失败'],
  ['a refusal', { code: 'K-1', message: '提现申请不存在' }, '提现申请不存在'],
])('an application that does not exist makes way for the others: %s', async (_, answer, reason) => {
  const heard: string[] = [];
  msg.on('app:tip', (text) => heard.push(text));
  msg.on('router: replace', ({ routeName }) => heard.push(routeName));
  fakeBackEnd({ 'GET /draw/cash/detail/7': answer, 'GET /third/login/linked-account-flags': {} });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'CashDetail', params: { drawCashId: '7' } }}>
      <CashDetail />
    </NavigationRouteContext>,
  );
  await waitFor(() => expect(heard).toEqual([reason, 'BalanceCashRecord']));
});
