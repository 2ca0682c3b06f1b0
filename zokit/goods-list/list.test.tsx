import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { addToGuestList } from '../biz/guest-purchase';
import { mergePurchase } from '../biz/merge-purchase';
import { goodsFacts } from './facts';
import { GoodsListView } from './list';
import { StepperRow } from './stepper-row';

test.each([
  ['with counts waits for the pieces that were on the purchase list before, else the next press would take them off', false, 43],
  ['without counts waits for nothing', true, 40],
])('after a login a list %s', async (_, bySpu, expected) => {
  jest.useFakeTimers();
  Object.assign(globals, { token: '', customerId: '' });
  let buyCount = 40;
  const asked: number[] = [];
  const goods = () => {
    const goodsInfo = { goodsInfoId: 'a', goodsInfoName: '水泥', stock: 99, buyCount };
    return { context: { esGoodsInfoPage: { content: [{ id: 'a', goodsInfo }] }, esGoods: { content: [{ id: 'g', goodsInfos: [goodsInfo] }] } } };
  };
  const toBuyer = () => {
    asked.push(buyCount);
    return goods();
  };
  fakeBackEnd({
    'POST /goods/skuListFront': goods,
    'POST /goods/spuListFront': goods,
    'POST /goods/skus': toBuyer,
    'POST /goods/spus': toBuyer,
    'POST /site/purchases': () => ({ context: { goodsInfos: [{ goodsInfoId: 'a', buyCount }] } }),
    'POST /site/mergePurchase': async () => {
      await new Promise((ready) => setTimeout(ready, 8000));
      buyCount += 3;
      return {};
    },
    'GET /distribute/check/loginIsDistributor': {},
  });
  await addToGuestList('a', 3);
  render(<GoodsListView bySpu={bySpu} params={{}} renderRow={(row) => <StepperRow facts={goodsFacts(row)!} />} />);
  await act(async () => {
    Object.assign(globals, { token: 'T', customerId: 'C' });
    msg.emit('customer:changed');
    void mergePurchase();
  });
  await act(() => jest.advanceTimersByTimeAsync(9000));
  expect(asked).toEqual([expected]);
  screen.getByLabelText(`数量 ${expected}`);
});

test('rows count from what the purchase list has by now, but for what was pressed since they were asked for', async () => {
  jest.useFakeTimers();
  Object.assign(globals, { token: 'T', customerId: 'C' });
  const counts = { a: 3, b: 0, c: 3 };
  let arrive: (() => void) | undefined;
  let renew = async () => {};
  fakeBackEnd({
    'GET /distribute/check/loginIsDistributor': {},
    'PUT /site/purchase': {},
    'POST /goods/skus': async () => {
      const content = Object.entries(counts).map(([id, buyCount]) => ({ id, goodsInfo: { goodsInfoId: id, goodsInfoName: id, stock: 99, buyCount } }));
      if (arrive) await new Promise<void>((come) => (arrive = come));
      return { context: { esGoodsInfoPage: { content } } };
    },
  });
  render(<GoodsListView params={{}} toRefresh={(_, operation) => (renew = operation)} renderRow={(row) => <StepperRow facts={goodsFacts(row)!} />} />);
  const press = (name: string, row: number) => {
    fireEvent.press(screen.getAllByLabelText(name)[row]!);
    return act(() => jest.advanceTimersByTimeAsync(250));
  };
  await screen.findAllByLabelText('数量 3');
  await press('增加', 0);
  await press('增加', 2);
  // Changed on the purchase list itself, and read between the two presses that follow.
  Object.assign(counts, { a: 8, c: 5 });
  arrive = () => {};
  const renewal = renew();
  await press('增加', 1);
  await press('增加', 2);
  await press('减少', 2);
  arrive();
  await act(() => renewal);
  for (const count of [8, 1, 4]) screen.getByLabelText(`数量 ${count}`);
});
