import { areaList } from '@vant/area-data';

export interface Province {
  readonly code: string;
  readonly name: string;
}

export interface Area extends Province {
  readonly parent_code: string;
}

/** The list keeps the counties of Chongqing under a city of their own, named just "county". */
const COUNTIES = '500200';
const CHONGQING = '500100';

const read = (list: Record<string, string>, parentOf: (code: string) => string): readonly Area[] =>
  Object.entries(list).map(([code, name]) => ({ code, name, parent_code: parentOf(code) }));

export const provinces: readonly Province[] = read(areaList.province_list, () => '').map(({ code, name }) => ({ code, name }));

/**
 * City 110100 gets the parent 110000.
 */
export const cities = read(areaList.city_list, (code) => `${code.slice(0, 2)}0000`).filter(({ code }) => code !== COUNTIES);

/**
 * District 110105 belongs to 110100; 500235 would fall under 500200, which `cities` leaves out,
 * and so moves to 500100.
 */
export const districts = read(areaList.county_list, (code) => {
  const city = `${code.slice(0, 4)}00`;
  return city === COUNTIES ? CHONGQING : city;
});
