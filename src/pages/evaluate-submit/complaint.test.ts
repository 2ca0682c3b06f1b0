import { complaintAbout } from './complaint';

const [score, text, quality, service, delivery] = ['商品评分', '评价晒图文本', '商品质量', '店家服务态度', '物流发货速度'].map((what) => `${what}不可为空！`);

test.each([
  ['goods and store', false, true, [null, 'a', 5, 5, 5], score],
  ['goods and store', false, true, [5, '  ', 5, 5, 5], text],
  ['goods and store', false, true, [5, undefined, null, null, null], text],
  ['goods, nothing of the store', false, true, [5, ' a', null, null, null], undefined],
  ['goods, something of the store', false, true, [5, 'a', null, 4, null], quality],
  ['goods, most of the store', false, true, [5, 'a', 3, 4, null], delivery],
  ['goods of an evaluated store', false, false, [5, 'a', null, 4, null], undefined],
  ['the store alone', true, true, [null, undefined, null, null, null], quality],
  ['the store alone', true, false, [null, undefined, 1, null, 1], service],
  ['the store alone', true, true, [null, undefined, 1, 1, 1], undefined],
] as const)('%s (%s, %s) with %j', (_, isStoreOnly, hasStore, [evaluateScore, evaluateContent, goodsScore, serverScore, logisticsScore], expected) => {
  const form = {
    goodsEvaluateAddRequest: { evaluateScore, evaluateContent },
    goodsEvaluateImageAddRequest: [],
    storeEvaluateAddRequestList: { goodsScore, serverScore, logisticsScore },
  };
  expect(complaintAbout(form, isStoreOnly, hasStore)).toBe(expected);
});
