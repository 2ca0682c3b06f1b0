/*
 * Plays a flash sale through the shop's own requests: rushing, waiting, ordering, cancelling and
 * giving back. The tests share one shop and one customer, so what one leaves behind is there for
 * the next. `rush` moves the clock past the wait, and `afterEach` puts it back.
 */
import type { FlashSaleGoodsVO } from '../../../api/marketing/records';
import type { TradeCommitResultVO, TradeConfirmResponse } from '../../../api/orders/answers';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { channel, endSceneAt, runningOffers } from './scenes';

const shop = new Shop({ baseUrl: 'http://shop' });
const customer = customerNamed(shop, 'buyer');
const token = shop.customers.openSession(customer);
const ask = asking(shop);
/**
 * Looked up anew on each call, because the stock and the running scene change during a test.
 */
const offer = (): FlashSaleGoodsVO => runningOffers(shop).find(({ goodsInfoId }) => goodsInfoId === shop.catalog.special.flashSale.goodsInfoId)!;

/** A buyer who has waited long enough. */
async function rush(meanwhile?: () => void) {
  const wish = { flashSaleGoodsId: offer().id, flashSaleGoodsNum: 2 };
  const question = () => ask('POST /flashsale/getFlashSaleGoodsQualifications', wish, token);
  const taken = await ask('POST /flashsale/rushToBuyFlashSaleGoods', wish, token);
  const early = await question();
  // Runs after the early question and before the late one, so a test can change the stock while
  // the buyer waits.
  meanwhile?.();
  // Stops `Date.now` five seconds ahead, which must cover the channel's wait. A second rush within
  // the same test starts from the stopped time and adds another five. `new Date()` isn't affected.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
  return { taken, early, late: await question(), question };
}

const order = () => {
  const storeCommitInfoList = [{ storeId: offer().storeId, payType: '0', deliverWay: 1 }];
  return ask<TradeCommitResultVO[]>('POST /trade/commit', { consigneeId: addresses.of(customer)[0]!.deliveryAddressId, storeCommitInfoList }, token);
};

afterEach(() => jest.restoreAllMocks());

test('whoever waits gets the goods at their price, once', async () => {
  const { stock, salesVolume, price } = offer();
  const { early, late, question } = await rush();
  expect([early.context, late.context]).toEqual([null, { flashSaleGoodsId: offer().id }]);
  const purchase = await ask<TradeConfirmResponse>('GET /trade/purchase', undefined, token);
  expect(purchase.context.goodsTotalPrice).toBeCloseTo(price * 2);
  const [placed] = (await order()).context;
  expect([offer().stock, offer().salesVolume]).toEqual([stock - 2, salesVolume + 2]);
  // The order has used up the rush, so asking again finds nothing decided and a second order is
  // refused.
  expect([(await question()).context, (await order()).code]).toEqual([null, 'K-050200']);
  await ask(`GET /trade/cancel/${placed!.tid}`, undefined, token);
  expect(offer().stock).toBe(stock);
});

test('goods that a buyer has got stay his when the scene ends', async () => {
  await rush();
  const ended = offer().id;
  // By the clock of the scenes, which `rush` leaves alone.
  endSceneAt(shop, new Date().getTime());
  expect(offer().id).not.toBe(ended);
  // Works because the grant is checked against all scenes in sight, not just the running one.
  expect((await order()).context).toHaveLength(1);
});

test('whoever has given the goods back cannot order them', async () => {
  await rush();
  await ask('POST /flashsale/delFlashSaleGoodsQualifications', { flashSaleGoodsId: offer().id }, token);
  // The goods are still staged from the rush; it is the missing grant that stops the order.
  expect((await order()).code).toBe('K-140005');
});

test('goods that are gone while a buyer waits are refused, as the operator may wish too', async () => {
  channel.of(shop).refusesNext = true;
  expect((await rush()).late.code).toBe('K-140004');
  // Lets others buy 200 pieces during the wait, so the check that follows the wait finds too few
  // left.
  const sellAll = () => channel.of(shop).bought.set(offer().id, 200);
  expect((await rush(sellAll)).late.code).toBe('K-140004');
  // The stock is still gone, so this time the rush itself is refused, before any waiting.
  expect((await rush()).taken.code).toBe('K-140004');
});
