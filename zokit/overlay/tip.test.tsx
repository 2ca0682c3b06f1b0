/*
 * Checks how long a tip stays and which layer draws it. Time is faked and moves on only through
 * `pass` or a direct advance, so the edges can be tested to the millisecond against the usual
 * 2000.
 */
import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Text } from 'react-native';

import { msg } from '../../core/msg';
import { Overlay } from './overlay';
import { TipLayer } from './tip';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const tip = (text: string) => act(() => msg.emit('app:tip', text));
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
const shown = () => screen.queryAllByRole('alert').length;

it('replaces a tip at once, and shows the new one for its own time', () => {
  render(<TipLayer />);
  tip('网络超时');
  pass(1500);
  // The first tip has 500 ms left here; if its timer survived, the new one would vanish long
  // before its own 2000.
  tip('已取消');
  expect([screen.queryByText('网络超时'), !!screen.getByText('已取消')]).toEqual([null, true]);
  pass(1999);
  expect(shown()).toBe(1);
  pass(1);
  expect(shown()).toBe(0);
});

it('shows a tip that comes just as the one before ends', () => {
  render(<TipLayer />);
  tip('加载失败');
  pass(1999);
  // One `act` holds both, so the first timer runs out at 2000 ms before React has redrawn with the
  // new text.
  act(() => {
    msg.emit('app:tip', '订单信息已更新');
    jest.advanceTimersByTime(1);
  });
  expect(screen.getByText('订单信息已更新')).toBeTruthy();
});

it('shows a tip over an open dialog, once, and goes on showing it when the dialog closes', () => {
  const Page = ({ open }: { open: boolean }) => (
    <>
      <TipLayer />
      <Overlay visible={open}>
        <Text>修改数量</Text>
      </Overlay>
    </>
  );
  const read = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockClear();
  render(<Page open />);
  tip('加入成功');
  expect(shown()).toBe(1);
  expect(read.mock.calls).toEqual([['加入成功']]);
  // The tip changes layers midway but keeps its end: 1000 + 500 + 500 makes 2000 ms in all, not a
  // fresh 2000 after the dialog closes.
  pass(1000);
  screen.rerender(<Page open={false} />);
  pass(500);
  expect(screen.queryAllByText('修改数量')).toHaveLength(0);
  expect(shown()).toBe(1);
  pass(500);
  expect(shown()).toBe(0);
});
