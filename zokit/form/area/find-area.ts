import type { PickOption } from '../picker';
import type { Area, Province } from './area-data';
import { regions } from './regions';

type Code = number | string | null | undefined;
type Level = 'provinces' | 'cities' | 'districts';

const names = new Map<Level, ReadonlyMap<string, string>>();

function nameOf(level: Level, code: Code): string {
  if (!names.has(level)) {
    const list: readonly Province[] | undefined = regions()?.[level];
    if (!list) return '';
    names.set(level, new Map(list.map((area) => [area.code, area.name])));
  }
  return names.get(level)?.get(String(code)) ?? '';
}

const findProviceName = (code: Code): string => nameOf('provinces', code);
const findCity = (code: Code): string => nameOf('cities', code);
const findArea = (code: Code): string => nameOf('districts', code);

/** Stands above counties that a province governs itself. Its name, "省直辖县", is no part of an address. */
const isNoCity = (code: Code): boolean => /^\d\d90/.test(String(code));

/** The region part of an address in one line; "请选择所在地区" without a province. */
function addressInfo(provinceCode?: Code, cityCode?: Code, districtCode?: Code): string {
  if (!Number(provinceCode)) return '请选择所在地区';
  const province = findProviceName(provinceCode);
  if (!Number(cityCode)) return province;
  const city = isNoCity(cityCode) ? '' : findCity(cityCode);
  const district = findArea(districtCode);
  // Some districts have the city in their own name, and what a city governs itself has none.
  return (province === city ? '' : province) + (district.startsWith(city) ? '' : city) + (district === '市辖区' ? '' : district);
}

interface ProvinceWithCities extends Province {
  children: Area[];
}

/** Every province with its cities, built anew so that callers may add marks of their own. */
const findProvinceCity = (): ProvinceWithCities[] => {
  const { provinces = [], cities = [] } = regions() ?? {};
  return provinces.map((province) => ({
    ...province,
    children: cities.filter(({ parent_code }) => parent_code === province.code).map((city) => ({ ...city })),
  }));
};

/** Names behind the region codes of addresses. */
export const FindArea = { findProviceName, findCity, findArea, addressInfo, findProvinceCity };

/** A province, city or district; `value` is its code. */
export type AreaNode = PickOption<string | number>;

const WHOLE_PROVINCE: AreaNode = { label: '全部', value: 1, children: [{ label: '全部', value: 2 }] };
const WHOLE_CITY: AreaNode = { label: '全部', value: 2 };

let tree: readonly AreaNode[] | undefined;
let filterTree: readonly AreaNode[] | undefined;

function buildTree(): readonly AreaNode[] | undefined {
  const lists = regions();
  if (!lists) return undefined;
  const grow = (areas: readonly Area[], below: ReadonlyMap<string, AreaNode[]>): Map<string, AreaNode[]> => {
    const byParent = new Map<string, AreaNode[]>();
    for (const { code, name, parent_code } of areas) {
      const siblings = byParent.get(parent_code) ?? [];
      siblings.push({ label: name, value: code, children: below.get(code) });
      byParent.set(parent_code, siblings);
    }
    return byParent;
  };
  const cities = grow(lists.cities, grow(lists.districts, new Map()));
  return lists.provinces.map(({ code, name }) => ({ label: name, value: code, children: cities.get(code) }));
}

/** Provinces, cities and districts of address forms; nothing until the region lists are there. */
export const areaTree = (): readonly AreaNode[] | undefined => (tree ??= buildTree());

/** The same for filters: a whole province answers [province, 1, 2], a whole city [province, city, 2]. */
export const areaFilterTree = (): readonly AreaNode[] | undefined =>
  (filterTree ??= areaTree()?.map((province) => ({
    ...province,
    children: [
      WHOLE_PROVINCE,
      ...(province.children ?? []).map((city) => ({ ...city, children: [WHOLE_CITY, ...(city.children ?? [])] })),
    ],
  })));
