/*
 * Checks AppStore against a faked back end: what init puts in the state, what passes from one
 * store to the next, and which upgrades are offered. Tips and upgrade texts both land in heard, in
 * the order in which they are emitted. The last floors live outside any store and the put-off
 * version in storage, so both are reset before each test.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { AppStore } from './store';

const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('upgrade-modal:visible', ({ upgradeDesc }) => heard.push(upgradeDesc));
beforeEach(async () => {
  heard.length = 0;
  msg.emit('customer:changed');
  await AsyncStorage.clear();
});

const index = 'POST /showcase/appIndex';
const carousel = 'GET /showcase/appCarousel';
const floor = (caseName: string) => ({ caseName, list: [] });

/**
 * init doesn't wait for the news, so a test has to give them time before it looks at
 * newMessageList.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 10));

test('the page shows the floors that are there, in their order, with whatever there is of the news beside them', async () => {
  // Floor 6 isn't among those that init picks, and init's own order replaces the one given here,
  // so 2 and 8 remain.
  const context = { APP_INDEX_FLOOR8: floor('8'), APP_INDEX_FLOOR6: floor('6'), APP_INDEX_FLOOR2: floor('2') };
  fakeBackEnd({ [index]: { context }, [carousel]: { context: { buyerName: ['A'], companyInfoList: null, project_customers: ['C'] } } });
  const store = new AppStore();
  expect(await store.init()).toBe(true);
  await settle();
  expect(store.state().goodsList.map(({ caseName }) => caseName)).toEqual(['2', '8']);
  expect(store.state().newMessageList).toEqual(['A', 'C']);
});

test('the next visit starts with what the last one showed, unless the customer has changed since', async () => {
  fakeBackEnd({ [index]: { context: { APP_INDEX_FLOOR1: floor('1') } }, [carousel]: {} });
  await new AppStore().init();
  // A new store has these floors before any init of its own.
  expect(new AppStore().state().goodsList).toEqual([floor('1')]);
  msg.emit('customer:changed');
  expect(new AppStore().state().goodsList).toEqual([]);
});

test.each([
  ['refused', { code: 'K-1', message: '维护中' }, '维护中'],
  ['failed', { status: 500, code: 'K-1', message: '系统异常' }, '系统异常'],
  ['empty', {}, '加载失败，请稍后重试'],
])('a configuration that is %s is told and can be asked for again, whatever the news say', async (_, answer, tip) => {
  // The news fail too, but their request is optional and adds no tip, so heard holds just the one
  // for the configuration.
  fakeBackEnd({ [index]: answer, [carousel]: { code: 'K-2', message: '无' } });
  const store = new AppStore();
  expect([await store.init(), heard]).toEqual([false, [tip]]);
  await settle();
  expect(store.state().newMessageList).toEqual([]);
  fakeBackEnd({ [index]: { context: { APP_INDEX_FLOOR1: floor('1') } }, [carousel]: { context: { buyerName: ['A'] } } });
  expect(await store.init()).toBe(true);
  await settle();
  expect(store.state()).toMatchObject({ newMessageList: ['A'], goodsList: [{ caseName: '1' }] });
  // When neither request succeeds, both lists stay as the last success left them.
  fakeBackEnd({});
  await store.init();
  await settle();
  expect(store.state()).toMatchObject({ newMessageList: ['A'], goodsList: [{ caseName: '1' }] });
});

// The columns are the published setting, the version put off before, the texts offered and the
// version stored afterwards. The first row needs 3.6.14 to equal config.CURRENT_VERSION. A put-off
// 3.7.0 isn't offered again but 3.7.1 is, and 3.6.13 is offered although it is lower.
test.each<[string, object | null, string | null, string[], string | null]>([
  ['the running version', { latestVersion: '3.6.14' }, '3.6.13', [], '3.6.13'],
  ['a lower version', { latestVersion: '3.6.13', upgradeDesc: '一\n二' }, null, ['一<br/>二'], null],
  ['a version put off', { latestVersion: '3.7.0' }, '3.7.0', [], '3.7.0'],
  ['a later one than that', { latestVersion: '3.7.1', upgradeDesc: '' }, '3.7.0', ['无'], ''],
  ['no version', null, null, [], null],
])('upgrade to %s', async (_, context, putOff, offers, putOffThen) => {
  if (putOff !== null) await storage.setJson(cache.DO_NOT_NOTICE_AGAIN, { cacheVersion: putOff });
  fakeBackEnd({ 'GET /mobile-setting/get-app-upgrade-setting': { context } });
  await new AppStore().upgradeSetting();
  expect(heard).toEqual(offers);
  const kept = await storage.getJson<{ cacheVersion: string }>(cache.DO_NOT_NOTICE_AGAIN);
  expect(kept?.cacheVersion ?? null).toBe(putOffThen);
});
