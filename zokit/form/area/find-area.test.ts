/*
 * Checks address lines, both trees and the province list against the real region data, so a new
 * release of that data can change the results.
 */
import { FindArea, areaFilterTree, areaTree, type AreaNode } from './find-area';

const { addressInfo } = FindArea;
const child = (nodes: readonly AreaNode[] | undefined, label: string) => nodes?.find((node) => node.label === label);

// Codes may be numbers or strings. An unknown district such as 999999 adds nothing, 北京市 is not
// repeated as province and city, 419000 is skipped because its third and fourth digits are 90, and
// 340371 already has its city in its name.
test.each([
  [[], '请选择所在地区'],
  [['', '110100', '110105'], '请选择所在地区'],
  [['320000'], '江苏省'],
  [[320000, 320100, 320106], '江苏省南京市鼓楼区'],
  [['320000', '320100', '999999'], '江苏省南京市'],
  [['110000', '110100', '110105'], '北京市朝阳区'],
  [['500000', '500100', '500235'], '重庆市云阳县'],
  [[410000, 419000, 419001], '河南省济源市'],
  [['650000', '659000', '659001'], '新疆维吾尔自治区石河子市'],
  [['340000', '340300', '340371'], '安徽省蚌埠市高新技术开发区'],
  [['620000', '620200', '620201'], '甘肃省嘉峪关市'],
])('the address line of %j', (codes, line) => {
  expect(addressInfo(...codes)).toBe(line);
});

test('every entry of the lists is reached from a province, Taiwan, Hong Kong and Macau included', () => {
  const tree = areaTree()!;
  expect(tree).toHaveLength(34);
  const cities = tree.flatMap((province) => province.children ?? []);
  expect(cities.every((city) => city.children?.length)).toBe(true);
  expect(tree.every((province) => province.children?.length)).toBe(true);
  expect(child(child(tree, '重庆市')?.children, '重庆市')?.children?.some(({ label }) => label === '云阳县')).toBe(true);
});

// Comparing with `[list[0]]` proves both that there is just one such entry and that it comes
// first.
test('the filter offers "全部" once at the head of each list and leaves the plain tree alone', () => {
  const filter = areaFilterTree()!;
  const heads = filter.flatMap(({ children = [] }) => [children, ...children.map((city) => city.children ?? [])]);
  for (const list of heads) expect(list.filter(({ label }) => label === '全部')).toEqual([list[0]]);
  expect(filter[0]!.children![0]).toMatchObject({ value: 1, children: [{ value: 2 }] });
  expect(JSON.stringify(areaTree())).not.toContain('全部');
});

// A mark set on one result must not show up in the next, hence the second call.
test('lists of provinces and cities are the caller’s own', () => {
  const [first] = FindArea.findProvinceCity();
  Object.assign(first!.children[0]!, { checked: true });
  expect(FindArea.findProvinceCity()[0]!.children[0]).toEqual({ code: '110100', name: '北京市', parent_code: '110000' });
});
