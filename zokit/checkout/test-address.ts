import type { Address } from './records';

/** A customer's own address, for tests. */
export const testAddress = (deliveryAddressId: string): Address => ({
  deliveryAddressId,
  consigneeName: '张三',
  consigneeNumber: '13800000001',
  provinceId: 110000,
  cityId: 110100,
  areaId: 110114,
  deliveryAddress: '滨江路 1 号',
  isDefaltAddress: 1,
});
