/*
 * Finds a store by its id and, if it is a testing store, answers with two addresses in the store's
 * own province and city.
 */
import type { TestAddressVO } from '../../../api/orders/deliveries';
import { storeRecord, stores } from '../../catalog/stores';
import { supplierType } from '../../../api/orders/codes';

/** Where a testing store takes in specimens. */
export function testAddresses(storeId: unknown): TestAddressVO[] {
  const store = stores.find((one) => one.id === Number(storeId));
  // An unknown id finds no store and ends here too, with an empty list.
  if (store?.line !== supplierType.testing) return [];
  const { provinceId, cityId, areaId } = storeRecord(store, '');
  return [
    { testAddressId: 1, provinceId, cityId, areaId, addressDetail: `${store.address}收样室` },
    { testAddressId: 2, provinceId, cityId, areaId: 110115, addressDetail: '亦庄经济开发区科创街9号收样点' },
  ];
}
