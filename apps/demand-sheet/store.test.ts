/*
 * Runs the demand sheet's store against a fake back end and checks what is sent and what the buyer
 * is told. open builds a store with one line of goods and sensible answers, which each test
 * overrides where it needs to. Messages and page changes are gathered in heard, requests in sent,
 * and most expectations compare these two. Several tests press submit repeatedly, since the store
 * has to tell lost, refused and accepted sheets apart.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import type { DemandAddRequest } from '../../api/demands/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { keepLogin } from '../../core/login-state';
import { msg } from '../../core/msg';
import { addressesListed, pickAddress } from '../../zokit/checkout/addresses';
import { purchaseAddress } from '../../zokit/checkout/drafts';
import type { Address } from '../../zokit/checkout/records';
import * as regions from '../../zokit/form/area/regions';
import { DemandSheetEditStore, totalPriceQL } from './store';

/**
 * Replaced before each test. The listeners are registered once and read the variable when they are
 * called, so they fill the current list.
 */
let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
// Page changes land in the same list as the tips, which lets a test check their order too.
msg.on('router: goToNext', (target) => heard.push(target));

/**
 * Method and path serve both as keys of the fake answers and for finding requests by their target.
 */
const ADD = 'POST /demand/add';
const LIST = 'POST /demand';
const GOODS = 'POST /goods/info/list-by-ids';

const address = (deliveryAddressId: string): Address => ({
  deliveryAddressId,
  consigneeName: '刘工',
  consigneeNumber: '13800001034',
  provinceId: '110000',
  cityId: '110100',
  areaId: '110114',
  deliveryAddress: '站前路18号',
  isDefaltAddress: 1,
});
/**
 * Price 0.1, stock 30 and least count 2 are the numbers the expectations below are worked out
 * from.
 */
const cement = { goodsInfoId: 'a', goodsInfoName: '水泥', storeId: 7, salePrice: 0.1, stock: 30, count: 2 };
/**
 * The blanks around the buyer's name must go when it is sent, the one inside must stay.
 */
const filled = { orderBuyer: ' 中基 建设 ', contactName: '刘工', contactPhone: '13800001034', projectName: '滨河' };

async function open({ line = 2, params = {}, answers = {} }: { line?: number; params?: object; answers?: Parameters<typeof fakeBackEnd>[0] } = {}) {
  // A test's answers are spread last and so win over the defaults. They are copied here: changing
  // the test's object later has no effect on this back end.
  const sent = fakeBackEnd({
    [GOODS]: { context: { goodsInfos: [{ ...cement, supplierType: line }] } },
    [ADD]: { context: [{ id: 'X1' }] },
    [LIST]: { context: { content: [] } },
    'GET /customer/addressinfo': { context: address('home') },
    ...answers,
  });
  const store = new DemandSheetEditStore();
  // params can replace the one line of three pieces, even with undefined, which stands for a page
  // opened without skus.
  const isOpen = await store.confirmInit({ skus: [{ goodsInfoId: 'a', buyCount: 3 }], ...params });
  // Gives whatever confirmInit has left running time to settle before a test looks at the store.
  await new Promise((resolve) => setTimeout(resolve, 10));
  // A function, because requests keep arriving after open has returned.
  const sheets = () => sent.filter(({ to }) => to === ADD).map(({ body }) => (body as DemandAddRequest).demand);
  return { store, sent, isOpen, sheets };
}

// Drafts and logins kept in storage would otherwise reach into the next test.
beforeEach(async () => {
  heard = [];
  await AsyncStorage.clear();
});

