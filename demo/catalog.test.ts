/** @jest-environment node */
import type { EsGoodsInfoQueryRequest, EsGoodsInfoResponse, SpuListResponse } from '../api/goods/lists';
import type { PurchaseResponse } from '../api/purchase/records';
import { customerNamed } from './accounts';
import { groups } from './areas/groupon/groups';
import { PurchaseList, purchases } from './areas/purchase/list';
import { asking } from './ask';
import { FASTENERS } from './catalog/categories';
import { Shop } from './shop';

/**
 * Three stores have shelves in this category, so the effect of a filter shows in which stores are
 * left.
 */
const CONCRETE = 1206;

/**
 * Gives each caller its own shop and a signed-in customer, so what one test changes cannot reach
 * another.
 */
function open() {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const customer = customerNamed(shop, 'buyer');
  // Replaces whatever list the customer has from the start, so that counts begin at 0.
  purchases.set(customer, new PurchaseList());
  const token = shop.customers.openSession(customer);
  const askAs = asking(shop);
  const ask = <T = unknown>(method: string, path: string, body?: object) => askAs<T>(`${method} ${path}`, body, token);
  const list = async (query: EsGoodsInfoQueryRequest) => (await ask<SpuListResponse>('POST', '/goods/spus', query)).context.esGoods;
  return { shop, customer, ask, list, count: async () => (await ask('GET', '/site/countGoods')).context };
}

describe('goods lists', () => {
  // Shared by the tests that only read; those that change the shop open their own.
  const { list } = open();

  // Each case is a title, a query and the stores expected, written in sorted order because the
  // result is sorted before comparing. Property 2 has the values 201 to 203, and 202 is 低碳, which
  // only one store has in its names here. Detail id 0 asks for goods whose name contains none of
  // the property's values, such as `C30 商品混凝土`.
  test.each<[string, EsGoodsInfoQueryRequest, string[]]>([
    ['a province and the cities in it', { areas: '130000' }, ['京南预拌混凝土', '燕北商砼']],
    ['a district of a city', { areas: '130608' }, ['京南预拌混凝土']],
    ['several areas', { areas: '510100,110105' }, ['燕北商砼', '蓉城绿色建材']],
    ['a value of a property', { propDetails: [{ propId: 2, detailIds: [202] }] }, ['蓉城绿色建材']],
    ['none of the listed values', { propDetails: [{ propId: 2, detailIds: [0] }] }, ['燕北商砼']],
    ['words written as one', { keywords: '低碳混凝土c30' }, ['蓉城绿色建材']],
    ['a brand', { brandIds: [1001] }, ['燕北商砼']],
  ])('%s', async (_, query, stores) => {
    // The page has to hold all matches, or a store could be missing from the result; the shelves
    // in `concrete.ts` put 33 goods in this category.
    const { content } = await list({ cateId: CONCRETE, pageSize: 99, ...query });
    expect([...new Set(content.map((row) => row.goodsInfos[0]!.storeName))].sort()).toEqual(stores);
  });

  test('what the seller has taken off the shelf is in no list', async () => {
    const { shop, ask, list: goodsList } = open();
    // Two SKUs are needed: one leaves the shelf while the other shows that the rest of the goods
    // stays listed.
    const { goodsInfos } = shop.catalog.articles.find((article) => article.goodsInfos.length === 2)!;
    const keywords = goodsInfos[0]!.goodsInfoName;
    const found = async () => {
      const skus = (await ask<EsGoodsInfoResponse>('POST', '/goods/skus', { keywords, pageSize: 99 })).context.esGoodsInfoPage.content;
      const goods = (await goodsList({ keywords, pageSize: 99 })).content.flatMap((row) => row.goodsInfos);
      // Gives a pair for each SKU: whether the SKU list and the goods list contain it. The quotes
      // around the id keep `sku5-1` from matching `sku5-10`.
      return goodsInfos.map(({ goodsInfoId }) => [skus, goods].map((rows) => JSON.stringify(rows).includes(`"${goodsInfoId}"`)));
    };
    expect(await found()).toEqual([[true, true], [true, true]]);
    // Written straight into the catalog, so both lists have to heed the flag as it is at the time
    // of the request.
    goodsInfos[0]!.addedFlag = 0;
    expect(await found()).toEqual([[false, false], [true, true]]);
  });

  test('the goods of a promotion are those that can join it', async () => {
    const { shop, ask } = open();
    for (const { marketingId } of shop.catalog.promotions) {
      const { esGoodsInfoPage } = (await ask<EsGoodsInfoResponse>('POST', '/goods/skus', { marketingId, pageSize: 99 })).context;
      // Works out the expected SKUs from the catalog's own rule, so the test holds the list and
      // `promotionsOf` to the same answer. A promotion with more than 99 SKUs would not fit the
      // page and would fail here.
      const joining = shop.catalog.articles.flatMap(({ goodsInfos }) => goodsInfos).filter((sku) => sku.addedFlag && shop.catalog.promotionsOf(sku).some((one) => one.marketingId === marketingId));
      expect(esGoodsInfoPage.content.map(({ id }) => id).sort()).toEqual(joining.map(({ goodsInfoId }) => goodsInfoId).sort());
    }
  });

  test('a category holds the goods of all below it, and fasteners stay among themselves', async () => {
    const total = async (cateId: number | null) => (await list({ cateId })).total!;
    // These are the three children of 1205 in the outline, so their totals have to add up to its
    // own.
    const parts = await Promise.all([1206, 1207, 1208].map(total));
    expect(await total(1205)).toBe(parts.reduce((sum, part) => sum + part));
    // A list without a category leaves the fasteners out; with them it would exceed 2,000.
    expect(await total(null)).toBeLessThan(200);
    expect(await total(FASTENERS)).toBeGreaterThan(2000);
  });
});

