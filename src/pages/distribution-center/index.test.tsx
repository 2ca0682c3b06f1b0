import { act, render, screen, waitFor } from '@testing-library/react-native';

import { cache } from '../../../core/cache';
import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import { storage } from '../../../core/storage';
import DistributionCenter from '.';

const heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: replace', ({ routeName }) => heard.push(routeName));

const goodsInfo = { goodsInfoId: 'a', goodsInfoName: '石英砂', stock: 5, marketPrice: 12, distributionCommission: 12.5 };
const answers = (distributor: object | null) => ({
  'GET /distribute/distributor-info': { context: { distributionCustomerVO: distributor } },
  'GET /distribute/check/loginIsDistributor': { context: !!distributor },
  'GET /customer/customerCenter': { context: { customerName: '林晓梅' } },
  'GET /customer/funds/statistics': { code: 'K-000014', message: '系统繁忙' },
  'POST /distribution/performance/yesterday': { context: { performanceByDayVO: { saleAmount: 12.5, commission: 0 } } },
  'POST /distribution/performance/summary/month': { context: { dataList: [] } },
  'GET /distribute/setting-invitor': { context: { distributionSettingSimVO: { openFlag: 1, applyFlag: 1, inviteFlag: 0, shopOpenFlag: 0 } } },
  'POST /goods/shop/add-distributor-goods': { context: { esGoodsInfoPage: { content: [{ id: 'a', goodsInfo }, { id: 'b', goodsInfo: { ...goodsInfo, stock: 0 } }] } } },
  'POST /appMessage/page': {},
});

const open = async (distributor: object | null) => {
  heard.length = 0;
  const sent = fakeBackEnd(answers(distributor));
  render(<DistributionCenter />);
  await act(async () => {});
  return sent;
};

beforeEach(() => Object.assign(globals, { token: 'T', customerId: 'C', isDistributor: '0' }));

test('what could not be had offers a retry, and the rest is there', async () => {
  // The flag comes in either form.
  await open({ distributionId: 'D', inviteCode: 'ABC', forbiddenFlag: '0' });
  await screen.findByText('分享赚12.50');
  expect(screen.getAllByText(/^￥/).map(({ props }) => (props as { children: unknown }).children)).toContain('￥12.50');
  // The balance, and how many were invited: nobody answers that.
  expect(screen.getAllByText('加载失败，点击重试')).toHaveLength(2);
  expect([screen.queryByLabelText('邀请好友'), screen.queryByText('我的店铺'), screen.queryByText('已禁用'), heard]).toEqual([null, null, null, []]);
});

test('a forbidden distributor can buy the goods, but not share them; hidden figures stay hidden', async () => {
  await storage.setItem(cache.MY_PERFORMANCE, 'false');
  await open({ distributionId: 'D', forbiddenFlag: 1, forbiddenReason: '违规推广' });
  await screen.findByText('已禁用');
  await waitFor(() => expect(screen.getAllByLabelText('增加').length).toBe(1));
  expect([screen.queryByText(/分享赚/), screen.queryByText('￥12.5'), screen.queryByLabelText('复制邀请码')]).toEqual([null, null, null]);
});

test('shows at once that the shop has been forbidden meanwhile', async () => {
  globals.isDistributor = '1';
  let distributor = { distributionId: 'D', forbiddenFlag: 0 };
  fakeBackEnd({ ...answers(distributor), 'GET /distribute/distributor-info': () => ({ context: { distributionCustomerVO: distributor } }) });
  render(<DistributionCenter />);
  await screen.findByText('分享赚12.50');
  distributor = { ...distributor, forbiddenFlag: 1 };
  globals.isDistributor = '0';
  await act(async () => msg.emit('customer:changed'));
  await screen.findByText('已禁用');
  expect(screen.queryByText(/分享赚/)).toBeNull();
});

test('whoever is no distributor gets to the reward centre', async () => {
  const sent = await open(null);
  expect(heard).toEqual(['RewardCenter']);
  expect(sent.some(({ to }) => to.includes('performance'))).toBe(false);
});
