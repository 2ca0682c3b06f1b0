/*
 * Checks the rules for returns: state texts, amounts, pictures, reasons, the share of money and
 * points that goes back, refusals and gifts due. Most cases are table rows fed through small
 * builders that fill in the fields a rule reads. Refund shares and gifts run twice, once with
 * numbers and once through `asTexts`, since both forms must give the same result.
 */
import type { TradeVO } from '../orders/records';
import type { ReturnOrderVO, SnapshotLine } from './records';
import {
  attachmentTexts,
  attachmentUrls,
  choices,
  choiceText,
  giftsToReturn,
  refundShare,
  returnableLines,
  returnAmount,
  returnRefusal,
  returnStateText,
} from './rules';

/** As a back-end sends them that writes its numbers as texts. */
const asTexts = <T>(records: T): T => JSON.parse(JSON.stringify(records, (_, value: unknown) => (typeof value === 'number' ? String(value) : value))) as T;

// The return type picks the table of texts and the state picks the entry. A missing type counts as
// money alone, and a state without an entry gives an empty text.
test.each([
  ['待填写物流信息', 'RETURN', 'AUDIT'],
  ['待退款', 'REFUND', 'AUDIT'],
  ['待退款', undefined, 'REFUND_FAILED'],
  ['', 'RETURN', 'REFUNDED'],
  ['', 'REFUND', 'DELIVERED'],
] as const)('"%s" for %s in %s', (text, returnType, returnFlowState) => {
  expect(returnStateText({ returnType, returnFlowState })).toBe(text);
});

test('the changed amount counts only while it is in force', () => {
  // An amount changed to 0 must stay 0 and not fall back to `totalPrice`; only null or undefined
  // is replaced.
  expect(returnAmount({ applyStatus: true, applyPrice: 0, totalPrice: 40 })).toBe(0);
  expect(returnAmount({ applyStatus: false, applyPrice: 60, totalPrice: 40 })).toBe(40);
});

test('attached pictures survive the way there and back, a broken one harms no other', () => {
  // The second address holds a quote and a bracket, which would end the JSON early if they were
  // not escaped.
  const urls = ['/a.png', '/b"],.png'];
  // Each text is parsed in an array of its own, so the broken one yields nothing and the others
  // keep their order.
  expect(attachmentUrls([...attachmentTexts(urls), '{broken'])).toEqual(urls);
  expect(attachmentTexts(['/a.png'])).toEqual(['{"uid":1,"status":"done","url":"/a.png"}']);
});

test('reasons are records of one entry', () => {
  // Number keys come out as text ids, since object keys are strings.
  expect(choices([{ 0: '质量问题' }, { 1: '其他' }])).toEqual([{ id: '0', name: '质量问题' }, { id: '1', name: '其他' }]);
  expect([choiceText({ 1: '其他' }), choiceText(undefined)]).toEqual(['其他', '']);
});

describe('refund share', () => {
  // Builds a checked line by way of `returnableLines`, so unit price and points are derived as in
  // use: 3 bought, 2 left and 90 yuan give `num` 2 and `price` 30.
  const line = (bought: number, left: number, splitPrice: number, points = 0): SnapshotLine[] =>
    returnableLines([{ skuId: 's', num: bought, canReturnNum: left, splitPrice, points }]).map((each) => ({ ...each, skuChecked: true }));
  // Sets how many go back now and leaves `canReturnNum` alone; `refundShare` compares the two to
  // tell a partial return from the last one.
  const back = (lines: SnapshotLine[], num: number) => refundShare(lines.map((each) => ({ ...each, num })));

  // With 3 bought, 2 left and 100 points, a piece has 33.33 points. Returning both is the last
  // return: the earlier piece took 33, so 67 remain. In the last row 9 is less than 60 as a
  // number, giving 9 × 10 = 90; compared as texts it would not be, and all 600 would go back.
  test.each([
    // bought, left, line amount, line points, returned now: money, points
    [3, 2, 90, 0, 1, 30, 0],
    [3, 2, 90, 0, 2, 60, 0],
    [3, 3, 100, 100, 3, 100, 100],
    [3, 3, 100, 100, 1, 100 / 3, 33],
    [3, 2, 100, 100, 2, 200 / 3, 67],
    [60, 60, 600, 0, 9, 90, 0],
  ])('%s bought, %s left of %s yuan and %s points: %s returned give %s and %s', (bought, left, yuan, points, num, money, given) => {
    for (const lines of [line(bought, left, yuan, points), asTexts(line(bought, left, yuan, points))]) {
      const share = back(lines, num);
      // Thirds of 100 have no exact decimal form, so money is compared closely, while points are
      // whole and compared exactly.
      expect(share.price).toBeCloseTo(money, 10);
      expect(share.points).toBe(given);
    }
  });

  test('single returns add up to what the line cost', () => {
    // With 3 and 2 left, one piece gives the unit price; with 1 left it gives 100 less two unit
    // prices, so rounding cannot leave a remainder.
    const shares = [3, 2, 1].map((left) => back(line(3, left, 100, 100), 1));
    expect(shares.reduce((sum, share) => sum + share.price, 0)).toBeCloseTo(100, 10);
  });

  test('sums are exact and leave out unchecked lines', () => {
    const lines = [...line(1, 1, 0.1), ...line(1, 1, 0.2), ...line(1, 1, 5).map((each) => ({ ...each, skuChecked: false }))];
    // Plain addition would give 0.30000000000000004, so this holds only with the exact sums of the
    // money helpers. The unchecked 5 must not count.
    expect(refundShare(lines).price).toBe(0.3);
    expect(refundShare([])).toEqual({ price: 0, points: 0 });
  });

  test('goods with nothing left are no choice', () => {
    // Covers 0, a missing number and the text "0"; the last would be truthy if it were not turned
    // into a number first.
    expect(returnableLines([{ skuId: 's', num: 2, canReturnNum: 0 }, { skuId: 't', num: 2 }, asTexts({ skuId: 'u', num: 2, canReturnNum: 0 })])).toEqual([]);
  });
});

