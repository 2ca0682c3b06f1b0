import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { noteShopTime } from '../../core/shop-time';
import { ZOGrouponChoose } from './groupon-choose';
import { ZORetailChoose, type RetailChooseProps } from './retail-choose';
import { testGoods } from './test-goods';
import { ZOWholesaleChoose } from './wholesale-choose';

const specs = { 颜色: ['红', '蓝'] };
const bolts = () => testGoods({ specs, skus: { 红: { salePrice: 5, grouponPrice: 4 }, 蓝: { salePrice: 6 } } });

const close = jest.fn();
const heard = jest.fn();
msg.on('app:tip', heard);
msg.on('loginModal:toggleVisible', heard);

noteShopTime(Date.now());
beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  globals.token = 'token';
  await AsyncStorage.clear();
});
afterEach(() => jest.useRealTimers());

const rest = (time = 500) => act(() => jest.advanceTimersByTimeAsync(time));
const press = (name: string) => fireEvent.press(screen.getByText(name));
const count = () => screen.getByLabelText('数量').props.value as string;
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('数量'), text);

describe('ZORetailChoose', () => {
  const sheet = (props: RetailChooseProps = {}) => <ZORetailChoose data={bolts()} visible changeSpecVisible={close} {...props} />;

  test('is filled from its first drawing, and keeps the count while the page redraws with a copy', async () => {
    const { rerender } = render(sheet());
    expect(screen.getByText('¥5.00')).toBeTruthy();
    fireEvent.press(screen.getByLabelText('增加'));
    rerender(sheet());
    expect(count()).toBe('2');
    rerender(sheet({ visible: false }));
    await rest();
    rerender(sheet());
    expect(count()).toBe('2');
    rerender(sheet({ data: { ...bolts(), skuId: '蓝' } }));
    expect([count(), screen.queryByText('¥6.00')]).toEqual(['1', expect.anything()]);
  });

  test('the count outlasts the scene of a flash sale, as far as the next one takes it', async () => {
    const sale = (minNum: number, maxNum = 9) => ({ flashsaleGoodsFlag: true, flashsaleGoods: { goodsInfoId: '红', stock: 10, minNum, maxNum, price: 1 } });
    const { rerender } = render(sheet(sale(2)));
    expect(count()).toBe('2');
    fireEvent.press(screen.getByLabelText('增加'));
    rerender(sheet(sale(2)));
    expect(count()).toBe('3');
    rerender(sheet({ flashsaleGoodsFlag: true }));
    rerender(sheet(sale(1)));
    expect(count()).toBe('3');
    rerender(sheet(sale(4)));
    expect(count()).toBe('4');
    rerender(sheet(sale(1, 2)));
    expect(count()).toBe('2');
  });

  test.each([
    [{ isDemand: 2 }, '立即采购'],
    [{ isDemand: 1, isPay: true }, '提交需求'],
    [{ isDemand: 3 }, '加入购物车'],
    [{ isDemand: 0, source: '1', isPay: true }, '确定'],
    [{ isDemand: 0, isPay: true }, '立即采购'],
    [{ isDemand: false }, '确定'],
  ] as const)('%j: "%s"', (props, text) => {
    render(sheet(props));
    expect(screen.getByText(text)).toBeTruthy();
  });

  test('sends the count as it was typed or pressed a moment ago, and sends it once', async () => {
    const sent = fakeBackEnd({ 'DELETE /site/purchase': {}, 'POST /site/batchAdd': {} });
    render(sheet());
    type('12');
    fireEvent.press(screen.getByLabelText('增加'));
    press('确定');
    press('确定');
    await rest();
    expect(sent.map((one) => one.to)).toEqual(['POST /site/purchases', 'DELETE /site/purchase', 'POST /site/batchAdd']);
    expect(sent[2]!.body).toEqual({ goodsInfos: [{ goodsInfoId: '红', buyCount: 13 }] });
    expect(close.mock.calls).toEqual([[false]]);
  });

  test('closes after its work, also if its goods were brought up to date meanwhile', async () => {
    let answer = (_: object): void => {};
    fakeBackEnd({ 'DELETE /site/purchase': {}, 'POST /site/batchAdd': () => new Promise((resolve) => (answer = resolve)) });
    const { rerender } = render(sheet());
    press('蓝');
    press('确定');
    await rest();
    // A goods page hands on the SKU on show.
    rerender(sheet({ data: { ...bolts(), skuId: '蓝' } }));
    answer({});
    await rest();
    expect(close.mock.calls).toEqual([[false]]);
  });

  test('a count has its price while it is still being typed', () => {
    const steps = [1, 50].map((from) => ({ intervalPriceId: from, count: from, price: 100 - from }));
    const inSteps = testGoods({ specs, skus: { 红: { priceType: 1, intervalPriceIds: [1, 50] }, 蓝: {} } });
    render(sheet({ data: { ...inSteps, goodsIntervalPrices: steps } }));
    type('60');
    expect([count(), screen.queryByText('¥50.00')]).toEqual(['60', expect.anything()]);
    type('6');
    expect([count(), screen.queryByText('¥99.00')]).toEqual(['6', expect.anything()]);
  });

  test('a count typed for one SKU is not taken for the next', async () => {
    render(sheet());
    type('12');
    press('蓝');
    await rest();
    expect(count()).toBe('1');
    press('红');
    expect(count()).toBe('12');
  });

  test('tells its page which SKU is chosen, and buys only a chosen one', async () => {
    const dataCallBack = jest.fn();
    const _didConfirm = jest.fn();
    render(sheet({ isPay: true, dataCallBack, _didConfirm }));
    press('红');
    press('立即采购');
    await rest();
    expect([dataCallBack.mock.lastCall, _didConfirm.mock.calls, heard.mock.calls]).toEqual([[{}], [], [['请先选择采购商品！']]]);
    press('蓝');
    press('立即采购');
    await rest();
    expect(_didConfirm).toHaveBeenCalledWith(expect.objectContaining({ goodsInfoId: '蓝', num: 1 }));
    expect(close).not.toHaveBeenCalled();
  });

  test('a visitor who buys is asked to log in, and gets a new sheet with prices of his own', async () => {
    globals.token = '';
    const _didConfirm = jest.fn();
    render(sheet({ isPay: true, _didConfirm }));
    press('立即采购');
    await rest();
    expect([heard.mock.calls, _didConfirm.mock.calls, close.mock.calls]).toEqual([[[{ callBack: expect.any(Function) }]], [], []]);
    globals.customerId = 'C1';
    act(() => msg.emit('customer:changed'));
    expect(close.mock.calls).toEqual([[false]]);
    globals.customerId = '';
  });

  test('stays open when the back-end fails', async () => {
    fakeBackEnd({ 'DELETE /site/purchase': { status: 500, message: '系统异常' } });
    render(sheet());
    press('确定');
    await rest();
    expect([heard.mock.calls, close.mock.calls]).toEqual([[['系统异常']], []]);
  });
});

