import dayjs from 'dayjs';
import { randomUUID } from 'node:crypto';

import type { AddressRequest, CustomerDeliveryAddressResponse } from '../../../api/customers/records';
import { refusal } from '../../customers';
import { plain } from '../../form';
import { buyer, type Area, type Paths } from '../../route';
import { isPhone } from '../../sms';
import { addresses, defaultAddress, makeDefault } from './book';

const MOST = 20;

function checked(form: AddressRequest): Omit<CustomerDeliveryAddressResponse, 'deliveryAddressId'> {
  const samples = { consigneeName: '', consigneeNumber: '', deliveryAddress: '', isDefaltAddress: 0, provinceId: 0, cityId: 0, areaId: 0 };
  const address = plain(form, samples);
  if (!address.consigneeName?.trim()) throw refusal('请填写收货人');
  if (!isPhone(address.consigneeNumber)) throw refusal('手机号码格式有误');
  if (!address.provinceId) throw refusal('请选择所在地区');
  if (!address.deliveryAddress?.trim()) throw refusal('请填写详细地址');
  return { ...address, updateTime: dayjs().format('YYYY-MM-DD HH:mm:ss') };
}

/** Where customers get their goods. */
const paths: Paths = {
  'GET /customer/addressList': buyer(({ customer }): CustomerDeliveryAddressResponse[] => addresses.of(customer)),
  'GET /customer/addressinfo': buyer(({ customer }): CustomerDeliveryAddressResponse | undefined => defaultAddress(customer)),
  'GET /customer/address/:id': buyer(({ customer, params }): CustomerDeliveryAddressResponse => addresses.find(customer, params.id)),
  'POST /customer/address': buyer<AddressRequest>(({ customer, body }): CustomerDeliveryAddressResponse => {
    if (addresses.of(customer).length >= MOST) throw refusal(`最多可添加${MOST}个收货地址`);
    const address = { ...checked(body), deliveryAddressId: randomUUID(), customerId: customer.customerId };
    addresses.add(customer, address);
    if (address.isDefaltAddress) makeDefault(customer, address);
    return address;
  }),
  'PUT /customer/addressInfo': buyer<AddressRequest>(({ customer, body }): CustomerDeliveryAddressResponse => {
    const address = Object.assign(addresses.find(customer, body.deliveryAddressId), checked(body));
    if (address.isDefaltAddress) makeDefault(customer, address);
    return address;
  }),
  'DELETE /customer/addressInfo/:id': buyer(({ customer, params }) => addresses.remove(customer, params.id)),
  'POST /customer/defaultAddress/:id': buyer(({ customer, params }) => makeDefault(customer, addresses.find(customer, params.id))),
};

export default { paths } satisfies Area;
