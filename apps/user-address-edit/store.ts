import type { Id } from '../../api/client';
import { customerDeliveryAddressBaseController as addresses } from '../../api/customers/operations';
import type { AddressRequest, CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { regionOf } from '../../api/customers/rules';
import { sameId } from '../../api/ids';
import { msg, tip } from '../../core/msg';
import { once } from '../../core/once';
import { goBack } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { FormRegexUtil, trim } from '../../core/valid';
import { addressSaved } from '../../zokit/checkout/addresses';
import { ownChanges } from '../../zokit/form/changes';
import { readStored } from '../../zokit/form/stored';

const region = ['provinceId', 'cityId', 'areaId'] as const;
const texts = ['consigneeName', 'consigneeNumber', 'deliveryAddress'] as const;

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
  private readonly changes = ownChanges<AddressRequest>([...region, 'deliveryAddress']);
  private readonly add = once(this, {
    list: async (ask) => {
      const answer = await ask(() => addresses.findAddressList.ask());
      return answer && (answer.context ?? []);
    },
    isIt: isSame,
  });

  bindActor() {
    return [new AddressEditActor()];
  }

  async init(addressId?: Id): Promise<boolean> {
    if (!addressId) return true;
    const address = await this.read(addresses.findById.ask(addressId));
    if (!address) return false;
    // The record need not name itself.
    this.set({ address: this.changes.add(this.changes.over(address), { deliveryAddressId: String(addressId) }) });
    return true;
  }

  onChange(change: Partial<AddressRequest>): void {
    this.set({ address: this.changes.add(this.state().address, change) });
  }

  getArea(codes: readonly Id[]): void {
    this.onChange(regionOf(codes));
  }

  async saveAddress(): Promise<void> {
    const address = trimmed(this.state().address);
    if (!isComplete(address)) return;
    if (address.deliveryAddressId) {
      const stored = await readStored(() => addresses.findById.ask(address.deliveryAddressId!));
      const sent = stored && (await this.send(addresses.updateAddress.ask(trimmed(this.changes.over(stored)))));
      if (sent) await this.finish(sent.context);
      return;
    }
    const sent = await this.add(address, () => addresses.saveAddress.ask(address));
    if (sent.outcome === 'found') await this.finish(sent.record, sent.isOther);
    else if (sent.outcome === 'granted') await this.finish(sent.context);
  }

  /** `isOther`: an earlier form of the address has been stored, which the pages below show. */
  private async finish(stored: CustomerDeliveryAddressResponse | undefined, isOther = false): Promise<void> {
    if (!isOther) tip('保存成功！');
    if (stored) await addressSaved(stored);
    msg.emit('address-list:refresh');
    this.ifOnTop(goBack);
  }
}

/** Stored addresses may lack a part, or have the number as one. */
const textOf = (part: unknown): string => trim(String(part ?? ''));

const trimmed = ({ consigneeName, consigneeNumber, deliveryAddress, ...others }: AddressRequest): AddressRequest => ({
  ...others,
  consigneeName: textOf(consigneeName),
  consigneeNumber: textOf(consigneeNumber),
  deliveryAddress: textOf(deliveryAddress),
});

/** The same street may be there in another town. Some records don't name theirs. */
function isSame(one: AddressRequest, sent: AddressRequest): boolean {
  const stored = trimmed(one);
  return texts.every((part) => stored[part] === sent[part]) && region.every((part) => !one[part] || sameId(one[part], sent[part]));
}

/** Tells the customer of the first thing that is missing or wrong. */
const isComplete = ({ consigneeName, consigneeNumber, provinceId, deliveryAddress }: AddressRequest): boolean =>
  FormRegexUtil(consigneeName, '收货人', { required: true, minLength: 2, maxLength: 15 }) &&
  FormRegexUtil(consigneeNumber, '手机号码', { required: true, regexType: 'mobile' }) &&
  FormRegexUtil(provinceId, '所在地区', { required: true }) &&
  FormRegexUtil(deliveryAddress, '详细地址', { required: true, minLength: 5, maxLength: 60 });
