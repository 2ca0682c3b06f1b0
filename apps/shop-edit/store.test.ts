import { fakeBackEnd } from '../../core/fake-back-end';
import { ShopEditStore } from './store';

const list = 'POST /goods/shop/sku-list';
const order = 'POST /distributor-goods/modify-sequence';
const remove = 'POST /distributor-goods/delete';
const row = (id: string) => ({ id, goodsInfo: { goodsInfoId: id, goodsId: `g${id}`, storeId: 5, distributionGoodsInfoId: `d${id}` } });

async function open(answers: Parameters<typeof fakeBackEnd>[0] = {}) {
  const content = ['a', 'b', 'c', 'd'].map(row);
  const sent = fakeBackEnd({ [list]: { context: { esGoodsInfoPage: { content } } }, [order]: {}, [remove]: {}, ...answers });
  const store = new ShopEditStore();
  await store.init();
  return {
    store,
    drop: (ids: string) => store.save([...ids].map((id) => store.state().shopSkuList.find((one) => one.id === id)!)),
    shown: () => store.state().shopSkuList.map(({ id }) => id).join(''),
    orders: () =>
      sent.filter(({ to }) => to === order).map(({ body }) => (body as { distributorGoodsInfoDTOList: { goodsInfoId: string }[] }).distributorGoodsInfoDTOList.map((one) => one.goodsInfoId).join('')),
    sent,
  };
}

test('a drop shows at once and sends every goods with its place', async () => {
  const { drop, shown, sent } = await open();
  const saving = drop('cabd');
  expect(shown()).toBe('cabd');
  await saving;
  expect(sent.at(-1)).toMatchObject({
    to: order,
    body: { distributorGoodsInfoDTOList: [{ id: 'dc', goodsInfoId: 'c', goodsId: 'gc', sequence: 0, storeId: 5 }, { sequence: 1 }, { sequence: 2 }, { sequence: 3 }] },
  });
});

test('a row without its goods leaves the others to be shown and sorted', async () => {
  const content = [row('a'), { id: 'x' }, row('b')];
  const { drop, shown, orders } = await open({ [list]: { context: { esGoodsInfoPage: { content } } } });
  expect(shown()).toBe('ab');
  await drop('ba');
  expect(orders()).toEqual(['ba']);
});

test('goods removed in a hurry are gone, and no order on its way brings them back', async () => {
  const { store, drop, shown, orders } = await open();
  await Promise.all([drop('dcba'), store.delCommodityDistribution('a'), store.delCommodityDistribution('b'), drop('bdca'), drop('abcd')]);
  expect(shown()).toBe('cd');
  expect(orders()).toEqual(['cd']);
});

test('the next editor waits for what the last one is still saving', async () => {
  const { drop, sent } = await open();
  await Promise.all([drop('dcba'), new ShopEditStore().init()]);
  expect(sent.map(({ to }) => to)).toEqual([list, order, list]);
});

test('after a refusal the order that the back-end has is back, without what was removed since', async () => {
  let code = 'K-000000';
  const { store, drop, shown } = await open({ [order]: () => ({ code, message: '小店已被禁用' }) });
  await drop('dcba');
  code = 'K-070003';
  await Promise.all([store.delCommodityDistribution('c'), drop('abcd')]);
  expect(shown()).toBe('dba');
});

test('goods that were still being added come in last, and the order on the screen stays', async () => {
  const content = ['a', 'b', 'c', 'd'].map(row);
  const { store, drop, shown } = await open({ [list]: () => ({ context: { esGoodsInfoPage: { content } } }) });
  content.splice(1, 1, row('e'));
  const saving = drop('dcba');
  store.shopChanged();
  await saving;
  await store.delCommodityDistribution('a');
  expect(shown()).toBe('dce');
});
