import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { DeclareEvaluateStore } from './store';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));
beforeEach(() => (heard = []));

const EDIT = 'POST /mobile/transportplan/edit';
const truck = { transportId: 7, license: '京A·1', remark: '随车带来' };

test.each<[string, object | undefined, object, unknown[]]>([
  ['accepted', {}, {}, ['DeclareTransport']],
  ['refused', { code: 'K-1', message: '车辆尚未到达' }, {}, ['车辆尚未到达']],
  ['accepted, and the answer lost', undefined, { attitude: 5, coordination: 5, security: 3 }, ['DeclareTransport']],
])('a rating is %s', async (_, answer, after, outcome) => {
  const found = { context: { transportPlanVO: truck as object } };
  const sent = fakeBackEnd({ 'GET /mobile/transportplan/7': () => found, ...(answer && { [EDIT]: answer }) });
  const store = new DeclareEvaluateStore();
  await store.init(7);
  store.changeStars({ security: 3 });
  store.addImage('p1');
  found.context.transportPlanVO = { ...truck, ...after };
  await store.addEvaluate();
  expect(heard).toEqual(outcome);
  expect(sent.find(({ to }) => to === EDIT)!.body).toEqual({ transportId: 7, attitude: 5, coordination: 5, security: 3, remark: '随车带来', enclose: 'p1' });
});
