import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { logisticsDraft } from '../../zokit/returns/logistics-draft';
import { LogisticsInputStore } from './store';

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: back', () => told.push('back'));
beforeEach(() => (told.length = 0));

test('the carrier comes back from the draft of the same return only, which is gone then', async () => {
  const store = new LogisticsInputStore();
  store.changeForm({ logisticsNo: 'SF1' });
  await store.chooseCompany('R1');
  const draft = await logisticsDraft.read();
  await logisticsDraft.write({ ...draft, expressName: '顺丰速运', expressCode: 'shunfeng' });

  const other = new LogisticsInputStore();
  await other.init('R2');
  expect([other.state().form.logisticsNo, await logisticsDraft.read()]).toEqual(['', null]);

  await logisticsDraft.write({ ...draft, expressName: '顺丰速运', expressCode: 'shunfeng' });
  await store.init('R1');
  expect(store.state().form).toMatchObject({ logisticsNo: 'SF1', expressName: '顺丰速运', expressCode: 'shunfeng' });
});

test.each([
  ['', 'SF1', '请填写物流公司'],
  ['顺丰速运', ' ', '请填写物流单号'],
  ['顺丰速运', 'SF-1', '请输入正确的物流单号！'],
])('"%s" with "%s" is not sent', async (expressName, logisticsNo, tip) => {
  const sent = fakeBackEnd({});
  const store = new LogisticsInputStore();
  store.changeForm({ expressName, logisticsNo });
  await store.save('R1');
  expect([told, sent]).toEqual([[tip], []]);
});

test('a carrier that the buyer has typed has no code', async () => {
  const sent = fakeBackEnd({ 'POST /return/deliver/R1': {} });
  const store = new LogisticsInputStore();
  store.changeForm({ expressName: '老张货运', logisticsNo: 'A1 ', time: new Date(2026, 2, 1, 8).getTime() });
  await store.save('R1');
  expect(sent[0]!.body).toEqual({ code: '', company: '老张货运', no: 'A1', createTime: '2026-03-01 08:00:00' });
  expect(told).toEqual(['添加成功', 'back']);
});

test('a waybill whose answer is lost counts once the return has it', async () => {
  const answers = { 'GET /return/returnLogistics/R1': {} as object, 'POST /return/deliver/R1': { code: 'S-000002', message: '网络超时' } };
  fakeBackEnd(answers);
  const store = new LogisticsInputStore();
  store.changeForm({ expressName: '顺丰速运', logisticsNo: '7301', time: new Date(2026, 2, 1, 8).getTime() });
  await store.save('R1');
  answers['GET /return/returnLogistics/R1'] = { context: { no: 7301, company: '顺丰速运', createTime: '2026-03-01 00:00:00' } };
  await store.save('R1');
  expect(told).toEqual(['网络超时', '添加成功', 'back']);
});

test('a shop that refuses the question about a waybill that is not there yet takes the next try', async () => {
  const answers: Parameters<typeof fakeBackEnd>[0] = { 'GET /return/returnLogistics/R1': { code: 'K-1', message: '物流信息不存在' } };
  fakeBackEnd(answers);
  const store = new LogisticsInputStore();
  store.changeForm({ expressName: '顺丰速运', logisticsNo: '7301' });
  await store.save('R1');
  answers['POST /return/deliver/R1'] = {};
  await store.save('R1');
  expect(told).toEqual(['网络错误', '添加成功', 'back']);
});
