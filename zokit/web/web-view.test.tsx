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
  if (ref) ref.current = { reload: mockReload };
  (require('react') as typeof import('react')).useEffect(() => mockDrawn(), []);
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

test.each(['onRenderProcessGone', 'onContentProcessDidTerminate'] as const)('a page whose process the phone has ended (%s) is loaded again', (kind) => {
  render(<WebView source={address} />);
  const before = mockDrawn.mock.calls.length;
  act(() => mockView[kind]!(event(address)));
  expect(mockDrawn).toHaveBeenCalledTimes(before + 1);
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
