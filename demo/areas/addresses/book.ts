import dayjs from 'dayjs';

import type { CustomerDeliveryAddressResponse } from '../../../api/customers/records';
import { accounts, sampleOf, type AccountName } from '../../accounts';
import type { Customer } from '../../customers';
import { Records } from '../../state';

type Site = readonly [name: string, phone: string, areaId: number, street: string];

/** Building sites and yards; a company has one for each of its projects. */
const sites: Partial<Record<AccountName, readonly Site[]>> = {
  buyer: [
    ['周建国', accounts.buyer.phone, 110114, '沙河镇滨河新区一期工地3号门'],
    ['刘工', '13800001034', 110106, '丽泽商务区D-07地块项目部'],
    ['仓库 老魏', '13800000765', 130609, '徐水经济开发区宏兴路12号'],
  ],
  distributor: [['林晓梅', accounts.distributor.phone, 320508, '人民路128号']],
  company: Array.from({ length: 19 }, (_, i): Site => [
    ['王海', '钱工', '施晓东'][i % 3]!,
    `1380000${4010 + i * 37}`,
    [320508, 320505, 320506, 320507][i % 4]!,
    `${['星湖街', '中环西线', '吴中大道', '阳澄湖路'][i % 4]}${18 + i * 6}号恒信${i + 1}标段工地`,
  ]),
};

export const addresses = new Records<CustomerDeliveryAddressResponse>(
  (address) => address.deliveryAddressId,
  '收货地址不存在',
  ({ sample, customerId, createdAt }: Customer) =>
    sampleOf(sites, sample).map(([consigneeName, consigneeNumber, areaId, deliveryAddress], index) => ({
      deliveryAddressId: `${customerId}-${index + 1}`,
      customerId,
      consigneeName,
      consigneeNumber,
      provinceId: Math.floor(areaId / 10_000) * 10_000,
      cityId: Math.floor(areaId / 100) * 100,
      areaId,
      deliveryAddress,
      isDefaltAddress: index ? 0 : 1,
      updateTime: dayjs(createdAt).format('YYYY-MM-DD HH:mm:ss'),
    })),
);

/** The default one, else the newest. */
export const defaultAddress = (customer: Customer): CustomerDeliveryAddressResponse | undefined =>
  addresses.of(customer).find((address) => address.isDefaltAddress === 1) ?? addresses.of(customer)[0];

export function makeDefault(customer: Customer, chosen: CustomerDeliveryAddressResponse): void {
  for (const address of addresses.of(customer)) address.isDefaltAddress = address === chosen ? 1 : 0;
}
