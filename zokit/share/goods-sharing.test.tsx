import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { GoodsSharing } from './goods-sharing';
import { GoodsSharePoster } from './goods-poster';
import { shareLinks } from './links';

const code = 'POST /distribution/miniProgram-code/distributionMiniProgramQrCode';
const add = 'POST /distributor-goods/add';
const skuCode = 'POST /goods/getSkuQrCode';
const sku = { goodsInfoId: 'a', goodsId: 'g', storeId: 5, goodsInfoName: '石英砂', marketPrice: 12, distributionCommission: 12.5 };

const close = jest.fn();
let sent: ReturnType<typeof fakeBackEnd>;
beforeEach(() => {
  close.mockClear();
  sent = fakeBackEnd({
    'GET /distribute/setting-invitor': { context: { distributionSettingSimVO: { shopOpenFlag: 1 } } },
    'GET /system/baseConfig': {}, [add]: {}, [code]: { context: 'data:code' }, [skuCode]: { code: 'K-000001' },
  });
});
const logIn = (isDistributor: '1' | '0') => Object.assign(globals, { token: 'T', customerId: 'C/7', isDistributor });

test('links tell who earns by them, and nothing about anybody else', () => {
  const links = () => [shareLinks.goods('https://m', 'a', 8), shareLinks.groupBuy('https://m', 'a'), shareLinks.ownShop('https://m', 'a', 'g')];
  logIn('1');
  expect(links()).toEqual([
    'https://m/pages/package-B/goods/goods-details/index?skuId=a&channel=mall&inviteeId=C%2F7&pointsGoodsId=8',
    'https://m/pages/package-B/goods/group-details/index?skuId=a&channel=mall&inviteeId=C%2F7',
    'https://m/shop-index/goods-detail/C%2F7/g/a',
  ]);
  logIn('0');
  expect(links()).toEqual([
    'https://m/pages/package-B/goods/goods-details/index?skuId=a&pointsGoodsId=8',
    'https://m/pages/package-B/goods/group-details/index?skuId=a',
    'https://m/goods-detail/a',
  ]);
});

const open = (props: Partial<ComponentProps<typeof GoodsSharing>> = {}) =>
  render(<GoodsSharing visible goodsInfo={sku} onClose={close} {...props} />);
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));

test('a distributor gets to a poster that puts the goods into the own shop only if wanted, and back to the sheet', async () => {
  logIn('1');
  open({ hasOwnShop: true });
  screen.getByText('赚 12.50');
  await screen.findByRole('checkbox');
  await press('图文分享');
  await screen.findByText('长按立即购买');
  fireEvent.press(screen.getByLabelText('关闭'));
  fireEvent.press(screen.getByRole('checkbox'));
  await press('图文分享');
  await screen.findByText('长按立即购买');
  const to = sent.map((request) => request.to);
  expect([to.filter((path) => path === add).length, to.filter((path) => path === code).length]).toEqual([1, 2]);
  expect(close).not.toHaveBeenCalled();
});

test('who shares before it is known whether there is an own shop has the goods there, too', async () => {
  logIn('1');
  let answer: (setting: object) => void = () => {};
  sent = fakeBackEnd({ 'GET /distribute/setting-invitor': () => new Promise((resolve) => (answer = resolve)), [add]: {}, [code]: { context: 'data:code' } });
  open({ hasOwnShop: true });
  await press('图文分享');
  await screen.findByText('长按立即购买');
  const additions = () => sent.filter(({ to }) => to === add).length;
  expect(additions()).toBe(0);
  await act(async () => answer({ context: { distributionSettingSimVO: { shopOpenFlag: 1 } } }));
  await waitFor(() => expect(additions()).toBe(1));
});

test('who has ceased to be a distributor meanwhile is told so', async () => {
  logIn('0');
  const tip = jest.fn();
  msg.on('app:tip', tip);
  open();
  await press('图文分享');
  expect([tip, close].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('a buyer gets the common poster, of a wholesale goods with a SKU that is on sale', async () => {
  logIn('0');
  const skus = [{ ...sku, addedFlag: 0 }, { ...sku, goodsInfoId: 'b', goodsInfoName: '河砂', addedFlag: 1 }];
  open({
    earns: false,
    renderPoster: (done) => <GoodsSharePoster goodsInfo={sku} goodsInfos={skus} goods={{ saleType: 0 }} h5Url="https://m" onClose={done} />,
  });
  screen.getByText('分享给好友');
  await press('图文分享');
  await screen.findByText('河砂');
  screen.getByLabelText('商品码');
  expect(sent.at(-1)).toMatchObject({ to: skuCode, body: { skuId: 'b' } });
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(close).toHaveBeenCalledTimes(1);
});
