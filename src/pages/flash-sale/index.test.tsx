import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import FlashSale from '.';

const [running, next] = ['20:00', '22:00'].map((activityTime) => ({ activityDate: '2024-06-01', activityTime }));
const scenes = [{ ...running!, status: '抢购中' }, { ...next!, status: '即将开始' }];
const goods = (goodsInfoName: string) => ({
  context: { flashSaleGoodsVOPage: { content: [{ id: goodsInfoName, stock: 9, salesVolume: 1, price: 5, goodsInfo: { goodsInfoId: 's', goodsInfoName } }] } },
});

const LIST = 'POST /flashsale/goodsList';
const answers: Parameters<typeof fakeBackEnd>[0] = {
  'GET /flashsale/sceneList': { context: { flashSaleActivityVOList: scenes, recentDate: running!.activityDate, recentTime: running!.activityTime } },
  'GET /flashsale/cateList': {},
  [LIST]: goods('水泥'),
};

test('the sale does not wait for its categories', async () => {
  fakeBackEnd({ ...answers, 'GET /flashsale/cateList': () => new Promise<object>(() => {}) });
  render(<FlashSale />);
  await screen.findByText('水泥');
});

test('goods stand under the state of their own scene until those of another one are there', async () => {
  let answer = (_: object): void => undefined;
  const now = { ...answers };
  fakeBackEnd(now);
  render(<FlashSale />);
  await screen.findByText('去抢购');
  now[LIST] = () => new Promise<object>((resolve) => (answer = resolve));
  fireEvent.press(screen.getByText('22:00'));
  await waitFor(() => expect(screen.getByRole('tab', { name: /22:00/, selected: true })).toBeTruthy());
  expect(screen.getByText('去抢购')).toBeTruthy();
  answer(goods('砂'));
  await screen.findByText('砂');
  await waitFor(() => expect(screen.queryByText('去抢购')).not.toBeOnTheScreen());
});

test('who waits for a scene sees it begin, though the shop is too busy for an answer at first', async () => {
  jest.useFakeTimers();
  // One by one: what is drawn in between starts timers of its own.
  const pass = async (seconds: number) => {
    for (let second = 0; second < seconds; second += 1) await act(() => jest.advanceTimersByTimeAsync(1000));
  };
  let isBusy = false;
  const scene = { ...next!, status: '即将开始', activityFullTime: new Date(Date.now() + 5000).toISOString() };
  fakeBackEnd({
    ...answers,
    'GET /system/queryServerTime': () => ({ context: Date.now() }),
    'GET /flashsale/sceneList': () =>
      isBusy ? { code: 'K-000001' } : { context: { flashSaleActivityVOList: [{ ...scene }], recentDate: scene.activityDate, recentTime: scene.activityTime } },
  });
  render(<FlashSale />);
  await pass(1);
  scene.status = '抢购中';
  const before = screen.queryByText('去抢购');
  isBusy = true;
  await pass(7);
  isBusy = false;
  await pass(5);
  expect([before, screen.queryByText('去抢购')]).toEqual([null, expect.anything()]);
});