describe('ZOWholesaleChoose', () => {
  const sheet = (visible = true) => <ZOWholesaleChoose data={bolts()} visible={visible} changeSpecVisible={close} />;
  const counts = () => screen.getAllByLabelText('数量').map((field) => field.props.value as string);

  test('keeps its counts at a redraw, and starts afresh when it opens again', async () => {
    const { rerender } = render(sheet());
    fireEvent.press(screen.getAllByLabelText('增加')[1]!);
    rerender(sheet());
    expect(counts()).toEqual(['0', '1']);
    rerender(sheet(false));
    await rest();
    rerender(sheet());
    expect(counts()).toEqual(['0', '0']);
  });

  test.each([
    ['with specs', testGoods({ specs, skus: { 红: { count: 10 }, 蓝: { count: 20, stock: 5 } } }), '红'],
    ['without', testGoods({ skus: { a: { count: 10 } } }), 'a'],
  ])('a visitor can put the least count that is in sight on the list: %s', async (_, data, goodsInfoId) => {
    globals.token = '';
    render(<ZOWholesaleChoose data={data} visible changeSpecVisible={close} />);
    press('确定');
    await rest();
    expect(JSON.parse((await AsyncStorage.getItem(cache.PURCHASE_CACHE)) ?? '')).toEqual([{ goodsInfoId, goodsNum: 10 }]);
  });

  test('a count of 0 becomes the least one that can be had, in sight too', async () => {
    const data = testGoods({ specs, skus: { 红: { count: 10 } } });
    render(<ZOWholesaleChoose data={data} visible changeSpecVisible={close} />);
    fireEvent.changeText(screen.getByLabelText('数量'), '0');
    fireEvent(screen.getByLabelText('数量'), 'blur');
    expect(counts()).toEqual(['10']);
  });

  test('sends all counts at once, and once', async () => {
    const sent = fakeBackEnd({ 'POST /site/batchAdd': {} });
    render(sheet());
    fireEvent.press(screen.getAllByLabelText('增加')[1]!);
    fireEvent.changeText(screen.getAllByLabelText('数量')[0]!, '30');
    press('确定');
    press('确定');
    await rest();
    expect(sent.map((one) => one.body)).toEqual([
      { goodsInfos: [{ goodsInfoId: '红', buyCount: 30, price: 5 }, { goodsInfoId: '蓝', buyCount: 1, price: 6 }] },
    ]);
    expect(close.mock.calls).toEqual([[false]]);
  });

  test('an answer that comes after the sheet was opened again leaves it alone', async () => {
    let answer = (_: object): void => {};
    fakeBackEnd({ 'POST /site/batchAdd': () => new Promise((resolve) => (answer = resolve)) });
    const { rerender } = render(sheet());
    fireEvent.press(screen.getAllByLabelText('增加')[1]!);
    press('确定');
    rerender(sheet(false));
    await rest();
    rerender(sheet());
    fireEvent.press(screen.getAllByLabelText('增加')[0]!);
    answer({});
    await rest();
    expect([counts(), heard.mock.calls, close.mock.calls]).toEqual([['1', '0'], [['加入成功']], []]);
  });

  test('the back button closes the step prices before the sheet', () => {
    const data = testGoods({
      specs,
      skus: { 红: { intervalPriceIds: [1] } },
      goods: { priceType: 1, allowPriceSet: 1 },
      goodsIntervalPrices: [{ intervalPriceId: 1, type: 1, price: 7, count: 20 }],
    });
    render(<ZOWholesaleChoose data={data} visible changeSpecVisible={close} />);
    const goBack = () => fireEvent(screen.getByText('螺栓'), 'accessibilityEscape');
    press('阶梯价>');
    expect(screen.getByText('≥\u00a020')).toBeTruthy();
    goBack();
    expect([screen.queryByText('≥\u00a020'), close.mock.calls]).toEqual([null, []]);
    goBack();
    expect(close.mock.calls).toEqual([[false]]);
  });

  test('stays open with its counts after a refusal', async () => {
    fakeBackEnd({ 'POST /site/batchAdd': { code: 'K-1', message: '库存不足' } });
    render(sheet());
    fireEvent.press(screen.getAllByLabelText('增加')[1]!);
    press('确定');
    await rest();
    expect([counts(), heard.mock.calls, close.mock.calls]).toEqual([['0', '1'], [['库存不足']], []]);
  });
});

