import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { DemandPlanRemarkStore } from './store';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));
beforeEach(() => (heard = []));

const ADD = 'POST /require/evaluate/add';
const FOUND = 'GET /require/evaluate/findByRequire/Y1';

function write(answers: Parameters<typeof fakeBackEnd>[0]) {
  const sent = fakeBackEnd(answers);
  const store = new DemandPlanRemarkStore();
  store.init({ requireId: 'Y1', oid: 'O1' });
  store.setRemarkItem({ timeliness: 5, speciality: 4, quality: 3, content: ' 准时 ' });
  return { store, sent };
}

test('what is missing is asked for one after the other', async () => {
  const { store, sent } = write({});
  store.setRemarkItem({ speciality: 0, content: '' });
  await store.submitRemark();
  store.setRemarkItem({ speciality: 1 });
  await store.submitRemark();
  expect([heard, sent]).toEqual([['运输专业性不能为空', '评价内容不能为空'], []]);
});

const made = { timeliness: 5, speciality: 4, quality: 3, content: ' 准时 ' };

test.each<[string, Parameters<typeof fakeBackEnd>[0], string[]]>([
  ['accepted', { [ADD]: {} }, ['评价成功！', 'DemandRemarkDetail']],
  ['refused', { [ADD]: { code: 'K-1', message: '不能评价' }, [FOUND]: {} }, ['评价失败！']],
  ['accepted, and the answer lost', { [FOUND]: { context: { requireEvaluateVO: made } } }, ['评价成功！', 'DemandRemarkDetail']],
  ['refused, since there is one', { [ADD]: { code: 'K-1', message: '不能评价' }, [FOUND]: { context: { requireEvaluateVO: made } } }, ['评价失败！']],
])('an evaluation is %s', async (_, answers, outcome) => {
  const { store, sent } = write(answers);
  store.addImage('p1');
  store.addImage('p2');
  await store.submitRemark();
  expect(heard).toEqual(outcome);
  expect(sent[0]!.body).toEqual({ requireCode: 'Y1', orderCode: 'O1', timeliness: 5, speciality: 4, quality: 3, content: ' 准时 ', encloses: 'p1,p2' });
});

test('a shop that refuses the question about an evaluation that is not there yet takes the next try', async () => {
  const answers: Parameters<typeof fakeBackEnd>[0] = { [FOUND]: { code: 'K-1', message: '评价不存在' } };
  const { store } = write(answers);
  await store.submitRemark();
  answers[ADD] = {};
  await store.submitRemark();
  expect(heard).toEqual(['网络错误', '评价成功！', 'DemandRemarkDetail']);
});
