import { render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import FlashSale from '.';

test('the sale does not wait for its categories', async () => {
  const never = () => new Promise<object>(() => {});
  const scene = { activityDate: '2024-06-01', activityTime: '20:00' };
  fakeBackEnd({
    'GET /flashsale/sceneList': { context: { flashSaleActivityVOList: [{ ...scene, status: '抢购中' }], recentDate: scene.activityDate, recentTime: scene.activityTime } },
    'GET /flashsale/cateList': never,
    'POST /flashsale/goodsList': { context: { flashSaleGoodsVOPage: { content: [{ id: 1, stock: 9, salesVolume: 1, price: 5, goodsInfo: { goodsInfoId: 's', goodsInfoName: '水泥' } }] } } },
  });
  render(<FlashSale />);
  await screen.findByText('水泥');
  expect(screen.getByText('去抢购')).toBeTruthy();
});
