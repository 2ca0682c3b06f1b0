import { returnStockFlag, type GoodsChooseData } from './records';
import { changeNum, changeSpecDetail, createChoice, type SkuChooseState } from './sku-choice';
import { testGoods, valueId } from './test-goods';

const specs = { 颜色: ['红', '蓝'], 尺寸: ['大', '小'] };
const open = () =>
  createChoice(testGoods({ specs, skus: { '红 小': {}, '红 大': {}, '蓝 小': { goodsInfoImg: 'own.png' } }, images: [{ imageId: 1, artworkUrl: 'goods.png' }] }), () => 1);
const choose = (state: SkuChooseState, name: string | null, index: number) => changeSpecDetail(state, name === null ? null : valueId(specs, name), index);
const off = (state: SkuChooseState) => state.goodsSpecs.flatMap((spec) => spec.specDetails.flatMap((value) => (value.disabled ? value.detailName : [])));

test('names the SKU of the chosen values and greys what has no SKU beside them', () => {
  const state = open();
  expect([state.goodsInfo.goodsInfoId, off(state)]).toEqual(['红 小', []]);
  expect(off(choose(state, '大', 1))).toEqual(['蓝']);
  expect(choose(state, '蓝', 0)).toMatchObject({ goodsInfo: { goodsInfoId: '蓝 小' }, goodsInfoCache: { goodsInfoImg: 'own.png' } });
});

test('a cleared spec names no SKU; the last one still fills the sheet', () => {
  expect(choose(open(), null, 0)).toMatchObject({ goodsInfo: {}, goodsInfoCache: { goodsInfoId: '红 小', goodsInfoImg: 'goods.png' } });
});

test('a SKU keeps its count while another one is chosen', () => {
  const other = choose(changeNum(open(), { goodsInfoId: '红 小', num: 7 }), '大', 1);
  expect([other.goodsInfo.num, choose(other, '小', 1).goodsInfo.num]).toEqual([1, 7]);
});

test.each<[string, Partial<GoodsChooseData>]>([
  ['the specs', { goodsSpecs: undefined }],
  ['their values', { goodsSpecDetails: undefined }],
  ['those of the SKUs', { goodsInfos: ['红', '蓝'].map((goodsInfoId) => ({ goodsId: 'g', goodsInfoId, goodsInfoName: '螺栓' })) }],
])('the SKU that the chooser was opened on can be had without %s', (_, missing) => {
  const data = testGoods({ specs: { 颜色: ['红', '蓝'] }, skus: { 红: {}, 蓝: {} }, skuId: '蓝' });
  expect(createChoice({ ...data, ...missing }, () => 1).goodsInfo.goodsInfoId).toBe('蓝');
});

test.each([
  [10, 12, true],
  [10, 10, false],
  [0, 0, true],
  [5, null, false],
  [5, undefined, false],
  [undefined, 0, true],
  [null, null, true],
])('stock %p and minimum %p: cannot be bought %p', (stock, count, flag) => {
  expect(returnStockFlag(stock, count)).toBe(flag);
});
