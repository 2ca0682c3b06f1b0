import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { grouponGroupStatus } from '../../../api/goods/detail';
import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import GroupBuyDetail from '.';

const { join, full } = grouponGroupStatus;
const goodsName = 'SBS 防水卷材';
const load = 'GET /goods/groupon/groupon-detail/G1';
const check = 'POST /groupon/vaildateGrouponStatusForOpenOrJoin';

const groupOf = (grouponDetailOptStatus: number | string, goodInfoId = 'a') => ({
  context: {
    goods: { goodsId: 'g', goodsName, saleType: 1 },
    goodsInfos: [{ goodsId: 'g', goodsInfoId: 'a', goodsInfoName: goodsName, stock: 9, count: 1 }],
    grouponDetails: { goodInfoId, grouponDetailOptStatus, grouponActivity: { grouponActivityId: 'x', grouponNum: 3, endTime: '2099-01-01 00:00:00' } },
  },
});

const waiting = { grouponNo: 'G2', customerName: '程工', grouponNum: 3, joinNum: 1, endTime: '2099-01-01 00:00:00' };

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: replace', ({ routeName }) => told.push(routeName));

function open(answers: Parameters<typeof fakeBackEnd>[0]) {
  told.length = 0;
  globals.token = 'token';
  const sent = fakeBackEnd({ 'POST /groupon/center/list': { context: {} }, 'GET /system/queryServerTime': { context: Date.now() }, ...answers });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'GroupBuyDetail', params: { grouponNo: 'G1' } }}>
      <GroupBuyDetail />
    </NavigationRouteContext>,
  );
  return (to: string) => sent.filter((one) => one.to === to);
}

test.each([
  ['joins it', join, 'K-000000', { openGroupon: false, grouponNo: 'G1' }, { isOpen: true }],
  ['opens another one where it is full', full, 'K-000000', { openGroupon: true, grouponNo: null }, { isOpen: true }],
  ['is in it already', join, 'K-050403', {}, { tip: '已参与该团!' }],
  ['comes too late, and sees the group as it is now', join, 'K-050401', {}, { tip: '该团已满员', loads: 2 }],
  ['is refused, by a shop that sends its state as a text', String(full), 'K-050405', {}, { tip: '该团已满员' }],
])('who presses the button of a group %s', async (_, status, code, asked, { isOpen = false, tip, loads = 1 }: { isOpen?: boolean; tip?: string; loads?: number }) => {
  const sent = open({ [load]: groupOf(status), [check]: { code, message: '该团已满员' } });
  fireEvent.press(await screen.findByText(status === join ? '我要参团' : '我也开个团'));
  await waitFor(() => expect(sent(check)).toMatchObject([{ body: { goodsInfoId: 'a', ...asked } }]));
  await waitFor(() => expect([screen.queryByText('数量') !== null, sent(load).length]).toEqual([isOpen, loads]));
  expect(told).toEqual(tip ? [tip] : []);
});

test('who is refused in the chooser sees the group as it is now, and keeps the count chosen while that is of use', async () => {
  let [status, alreadyGrouponNum, refusal] = [join as number, 7, ''];
  const group = () => {
    const { context } = groupOf(status);
    Object.assign(context.grouponDetails.grouponActivity, { alreadyGrouponNum });
    return { context };
  };
  open({ [load]: group, [check]: () => (refusal ? { code: 'K-050401', message: refusal } : {}) });
  fireEvent.press(await screen.findByText('我要参团'));
  fireEvent.press(await screen.findByLabelText('增加'));
  [alreadyGrouponNum, refusal] = [8, '库存不足'];
  fireEvent.press(screen.getByText(/3人拼/));
  await screen.findByText('8人已拼团');
  expect(screen.getByText('已选2')).toBeTruthy();

  [status, refusal] = [full, '该团已满员'];
  fireEvent.press(screen.getByText(/3人拼/));
  await screen.findByText('来晚一步，已成功组团!');
  await waitFor(() => expect(screen.queryByText('已选2')).not.toBeOnTheScreen());
  expect(told).toEqual(['库存不足', '该团已满员']);
});

test('the chosen group is joined, though the answer to an earlier press for a new one comes late', async () => {
  let answer = () => {};
  const late = new Promise<void>((done) => (answer = done));
  const sent = open({ [load]: { context: { ...groupOf(full).context, grouponInstanceList: [waiting] } }, [check]: () => late.then(() => ({})) });
  fireEvent.press(await screen.findByText('我也开个团'));
  fireEvent.press(screen.getByText('立刻参团'));
  await act(async () => answer());
  fireEvent.press(screen.getByText(/3人拼/));
  await waitFor(() => expect(sent(check)).toMatchObject([{ body: { openGroupon: true } }, { body: { openGroupon: false, grouponNo: 'G2' } }]));
});

test('nobody joins or opens a group of goods off the shelf', async () => {
  const group = groupOf(full);
  Object.assign(group.context.goodsInfos[0]!, { addedFlag: 0 });
  open({ [load]: { context: { ...group.context, grouponInstanceList: [waiting] } } });
  expect(await screen.findByRole('button', { name: '我也开个团' })).toBeDisabled();
  expect(screen.getByRole('button', { name: '立刻参团' })).toBeDisabled();
});

test('a group whose goods is gone makes way, one that does not load can be asked for again', async () => {
  open({ [load]: groupOf(join, 'gone') });
  await waitFor(() => expect(told).toEqual(['GoodsEmpty']));
  screen.unmount();

  open({ [load]: { context: { goods: {}, goodsInfos: [] } } });
  await screen.findByText('重试');
});
