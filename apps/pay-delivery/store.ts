import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { DeliveryWay } from '../../api/orders/deliveries';
import { logisticsController } from '../../api/orders/operations';
import { payBaseController } from '../../api/payment/operations';
import { isPaymentOpen } from '../../api/payment/rules';
import { goBack } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { drafts } from '../../zokit/checkout/drafts';

interface PayDeliveryState {
  /** See `payType`; -1: none chosen. */
  payType: Id;
  /** Online payment is closed: there is nothing to choose. */
  isClosed: boolean;
  /** The ways that the store offers; null until they are there. */
  delivers: readonly DeliveryWay[] | null;
  /** `logisticsType` of the chosen one. */
  deliver: Id;
}

class PayDeliveryActor extends Actor<PayDeliveryState> {
  defaultState(): PayDeliveryState {
    return { payType: -1, isClosed: false, delivers: null, deliver: 0 };
  }
}

export class PayDeliveryStore extends Store<PayDeliveryActor> {
  bindActor() {
    return [new PayDeliveryActor()];
  }

  async init(storeId?: Id): Promise<void> {
    await Promise.all([this.initPayType(), this.fetchDeliveryTypes(storeId)]);
  }

  private async initPayType(): Promise<void> {
    const { payType, openGroupon } = (await drafts.payment.read()) ?? {};
    // Groups are paid for online in any case.
    if (openGroupon != null) return this.onSelectPayInfo('0');
    if (payType == null) return;
    const answer = await this.ask(payBaseController.queryGatewayIsOpen.ask('APP'), optional);
    const isClosed = !!answer && !isPaymentOpen(answer.context);
    this.set({ isClosed, payType: isClosed ? '1' : payType });
  }

  async fetchDeliveryTypes(storeId?: Id): Promise<void> {
    const answer = await this.ask(logisticsController.listCondition.ask({ storeId, status: '1' }));
    const delivers = answer?.context;
    if (!delivers?.length) return;
    // As the confirmation has it; any code but that of fetching the goods stands for delivery there.
    const shown = (await drafts.delivery.read())?.deliver;
    const same = delivers.find(({ logisticsType }) => sameId(logisticsType, shown)) ?? delivers.find(({ logisticsType }) => !sameId(logisticsType, 0));
    this.set({ delivers, deliver: (same ?? delivers[0]!).logisticsType });
  }

  onSelectPayInfo(payType: Id): void {
    this.set({ payType });
  }

  onSelectDeliver(deliver: Id): void {
    this.set({ deliver });
  }

  async save(): Promise<void> {
    const { payType, delivers, deliver } = this.state();
    // Without the store's ways nothing has been chosen.
    await Promise.all([drafts.payment.write({ payType }), delivers && drafts.delivery.write({ deliver })]);
    this.ifOnTop(goBack);
  }
}
