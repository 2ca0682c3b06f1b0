/** @jest-environment node */
import type { ReturnOrderVO, ReturnSnapshot } from '../../../api/returns/records';
import { refundShare, returnableLines } from '../../../api/returns/rules';
import type { TradeCommitResultVO, TradeConfirmResponse } from '../../../api/orders/answers';
import type { TradeVO } from '../../../api/orders/records';
import { addZero } from '../../../core/money';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { points } from '../points/ledger';
import { PurchaseList, purchases } from '../purchase/list';
import { wallet } from '../wallet/ledger';
import { orders, spread } from './book';
import { returns, shippedNow } from './returns';
import { rewrite } from './seeds';

const GRANTED = 'K-000000';

/**
 * Builds a new shop for every test that calls it, so stock, points and money changed by one do not
 * reach the next. Requests go out under the session of the customer "buyer".
 */
function open() {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const customer = customerNamed(shop, 'buyer');
  const token = shop.customers.openSession(customer);
  const askAs = asking(shop);
  // Hands back the whole answer, refusals included, for tests that check a code or message. Use
  // granted where a refusal should fail the test.
  const ask = <T = unknown>(path: string, body?: object) => askAs<T>(path, body, token);
  // Turns any other code into an exception naming the path, so a setup step that fails is reported
  // where it happened and not by a later assertion.
  const granted = async <T = unknown>(path: string, body?: object): Promise<T> => {
    const { code, message, context } = await ask<T>(path, body);
    if (code !== GRANTED) throw new Error(`${path}: ${code} ${message}`);
    return context;
  };
  // Takes the first variant of the article with exactly this name; a name that the catalog lacks
  // throws here.
  const skuOf = (name: string) => shop.catalog.articles.find(({ goods }) => goods.goodsName === name)!.goodsInfos[0]!;
  const [address] = addresses.of(customer);
  // More is spread last and can replace whole fields: a storeCommitInfoList given there discards
  // the one built from storeId. OfStore changes single fields inside that one store's entry.
  const commitOf = (storeId: number, more: object = {}, ofStore: object = {}) => ({
    consigneeId: address!.deliveryAddressId,
    storeCommitInfoList: [{ storeId, payType: 0, invoiceType: -1, deliverWay: 1, ...ofStore }],
    ...more,
  });
  // Two requests are needed because the commit names no goods; it orders what the first request
  // staged for this customer.
  const buy = async (name: string, num: number, more?: object, ofStore?: object): Promise<TradeCommitResultVO[]> => {
    const sku = skuOf(name);
    await granted('POST /trade/immediate-buy', { tradeItemRequests: [{ skuId: sku.goodsInfoId, num }] });
    return granted('POST /trade/commit', commitOf(Number(sku.storeId), more, ofStore));
  };
  return { shop, customer, ask, granted, skuOf, commitOf, buy };
}

