/*
 * Renders the share poster against a fake back-end and checks what it requests and shows for the
 * three kinds of share, then how it recovers from a refused code. Tips are caught by one listener
 * on the message bus, whose record is cleared before each test along with setting the signed-in
 * user.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { ShareModal, type ShareModalProps } from './share-modal';

const codePath = '/distribution/miniProgram-code/distributionMiniProgramQrCode';
const goodsInfo = { goodsInfoId: 'sku', goodsId: 'spu', storeId: 5, goodsInfoName: '石英砂', marketPrice: 12, grouponPrice: 9, buyPoint: 200 };
const tips = jest.fn();
msg.on('app:tip', tips);

const open = (props: Partial<ShareModalProps>) =>
  render(<ShareModal goodsInfo={goodsInfo} shareType={2} shareModalVisible {...props} />);

beforeEach(() => {
  tips.mockClear();
  Object.assign(globals, { token: 'T', customerId: 'C7' });
});

// The logo setting is unreadable JSON here, and the poster still has to appear. Buying points
// count outside a group: 200 points and 12 give "200积分+¥12.00", while a group passes 0 points and
// its own price, so 9 gives "¥9.00". The slash in the group number must arrive escaped as %2F.
test.each<[string, Partial<ShareModalProps>, string, unknown, string]>([
  ["the distributor's own shop", { shareType: 1 }, `POST ${codePath}`, { skuId: 'sku', inviteeId: 'C7', channel: 'shop', spuId: 'spu' }, '200积分+¥12.00'],
  ['the mall', { shareType: 2 }, `POST ${codePath}`, { skuId: 'sku', inviteeId: 'C7', channel: 'mall' }, '200积分+¥12.00'],
  ['a group', { shareType: 3, grouponNo: 'G/1' }, 'GET /groupon/invite/add/group/G%2F1', undefined, '¥9.00'],
])('a poster for %s', async (_, props, to, body, price) => {
  const sent = fakeBackEnd({ 'GET /system/baseConfig': { context: { pcLogo: 'broken' } }, [to]: { context: 'data:code' } });
  open(props);
  await screen.findByText('长按立即购买');
  screen.getByText(price);
  expect(screen.queryByText('拼团价') !== null).toBe(props.shareType === 3);
  expect(sent.find((request) => request.to === to)!.body).toEqual(body);
});

test('a refused code can be asked for again, and the goods is put into the shop only once', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined);
  let code = 'K-1';
  const sent = fakeBackEnd({
    'GET /system/baseConfig': {},
    'POST /distributor-goods/add': { code: 'K-2', message: '该商品不支持分销' },
    // A function, so that the retry is answered with the value `code` has by then. The picture
    // comes along even with the refusal: the code alone decides.
    [`POST ${codePath}`]: () => ({ code, context: 'data:code' }),
  });
  const closeVisible = jest.fn();
  open({ addSelfShop: true, closeVisible });
  await waitFor(() => expect(tips).toHaveBeenCalledWith('生成码异常，稍后重试'));
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(closeVisible).toHaveBeenCalledTimes(1);

  // The mocked `closeVisible` unmounts nothing, so the failed poster is still there to be retried.
  code = 'K-000000';
  fireEvent.press(screen.getByText('重试'));
  await screen.findByText('长按立即购买');
  // One entry after two requests for a code: the retry repeats the code request, not the adding.
  expect(sent.filter(({ to }) => to === 'POST /distributor-goods/add').map(({ body }) => body)).toEqual([
    { goodsInfoId: 'sku', goodsId: 'spu', storeId: 5 },
  ]);
  expect(alert.mock.calls[0]![1]).toBe('该商品不支持分销');
});
