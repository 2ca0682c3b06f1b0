/*
 * Renders the promotion page against a fake back end and checks what it shows and which requests
 * it sends, in what order. Progress is asked for at one address for customers and at another for
 * visitors, and the token decides which. Several tests change an answer between requests, so they
 * cover how the page recovers, recounts after a change and reacts to a login. Refusals and the
 * prices of rows without progress are covered too.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import GoodsListPromotion from '.';

const sku = { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '水泥', stock: 9, salePrice: 8 };
const goods = { cateList: [{ cateId: 1, cateName: '袋装' }], brands: [], esGoodsInfoPage: { content: [{ id: 'a', goodsInfo: sku }] } };
/**
 * One level: 3 pieces take ¥1 off. This subType counts pieces, so what is lacking is told in 件 and
 * not in ¥.
 */
const marketing = { marketingId: 5, marketingType: 0, subType: 1, fullReductionLevelList: [{ reductionLevelId: 1, fullCount: 3, reduction: 1 }] };

/**
 * The answers of a test are spread last and so replace the defaults. The returned list goes on
 * growing with each request, which lets a test look at it again later.
 */
function open(answers: Parameters<typeof fakeBackEnd>[0]) {
  const sent = fakeBackEnd({
    'GET /systemGoodsEvaluateConfig/isGoodsEvaluate': {},
    'GET /marketing/5': { context: marketing },
    'POST /goods/skus': { context: goods },
    'POST /goods/skuListFront': { context: goods },
    ...answers,
  });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'GoodsListPromotion', params: { mid: 5 } }}>
      <GoodsListPromotion />
    </NavigationRouteContext>,
  );
  return sent;
}

/**
 * Progress towards the 3 pieces of the level: 2 listed leave 1 lacking, 0 leave 3, and from 3 on
 * nothing is lacking. With no pieces the SKU is not listed at all.
 */
const progress = (buyCount: number) => ({
  context: { marketingType: 0, lack: Math.max(0, 3 - buyCount), discount: 1, totalCount: buyCount, goodsInfoList: buyCount ? [{ ...sku, buyCount }] : [] },
});

test('what a row puts on the purchase list is bound to the promotion before its progress is asked for', async () => {
  globals.token = 'T';
  // Read anew at each progress request: 2 pieces when the page opens, 3 once the PUT has been
  // answered.
  let listed = 2;
  const sent = open({
    'GET /site/5/calcMarketingByMarketingId': () => progress(listed),
    'PUT /site/purchase': () => ({ context: (listed = 3) }),
    'PUT /site/goodsMarketing/a/5': {},
  });
  await screen.findByText('未满足条件\u00a0还差1件');
  // Leaves the requests of the opening out of the comparison below.
  const before = sent.length;
  const told: string[] = [];
  // Notes the request sent last at the moment of each refresh, which shows what the refresh came
  // after.
  const onRefresh = () => told.push(sent.at(-1)!.to);
  msg.on('purchase:refresh', onRefresh);
  fireEvent.press(screen.getByLabelText('增加'));
  await screen.findByText('满足条件\u00a0可减¥1');
  msg.off('purchase:refresh', onRefresh);
  // Binding has to stand in the middle: progress asked for before it would not yet count the new
  // piece for this promotion.
  expect(sent.slice(before).map(({ to }) => to)).toEqual(['PUT /site/purchase', 'PUT /site/goodsMarketing/a/5', 'GET /site/5/calcMarketingByMarketingId']);
  // The purchase list may be open by now.
  expect(told).toEqual(['PUT /site/purchase', 'PUT /site/goodsMarketing/a/5']);
});

test('whoever logs in on the page sees the own purchase list there', async () => {
  globals.token = '';
  open({ 'POST /site/5/calcMarketingByMarketingIdFront': progress(0), 'GET /site/5/calcMarketingByMarketingId': progress(2) });
  await screen.findByText('未满足条件\u00a0还差3件');
  // The login must be in place before the event, because the recount looks at it to choose between
  // the two addresses.
  Object.assign(globals, { token: 'T', customerId: 'C' });
  act(() => msg.emit('customer:changed'));
  await screen.findByText('未满足条件\u00a0还差1件');
});