test('an order goes from the purchase list to its last refund, after which stock, points and money agree', async () => {
  const { shop, customer, ask, granted, skuOf, commitOf } = open();
  const [agent, expander] = [skuOf('聚羧酸高性能减水剂 液体'), skuOf('HEA 混凝土膨胀剂')];
  // A function, like stock below, so that each call reads the live catalog; values kept from the
  // start could not show a change.
  const gift = () => shop.catalog.promotions.find((one) => one.storeId === 1008)!.goodsList!.goodsInfos[0]!;
  const stock = () => [agent, expander, gift()].map((sku) => sku.stock);
  // Compared again at the end of the test, once everything has been returned.
  const before = { stock: stock(), points: points.of(customer).balance, money: wallet.of(customer).balance() };
  const coupon = customer.coupons.find(({ storeId }) => storeId === 1008)!;

  // Staged with the gifts of a promotion, which the shop works out itself.
  const lines = [{ skuId: agent.goodsInfoId, num: 3 }, { skuId: expander.goodsInfoId, num: 2 }];
  // Starts from an empty list, so that the check after the order that no lines are left speaks for
  // these two goods alone.
  purchases.set(customer, new PurchaseList());
  purchases.of(customer).add(lines.map(({ skuId, num }) => ({ goodsInfoId: skuId, num })));
  const level = { marketingId: 506, skuIds: lines.map(({ skuId }) => skuId), giftSkuIds: [gift().goodsInfoId] };
  // Level 62 asks for more than these lines reach. The same request with level 61 is accepted
  // next, so the level alone decides the refusal.
  const unreached = { tradeItems: lines, tradeMarketingList: [{ ...level, marketingLevelId: 62 }], forceConfirm: false };
  expect((await ask('PUT /trade/confirm', unreached)).code).toBe('K-999999');
  await granted('PUT /trade/confirm', { ...unreached, tradeMarketingList: [{ ...level, marketingLevelId: 61 }] });
  const staged = await granted<TradeConfirmResponse>('GET /trade/purchase');
  // The gift appears with one piece at price 0 and leaves the total at 8770.
  expect(staged).toMatchObject({ goodsTotalPrice: 8770, totalPrice: 8770, tradeConfirmItems: [{ gifts: [{ num: 1, price: 0 }] }] });

  // Coupon, points and freight.
  expect((await ask('POST /trade/commit', commitOf(1008, { points: 500_000 }))).code).not.toBe(GRANTED);
  // The 1000 points are worth 10, so 100 points make one yuan.
  const [placed] = await granted<TradeCommitResultVO[]>('POST /trade/commit', commitOf(1008, { points: 1000 }, { couponCodeId: coupon.couponCodeId }));
  const { tid, price } = placed!;
  // Goods 8770, less 100 for the coupon and 10 for the points, plus 80 freight: 8740.
  expect(price).toBe(8770 - 100 - 10 + 80);
  // The gift leaves stock with the ordered goods, one piece here.
  expect(stock()).toEqual([before.stock[0]! - 3, before.stock[1]! - 2, before.stock[2]! - 1]);
  expect(purchases.of(customer).lines).toEqual([]);
  // The first commit used up what was staged, so repeating it must not place a second order.
  expect((await ask('POST /trade/commit', commitOf(1008))).code).toBe('K-050200');
  // As another device would, which still shows the list.
  expect((await ask('PUT /trade/confirm', unreached)).code).toBe('K-050203');

  // Paid, sent in two deliveries, received.
  const book = orders.of(shop);
  const order = book.find(customer, tid);
  // Unpaid goods of this order must not go out; the check comes before the payment for that
  // reason.
  expect(() => book.ship(order)).toThrow('尚未付款');
  book.payFromBalance(customer, [order]);
  expect((await ask('GET /trade/cancel/' + tid)).code).not.toBe(GRANTED);
  // Sends all 3 of the agent and none of the expander, which leaves the order partly delivered.
  // Receiving it is refused until the second shipment brings the rest.
  book.ship(order, { numbers: new Map([[agent.goodsInfoId, 3]]) });
  expect((await ask(`GET /trade/tradeReceive/${tid}`)).code).not.toBe(GRANTED);
  book.ship(order);
  await granted(`GET /trade/tradeReceive/${tid}`);
  expect((await granted<TradeVO>(`GET /trade/${tid}`)).tradeState!.flowState).toBe('COMPLETED');
  // One point is earned for each full 100 paid: 8740 gives 87, so the balance stands 913 below the
  // start.
  expect(points.of(customer).balance).toBe(before.points - 1000 + Math.floor(price! / 100));

  // Returned in two parts, the second with the gift that the rest no longer earns.
  const giveBack = async (wanted: readonly { skuId: string; num: number }[], cheat = 0): Promise<ReturnOrderVO> => {
    // Takes the path of a real customer: read what can be returned, stage a choice, read the
    // staged snapshot, apply. The seller's steps in between go straight to the book. Cheat is
    // added to the amount asked for, to see that the server works it out itself.
    const { tradeItems } = await granted<TradeVO>(`GET /return/trade/${tid}`);
    const returnItems = returnableLines(tradeItems).flatMap((line) => {
      const num = wanted.find(({ skuId }) => skuId === line.skuId)?.num;
      return num ? [{ ...line, num, skuChecked: true }] : [];
    });
    const share = refundShare(returnItems);
    await granted('POST /return/transfer', { tid, returnItems, returnPrice: { totalPrice: share.price }, returnPoints: { applyPoints: share.points } });
    const snapshot = await granted<ReturnSnapshot>('GET /return/findTransfer');
    // Computed from the snapshot and not from the lines sent, because the server may have added to
    // them, as it does with a gift.
    const totalPrice = refundShare(snapshot.returnItems).price + cheat;
    const request = { tid, returnReason: { 1: 0 }, returnWay: { 0: 0 }, description: '质量问题', images: [], returnItems: snapshot.returnItems, returnPrice: { totalPrice } };
    const rid = await granted<string>('POST /return/add', request);
    // While one return of the order is open, the same request again must be refused.
    expect((await ask('POST /return/add', request)).message).toContain('处理中');
    // The order of the next steps matters: goods are sent after approval, received after that, and
    // refunded last.
    returns.of(shop).approve(returns.of(shop).byId(rid));
    await granted(`POST /return/deliver/${rid}`, { code: 'shunfeng', company: '顺丰速运', no: 'SF1000200030', createTime: '2024-05-06 10:00:00' });
    returns.of(shop).receive(returns.of(shop).byId(rid));
    returns.of(shop).refund(returns.of(shop).byId(rid));
    return granted(`POST /return/${rid}`);
  };
  // Asking for 50 too much fails when the return is added. No return is left behind, so the same
  // piece can be returned properly below.
  await expect(giveBack([{ skuId: agent.goodsInfoId, num: 1 }], 50)).rejects.toThrow('退款金额有误');
  // Each line alone fits the 3 that were bought, but together they ask for 6, so lines for the
  // same goods must be added up before the check.
  const twice = [3, 3].map((num) => ({ skuId: agent.goodsInfoId, num }));
  expect((await ask('POST /return/transfer', { tid, returnItems: twice })).code).toBe('K-050001');
  const first = await giveBack([{ skuId: agent.goodsInfoId, num: 1 }]);
  const second = await giveBack([{ skuId: agent.goodsInfoId, num: 2 }, { skuId: expander.goodsInfoId, num: 2 }]);
  // After one agent is back the remaining goods still earn the gift; once the rest goes back it
  // must go too.
  expect([first.returnGifts, second.returnGifts].map((gifts) => gifts!.length)).toEqual([0, 1]);
  expect((await ask('POST /return/transfer', { tid, returnItems: [{ skuId: agent.goodsInfoId, num: 1 }] })).code).toBe('K-050001');

  expect(stock()).toEqual(before.stock);
  // Equal to the start, so the 1000 points spent came back and the 87 earned were taken away
  // again.
  expect(points.of(customer).balance).toBe(before.points);
  // The 80 for freight is the one amount that is not refunded.
  expect(wallet.of(customer).balance()).toBe(before.money - 80);
});

