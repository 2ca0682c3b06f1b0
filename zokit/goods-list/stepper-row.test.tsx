import { fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { goodsFacts } from './facts';
import { StepperRow } from './stepper-row';

const sku = { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '水泥', stock: 99, buyCount: 9, priceType: 1, intervalPriceIds: [1, 2], intervalMinPrice: 7 };
const steps = [{ intervalPriceId: 1, count: 1, price: 8 }, { intervalPriceId: 2, count: 10, price: 7.5 }];
const rowOf = (goodsInfo: typeof sku) => (
  <StepperRow hasStepPrice facts={goodsFacts({ id: 'a', goodsInfo, _otherProps: { goodsIntervalPrices: steps } })!} />
);

test('the price follows the count, which outlives the row but not its record', async () => {
  globals.token = 'T';
  const sent = fakeBackEnd({ 'PUT /site/purchase': {} });
  const row = render(rowOf(sku));
  screen.getByText('8.00');
  fireEvent.press(screen.getByLabelText('增加'));
  await screen.findByText('7.50');
  expect(sent[0]!.body).toMatchObject({ goodsInfoId: 'a', goodsNum: 10 });

  row.unmount();
  const again = render(rowOf(sku));
  screen.getByLabelText('数量 10');
  again.rerender(rowOf({ ...sku, buyCount: 3 }));
  screen.getByLabelText('数量 3');
});
