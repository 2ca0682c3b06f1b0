import type { Id } from '../../api/client';
import { customerDeliveryAddressBaseController as addresses } from '../../api/customers/operations';
import type { AddressRequest, CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { regionOf } from '../../api/customers/rules';
import { msg, tip } from '../../core/msg';
import { goBack } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { FormRegexUtil, trim } from '../../core/valid';
import { optional } from '../../core/visit';
import { addressSaved } from '../../zokit/checkout/addresses';
import { withChanges } from '../../zokit/form/changes';

const newAddress: AddressRequest = {
  consigneeName: '',
  consigneeNumber: '',
  provinceId: '',
  cityId: '',
  areaId: '',
  deliveryAddress: '',
  isDefaltAddress: 0,
};

class AddressEditActor extends Actor<{ address: AddressRequest }> {
  defaultState() {
    return { address: newAddress };
  }
}

export class AddressEditStore extends Store<AddressEditActor> {
  private loaded = newAddress;

  bindActor() {
    return [new AddressEditActor()];
  }

  async init(addressId?: Id): Promise<boolean> {
    if (!addressId) return true;
    const address = await this.read(addresses.findById.ask(addressId));
    if (!address) return false;
    this.loaded = address;
    this.set({ address });
    return true;
  }

  onChange(change: Partial<AddressRequest>): void {
    this.set({ address: { ...this.state().address, ...change } });
  }

  getArea(codes: readonly Id[]): void {
    this.onChange(regionOf(codes));
  }

  async saveAddress(): Promise<void> {
    const typed = this.state().address;
    const address = trimmed(typed);
    if (!isComplete(address)) return;
    const sent = typed.deliveryAddressId
      ? await this.update(typed.deliveryAddressId, typed)
      : await this.sendOnce(() => addresses.saveAddress.ask(address), () => this.findStored(address));
    if (!sent) return;
    tip('保存成功！');
    if (sent.context) await addressSaved(sent.context);
    msg.emit('address-list:refresh');
    this.ifOnTop(goBack);
  }

  private async update(id: Id, typed: AddressRequest) {
    const stored = await this.read(addresses.findById.ask(id));
    return stored && this.send(addresses.updateAddress.ask(trimmed(withChanges<AddressRequest>(stored, this.loaded, typed, place))));
  }

  private async findStored({ consigneeName, consigneeNumber, deliveryAddress }: AddressRequest): Promise<CustomerDeliveryAddressResponse | undefined> {
    const stored = await this.read(addresses.findAddressList.ask(), optional);
    return stored?.find(
      (one) => one.consigneeName === consigneeName && one.consigneeNumber === consigneeNumber && one.deliveryAddress === deliveryAddress,
    );
  }
}

const place = ['provinceId', 'cityId', 'areaId', 'deliveryAddress'] as const;

/** Stored addresses may lack a part, or have the number as one. */
const textOf = (part: unknown): string => trim(String(part ?? ''));

const trimmed = ({ consigneeName, consigneeNumber, deliveryAddress, ...others }: AddressRequest): AddressRequest => ({
  ...others,
  consigneeName: textOf(consigneeName),
  consigneeNumber: textOf(consigneeNumber),
  deliveryAddress: textOf(deliveryAddress),
});

/** Tells the customer of the first thing that is missing or wrong. */
const isComplete = ({ consigneeName, consigneeNumber, provinceId, deliveryAddress }: AddressRequest): boolean =>
  FormRegexUtil(consigneeName, '收货人', { required: true, minLength: 2, maxLength: 15 }) &&
  FormRegexUtil(consigneeNumber, '手机号码', { required: true, regexType: 'mobile' }) &&
  FormRegexUtil(provinceId, '所在地区', { required: true }) &&
  FormRegexUtil(deliveryAddress, '详细地址', { required: true, minLength: 5, maxLength: 60 });
