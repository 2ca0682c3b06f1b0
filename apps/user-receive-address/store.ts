import { customerDeliveryAddressBaseController as addresses } from '../../api/customers/operations';
import type { CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { sameId } from '../../api/ids';
import { config } from '../../core/config';
import { quietly, reasonOf } from '../../core/fetch';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { goBack } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { untold } from '../../core/visit';
import { addressesListed, pickAddress } from '../../zokit/checkout/addresses';
import { isSure } from '../../zokit/overlay/sure';

class AddressListActor extends Actor<{ addressList: readonly CustomerDeliveryAddressResponse[] }> {
  defaultState() {
    return { addressList: [] };
  }
}

export class AddressListStore extends Store<AddressListActor> {
  private readonly loads = latest();

  bindActor() {
    return [new AddressListActor()];
  }

  async init(): Promise<boolean> {
    const isLast = this.loads();
    const answer = await this.ask(addresses.findAddressList.ask());
    if (answer && isLast()) await this.show(answer.context ?? []);
    return !!answer;
  }

  /** Whoever waits for an address keeps none that is gone. */
  private async show(addressList: readonly CustomerDeliveryAddressResponse[]): Promise<void> {
    this.set({ addressList });
    await addressesListed(addressList);
  }

  async setDefault(deliveryAddressId: string): Promise<void> {
    const answer = await this.send(addresses.setDefaultAddress.ask(deliveryAddressId));
    if (!answer) return;
    tip(answer.message);
    await this.init();
  }

  async deleteAddress(deliveryAddressId: string): Promise<void> {
    if (!(await isSure({ title: '删除收货地址', text: '您确定要删除所选收货地址？', okText: '确定' }))) return;
    const answer = await this.send(quietly(() => addresses.deleteAddress_.ask(deliveryAddressId)), untold);
    const others = () => this.state().addressList.filter((address) => !sameId(address.deliveryAddressId, deliveryAddressId));
    if (answer?.code === config.SUCCESS_CODE) {
      await this.show(others());
      tip(answer.message || '删除成功！');
      await this.init();
      return;
    }
    // Another device may have deleted it, or this one without an answer.
    if (!(await this.init())) return;
    const isGone = others().length === this.state().addressList.length;
    tip(isGone ? '删除成功！' : reasonOf(answer ?? {}));
  }

  /** Hands the address to the page that waits for one. */
  async choose(address: CustomerDeliveryAddressResponse): Promise<void> {
    if (await pickAddress(address)) this.ifOnTop(goBack);
  }
}
