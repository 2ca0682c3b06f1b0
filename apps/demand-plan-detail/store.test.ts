import type { RequireStatus } from '../../api/orders/projects';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { DemandPlanDetailStore } from './store';

let heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));
beforeEach(() => (heard = []));

test.each<[string, RequireStatus, string[]]>([
  ['has come through', 'TODO_EVALUATE', ['收货成功', 'OrderDetail']],
  ['has not', 'DELIVERED', ['网络超时']],
])('a receipt whose answer is lost %s', async (_, requireStatus, outcome) => {
  const delivered = { requireId: 'Y1', oid: 'O1', requireStatus: 'DELIVERED' } as const;
  fakeBackEnd({
    'POST /trade/customerReceive': { code: 'S-000002', message: '网络超时' },
    'GET /trade/require/O1': { context: { tradeVO: { id: 'O1', requireItemList: [{ ...delivered, requireStatus }] } } },
  });
  await new DemandPlanDetailStore().customerReceive(delivered, { skuNo: '1' });
  expect(heard).toEqual(outcome);
});

test.each<[string, 'catchUp' | 'customerReceive']>([
  ['on the way back', 'catchUp'],
  ['once its receipt is refused', 'customerReceive'],
])('one that was received and evaluated elsewhere is so %s', async (_, deed) => {
  const item = { requireId: 'Y1', oid: 'O1', requireStatus: 'DELIVERED' } as const;
  const known: unknown[] = [];
  const learn = (params: object) => known.push(params);
  msg.on('router: setParams', learn);
  fakeBackEnd({
    'POST /trade/customerReceive': { code: 'K-1', message: '已收货' },
    'GET /trade/require/O1': { context: { tradeVO: { id: 'O1', requireItemList: [{ ...item, requireStatus: 'COMPLETED', rejectReason: '' }] } } },
    'POST /trade/waybillRecord': { context: { list: [{ transporterNo: 'W1' }] } },
  });
  await new DemandPlanDetailStore()[deed](item, { skuNo: '1' });
  msg.off('router: setParams', learn);
  expect(known).toEqual([{ item: { ...item, requireStatus: 'COMPLETED', rejectReason: '' }, waybillRecords: [{ transporterNo: 'W1' }] }]);
});
