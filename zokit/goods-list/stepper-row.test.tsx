import { fireEvent, render, screen } from '@testing-library/react-native';

import type { GoodsInfo } from '../../api/goods/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { goodsFacts } from './facts';
import { RowCounts, StepperRow, type Counts } from './stepper-row';

const sku = { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '水泥', stock: 99, buyCount: 9, priceType: 1, intervalPriceIds: [1, 2], intervalMinPrice: 7 };
const steps = [{ intervalPriceId: 1, count: 1, price: 8 }, { intervalPriceId: 2, count: 10, price: 7.5 }];
const rowIn = (counts: Counts, fields: Partial<GoodsInfo> = {}) => (
  <RowCounts value={counts}>
    <StepperRow facts={goodsFacts({ id: 'a', goodsInfo: { ...sku, ...fields }, _otherProps: { goodsIntervalPrices: steps } })!} />
  </RowCounts>
);

test('the price follows the count, which outlives the row until the list is loaded anew', async () => {
  globals.token = 'T';
  const sent = fakeBackEnd({ 'PUT /site/purchase': {} });
  const counts: Counts = new Map();
  const row = render(rowIn(counts));
  screen.getByText('8.00');
  fireEvent.press(screen.getByLabelText('增加'));
  await screen.findByText('7.50');
  expect(sent[0]!.body).toMatchObject({ goodsInfoId: 'a', goodsNum: 10 });

  row.unmount();
  const again = render(rowIn(counts));
  screen.getByLabelText('数量 10');
  // As before, since the goods has gone from the purchase list elsewhere.
  again.rerender(rowIn(new Map()));
  screen.getByLabelText('数量 9');
});

test('goods in a flash sale are bought on their own page, as long as none are on the list', () => {
  const moves = jest.fn();
  msg.on('router: goToNext', moves);
  const marketingLabels = [{ marketingId: 1, marketingType: 5 }];
  const { rerender } = render(rowIn(new Map(), { marketingLabels, buyCount: '0' as never }));
  fireEvent.press(screen.getByLabelText('加入购物车'));
  expect(moves).toHaveBeenCalledWith({ routeName: 'GoodsDetail', skuId: 'a' });
  rerender(rowIn(new Map(), { marketingLabels }));
  screen.getByLabelText('数量 9');
});

test.each([
  ['points', { buyPoint: 5, salePrice: 3 }, '3.00'],
  ['an agreed price', { priceNegotiable: true }, '价格面议'],
])('%s have no steps', (_, fields, price) => {
  render(rowIn(new Map(), fields));
  screen.getByText(price);
});
