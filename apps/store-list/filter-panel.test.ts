/*
 * Checks that filtersOf sorts checked codes into provinces and cities in the order of the region
 * list, not of checking, and that an empty selProvinceId drops them all while companyType stays.
 */
import { filtersOf, nothing } from './filter-panel';

const area = (code: string) => ({ code, name: code, parent_code: '' });
const provinces = [
  { ...area('110000'), children: [area('110100')] },
  { ...area('130000'), children: [area('130100'), area('130200')] },
];
const checked = ['130200', '110100', '130000'];

test.each([
  ['whole provinces and single cities apart, in their order', '110000', ['130000'], ['110100', '130200']],
  ['nothing where all regions are chosen', '', [], []],
])('a choice comes to %s', (_, selProvinceId, provinceIds, cityIds) => {
  expect(filtersOf({ ...nothing, companyType: 0, selProvinceId, checked }, provinces)).toEqual({ companyType: 0, provinceIds, cityIds });
});
