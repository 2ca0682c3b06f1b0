import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { addLines } from '../../zokit/goods-choose/add-lines';
import PurchaseOrder from '.';

const listed = (goodsInfoId: string, goodsInfoName: string, buyCount: number) => ({
  context: {
    goodsInfos: [{ goodsInfoId, goodsId: 'g', goodsInfoName, storeId: 9, goodsStatus: 0, stock: 50, buyCount }],
    goodses: [{ goodsId: 'g' }],
    stores: [{ storeId: 9, storeName: 'S', goodsIds: ['g'] }],
  },
});

const logIn = (customerId: string) =>
  act(() => {
    Object.assign(globals, { customerId, token: customerId });
    msg.emit('customer:changed');
  });

test("once the shop has ended the login there is the visitor's own list, and the customer's comes back with the ticks", async () => {
  Object.assign(globals, { customerId: 'C', token: 'C' });
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 'b', goodsNum: 1 }]);
  const sent = fakeBackEnd({
    'GET /vas/setting/list': {},
    'GET /popup_administration/page_management_popup_administration': {},
    'POST /site/purchases': listed('a', '水泥', 40),
    'POST /site/front/purchases': listed('b', '砂', 1),
  });
  render(<PurchaseOrder />);
  fireEvent.press(await screen.findByLabelText('选择 水泥'));
  fireEvent.press(screen.getByLabelText('增加'));
  logIn('');
  expect(screen.queryByText('水泥')).toBeNull();
  await screen.findByText('砂');
  fireEvent.press(screen.getByLabelText('增加'));
  await act(() => new Promise((resolve) => setTimeout(resolve, 250)));
  expect(await storage.getJson(cache.PURCHASE_CACHE)).toMatchObject([{ goodsInfoId: 'b', goodsNum: 2 }]);
  expect(sent.filter(({ to }) => to.startsWith('PUT'))).toEqual([]);

  logIn('C');
  await screen.findByText('下单(1)');
  screen.getByText('水泥');
});

test.each([250, 0])("a press on a visitor's line after the login, %i ms before the customer's list comes, doesn't take the customer's own pieces away", async (before) => {
  Object.assign(globals, { customerId: '', token: '' });
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 'a', goodsNum: 2 }]);
  let answer = (): void => {};
  const late = new Promise<object>((resolve) => (answer = () => resolve(listed('a', '水泥', 42))));
  const sent = fakeBackEnd({
    'GET /vas/setting/list': {},
    'GET /popup_administration/page_management_popup_administration': {},
    'POST /site/front/purchases': listed('a', '水泥', 2),
    'POST /site/purchases': () => late,
  });
  render(<PurchaseOrder />);
  await screen.findByText('水泥');
  logIn('C');
  await waitFor(() => expect(sent.some(({ to }) => to === 'POST /site/purchases')).toBe(true));
  fireEvent.press(screen.getByLabelText('增加'));
  await act(() => new Promise((resolve) => setTimeout(resolve, before)));
  await act(async () => answer());
  await screen.findByLabelText('数量 42');
  await act(() => new Promise((resolve) => setTimeout(resolve, 250)));
  expect(sent.filter(({ to }) => to.startsWith('PUT'))).toEqual([]);
});

test("coming back to the list merges nothing under the customer's presses, which would take it off again", async () => {
  Object.assign(globals, { customerId: 'C', token: 'C' });
  const sent = fakeBackEnd({
    'GET /vas/setting/list': {},
    'GET /popup_administration/page_management_popup_administration': {},
    'POST /site/purchases': listed('a', '水泥', 5),
    'POST /site/mergePurchase': {},
  });
  render(<PurchaseOrder />);
  await screen.findByText('水泥');
  await storage.setJson(cache.HANDED_PURCHASE, [{ customerId: 'C', lines: [{ goodsInfoId: 'a', goodsNum: 60 }], marketings: [], isUnanswered: true }]);
  const asked = sent.length;
  act(() => void msg.emit('page:outdated'));
  await waitFor(() => expect(sent.length).toBeGreaterThan(asked));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(sent.filter(({ to }) => to === 'POST /site/mergePurchase')).toEqual([]);
});

test('a count that got no answer takes no pieces off that were added to the line since', async () => {
  Object.assign(globals, { customerId: 'C', token: 'C' });
  const answers: Parameters<typeof fakeBackEnd>[0] = {
    'GET /vas/setting/list': {},
    'GET /popup_administration/page_management_popup_administration': {},
    'POST /site/purchases': listed('a', '水泥', 40),
    'POST /site/batchAdd': {},
  };
  const sent = fakeBackEnd(answers);
  render(<PurchaseOrder />);
  fireEvent.press(await screen.findByLabelText('增加'));
  await waitFor(() => expect(sent.some(({ to }) => to === 'PUT /site/purchase')).toBe(true));
  answers['PUT /site/purchase'] = {};
  answers['POST /site/purchases'] = listed('a', '水泥', 101);
  await act(async () => void (await addLines([{ goodsInfoId: 'a', buyCount: 60 }])));
  fireEvent.press(screen.getByLabelText('增加'));
  await waitFor(() => expect(sent.filter(({ to }) => to === 'PUT /site/purchase').at(-1)!.body).toMatchObject({ goodsNum: 102 }));
});

test('pieces that the list shows before they are confirmed are not added again to a count that is pressed on it', async () => {
  Object.assign(globals, { customerId: 'C', token: 'C' });
  let confirm = () => {};
  const answers: Parameters<typeof fakeBackEnd>[0] = {
    'GET /vas/setting/list': {},
    'GET /popup_administration/page_management_popup_administration': {},
    'POST /site/purchases': listed('a', '水泥', 40),
    'PUT /site/purchase': {},
    'POST /site/batchAdd': () => {
      answers['POST /site/purchases'] = listed('a', '水泥', 100);
      return new Promise((answer) => (confirm = () => answer({})));
    },
  };
  const sent = fakeBackEnd(answers);
  render(<PurchaseOrder />);
  await screen.findByLabelText('数量 40');
  const adding = addLines([{ goodsInfoId: 'a', buyCount: 60 }]);
  await waitFor(() => expect(sent.at(-1)!.to).toBe('POST /site/batchAdd'));
  act(() => void msg.emit('page:outdated'));
  await screen.findByLabelText('数量 100');
  fireEvent.press(screen.getByLabelText('增加'));
  confirm();
  await act(async () => void (await adding));
  await waitFor(() => expect(sent.find(({ to }) => to === 'PUT /site/purchase')?.body).toMatchObject({ goodsNum: 101 }));
});