test('what goes back piece by piece comes to what was paid, to the cent', () => {
  const { shop, customer } = open();
  const [book, back] = [orders.of(shop), returns.of(shop)];
  const order = rewrite(shop, customer, { age: 9, goods: [['铝合金模板 月租', 3]], points: 100, steps: ['pay', 'ship', 'receive'] });
  // Sets the paid amount of this single line to 100, which three pieces cannot share evenly in
  // cents.
  spread(order.tradeItems, 100);
  const giveBack = (withGoods: boolean, of = order): (number | undefined)[] => {
    const { tradeItems, tradePrice } = back.returnable(of);
    // The first order goes back one piece at a time; any other gives back all that is still
    // returnable in one go.
    const returnItems = tradeItems.map((line) => ({ ...line, num: of === order ? 1 : line.canReturnNum! }));
    // Without goods the amount is the total that the book offers as returnable, not a share worked
    // out from picked lines.
    const totalPrice = withGoods ? refundShare(back.picked(of, returnItems)).price : tradePrice.totalPrice!;
    const about = { tid: of.id, returnReason: { 1: 0 }, returnWay: { 0: 0 }, description: '质量问题' };
    const one = back.apply(of, { ...about, images: [], returnItems, returnPrice: { applyStatus: false, applyPrice: 0, totalPrice } }, withGoods);
    back.approve(one);
    // Money alone skips delivery and receipt and is refunded right after approval.
    if (withGoods) {
      back.deliver(one, shippedNow('shunfeng', '顺丰速运', 'SF1', Date.now()));
      back.receive(one);
    }
    back.refund(one);
    expect(addZero(one.returnPrice.actualReturnPrice)).toBe(addZero(totalPrice));
    return [one.returnPrice.actualReturnPrice, one.returnPoints.actualPoints];
  };
  // The refunds follow running totals: 33.33, 66.67 and 100.00 in money, 33, 66 and 100 in points.
  // Rounding each piece by itself would pay 99.99.
  expect([giveBack(true), giveBack(true), giveBack(true)]).toEqual([[33.33, 33], [33.34, 33], [33.33, 34]]);

  // What wasn't sent is paid back at once, and ends the order; the rest can be returned as from any other.
  const half = rewrite(shop, customer, { age: 3, goods: [['PVC-U 排水管', 301], ['HDPE 双壁波纹管 SN8', 41]], points: 500, steps: ['pay', 'half'] });
  const paid = book.kept(half);
  const stock = () => shop.catalog.sku(half.tradeItems[0]!.skuId)!.stock!;
  const before = stock();
  const [unsent, unsentPoints] = giveBack(false, half);
  // The 150 unsent pipes return to stock, the order is completed, and what the shop keeps drops by
  // exactly the refund.
  expect([half.tradeState.flowState, stock() - before, book.kept(half)]).toEqual(['COMPLETED', 150, paid - unsent!]);
  const [sent, sentPoints] = giveBack(true, half);
  // Both refunds together make up the payment less freight, and all 500 points, with no cent lost
  // between the two halves.
  expect([unsent! + sent!, unsentPoints! + sentPoints!]).toEqual([paid - half.tradePrice.deliveryPrice!, 500]);
  // The larger half was sent, so the refund for the unsent part must be the smaller one.
  expect(unsent).toBeLessThan(sent!);
});

