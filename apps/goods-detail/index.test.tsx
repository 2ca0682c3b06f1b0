import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { supplierType } from '../../api/orders/codes';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import GoodsDetail from '.';

jest.mock('react-native-webview', () => 'WebView');
jest.mock('../../platform/video-surface', () => ({}));

const open = () =>
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'GoodsDetail', params: { skuId: 'a' } }}>
      <GoodsDetail />
    </NavigationRouteContext>,
  );

const goods = { goodsId: 'g', goodsName: '光伏组件', saleType: 1, supplierType: supplierType.energy };
const goodsInfos = [{ goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '光伏组件', addedFlag: 1, stock: 9, salePrice: 8 }];
const flashSale = { id: 7, goodsInfoId: 'a', price: 5, stock: 9, minNum: 1, salesVolume: 0 };

test.each([
  ['go onto the purchase list', [], '确定'],
  ['are bought at once in a flash sale, whose price the list does not have,', [flashSale], '立即采购'],
])('energy goods %s from the row with the chosen SKU', async (_, flashSaleGoodsVOS, button) => {
  globals.token = 'T';
  fakeBackEnd({
    'GET /goods/spu/a/2': { context: { goods, goodsInfos } },
    'GET /flashsalebase/g/isInProgress': { context: { flashSaleGoodsVOS } },
  });
  open();
  if (flashSaleGoodsVOS.length) await screen.findByText('限时秒杀');
  const row = await screen.findByText('规格');
  // The sheet slides in with the next frame.
  await act(async () => {
    fireEvent.press(row);
    await new Promise(requestAnimationFrame);
  });
  expect(screen.getAllByRole('button').at(-1)).toHaveTextContent(button);
});

test('a company finds its own price beside those of a wholesale goods', async () => {
  globals.token = 'T';
  await storage.removeItem(cache.VALUE_ADDED_SERVICES);
  const own = goodsInfos.map((sku) => ({ ...sku, enterPriseAuditState: 2, enterPrisePrice: 7 }));
  fakeBackEnd({
    'GET /goods/spu/a/2': { context: { goods: { ...goods, saleType: 0 }, goodsInfos: own } },
    'GET /vas/setting/list': { context: { services: [{ serviceName: 'vas_iep_setting', serviceStatus: true }] } },
  });
  open();
  await screen.findByText('￥7.00');
});

test('a page that lay covered for hours has its new price when it is seen again, and asks for nothing before', async () => {
  globals.token = 'T';
  let isOnTop = true;
  const listeners: Record<string, Set<() => void>> = { focus: new Set(), blur: new Set() };
  const addListener = (name: string, run: () => void) => {
    listeners[name]?.add(run);
    return () => listeners[name]?.delete(run);
  };
  const go = (name: 'focus' | 'blur') =>
    act(async () => {
      isOnTop = name === 'focus';
      listeners[name]!.forEach((run) => run());
    });
  let salePrice = 8;
  const sent = fakeBackEnd({ 'GET /goods/spu/a/2': () => ({ context: { goods, goodsInfos: [{ ...goodsInfos[0]!, salePrice }] } }) });
  render(
    <NavigationContext value={{ isFocused: () => isOnTop, addListener } as never}>
      <NavigationRouteContext value={{ key: 'k', name: 'GoodsDetail', params: { skuId: 'a' } }}>
        <GoodsDetail />
      </NavigationRouteContext>
    </NavigationContext>,
  );
  await screen.findByText('8', { exact: false });
  await go('blur');
  salePrice = 9;
  sent.length = 0;
  await act(async () => msg.emit('page:outdated'));
  expect(sent).toEqual([]);
  await go('focus');
  await screen.findByText('9', { exact: false });
});

test.each([
  [1, '立即兑换'],
  [0, '暂未开放兑换'],
])('goods that cost points can be had while the shop gives points (%s)', async (status, button) => {
  globals.token = 'T';
  const offer = { pointsGoodsId: 'p', goodsInfoId: 'a', points: 5, stock: 9 };
  fakeBackEnd({ 'GET /goods/points/spu/p/2': { context: { goods, goodsInfos, pointsGoodsList: [offer] } }, 'GET /pointsConfig': { context: { status } } });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'GoodsDetail', params: { skuId: 'a', pointsGoodsId: 'p' } }}>
      <GoodsDetail />
    </NavigationRouteContext>,
  );
  await screen.findByRole('button', { name: button, disabled: !status });
});
