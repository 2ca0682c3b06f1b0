import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import ShopEdit from '.';

test('nobody is promised a commission while the programme is closed', async () => {
  Object.assign(globals, { token: 'T', customerId: 'c', isDistributor: '1' });
  const goodsInfo = { goodsInfoId: 'a', goodsId: 'g', goodsInfoName: '切割环', salePrice: 420, stock: 9, addedFlag: 1, distributionCommission: 46.2 };
  let isOpen = true;
  fakeBackEnd({
    'POST /goods/shop/sku-list': { context: { esGoodsInfoPage: { content: [{ id: 'a', goodsInfo }] } } },
    'GET /distribute/distributor-info': { context: { distributionCustomerVO: { forbiddenFlag: 0 } } },
    'GET /distribute/check/loginIsDistributor': () => ({ context: isOpen }),
  });
  const { unmount } = render(<ShopEdit />);
  await screen.findByText(/赚46.20/);
  unmount();

  isOpen = false;
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 60_000);
  render(<ShopEdit />);
  await screen.findByText('切割环');
  await act(async () => {});
  expect(screen.queryByText(/赚/)).toBeNull();
});