test('money alone does not go back for what was sent since it was applied for', () => {
  const { shop, customer } = open();
  const order = rewrite(shop, customer, { age: 1, goods: [['环氧地坪漆 25kg', 5]], steps: ['pay'] });
  const back = returns.of(shop);
  const totalPrice = order.tradePrice.totalPrice!;
  // The last argument asks for money without goods, and the amount is the whole order, because
  // nothing has been sent at this point.
  const one = back.apply(order, { tid: order.id, returnReason: { 1: 0 }, description: '计划变更', images: [], returnItems: [], returnPrice: { applyStatus: false, applyPrice: 0, totalPrice } }, false);
  back.approve(one);
  // Shipping between approval and refund makes the approved amount outdated. The refund has to
  // check again, or the customer would have both goods and money.
  orders.of(shop).ship(order);
  expect(() => back.refund(one)).toThrow('又有商品发出');
});

test('a price that is agreed on changes nothing for goods that have theirs', () => {
  const { shop, customer } = open();
  const order = rewrite(shop, customer, { age: 1, goods: [['PE100 给水管 1.6MPa', 20], ['球墨铸铁给水管 K9', 2]], steps: ['review'] });
  // The first line has a price from the start; the second gets its price through the approval.
  const [fixed, agreed] = order.tradeItems;
  const price = fixed!.price!;
  const { deliveryPrice = 0 } = order.tradePrice;
  // The agreed total covers the fixed goods, the freight and 500 more. That 500 must fall to the
  // other line, which at 2 pieces makes 250 each.
  orders.of(shop).approve(order, fixed!.splitPrice! + deliveryPrice + 500);
  expect([fixed!.price, agreed!.price, agreed!.splitPrice]).toEqual([price, 250, 500]);
});

test('a balance pays all orders or none, and a coupon that they share comes back with the last', async () => {
  const { shop, customer, granted, skuOf, commitOf } = open();
  const coupon = customer.coupons.find(({ couponId }) => couponId === 'gift-20')!;
  const lines = [skuOf('环氧地坪漆 25kg'), skuOf('P·O 42.5 普通硅酸盐水泥 散装')];
  await granted('POST /trade/immediate-buy', { tradeItemRequests: lines.map(({ goodsInfoId }) => ({ skuId: goodsInfoId, num: 40 })) });
  // Serves as a template only: store 0 is replaced below by the store of each line.
  const { storeCommitInfoList } = commitOf(0);
  const infos = lines.map(({ storeId }) => ({ ...storeCommitInfoList[0], storeId }));
  // One coupon for the whole checkout, which is split into an order for each store.
  const placed = await granted<TradeCommitResultVO[]>('POST /trade/commit', commitOf(0, { commonCodeId: coupon.couponCodeId, storeCommitInfoList: infos }));
  const book = orders.of(shop);
  const [first, second] = placed.map(({ tid }) => book.find(customer, tid));

  // One more than the dearer order, so either could be paid alone but not both together.
  const enough = Math.max(...placed.map(({ price }) => price!)) + 1;
  // Holds back the rest of the wallet, which leaves exactly that amount free.
  wallet.of(customer).hold('rest', wallet.of(customer).free - enough);
  expect(() => book.payFromBalance(customer, [first!, second!])).toThrow('余额不足');
  // The shortage must be found before the first order is marked as paid, otherwise half of the
  // payment would stand.
  expect([first, second].map((order) => order!.tradeState.payState)).toEqual(['NOT_PAID', 'NOT_PAID']);

  book.cancel(first!);
  // Still used, because the second order was placed with it too.
  expect(coupon.useStatus).toBe(1);
  book.cancel(second!);
  expect(coupon.useStatus).toBe(0);
});