test('a sheet is sent as it stands in the form, with what the shop knows of its goods', async () => {
  const { store, sheets } = await open();
  store.onChange(filled);
  store.setSkuBuyCount({ goodsInfoId: 'a', num: 50 });
  // Of the 50 asked for, the stock allows 30, and 30 times 0.1 is 3. The request below must carry
  // the same 30 and 3.
  expect(store.bigQuery(totalPriceQL)).toBe(3);
  await store.submit();
  expect(sheets()).toEqual([
    {
      consignee: expect.objectContaining({ id: 'home', areaId: 110114, detailAddress: '北京市昌平区站前路18号', address: '站前路18号' }),
      demandItems: [expect.objectContaining({ skuId: 'a', skuName: '水泥', num: 30, originalPrice: 0.1 })],
      demandPrice: { goodsPrice: 3, totalPrice: 3 },
      orderSource: 'APP',
      projectInfo: { orderBuyer: '中基 建设', contactName: '刘工', contactPhone: '13800001034', projectName: '滨河', remarks: '', enclose: '' },
      storeId: 7,
      reportNum: 4,
    },
  ]);
  // The id comes from the first entry of the answer to the add request.
  expect(heard).toEqual([{ routeName: 'PaySuccess', payType: 'demand', demandId: 'X1' }]);
});

// A null tip means that the sheet goes out. The last case lacks two fields and expects the
// contact's message, as that check comes before the project's.
test.each<[string, number, object, string | null]>([
  ['concrete', 1, { orderBuyer: ' ' }, '请填写订货单位'],
  ['testing', 3, { orderBuyer: '' }, '请填写订货单位'],
  ['a lease', 4, { orderBuyer: '' }, '请填写需求单位'],
  ['a lease without a project', 4, { projectName: '' }, null],
  ['materials without a project', 2, { projectName: ' ' }, '请填写工程名称'],
  ['a wrong number', 2, { contactPhone: '23800001034' }, '无效的手机号'],
  ['two faults', 2, { contactName: '', projectName: '' }, '请填写联系人'],
])('%s: of what is missing the first thing is told', async (_, line, change, tip) => {
  const { store, sheets } = await open({ line });
  store.onChange({ ...filled, ...change });
  await store.submit();
  expect(sheets()).toHaveLength(tip ? 0 : 1);
  if (tip) expect(heard).toEqual([tip]);
});

// The least count is 2, so both 1 and an absent count, taken as 1, are too few. The id 'gone' is
// not in the shop's answer and has no name, so refreshed drops it and the sheet is empty.
test.each([
  ['less than the least', { goodsInfoId: 'a', buyCount: 1 }, '购买数量不能小于最小购买量'],
  ['none, which counts as one', { goodsInfoId: 'a' }, '购买数量不能小于最小购买量'],
  ['some that are gone', { goodsInfoId: 'gone' }, '请选择商品'],
])('a sheet with %s stays', async (_, line, tip) => {
  const { store, sheets } = await open({ params: { skus: [line] } });
  store.onChange(filled);
  await store.submit();
  expect([heard, sheets()]).toEqual([[tip], []]);
});

test('no sheet goes out without the names of its regions, which are asked for again at each press', async () => {
  const { store, sheets } = await open();
  store.onChange(filled);
  // Taken before the spy is set, to have the real regions for the second press.
  const there = regions.regions();
  // From here on the regions count as not loaded, so submit has to load them itself.
  const known = jest.spyOn(regions, 'regions').mockReturnValue(undefined);
  // Rejects once; the second press gets the answer set further down.
  const loaded = jest.spyOn(regions, 'loadRegions').mockRejectedValueOnce(new Error('no network'));
  await store.submit();
  expect([heard, sheets()]).toEqual([['地区名称加载失败，请稍后重试'], []]);
  // The load puts the regions in place and also returns them. The second press then sends, which
  // shows that the earlier failure isn't remembered.
  loaded.mockImplementationOnce(async () => (known.mockReturnValue(there), there));
  await store.submit();
  expect(sheets()).toHaveLength(1);
});

test('an accepted sheet is told of whatever else the answer says, a refused one can be sent again', async () => {
  // The list is empty, so nothing suggests that the refused sheet got through.
  const answers = { [ADD]: { code: 'K-060010', message: '该商品已下架或不存在' } as object, [LIST]: {} };
  const { store } = await open({ answers });
  store.onChange(filled);
  await store.submit();
  answers[ADD] = {};
  // open has copied the answers, so the changed one needs a new fake back end.
  fakeBackEnd(answers);
  await store.submit();
  // An accepted answer without an id still leads to the success page, with demandId undefined.
  expect(heard).toEqual(['该商品已下架或不存在', { routeName: 'PaySuccess', payType: 'demand', demandId: undefined }]);
});

