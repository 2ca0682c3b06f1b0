/*
 * Checks the room that the title bar keeps for the status bar, and what its arrow does with and
 * without a handler from the page.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { msg } from '../../core/msg';
import { Header } from './header';

// An inset of 0 falls back to 35, giving a height of 35 + 45 = 80; one of 59 is used as it is,
// giving 104.
it.each([
  ['a phone that tells nothing', 0, 35],
  ['a large notch', 59, 59],
])('keeps clear of the status bar: %s', (_, top, space) => {
  render(
    <SafeAreaInsetsContext.Provider value={{ top, bottom: 34, left: 0, right: 0 }}>
      <Header title="订单详情" />
    </SafeAreaInsetsContext.Provider>,
  );
  expect(screen.toJSON()).toHaveStyle({ paddingTop: space, height: space + 45 });
});

it('goes back unless the page does something else', () => {
  const back = jest.fn();
  const own = jest.fn();
  msg.on('router: back', back);
  render(<Header />);
  fireEvent.press(screen.getByLabelText('返回'));
  screen.rerender(<Header onLeftMenuPress={own} />);
  fireEvent.press(screen.getByLabelText('返回'));
  msg.off('router: back', back);
  // `[[]]` means one event without arguments: the second press reached only the page's own
  // handler.
  expect([back.mock.calls, own.mock.calls.length]).toEqual([[[]], 1]);
});
