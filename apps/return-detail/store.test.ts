import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { ReturnDetailStore } from './store';

const told: unknown[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: replace', (target) => told.push(target));
beforeEach(() => (told.length = 0));

const list = { routeName: 'RefundList' };
const voided = { id: 'R1', tid: 'O1', returnFlowState: 'VOID' };

test.each<[string, object | undefined, unknown[]]>([
  ['refused', { code: 'K-1', message: '退单已归档' }, ['退单已归档', list]],
  ['not there', {}, ['退单不存在', list]],
  ['out of reach', undefined, ['网络错误']],
])('a return that is %s', async (_, answer, outcome) => {
  fakeBackEnd(answer ? { 'POST /return/R1': answer } : {});
  const store = new ReturnDetailStore();
  expect(await store.init('R1')).toBe(false);
  expect(told).toEqual(outcome);

  // Once it is shown it stays.
  fakeBackEnd({ 'POST /return/R1': { context: voided } });
  await store.init('R1');
  told.length = 0;
  fakeBackEnd(answer ? { 'POST /return/R1': answer } : {});
  await store.init('R1');
  expect([store.state().detail, told]).toEqual([voided, []]);
});

test('a return that was cancelled does not come back with an older answer', async () => {
  let answerLate = (_: object): void => undefined;
  const store = new ReturnDetailStore();
  fakeBackEnd({ 'POST /return/R1': () => new Promise((resolve) => (answerLate = resolve)) });
  const first = store.init('R1');
  fakeBackEnd({ 'POST /return/R1': { context: voided } });
  await store.init('R1');
  answerLate({ context: { ...voided, returnFlowState: 'INIT' } });
  await first;
  expect(store.state().detail).toEqual(voided);
});
