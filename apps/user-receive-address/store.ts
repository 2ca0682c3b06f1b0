import { customerDeliveryAddressBaseController as addresses } from '../../api/customers/operations';
import type { CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { sameId } from '../../api/ids';
import { config } from '../../core/config';
import { reasonOf } from '../../core/fetch';
import { tip } from '../../core/msg';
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
    tip(answer.message);
    await this.init();
  }

  async deleteAddress(deliveryAddressId: string): Promise<void> {
    if (!(await isSure({ title: '删除收货地址', text: '您确定要删除所选收货地址？', okText: '确定' }))) return;
    const isGone = async () => (await this.init()) && !this.state().addressList.some((address) => sameId(address.deliveryAddressId, deliveryAddressId));
    const answer = await this.sendOnce(() => addresses.deleteAddress_.ask(deliveryAddressId), isGone, { codes: 'all' });
    const isGranted = answer?.code === config.SUCCESS_CODE;
    // Another device may have deleted it.
    if ((await isGone()) || isGranted) {
      await addressDeleted(deliveryAddressId);
      tip((isGranted && answer.message) || '删除成功！');
    } else if (answer) tip(reasonOf(answer));
  }

  /** Hands the address to the page that waits for one. */
  async choose(address: CustomerDeliveryAddressResponse): Promise<void> {
    const picking = pickAddress(address);
    if ((await isStored(picking)) && (await picking)) this.ifOnTop(goBack);
  }
}
