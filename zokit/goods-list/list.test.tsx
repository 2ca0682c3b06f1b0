import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { addToGuestList } from '../biz/guest-purchase';
import { mergePurchase } from '../biz/merge-purchase';
import { goodsFacts } from './facts';
import { GoodsListView } from './list';
import { StepperRow } from './stepper-row';

test('whoever logs in finds the pieces that were on the purchase list before', async () => {
  let buyCount = 40;
  const goods = () => ({ context: { esGoodsInfoPage: { content: [{ id: 'a', goodsInfo: { goodsInfoId: 'a', goodsInfoName: '水泥', stock: 99, buyCount } }] } } });
  fakeBackEnd({
    'POST /goods/skuListFront': goods,
    'POST /goods/skus': goods,
    'POST /site/purchases': () => ({ context: { goodsInfos: [{ goodsInfoId: 'a', buyCount }] } }),
    'POST /site/mergePurchase': () => {
      buyCount += 3;
      return {};
    },
    'GET /distribute/check/loginIsDistributor': {},
  });
  await addToGuestList('a', 3);
  render(<GoodsListView params={{}} renderRow={(row) => <StepperRow facts={goodsFacts(row)!} />} />);
  await act(async () => {
    Object.assign(globals, { token: 'T', customerId: 'C' });
    msg.emit('customer:changed');
    void mergePurchase();
  });
  await screen.findByLabelText('数量 43');
});