test('ZOGrouponChoose keeps the count at another price, and starts afresh when its page empties it in between', () => {
  const sheet = (data?: ReturnType<typeof bolts>) => (
    <ZOGrouponChoose data={data} visible={!!data} grouponData={{ grouponActivity: { grouponNum: 3 } }} openGroupon />
  );
  const { rerender } = render(sheet(bolts()));
  fireEvent.press(screen.getByLabelText('增加'));
  const dearer = testGoods({ specs, skus: { 红: { salePrice: 5, grouponPrice: 4.5 }, 蓝: { salePrice: 6 } } });
  rerender(sheet(dearer));
  expect([screen.getByText('已选2件'), screen.getByText(/￥4.50/)]).toBeTruthy();
  rerender(sheet());
  rerender(sheet(bolts()));
  expect(screen.getByText('已选1件')).toBeTruthy();
  expect(screen.getByText(/￥4.00/)).toBeTruthy();
});

test.each(Object.entries({ ZORetailChoose, ZOWholesaleChoose }))('%s: a press that changes what was typed shows it, the next one sends it', async (_, Sheet) => {
  const sent = fakeBackEnd({ 'DELETE /site/purchase': {}, 'POST /site/batchAdd': {} });
  render(<Sheet visible data={testGoods({ skus: { a: { count: 10 } } })} changeSpecVisible={close} />);
  type('0');
  press('确定');
  await rest(100);
  expect([count(), sent]).toEqual(['10', []]);
  press('确定');
  await rest();
  expect(sent.at(-1)?.body).toMatchObject({ goodsInfos: [{ goodsInfoId: 'a', buyCount: 10 }] });
});

describe.each(Object.entries({ ZORetailChoose, ZOWholesaleChoose, ZOGrouponChoose }))('%s', (_, Sheet) => {
  test('a goods of nulls', () => {
    const nothing = { count: null, stock: null, maxCount: null, salePrice: null, mockSpecDetailIds: null, marketingLabels: null, couponLabels: null };
    const lists = { goodsSpecs: null, goodsSpecDetails: null, goodsIntervalPrices: null, images: null };
    render(<Sheet visible data={{ ...testGoods({ skus: { a: nothing as object } }), ...(lists as object) }} />);
    expect([screen.getByText('螺栓'), screen.getByText('库存0件')]).toBeTruthy();
  });

  test('a SKU that was taken off the shelf can only be looked at', async () => {
    const sent = fakeBackEnd({});
    render(<Sheet visible data={testGoods({ skus: { a: { addedFlag: 0, count: 2 } } })} />);
    press(Sheet === ZOWholesaleChoose ? '确定' : '已下架');
    await rest();
    const look = JSON.stringify(screen.toJSON());
    fireEvent.press(screen.getByLabelText('增加'));
    await rest();
    expect(JSON.stringify(screen.toJSON()) === look).toBe(true);
    expect([screen.getAllByText('已下架').length, sent, heard.mock.calls]).toEqual([1, [], []]);
  });

  test('a goods without SKUs does not show the one before it', async () => {
    const { rerender } = render(<Sheet visible data={bolts()} />);
    rerender(<Sheet visible data={{ ...bolts(), skuId: 'gone', goodsInfos: [] }} />);
    await rest();
    expect(screen.queryAllByText(/确定|红/)).toHaveLength(0);
  });
});
