/*
 * Checks where a press on the retry leads: to the login on a page that is closed without a token,
 * else to the caller's own retry.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';

import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { LoadFailed } from './load-failed';

test.each([
  ['OrderList', '', 'the login'],
  ['OrderList', 'token', 'a retry'],
  ['GoodsDetail', '', 'a retry'],
])('on %s with the token "%s" a press leads to %s', (name, token, outcome) => {
  const heard: string[] = [];
  const ask = () => heard.push('the login');
  msg.on('loginModal:toggleVisible', ask);
  // LoadFailed passes isClosed nothing but the route's name, so the token can count only through
  // this shared object.
  globals.token = token;
  render(
    <NavigationRouteContext.Provider value={{ key: name, name }}>
      <LoadFailed onRetry={() => heard.push('a retry')} />
    </NavigationRouteContext.Provider>,
  );
  fireEvent.press(screen.getByText('重试'));
  expect(heard).toEqual([outcome]);
  msg.off('loginModal:toggleVisible', ask);
});