describe('purchase list', () => {
  const line = (goodsInfoId: string, goodsNum = 1) => ({ goodsInfoId, goodsNum });

  test('takes 50 kinds, and what would not fit leaves it as it was', async () => {
    const { shop, ask, count } = open();
    // One SKU from each goods, so every id is a kind of its own.
    const kinds = shop.catalog.fasteners.map(({ goodsInfos }) => goodsInfos[0]!.goodsInfoId);
    const batch = (from: number, to: number) => ({ goodsInfos: kinds.slice(from, to).map((goodsInfoId) => ({ goodsInfoId, buyCount: 1 })) });
    await ask('POST', '/site/batchAdd', batch(0, 49));
    // 49 + 2 makes 51. One of the two would still fit, but the batch is refused as a whole, and
    // the count of 49 below proves it.
    expect((await ask('POST', '/site/batchAdd', batch(49, 51))).code).toBe('K-050121');
    // 49 of these 51 are already on the list, so it is the resulting number of kinds that counts,
    // not the number sent.
    expect((await ask('POST', '/site/mergePurchase', { purchaseMergeDTOList: kinds.slice(0, 51).map((id) => line(id)) })).code).toBe('K-050121');
    expect(await count()).toBe(49);
    await ask('POST', '/site/purchase', line(kinds[49]!));
    // Changing the quantity of a kind that is not listed would add it as the 51st, so this is
    // refused as well.
    expect((await ask('PUT', '/site/purchase', line(kinds[50]!))).code).toBe('K-050121');
    // With the list full, a kind already on it is still accepted, since the number of kinds stays
    // at 50.
    expect((await ask('POST', '/site/purchase', line(kinds[0]!))).code).toBe('K-000000');
    expect(await count()).toBe(50);
  });

  test('leaves out what has no number or stock, and deletes nothing for null', async () => {
    const { shop, ask } = open();
    const { noSpec, oneSpec, outOfStock, minimumAboveStock } = shop.catalog.special;
    // Sends a price of 0.01 that must have no effect: the total below is twice the catalog's sale
    // price.
    const add = (...entries: [{ goodsInfoId: string }, number][]) =>
      ask('POST', '/site/batchAdd', { goodsInfos: entries.map(([{ goodsInfoId }, buyCount]) => ({ goodsInfoId, buyCount, price: 0.01 })) });
    // A batch in which nothing can be added is an error; the next one succeeds for its single good
    // entry and drops the others.
    expect((await add([outOfStock, 1], [minimumAboveStock, 60], [oneSpec, 0])).code).not.toBe('K-000000');
    await add([outOfStock, 1], [oneSpec, 0], [noSpec, 2]);
    // Answers with success, yet the line of `noSpec` must still be there in the next request.
    expect((await ask('DELETE', '/site/purchase', { goodsInfoIds: [null] })).code).toBe('K-000000');
    const { context } = await ask<PurchaseResponse>('POST', '/site/purchases', { goodsInfoIds: [noSpec.goodsInfoId] });
    expect(context.goodsInfos.map((sku) => [sku.goodsInfoId, sku.buyCount])).toEqual([[noSpec.goodsInfoId, 2]]);
    expect(context.totalPrice).toBe(2 * noSpec.salePrice!);
  });

  test('prices the checked lines by their steps and the promotion they reach', async () => {
    const { shop, ask } = open();
    const { ownSteps, stepsWithoutSpecs } = shop.catalog.special;
    await ask('POST', '/site/purchase', line(ownSteps.goodsInfoId, 20));
    // Stays on the list but is not among the checked ids, so it must add nothing to the totals.
    await ask('POST', '/site/purchase', line(stepsWithoutSpecs.goodsInfoId, 5));
    const { context } = await ask<PurchaseResponse>('POST', '/site/purchases', { goodsInfoIds: [ownSteps.goodsInfoId] });
    // 20 × 3566 is 71320; the discount of 1426.4 is 2% of that, which leaves 69893.6.
    expect(context).toMatchObject({ totalPrice: 20 * 3566, discountPrice: 1426.4, tradePrice: 69893.6 });
    // With 20 pieces the level that starts at 10 is reached, so nothing is lacking.
    expect(context.storeMarketingMap).toMatchObject({ 1006: [{ lack: 0, fullDiscountLevel: { fullCount: 10 } }] });
  });

  test("answers a visitor's list line by line, with what is gone marked as such", async () => {
    const { shop, ask } = open();
    const { noSpec, offShelf } = shop.catalog.special;
    // An unknown id and one off the shelf both come back with status 2, in the order and number
    // sent, so no line of the visitor's list disappears.
    const goodsInfoDTOList = [line('unknown', 2), line(noSpec.goodsInfoId, 3), line(offShelf.goodsInfoId)];
    const { context } = await ask<PurchaseResponse>('POST', '/site/front/purchases', { goodsInfoDTOList });
    expect(context.goodsInfos.map((sku) => [sku.goodsInfoId, sku.buyCount, sku.goodsStatus])).toEqual([
      ['unknown', 2, 2],
      [noSpec.goodsInfoId, 3, 0],
      [offShelf.goodsInfoId, 1, 2],
    ]);
  });
});

