import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { DistributionShopIndexStore } from './store';

const heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: replace', ({ routeName }) => heard.push(routeName));
msg.on('store-forbid:visible', ({ reason }) => heard.push(`禁用：${reason}`));
beforeEach(() => {
  heard.length = 0;
  Object.assign(globals, { token: 'T', customerId: 'C', isDistributor: '1' });
});

const OWNER = 'GET /distribute/distributor-info';
const GROUND = 'POST /distribute/setting';
const code = { 'POST /distribution/miniProgram-code/distributionMiniProgramQrCode': { context: 'data:code' } };
const owner = { context: { distributionCustomerVO: { distributionId: 'D', customerName: '林晓梅' } } };
const ground = { context: { distributionSettingSimVO: { shopShareImg: 'https://shop.test/ground.png' } } };

test.each([
  ['its owner', GROUND, ground, OWNER, owner],
  ['its ground', OWNER, owner, GROUND, ground],
])('no poster goes out without %s, which the next press asks for again', async (_, there, found, missing, late) => {
  const answers: Record<string, object> = { ...code, [there]: found };
  fakeBackEnd(answers);
  const store = new DistributionShopIndexStore();
  store.init();
  await store.loadOwner();
  await store.openShareVisible();
  expect([store.state().shareVisible, heard]).toEqual([false, ['生成码异常，稍后重试']]);
  answers[missing] = late;
  await store.openShareVisible();
  expect(store.state()).toMatchObject({ shareVisible: true, shopShareImg: 'https://shop.test/ground.png', owner: { customerName: '林晓梅' } });
});

test.each([
  ['no distributor gets to the reward centre', {}, ['RewardCenter']],
  ['barred hears why', { distributionCustomerVO: { distributionId: 'D', forbiddenFlag: 1, forbiddenReason: '违规推广' } }, ['禁用：违规推广']],
])('whoever is %s', async (_, context, expected) => {
  globals.isDistributor = '0';
  fakeBackEnd({ [OWNER]: { context }, 'GET /distribute/check/loginIsDistributor': { context: false } });
  void new DistributionShopIndexStore().loadOwner();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(heard).toEqual(expected);
});