test('a sheet whose answer is lost counts as sent if there is a new one like it', async () => {
  // Buyer, project and three pieces of 'a' are what open and filled produce after trimming, so by
  // isAbout this sheet matches the one sent.
  const sheet = { projectInfo: { orderBuyer: '中基 建设', projectName: '滨河' }, demandItems: [{ skuId: 'a', num: 3 }] };
  // X1 matches as well but was there before. It must not be taken for the new sheet, so the first
  // press ends in a network error.
  const stored = [{ ...sheet, id: 'X1' }];
  let isLost = true;
  const add = () => {
    // The shop takes the second one only.
    if (!isLost) stored.unshift({ ...sheet, id: 'X2' });
    // Both calls lose their answer. The first stores nothing; the second, with isLost now false,
    // has put X2 in front.
    isLost = false;
    return Promise.reject(new TypeError('connection lost'));
  };
  const { store, sheets } = await open({ answers: { [ADD]: add, [LIST]: () => ({ context: { content: stored } }) } });
  store.onChange(filled);
  await store.submit();
  expect(heard).toEqual(['网络错误']);
  await store.submit();
  // Two requests went out, and the second is settled by X2, which was not in the list before.
  expect([heard[1], sheets().length]).toEqual([{ routeName: 'PaySuccess', payType: 'demand', demandId: 'X2' }, 2]);
});

test('goods are not added to a sheet that has come through without an answer', async () => {
  const sheet = { id: 'X1', projectInfo: { orderBuyer: '中基 建设', projectName: '滨河' }, demandItems: [{ skuId: 'a', num: 3 }] };
  const lost = () => Promise.reject(new TypeError('connection lost'));
  // The add request also makes the list unreachable from then on, so the store can't find out at
  // once what became of the sheet.
  const answers: Parameters<typeof fakeBackEnd>[0] = { [ADD]: () => ((answers[LIST] = lost), lost()), [LIST]: {} };
  const { store } = await open({ answers });
  store.onChange(filled);
  // Installs the test's own object in place of open's copy, so that the changes to the list answer
  // below take effect.
  fakeBackEnd(answers);
  await store.submit();
  // The stored sheet still has the old project name. It must be compared with what was sent, not
  // with the form as it stands now.
  store.onChange({ projectName: '滨河二期' });
  // The list can't be read yet, so the outcome stays open and the buyer gets an error instead of
  // the goods.
  await store.addGoods();
  answers[LIST] = { context: { content: [sheet] } };
  // Now the list shows X1: the buyer is told and taken to that sheet.
  await store.addGoods();
  expect(heard).toEqual(['网络错误', '网络错误', '上次的提交已经成功，请核对', { routeName: 'DemandSheetDetail', id: 'X1' }]);
});

// Three presses: the address can't be had, then it arrives and has to be looked at, then the sheet
// goes out.
test('a default address that could not be had is asked for at the press, and seen before the sheet goes out', async () => {
  const ADDRESS = 'GET /customer/addressinfo';
  const answers: Parameters<typeof fakeBackEnd>[0] = { [ADDRESS]: { status: 500 }, [ADD]: {}, [LIST]: {} };
  const { store } = await open({ answers });
  store.onChange(filled);
  // Drops anything told while opening, so that the count below covers the presses alone.
  heard = [];
  const sent = fakeBackEnd(answers);
  await store.submit();
  // The same object serves the back end, so the next press finds the address.
  answers[ADDRESS] = { context: address('home') };
  await store.submit();
  // Two messages after two presses; the wording of the first is left open. The address is in the
  // store, yet no add request has been made.
  expect([heard.length, heard[1], store.state().defaultAddr?.deliveryAddressId, sent.some(({ to }) => to === ADD)]).toEqual([2, '订单信息已更新，请核对后再提交', 'home', false]);
  await store.submit();
  expect(sent.at(-1)!.to).toBe(ADD);
});