describe('another return of an order', () => {
  // An order of 100 yuan paid online with one piece left. `rest` replaces whole fields and does
  // not merge into them.
  const order = (state: NonNullable<TradeVO['tradeState']>, rest: Partial<TradeVO> = {}): TradeVO => ({
    id: 'o',
    tradeState: state,
    tradeItems: [{ skuId: 's', num: 1, canReturnNum: 1 }],
    tradePrice: { totalPrice: 100 },
    payInfo: { payTypeId: '0' },
    ...rest,
  });
  // Giving `applyPrice` also puts it in force, so `past('COMPLETED', 1, 60)` counts as 60 and not
  // 1.
  const past = (returnFlowState: ReturnOrderVO['returnFlowState'], totalPrice = 0, applyPrice?: number): ReturnOrderVO => ({
    id: 'r',
    tid: 'o',
    returnFlowState,
    returnPrice: { totalPrice, applyPrice, applyStatus: applyPrice !== undefined },
  });
  // Orders in this state are decided by payment and completed returns before their lines are
  // looked at, which is why an empty `tradeItems` still passes below.
  const paid = { flowState: 'AUDIT', payState: 'PAID', deliverStatus: 'NOT_YET_SHIPPED' } as const;
  const done = { flowState: 'COMPLETED', payState: 'PAID', deliverStatus: 'SHIPPED' } as const;

  // The first rule that applies decides. Refunds of 60 and 40 cover the 100 paid, while 60 and
  // 39.99 leave a cent to return. An order that cost nothing is exempt, since 0 refunded would
  // otherwise cover a total of 0.
  test.each<[string | undefined, string, TradeVO, ReturnOrderVO[]]>([
    [undefined, 'all earlier ones failed', order(done), [past('VOID'), past('REJECT_REFUND')]],
    ['该订单关联了处理中的退单，不可再次申请', 'one is under way', order(done), [past('COMPLETED'), past('AUDIT')]],
    [undefined, 'paid, not shipped', order(paid, { tradeItems: [] }), []],
    ['无可退商品', 'paid, not shipped, returned', order(paid), [past('COMPLETED')]],
    ['无可退金额', 'not paid, not shipped', order({ ...paid, payState: 'NOT_PAID' }), []],
    ['无可退商品', 'nothing left', order(done, { tradeItems: [{ skuId: 's', num: 1, canReturnNum: 0 }] }), []],
    ['无可退金额', 'all money is back', order(done), [past('COMPLETED', 1, 60), past('COMPLETED', 40)]],
    [undefined, 'some money is left', order(done), [past('COMPLETED', 60), past('COMPLETED', 39.99)]],
    [undefined, 'it cost nothing', order(done, { tradePrice: { totalPrice: 0 } }), [past('COMPLETED')]],
    [undefined, 'it cost nothing, told in a text', order(done, { tradePrice: { totalPrice: '0.00' as never } }), []],
    [undefined, 'it was paid by transfer', order(done, { payInfo: { payTypeId: '1' } }), [past('COMPLETED', 100)]],
  ])('%s: %s', (refusal, _, trade, returns) => {
    expect(returnRefusal(trade, returns)).toBe(refusal);
  });
});

describe('gifts go back', () => {
  const gift = { skuId: 'g', num: 1, deliveredNum: 1 };
  // Both thresholds are set, so the result shows which one `subType` selects.
  const giftLevel = { giftLevelId: 1, fullAmount: 1000, fullCount: 10, fullGiftDetailList: [{ productId: 'g', productNum: 1 }] };
  // Together the lines are worth 6 × 100 + 10 × 50 = 1100 yuan and hold 16 pieces.
  const lines = [
    { skuId: 'a', num: 6, deliveredNum: 6, levelPrice: 100 },
    { skuId: 'b', num: 10, deliveredNum: 10, levelPrice: 50 },
  ];
  const givenBack: ReturnOrderVO = { id: 'r', tid: 'o', returnFlowState: 'COMPLETED', returnGifts: [gift] };

  // By amount, returning 2 of a keeps 900 of the 1000 needed, so the gift is due; 2 of b keep
  // exactly 1000. By count, 7 of b leave 9 pieces, too few, and 6 leave 10. In the last row 3
  // returned earlier and 3 now also leave 10.
  test.each<[string, 4 | 5, string, number, ReturnOrderVO[], number]>([
    ['the rest is worth too little', 4, 'a', 2, [], 1],
    ['the rest is worth just enough', 4, 'b', 2, [], 0],
    ['too few pieces are left', 5, 'b', 7, [], 1],
    ['enough pieces are left', 5, 'b', 6, [], 0],
    ['they went back before', 4, 'a', 2, [givenBack], 0],
    ['some went back before', 5, 'b', 3, [{ ...givenBack, returnGifts: [], returnItems: [{ skuId: 'b', num: 3 }] }], 0],
  ])('%s', (_, subType, skuId, num, returns, due) => {
    const marketings = [{ marketingId: 1, marketingType: '2' as const, subType, skuIds: ['a', 'b'], giftLevel }];
    const terms = { marketings, lines, returns, chosen: [{ skuId, num }] };
    // Only the terms are turned into texts. The gift keeps its numbers, so both results can equal
    // the same expected record.
    const back = [terms, asTexts(terms)].map((each) => giftsToReturn([gift], each)[0]);
    expect(back).toEqual(Array(2).fill({ ...gift, num: due, giftChecked: due > 0 }));
  });
});