test('progress whose first answer was lost comes with the next goods', async () => {
  globals.token = 'T';
  // A failed answer leaves the progress null, so the bar with its button stays away.
  let answer: object = { status: 500 };
  open({ 'GET /site/5/calcMarketingByMarketingId': () => answer });
  await screen.findByText('水泥');
  expect(screen.queryByText('去购物车')).toBeNull();
  answer = progress(2);
  // Another order asks for the goods again, and their answer makes the store load whichever of
  // promotion and progress is still null.
  fireEvent.press(screen.getByText('销量'));
  await screen.findByText('未满足条件\u00a0还差1件');
});

test("a visitor's progress is that of the list on the phone", async () => {
  globals.token = '';
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 'a', goodsNum: 2 }]);
  await storage.setJson(cache.SKU_MARKETING_CACHE, [{ goodsInfoId: 'a', marketingId: 5 }]);
  const PROGRESS = 'POST /site/5/calcMarketingByMarketingIdFront';
  const sent = open({ [PROGRESS]: progress(2) });
  await screen.findByText('未满足条件\u00a0还差1件');
  // The SKU ids are sent a second time as a plain list, next to the lines and their promotions.
  expect(sent.find(({ to }) => to === PROGRESS)!.body).toEqual({
    goodsInfoDTOList: [{ goodsInfoId: 'a', goodsNum: 2 }],
    goodsInfoIds: ['a'],
    goodsMarketingDTOList: [{ goodsInfoId: 'a', marketingId: 5 }],
  });
});

const over = { code: 'K-080001', message: '活动已结束' };

// Each load can be refused by itself or together with the other; in the last case the second
// refusal must not open a second dialog.
test.each([
  ['its goods', { 'POST /goods/skus': over }],
  ['the promotion itself', { 'GET /marketing/5': over }],
  ['both', { 'GET /marketing/5': over, 'POST /goods/skus': over }],
])('when %s are refused, one dialog leads home', async (_what, answers) => {
  globals.token = 'T';
  // The spy outlives a case, so the calls counted in the one before are dropped.
  const ask = jest.spyOn(Alert, 'alert').mockReset();
  const moves = jest.fn();
  msg.on('router: goToNext', moves);
  open(answers);
  // The page has settled when it shows either the retry button, as the goods were refused, or the
  // goods, as only the promotion was.
  await screen.findByText(/^(重试|水泥)$/);
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
  const [, text, buttons] = ask.mock.calls[0]!;
  // Pressing the dialog's first button is what leads home; the move is seen as a router message.
  act(() => buttons![0]!.onPress!());
  msg.off('router: goToNext', moves);
  expect([text, moves.mock.calls]).toEqual(['活动已结束', [[{ routeName: 'Main' }]]]);
});

test('companies see their own price, and nobody one that is to be agreed, also while the progress is unknown', async () => {
  globals.token = 'T';
  await storage.removeItem(cache.VALUE_ADDED_SERVICES);
  // Has both a sale price of 8 and an enterprise price of 7, so 7.00 on the screen proves which
  // one was taken.
  const own = { ...sku, goodsInfoId: 'b', enterPriseAuditStatus: 2, enterPrisePrice: 7 };
  const agreed = { ...sku, goodsInfoId: 'c', priceNegotiable: true };
  // No answer is given for the progress, so the rows are drawn without a stepper.
  open({
    'GET /vas/setting/list': { context: { services: [{ serviceName: 'vas_iep_setting', serviceStatus: true }] } },
    'GET /vas/iep/setting/cache': { context: { iepSettingVO: { enterprisePriceName: '企业价' } } },
    'POST /goods/skus': { context: { ...goods, esGoodsInfoPage: { content: [own, agreed].map((goodsInfo) => ({ id: goodsInfo.goodsInfoId, goodsInfo })) } } },
  });
  await screen.findByText('企业价');
  expect(screen.getByText('7.00')).toBeTruthy();
  expect(screen.getByText('价格面议')).toBeTruthy();
});
