import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps, RefObject } from 'react';
import { Linking } from 'react-native';
import type NativeWebView from 'react-native-webview';

import { HtmlView } from './html-view';
import { WebView } from './web-view';

type Props = ComponentProps<typeof NativeWebView>;

let mockView: Props;
const mockReload = jest.fn();
const mockDrawn = jest.fn();
jest.mock('react-native-webview', () => ({ ref, ...props }: Props & { ref?: RefObject<unknown> }) => {
  mockView = props;
  const { useEffect, useImperativeHandle } = require('react') as typeof import('react');
  useImperativeHandle(ref, () => ({ reload: mockReload }));
  useEffect(() => mockDrawn(), []);
  return null;
});

const event = (url: string) => ({ nativeEvent: { url }, preventDefault: () => {} }) as never;
const address = 'https://shop.cn/page';

test.each(['onError', 'onHttpError'] as const)('a page that fails with %s can be loaded again, and is greeted once it is there', (kind) => {
  const onShown = jest.fn();
  render(<WebView source={address} onShown={onShown} />);
  act(() => {
    mockView[kind]!(event(address));
    // Phones tell the end of loading all the same.
    mockView.onLoadEnd!(event(address));
  });
  expect(onShown).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('重试'));
  expect(mockReload).toHaveBeenCalled();
  act(() => mockView.onLoadEnd!(event(address)));
  expect(screen.queryByText('重试')).toBeNull();
  expect(onShown).toHaveBeenCalledTimes(1);
});

test.each(['onRenderProcessGone', 'onContentProcessDidTerminate'] as const)('a page whose process ends (%s) is loaded again, but not for ever', (kind) => {
  const onShown = jest.fn();
  render(<WebView source={address} onShown={onShown} />);
  const live = () => {
    act(() => mockView.onLoadEnd!(event(address)));
    act(() => mockView[kind]!(event(address)));
  };
  mockDrawn.mockClear();
  live();
  live();
  expect([mockDrawn, onShown].map((told) => told.mock.calls.length)).toEqual([2, 2]);
  for (let times = 0; times < 20 && !screen.queryByText('重试'); times += 1) live();
  mockDrawn.mockClear();
  fireEvent.press(screen.getByText('重试'));
  act(() => mockView.onLoadEnd!(event(address)));
  expect([mockDrawn.mock.calls.length, screen.queryByText('重试')]).toEqual([1, null]);
});

test.each([
  [address, true],
  ['http://elsewhere.cn', true],
  ['about:srcdoc', true],
  ['tel:4000000000', false],
  ['weixin://pay', false],
])('%s opens inside the client: %s', (url, isInside) => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<WebView source={address} />);
  expect(mockView.onShouldStartLoadWithRequest!({ url } as never)).toBe(isInside);
  expect(openURL.mock.calls).toEqual(isInside ? [] : [[url]]);
  openURL.mockRestore();
});

test('a text finds its pictures although it has no address to go by', () => {
  render(<HtmlView html={'<img alt="" src="//x.cn/a.png"> // '} />);
  expect(mockView.source).toMatchObject({ html: expect.stringContaining('<img alt="" src="https://x.cn/a.png"> // ') });
});

test('a text can lead its view nowhere else', () => {
  render(<HtmlView html={'<p>a</p><META http-equiv="refresh" content="0;url=https://x.cn">'} />);
  const { html } = mockView.source as { html: string };
  expect(html.slice(html.indexOf('<body>'))).not.toMatch(/<meta/i);
});
