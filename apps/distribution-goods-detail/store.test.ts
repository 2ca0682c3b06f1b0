/*
 * Tests how the page store opens, refuses or keeps its goods, and which price texts shopPrice
 * gives. Alerts and page replacements both land in told, so a single list shows everything the
 * customer would notice. The back end is faked by a table from request to answer, and the requests
 * sent are compared where their order matters.
 */
import { Alert } from 'react-native';

import type { GoodsInfo } from '../../api/goods/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { shopPrice } from './retail-price';
import { DistributionGoodsDetailStore } from './store';

const told: string[] = [];
jest.spyOn(Alert, 'alert').mockImplementation((_, text) => told.push(text!));
msg.on('router: replace', ({ routeName }) => told.push(routeName));

/**
 * A short real wait instead of awaiting init, whose promise stays open when the page is left or
 * the customer is turned away.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

/**
 * The slash in the goods id is deliberate: DETAIL expects it as %2F, so an id put into the path
 * unescaped would find no answer.
 */
const sku: GoodsInfo = { goodsId: 'g/1', goodsInfoId: 's', goodsInfoName: '水管', addedFlag: 1 };
const STATUS = 'GET /distribute/check/status';
const DETAIL = 'GET /goods/shop/goods-detail/me/g%2F1/s';
const open = { context: true };
const detail = { context: { goods: { goodsId: 'g/1', saleType: 1 }, goodsInfos: [sku] } };

type Answers = Parameters<typeof fakeBackEnd>[0];

// An outcome left out means that init must still be pending. The row with an empty asks proves
// that missing ids are noticed before anything is sent.
test.each<[string, Answers, { ids?: string[]; outcome?: boolean; tells?: string; asks?: string[] }]>([
  ['shows the goods, whatever else fails', { [STATUS]: open, [DETAIL]: detail }, { outcome: true }],
  ['turns away when the shop is closed', { [STATUS]: { context: false } }, { tells: '该店铺已失效，不可在店铺内购买商品', asks: [STATUS] }],
  ['can be tried again when nobody says so', {}, { outcome: false, asks: [STATUS] }],
  ['makes way when the goods is refused', { [STATUS]: open, [DETAIL]: { code: 'K-030001' } }, { tells: 'GoodsEmpty' }],
  ['makes way without ids', {}, { ids: [], tells: 'GoodsEmpty', asks: [] }],
])('the page %s', async (_, answers, { ids = ['g/1', 's'], outcome, tells, asks }) => {
  Object.assign(globals, { token: 'token', customerId: 'me' });
  // told is shared by the tests, so each one that reads it has to empty it first.
  told.length = 0;
  const sent = fakeBackEnd(answers);
  let ended: boolean | undefined;
  void new DistributionGoodsDetailStore().init(...ids).then((result) => (ended = result));
  await settled();
  expect({ ended, told }).toEqual({ ended: outcome, told: tells ? [tells] : [] });
  // The first row gives no asks, because the loads that init starts in the background send
  // requests of their own.
  if (asks) expect(sent.map(({ to }) => to)).toEqual(asks);
});

test('one busy moment of the shop takes no goods away that are on show', async () => {
  Object.assign(globals, { token: 'token', customerId: 'me' });
  told.length = 0;
  const answers: Answers = { [STATUS]: open, [DETAIL]: detail };
  fakeBackEnd(answers);
  const store = new DistributionGoodsDetailStore();
  await store.init('g/1', 's');
  // Changing the table after the first init makes the next status request fail, which relies on
  // the fake reading its answers at the time of each request.
  answers[STATUS] = { code: 'K-999999', message: '系统繁忙' };
  // Not awaited, so that a wrongly started exit would show up in told instead of hanging the test.
  void store.init('g/1', 's');
  await settled();
  expect(told).toEqual([]);
});

test.each([
  ['on its own', { salePrice: 10, marketPrice: 12 }, { price: '¥10.00', linePrice: '￥12.00' }],
  ['that earns', { salePrice: 10, marketPrice: 12, distributionGoodsAudit: 2, distributionCommission: 1.5 }, { price: '¥12.00', commission: '/赚1.50元' }],
  ['to be agreed', { salePrice: 10, priceNegotiable: true }, { price: '价格面议' }],
])('the price of a SKU %s', (_, fields, expected) => {
  // toEqual passes over undefined fields, so a text missing from the expectation must be absent
  // from the price. The earning SKU thus has no line price, as 12 is not above 12.
  expect(shopPrice({ goodsId: 'g/1' }, { ...sku, ...fields } as GoodsInfo)).toEqual(expected);
});
