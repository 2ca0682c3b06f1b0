/*
 * Renders the page inside hand-made navigation contexts, with the web frame replaced by a stub
 * that keeps its latest props. Tests read the address from those props and call onMessage on them
 * as if a page had posted something. What comes of it is seen in the header, in the requests sent
 * and in the events heard.
 */
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { config } from '../../core/config';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import type { WebFrameProps } from '../../platform/web-frame';
import PageLink from '.';

let mockFrame: WebFrameProps;
// Jest lifts this call above the imports and lets the factory use only outer variables whose names
// begin with "mock". mockFrame is written when the frame is drawn, not when the module loads.
jest.mock('../../platform/web-frame', () => ({ WebFrame: (props: WebFrameProps) => ((mockFrame = props), null) }));

const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', (move) => heard.push(move));
beforeEach(() => {
  // Both listeners push to this one array for the whole run, so it is emptied between tests.
  heard.length = 0;
  globals.token = '';
});

const navigation = { isFocused: () => true, addListener: () => () => {} } as never;
const open = (params: object) =>
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'PageLink', params }}>
      <NavigationContext value={navigation}>
        <PageLink />
      </NavigationContext>
    </NavigationRouteContext>,
  );

const shop = new URL(config.VEXOR_HOST).origin;
const post = (message: object, from = shop) =>
  act(async () => {
    mockFrame.onMessage?.({ data: JSON.stringify(message), from });
    // Handling goes on after onMessage has returned; the pause lets the request and its tip come
    // through inside act.
    await new Promise((resolve) => setTimeout(resolve, 5));
  });

test.each([
  [{ pageType: 'article', pageCode: '1673226149667' }, '', '/article/1673226149667'],
  [{ pageType: 'a/../b', pageCode: '?x', storeId: 12 }, 't&u', '/a%2F..%2Fb/%3Fx/12?token=t%26u'],
])('%j has its address', (params, token, address) => {
  // Set before rendering, because the page works out its address once and keeps it for as long as
  // its params stay the same.
  globals.token = token;
  open(params);
  expect(mockFrame.source).toBe(config.VEXOR_HOST + address);
});

test("the shop's pages name themselves, set counts and lead on; pages of others do nothing", async () => {
  globals.token = 'T';
  const sent = fakeBackEnd({ 'PUT /site/purchase': {} });
  open({ pageType: 'article', pageCode: 1 });
  const messages = [
    { type: 'pageTitle', content: '采购节' },
    { type: 'cartNum', content: { goodsId: 's1', num: 3 } },
    { type: 'goLink', content: { app: { routeName: 'GoodsDetail', params: { skuId: 8 } } } },
  ];
  // The same messages come from a foreign origin first: they change nothing, though the shop's own
  // origin makes each of them work below.
  for (const message of messages) await post(message, 'https://elsewhere.example');
  expect([screen.queryByText('采购节'), sent, heard]).toEqual([null, [], []]);
  for (const message of messages) await post(message);
  screen.getByText('采购节');
  expect(sent.map(({ body }) => body)).toEqual([{ goodsInfoId: 's1', goodsNum: 3 }]);
  expect(heard).toEqual(['加入成功', { routeName: 'GoodsDetail', skuId: 8 }]);
});
