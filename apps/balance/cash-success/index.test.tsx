/*
 * Renders the success page with route parameters as a link could bring them, and expects either
 * the success text or a replacement by the list of applications, not both.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { msg } from '../../../core/msg';
import BalanceCashSuccess from '.';

const moves: string[] = [];
msg.on('router: replace', ({ routeName }) => moves.push(routeName));

// The last row has the right names but objects as values, so checking for presence alone would not
// do.
test.each<[object, string[]]>([
  [{ drawCashId: '1', drawCashNo: 'W1', drawCashSum: 20 }, []],
  [{}, ['BalanceCashRecord']],
  [{ drawCashId: {}, drawCashNo: {}, drawCashSum: {} }, ['BalanceCashRecord']],
])('a link with %j tells of no success without an application', async (params, expected) => {
  moves.length = 0;
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'BalanceCashSuccess', params }}>
      <BalanceCashSuccess />
    </NavigationRouteContext>,
  );
  // Lets pending effects and promises settle before the routes are compared.
  await act(async () => {});
  expect(moves).toEqual(expected);
  expect(!!screen.queryByText('提现申请成功')).toBe(!expected.length);
});
