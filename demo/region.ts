import { areaList } from '@vant/area-data';

import type { Region } from '../api/customers/records';

/** "北京市昌平区沙河镇站前路18号": an address as orders and papers have it. */
export function addressText({ provinceId, cityId, areaId }: Region, street = ''): string {
  const province = areaList.province_list[Number(provinceId)] ?? '';
  const city = areaList.city_list[Number(cityId)] ?? '';
  return (province === city ? '' : province) + city + (areaList.county_list[Number(areaId)] ?? '') + street;
}
