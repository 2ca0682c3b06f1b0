import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { MessageIcon } from './message-icon';

const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 10)));
const label = async () => {
  await settled();
  return screen.getByRole('button').props.accessibilityLabel ?? screen.getByRole('button').props['aria-label'];
};

test('counts what is unread, anew when its page is back, and for nobody but the customer', async () => {
  const handlers: Record<string, (() => void)[]> = { blur: [], focus: [] };
  const page = { isFocused: () => true, addListener: (name: string, run: () => void) => handlers[name]!.push(run) && (() => {}) };
  const pass = (name: string) => act(() => handlers[name]!.forEach((run) => run()));
  const unread = { noticeNum: 60, preferentialNum: 40 };
  fakeBackEnd({ 'POST /appMessage/page': () => ({ context: { ...unread } }) });
  globals.token = 'T';
  render(
    <NavigationContext value={page as never}>
      <MessageIcon />
    </NavigationContext>,
  );
  expect(await label()).toBe('消息，99+条未读');

  unread.noticeNum = 0;
  pass('blur');
  pass('focus');
  expect(await label()).toBe('消息，40条未读');

  globals.token = '';
  act(() => void msg.emit('customer:changed'));
  expect(await label()).toBe('消息');
});