test('an unpaid order that is cancelled or overdue gives everything back', async () => {
  const { customer, ask, granted, skuOf, buy } = open();
  const sku = skuOf('环氧地坪漆 25kg');
  const coupon = customer.coupons.find(({ couponId }) => couponId === 'gift-20')!;
  // The final 0 is the status of an unused coupon, in the same position as in state.
  const before = [sku.stock, points.of(customer).balance, 0];
  const state = () => [sku.stock, points.of(customer).balance, coupon.useStatus];
  const [placed] = await buy('环氧地坪漆 25kg', 5, { points: 200, commonCodeId: coupon.couponCodeId });
  // Everything is taken when the order is placed, not when it is paid: 5 pieces, 200 points and
  // the coupon.
  expect(state()).toEqual([before[0]! - 5, before[1]! - 200, 1]);
  await granted(`GET /trade/cancel/${placed!.tid}`);
  expect(state()).toEqual(before);

  const [other] = await buy('环氧地坪漆 25kg', 5, { points: 200, commonCodeId: coupon.couponCodeId });
  // The argument is evaluated before the mock takes effect, so the clock stands 25 hours past the
  // real time.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
  // Reading the order is enough to find it void; no timer has to fire in between.
  expect((await granted<TradeVO>(`GET /trade/${other!.tid}`)).tradeState).toMatchObject({ flowState: 'VOID' });
  expect(state()).toEqual(before);
  expect((await ask('POST /pay/jdPayUnifiedorderForApp', { tid: other!.tid })).code).not.toBe(GRANTED);
  // Later tests would otherwise run with the clock a day ahead.
  jest.restoreAllMocks();
});

test('a payment for a whole checkout takes what is still due of it', async () => {
  const { shop, customer, ask, granted, commitOf } = open();
  // The set holds goods of several stores, so one commit yields several orders under the same
  // parentTid.
  await granted('POST /trade/suit-buy', { marketingId: 804 });
  const { tradeConfirmItems } = await granted<TradeConfirmResponse>('GET /trade/purchase');
  const storeCommitInfoList = tradeConfirmItems.flatMap(({ supplier }) => commitOf(supplier.storeId).storeCommitInfoList);
  const [dropped, ...due] = await granted<TradeCommitResultVO[]>('POST /trade/commit', { ...commitOf(0), storeCommitInfoList });
  // Cancels one order of the group, which the payment for the whole group must then leave out.
  await granted(`GET /trade/cancel/${dropped!.tid}`);
  const before = wallet.of(customer).balance();
  const pay = () => ask('POST /pay/balancePay', { parentTid: dropped!.parentTid, payPassword: shop.password });
  expect((await pay()).code).toBe(GRANTED);
  // Compared loosely because the sum of decimal prices may be off by a rounding error.
  expect(before - wallet.of(customer).balance()).toBeCloseTo(due.reduce((sum, { price }) => sum + price, 0));
  // With nothing due any more, a repeated payment must not charge again.
  expect((await pay()).code).not.toBe(GRANTED);
});

