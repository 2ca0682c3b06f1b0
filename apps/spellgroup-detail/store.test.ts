/*
 * Runs the group detail store against a faked back end. One test asks again and again for the
 * latest group and checks what is announced and whether asking may go on. The other plays a
 * visitor who logs in half-way, where the state told after login decides if the chooser opens.
 */
import { grouponGoodsStatus } from '../../api/goods/detail';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { SpellGroupDetailStore } from './store';

const goodsOf = (grouponDetailOptStatus: number | string) => ({
  context: {
    goods: { goodsId: 'g', saleType: 1 },
    goodsInfos: [{ goodsId: 'g', goodsInfoId: 'a', goodsInfoName: 'a', storeId: 9 }],
    grouponDetails: { grouponDetailOptStatus },
  },
});
const groupOf = (grouponNo: string, customerName = '程工') => ({ context: { customerName, grouponInstance: { grouponNo } } });

beforeEach(() => {
  globals.token = 'token';
});

test('each group is announced once, and a failure ends the questions', async () => {
  const latest = 'POST /groupon/latest/instance';
  // The fake is handed this object once and the test rewrites its entry before each question, so
  // the object must stay the same one.
  const answers: Parameters<typeof fakeBackEnd>[0] = {};
  fakeBackEnd(answers);
  const store = new SpellGroupDetailStore();
  const ask = async (answer: object) => {
    answers[latest] = answer;
    const goesOn = await store.getGrouponLatestInstanceByActivityId('x');
    return [store.state().grouponInst?.grouponInstance?.grouponNo, goesOn];
  };
  // A group is remembered only when it is announced. G2 without a customer name leaves oldGroupNo
  // at G1, so G2 still counts as new when the name arrives.
  expect(await ask(groupOf('G1'))).toEqual(['G1', true]);
  expect(await ask(groupOf('G1'))).toEqual([undefined, true]);
  expect(await ask(groupOf('G2', ''))).toEqual([undefined, true]);
  expect(await ask({ code: 'K-050405' })).toEqual([undefined, true]);
  expect(await ask(groupOf('G2'))).toEqual(['G2', true]);
  expect(await ask({ status: 500, code: 'K-000001' })).toEqual([undefined, false]);
});

test.each([
  ['opens a group then', grouponGoodsStatus.open, true],
  ['opens one, whatever form the state has', String(grouponGoodsStatus.open), true],
  ['may turn out to be in one', grouponGoodsStatus.inGroup, false],
])('a visitor who logs in to open a group %s', async (_, status, isOpen) => {
  globals.token = '';
  fakeBackEnd({
    'GET /goods/unLogin/groupon/goods-detail/spu/a': goodsOf(grouponGoodsStatus.open),
    'GET /goods/groupon/goods-detail/spu/a': goodsOf(status),
  });
  const store = new SpellGroupDetailStore();
  await store.init('a');
  let callBack: (() => void) | undefined;
  const onLogin = (payload?: { callBack?: () => void }) => (callBack = payload?.callBack);
  msg.on('loginModal:toggleVisible', onLogin);
  store.openGroup();
  msg.off('loginModal:toggleVisible', onLogin);
  expect(store.state().showRetailSaleVisible).toBe(false);

  // The page has to load anew before the callback runs: the callback waits for the latest opening,
  // and the earlier one holds the state told to a visitor.
  globals.token = 'token';
  const opening = store.init('a');
  callBack!();
  await opening;
  await Promise.resolve();
  expect(store.state().showRetailSaleVisible).toBe(isOpen);
});
