import dayjs from 'dayjs';

import { fakeBackEnd } from '../../core/fake-back-end';
import { SignStore } from './store';

const mockAlert = jest.fn();
jest.mock('../../zokit/overlay/dialog', () => ({ Alert: ({ text }: { text: string }) => mockAlert(text) }));

const refused = { code: 'K-1', message: '系统异常' };
const info = { signFlag: false, signPoint: 5, pointFlag: true, growthValue: 2, growthFlag: true, customerVO: { signContinuousDays: 2 } };

async function open(answers: Parameters<typeof fakeBackEnd>[0] = {}): Promise<SignStore> {
  let asked = 0;
  fakeBackEnd({
    // The points of a day may be more than was announced.
    'GET /customer/signrecord/getUserInfo': () => ({ context: asked++ ? { ...info, signPoint: 10 } : info }),
    'GET /customer/signrecord/listByMonth': { context: {} },
    'GET /customer/signrecord/add/app': {},
    'GET /pointsConfig': { context: { status: 1 } },
    'GET /growthValue/isOpen': { context: { open: true } },
    ...answers,
  });
  const store = new SignStore();
  expect(await store.init()).toBe(true);
  await store.loadDays();
  return store;
}

beforeEach(() => mockAlert.mockClear());

test.each([
  ['both', {}, '签到成功,恭喜您获得10积分,2成长值'],
  ['points alone', { 'GET /growthValue/isOpen': refused }, '签到成功,恭喜您获得10积分'],
  ['growth alone', { 'GET /pointsConfig': { context: { status: 0 } } }, '签到成功,恭喜您获得2成长值'],
  ['nothing', { 'GET /growthValue/isOpen': refused, 'GET /pointsConfig': refused }, '签到成功'],
])('a sign-in that earns %s', async (_, answers, text) => {
  const store = await open(answers);
  await store.sign();
  expect(mockAlert.mock.calls).toEqual([[text]]);
  expect(store.state()).toMatchObject({ dayNumArr: [dayjs().date()], info: { signFlag: true, customerVO: { signContinuousDays: 3 } } });
});

test('what comes after the sign-in may fail; a refused sign-in leaves the day open', async () => {
  let asked = 0;
  const store = await open({ 'GET /customer/signrecord/getUserInfo': () => (asked++ ? refused : { context: info }) });
  await store.sign();
  expect(mockAlert.mock.calls).toEqual([['签到成功,恭喜您获得5积分,2成长值']]);

  const other = await open({ 'GET /customer/signrecord/add/app': refused });
  await other.sign();
  expect(mockAlert).toHaveBeenCalledTimes(1);
  expect(other.state()).toMatchObject({ dayNumArr: [], info: { signFlag: false } });
});

test('a day that is signed all the same is told so', async () => {
  const store = await open({ 'GET /customer/signrecord/add/app': refused, 'GET /customer/signrecord/listByMonth': { context: { customerSignRecordVOList: [{ signRecord: dayjs().format() }] } } });
  fakeBackEnd({ 'GET /customer/signrecord/getUserInfo': { context: { ...info, signFlag: true } } });
  await store.sign();
  expect(store.state().info).toMatchObject({ signFlag: true });
});

test('a page that was left open over night has another day to sign', async () => {
  const store = await open({ 'GET /customer/signrecord/getUserInfo': { context: { ...info, signFlag: true } } });
  const sent = fakeBackEnd({ 'GET /customer/signrecord/getUserInfo': { context: info } });
  await store.refresh();
  expect([sent.length, store.state().info?.signFlag]).toEqual([0, true]);
  jest.useFakeTimers({ now: dayjs().add(1, 'day').valueOf(), doNotFake: ['setTimeout'] });
  await store.refresh();
  jest.useRealTimers();
  expect(store.state().info?.signFlag).toBe(false);
});