test('the address is the one chosen for this sheet, and another if that was deleted', async () => {
  const { store } = await open();
  const chosen = () => store.state().defaultAddr?.deliveryAddressId;
  // Opens the page again without parameters, as on the way back from the address pages, so the
  // store must rely on what was put aside.
  const comeBack = async () => {
    await store.confirmInit({});
    return chosen();
  };
  // The sheet has to be put aside first: the address picked next is meant for this draft.
  await store.saveSessionStorage('demandAddress', () => {});
  await pickAddress(address('site'));
  expect(await comeBack()).toBe('site');
  // The next order must not find the sheet's draft.
  expect(await AsyncStorage.getItem(cache.ORDER_CONFIRM)).toBeNull();

  // An address for orders alone, chosen on the way back from elsewhere.
  await purchaseAddress.write({ defaultAddr: address('other') });
  // The address for orders lies in storage but must not replace the one chosen for the sheet.
  expect(await comeBack()).toBe('site');
  // Cleared so that it can't play a part in the deletion case below.
  await purchaseAddress.remove();

  await store.saveSessionStorage('demandAddress', () => {});
  // The list of addresses no longer has 'site', which is how a deletion shows; the choice falls to
  // 'home'.
  await addressesListed([address('home')]);
  expect(await comeBack()).toBe('home');
});

test('adding goods takes the whole form along', async () => {
  const { store } = await open();
  store.onChange({ ...filled, remark: '分三天送' });
  await store.addGoods();
  // The first thing heard is the page change made by addGoods; apart from skus, its parameters are
  // the draft.
  const { skus, ...draft } = heard[0] as { skus: object[] };
  // The goods come back as addGoodsInfos, the old line plus a new 'b'. The undefined skus
  // overrides the default line of open.
  const { store: next, sent } = await open({ params: { ...draft, skus: undefined, addGoodsInfos: [...skus, { ...cement, goodsInfoId: 'b' }] } });
  expect(next.state()).toMatchObject({ ...store.state(), sku: [{ goodsInfoId: 'a', buyCount: 3 }, { goodsInfoId: 'b' }] });
  // Everything needed came along in the parameters, so reopening asks the back end for nothing.
  expect(sent).toEqual([]);
  // Nothing is left of the sheet but its store, which more can be added from.
  const { store: empty } = await open({ params: { ...draft, skus: undefined, addGoodsInfos: [] } });
  // The draft's storeId is what keeps the button for adding goods on an empty sheet.
  expect(empty.state()).toMatchObject({ sku: [], storeId: 7 });
});

test('who logs in while goods are added finds the goods only, unless he has filled in the sheet', async () => {
  await keepLogin({ token: 'a', customerId: 'A' });
  const { store } = await open();
  store.onChange(filled);
  await store.addGoods();
  const { skus, ...draft } = heard[0] as { skus: object[] };
  const params = { ...draft, skus: undefined, addGoodsInfos: skus };
  // A new token for the same customer: the form is still his and stays.
  await keepLogin({ token: 'a2', customerId: 'A' });
  expect((await open({ params })).store.state().address).toMatchObject(filled);
  // Another customer must not see the first one's name or phone. The goods remain, the form is
  // blank and the address is B's own.
  await keepLogin({ token: 'b', customerId: 'B' });
  const { store: next } = await open({ params, answers: { 'GET /customer/addressinfo': { context: address('own') } } });
  expect(next.state()).toMatchObject({ sku: [{ goodsInfoId: 'a' }], address: { orderBuyer: '', contactPhone: '' }, defaultAddr: { deliveryAddressId: 'own' } });
});

// In defaultAddr, undefined means that the request failed and null that the customer has no
// address. Without the goods confirmInit yields false.
test('without an answer about the goods the page offers a retry, and an unknown address is not "none"', async () => {
  const failed = await open({ answers: { [GOODS]: { code: 'K-1', message: '系统繁忙' }, 'GET /customer/addressinfo': { code: 'K-1', message: '系统繁忙' } } });
  expect([failed.isOpen, failed.store.state().defaultAddr]).toEqual([false, undefined]);
  // Here the address request succeeds with nothing in it, which does mean "none".
  const { store } = await open({ answers: { 'GET /customer/addressinfo': {} } });
  expect(store.state().defaultAddr).toBeNull();
});
