import { act, fireEvent, render, screen } from '@testing-library/react-native';

import type { EsGoodsInfo } from '../../api/goods/lists';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { HotGoodsList } from './hot-goods';

test.each([
  ['to buy', undefined],
  ['of a closed programme', { isOff: true, onShare: () => {} }],
])('goods %s that were taken off the purchase list elsewhere count from there', async (_, earning) => {
  globals.token = 'T';
  const sent = fakeBackEnd({ 'PUT /site/purchase': {} });
  const loaded = (): EsGoodsInfo[] => [{ id: 'a', goodsInfo: { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '石英砂', stock: 9, buyCount: 1 } }];
  const list = (goods: EsGoodsInfo[]) => <HotGoodsList goods={goods} onRetry={() => {}} earning={earning} />;
  const { rerender } = render(list(loaded()));
  for (let visit = 0; visit < 3; visit += 1) {
    fireEvent.press(screen.getByLabelText('增加'));
    await act(() => new Promise((resolve) => setTimeout(resolve, 250)));
    rerender(list(loaded()));
  }
  expect(sent.map(({ body }) => (body as { goodsNum: number }).goodsNum)).toEqual([2, 2, 2]);
});

test('a count that the purchase list takes while the goods are loaded anew is forgotten with the next load', async () => {
  globals.token = 'T';
  let answer = () => {};
  fakeBackEnd({ 'PUT /site/purchase': () => new Promise((resolve) => (answer = () => resolve({}))) });
  const list = () => <HotGoodsList goods={[{ id: 'a', goodsInfo: { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '石英砂', stock: 9 } }]} onRetry={() => {}} />;
  const { rerender } = render(list());
  fireEvent.press(screen.getByLabelText('增加'));
  await act(() => new Promise((resolve) => setTimeout(resolve, 250)));
  rerender(list());
  await act(async () => answer());
  screen.getByLabelText('数量 1');
  rerender(list());
  screen.getByLabelText('数量 0');
});