test('a group takes each buyer once, and a purchase the minimum, the limit and the stock', async () => {
  const { shop, customer, ask } = open();
  const { groupBuy, minimum, limited, outOfStock } = shop.catalog.special;
  const [group] = groups.of(shop).waiting(shop.catalog.articleOf(groupBuy.goodsInfoId)!);
  const join = () => ask('POST', '/trade/groupon-buy', { goodsInfoId: groupBuy.goodsInfoId, buyCount: 1, openGroupon: false, grouponNo: group!.grouponNo });
  expect((await join()).code).toBe('K-000000');
  // Puts the buyer among the members directly, so that the same request as before now meets the
  // rule of one place each.
  group!.members.push({ customerId: customer.customerId, customerName: '', headimgurl: '' });
  expect((await join()).code).toBe('K-050402');

  const buy = async (skuId: string, num: number) => (await ask('POST', '/trade/immediate-buy', { tradeItemRequests: [{ skuId, num }] })).code;
  // Tries the minimum from both sides, 29 and 30, then one quantity over the limit and one without
  // stock. `Promise.all` keeps this order, so the codes can be compared by position.
  const codes = [buy(minimum.goodsInfoId, 29), buy(minimum.goodsInfoId, 30), buy(limited.goodsInfoId, 21), buy(outOfStock.goodsInfoId, 1)];
  expect(await Promise.all(codes)).toEqual(['K-030004', 'K-000000', 'K-030005', 'K-030002']);
});