test('a deposit is followed by the balance in its time, with a coupon and points', async () => {
  const { shop, customer, ask, granted, buy } = open();
  const book = orders.of(shop);
  const [placed] = await buy('混凝土防冻剂 -15℃', 2, { isBookingSaleGoods: true, tailNoticeMobile: customer.account });
  const order = book.find(customer, placed!.tid);
  expect(placed!.price).toBe(296);
  book.pay(order);
  // The balance is a second commit for the same tid, which can bring its own points and coupon;
  // null means no coupon.
  const tail = { tid: order.id, points: 500, storeCommitInfoList: [{ storeId: 1008, couponCodeId: null }] };
  expect((await ask('POST /trade/commit/final/', tail)).message).toBe('尾款支付尚未开始');
  // Opens the period a millisecond ago and for a minute, since the commit was just refused for
  // being too early.
  book.setTailTime(order, Date.now() - 1, Date.now() + 60_000);
  const before = order.tradePrice.tailPrice!;
  const [due] = await granted<TradeCommitResultVO[]>('POST /trade/commit/final/', tail);
  // 500 points take 5 off the balance.
  expect(due!.price).toBe(before - 5);
  book.pay(order);
  expect(order.tradeState).toMatchObject({ flowState: 'AUDIT', payState: 'PAID' });
  expect(book.paymentsOf(order).map(({ totalPrice }) => totalPrice)).toEqual([296, before - 5]);

  // Neither the growth of the deposit nor the points come back as money.
  const returned = returns.of(shop).returnable(order).tradePrice;
  // What can be refunded is the money actually paid, 296 plus the reduced balance, while the
  // points are listed separately.
  expect([returned.totalPrice, returned.points]).toEqual([296 + before - 5, 500]);
  book.ship(order);
  book.receive(order);
  // Once the goods have been sent, their worth leaves out the freight.
  expect(returns.of(shop).worth(order, order.tradeItems)).toEqual({ price: 296 + before - 5 - order.tradePrice.deliveryPrice!, points: 500 });
});

test('a balance is not ordered without its coupon; one that is not paid in time ends the order, and gives points and coupon back', async () => {
  const { shop, customer, ask, granted, buy } = open();
  const book = orders.of(shop);
  const [placed] = await buy('混凝土防冻剂 -15℃', 2, { isBookingSaleGoods: true, tailNoticeMobile: customer.account });
  const order = book.find(customer, placed!.tid);
  book.pay(order);
  book.setTailTime(order, Date.now() - 1, Date.now() + 60_000);
  const coupon = customer.coupons.find(({ storeId }) => storeId === 1008)!;
  const state = () => [points.of(customer).balance, coupon.useStatus];
  const before = state();
  const tail = { tid: order.id, points: 500, storeCommitInfoList: [{ storeId: 1008, couponCodeId: coupon.couponCodeId }] };
  const { endTime } = coupon;
  // Lets the coupon expire just before the commit. The real end is kept above and put back for the
  // second attempt.
  coupon.endTime = new Date().toISOString();
  // The elements are evaluated in order, so state is read after the refusal and shows that neither
  // points nor coupon were touched.
  expect([(await ask('POST /trade/commit/final/', tail)).code, state()]).toEqual(['K-999999', before]);
  coupon.endTime = endTime;
  await granted('POST /trade/commit/final/', tail);
  expect(state()).toEqual([Number(before[0]) - 500, 1]);
  // One second past the minute allowed for the balance.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  expect((await granted<TradeVO>(`GET /trade/${order.id}`)).tradeState).toMatchObject({ flowState: 'VOID' });
  expect(state()).toEqual(before);
  jest.restoreAllMocks();
});

test('a deposit is taken once', async () => {
  const { shop, customer, buy } = open();
  const [placed] = await buy('混凝土防冻剂 -15℃', 2, { isBookingSaleGoods: true, tailNoticeMobile: customer.account });
  const before = wallet.of(customer).balance();
  const due = [orders.of(shop).find(customer, placed!.tid)];
  orders.of(shop).payFromBalance(customer, due);
  // The same order is offered again: its deposit is settled, and the balance must not be taken in
  // its place.
  expect(() => orders.of(shop).payFromBalance(customer, due)).toThrow('订单无需付款');
  expect(before - wallet.of(customer).balance()).toBe(placed!.price);
});

test("nobody sees or touches another customer's orders and returns", async () => {
  const { shop } = open();
  const ask = asking(shop);
  // The session belongs to "company", while the numbers asked for below belong to "buyer".
  const token = shop.customers.openSession(customerNamed(shop, 'company'));
  const buyer = customerNamed(shop, 'buyer');
  const [order] = orders.of(shop).of(buyer);
  const [one] = returns.of(shop).of(buyer);
  // Covers reading as well as cancelling, since a check on one alone would still let the other
  // through.
  const codes = [`GET /trade/${order!.id}`, `GET /trade/cancel/${order!.id}`, `GET /trade/payOrder/${order!.id}`, `POST /return/${one!.id}`, `POST /return/cancel/${one!.id}`];
  // Orders and returns refuse with different codes; the first three are the order paths.
  expect(await Promise.all(codes.map(async (path) => (await ask(path, path.startsWith('POST') ? {} : undefined, token)).code))).toEqual([
    'K-050100', 'K-050100', 'K-050100', 'K-000014', 'K-000014',
  ]);
});
