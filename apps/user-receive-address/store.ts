import { customerDeliveryAddressBaseController as addresses } from '../../api/customers/operations';
import type { CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { sameId } from '../../api/ids';
import { msg } from '../../core/msg';
import { goBack } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { addressDeleted, pickAddress } from '../../zokit/checkout/addresses';
import { isStored } from '../../zokit/checkout/drafts';
import { isSure } from '../../zokit/overlay/sure';

class AddressListActor extends Actor<{ addressList: readonly CustomerDeliveryAddressResponse[] }> {
  defaultState() {
    return { addressList: [] };
  }
}

export class AddressListStore extends Store<AddressListActor> {
  bindActor() {
    return [new AddressListActor()];
  }

  async init(): Promise<boolean> {
    const answer = await this.ask(addresses.findAddressList.ask());
    if (answer) this.set({ addressList: answer.context ?? [] });
    return !!answer;
  }

  async setDefault(deliveryAddressId: string): Promise<void> {
    const answer = await this.send(addresses.setDefaultAddress.ask(deliveryAddressId));
    if (!answer) return;
    msg.emit('app:tip', answer.message);
    await this.init();
  }

  async deleteAddress(deliveryAddressId: string): Promise<void> {
    if (!(await isSure({ title: '删除收货地址', text: '您确定要删除所选收货地址？', okText: '确定' }))) return;
    const answer = await this.send(addresses.deleteAddress_.ask(deliveryAddressId));
    if (answer) {
      await addressDeleted(deliveryAddressId);
      msg.emit('app:tip', answer.message);
    }
    // The answer may only be late, or the address gone already.
    const isLoaded = await this.init();
    const isGone = isLoaded && !this.state().addressList.some((address) => sameId(address.deliveryAddressId, deliveryAddressId));
    if (isGone && !answer) await addressDeleted(deliveryAddressId);
  }

  /** Hands the address to the page that waits for one. */
  async choose(address: CustomerDeliveryAddressResponse): Promise<void> {
    const picking = pickAddress(address);
    if ((await isStored(picking)) && (await picking)) this.ifOnTop(goBack);
  }
}
