import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { canGoOnQL, checkedAllQL, refundQL, ReturnGoodsStore } from './store';

const mockAlerts: { text?: string; fn?: () => void }[] = [];
jest.mock('../../zokit/overlay/dialog', () => ({ Alert: (alert: object) => mockAlerts.push(alert) }));

const told: unknown[] = [];
msg.on('router: goToNext', (target) => told.push(target));

const order = {
  tradeState: { flowState: 'COMPLETED' },
  tradeItems: [
    { skuId: 'a', num: 3, deliveredNum: 3, canReturnNum: 3, splitPrice: 100, points: 100, levelPrice: 40 },
    { skuId: 'b', num: 2, deliveredNum: 2, canReturnNum: 0, splitPrice: 10, levelPrice: 5 },
  ],
  gifts: [{ skuId: 'g', num: 1, deliveredNum: 1, canReturnNum: 1 }],
  tradeMarketings: [{ marketingId: 1, marketingType: 2, subType: 4, skuIds: ['a', 'b'], giftLevel: { fullAmount: 90, fullGiftDetailList: [{ productId: 'g', productNum: 1 }] } }],
};

test('what goes back is chosen, gifts follow from it, and the back-end keeps it', async () => {
  const answers = {
    'GET /return/trade/O1': { context: order },
    'GET /return/findCompletedByTid/O1': { context: [] },
    'POST /return/transfer': { code: 'K-050001', message: '' } as object,
  };
  const sent = fakeBackEnd(answers);
  const store = new ReturnGoodsStore();
  await store.init('O1');
  const look = () => [store.bigQuery(checkedAllQL), store.bigQuery(canGoOnQL), store.bigQuery(refundQL).points, store.state().gifts[0]!.num];
  expect([store.state().skus.map(({ skuId }) => skuId), look()]).toEqual([['a'], [false, false, 0, 0]]);

  store.changeNum('a', 0);
  store.checkOne('a', true);
  expect(look()).toEqual([true, false, 0, 0]);
  store.changeNum('a', 1);
  expect(look()).toEqual([true, true, 33, 0]);
  // 10 of 90 yuan are left.
  store.changeNum('a', 3);
  expect(look()).toEqual([true, true, 100, 1]);
  store.changeNum('a', 1);

  // Somebody else has returned some of it meanwhile.
  await store.returnSkuSecond();
  mockAlerts[0]!.fn!();
  await new Promise((resolve) => setTimeout(resolve));
  expect(look()).toEqual([false, false, 0, 0]);

  answers['POST /return/transfer'] = {};
  store.checkAll(true);
  store.changeNum('a', 1);
  await store.returnSkuSecond();
  expect(told).toEqual([{ routeName: 'ReturnSecond', tid: 'O1' }]);
  expect(sent.at(-1)!.body).toMatchObject({
    tid: 'O1',
    returnItems: [{ skuId: 'a', num: 1, skuBuyNum: 3, price: 100 / 3, skuPoint: '33.33', skuChecked: true, points: 100 }],
    returnPrice: { totalPrice: 100 / 3 },
    returnPoints: { applyPoints: 33 },
  });
});
