import { areaOf } from './areas';
import { clearedFilters, isFiltered, mallFilterFields, noFilters, type GoodsFilters } from './filters';

const plain = {
  companyType: '',
  pointsUsageFlag: false,
  brandIds: [],
  propDetails: [],
  distributionGoodsAudit: '',
  distributionGoodsStatus: '',
  enterPriseGoodsStatus: '',
};
const checked = (...ids: number[]) => [
  { propId: 4, propName: '等级', goodsPropDetails: [{ detailId: 401, propId: 4, detailName: 'I级' }] },
  { propId: 5, propName: '包装', goodsPropDetails: [501, 0].map((detailId) => ({ detailId, propId: 5, detailName: '', checked: ids.includes(detailId) })) },
];

test.each<[Partial<GoodsFilters>, object]>([
  [{}, {}],
  [{ selectSelfCompany: true }, { companyType: '0' }],
  [{ selectShareProfits: true }, { distributionGoodsAudit: '2' }],
  [{ isIep: true }, { enterPriseGoodsStatus: '2' }],
  [{ selectedBrandIds: [7, 3] }, { brandIds: [7, 3] }],
  [{ goodsProps: checked(0) }, { propDetails: [{ propId: 5, detailIds: [0] }] }],
  [{ areas: [{ id: '110000', name: '北京市' }, { id: '320500', name: '江苏省苏州市' }] }, { areas: '110000,320500' }],
  [{ goodsProps: checked(), brandExpanded: true, expandProp: { 5: true } }, {}],
])('the filters %j ask for %j, and nothing once they are cleared', (given, fields) => {
  const filters = { ...noFilters, ...given };
  expect(mallFilterFields(filters)).toEqual({ ...plain, ...fields });
  expect(isFiltered(filters)).toBe(Object.keys(fields).length > 0);
  expect(mallFilterFields(clearedFilters(filters))).toEqual(plain);
});

test.each([
  [['320000', 1, 2], { id: '320000', name: '江苏省' }],
  [['320000', '320500', 2], { id: '320500', name: '江苏省苏州市' }],
  [['320000', '320500', '320508'], { id: '320508', name: '江苏省苏州市姑苏区' }],
  [['320000', '320500'], { id: '320500', name: '江苏省苏州市' }],
])('the area picked as %j', (codes, area) => {
  expect(areaOf(codes)).toEqual(area);
});
