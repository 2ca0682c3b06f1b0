import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import DistributionGoodsList from '.';

test('a visitor who logs in on the page gets its goods', async () => {
  const content = [{ id: 'a', goodsInfo: { goodsInfoId: 'a', goodsInfoName: '石英砂', stock: 5, marketPrice: 12 } }];
  fakeBackEnd({ 'POST /goods/shop/add-distributor-goods': { context: { esGoodsInfoPage: { content } } } });
  render(<DistributionGoodsList />);
  await screen.findByText('没有搜到任何商品');
  Object.assign(globals, { token: 'T', customerId: 'C' });
  await act(async () => msg.emit('customer:changed'));
  await screen.findByText('石英砂');
});
