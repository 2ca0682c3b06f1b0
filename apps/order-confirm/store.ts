import { testAddressController } from '../../api/orders/operations';
import type { TradeCommitRequest } from '../../api/orders/requests';
import { ValidConst } from '../../core/valid';
import { optional } from '../../core/visit';
import { ConfirmationActor } from '../../zokit/checkout/confirmation-actor';
import { ConfirmationStore } from '../../zokit/checkout/confirmation-store';
import { blank, kindQL, OrderConfirmActor, tailNoticeMobileQL, type OrderConfirmState } from './actor';

export class OrderConfirmStore extends ConfirmationStore<OrderConfirmActor> {
  protected readonly page = 'OrderConfirm';

  bindActor() {
    return [new ConfirmationActor(), new OrderConfirmActor()];
  }

  onChange(change: Partial<OrderConfirmState>): void {
    this.set(change);
  }

  protected override purchaseShown(): void {
    this.set(blank);
    if (this.bigQuery(kindQL).testDeliveryType) void this.getTestaddressList();
  }

  /** Where the laboratory takes in specimens. */
  async getTestaddressList(): Promise<void> {
    const { storeId } = this.state().purchase.tradeConfirmItems[0]!.supplier;
    const answer = await this.ask(testAddressController.list.ask({ storeId }), optional);
    if (answer) this.set({ testAddressVOList: answer.context?.testAddressVOList ?? [] });
  }

  protected override ownComplaint(): string | undefined {
    const { isBookingSaleGoods, testDeliveryType } = this.bigQuery(kindQL);
    const { isCommit, appointmentTime, testAddressId } = this.state();
    const phone = this.bigQuery(tailNoticeMobileQL);
    const checks: readonly (readonly [isMissing: boolean, text: string])[] = [
      [isBookingSaleGoods && !phone, '请填写尾款手机号!'],
      [isBookingSaleGoods && !ValidConst.phone.test(phone), '请检查尾款手机号!'],
      [isBookingSaleGoods && !isCommit, '请同意支付定金!'],
      [testDeliveryType === 1 && !appointmentTime, '请选择预约上门时间!'],
      [testDeliveryType === 2 && !testAddressId, '请选择送检地址!'],
    ];
    return checks.find(([isMissing]) => isMissing)?.[1];
  }

  protected override completed(request: TradeCommitRequest): TradeCommitRequest {
    const { isBookingSaleGoods, testDeliveryType } = this.bigQuery(kindQL);
    const { appointmentTime, testAddressId, reportNum } = this.state();
    const order = { ...request, isBookingSaleGoods, tailNoticeMobile: this.bigQuery(tailNoticeMobileQL) };
    if (!testDeliveryType) return order;
    // What was chosen for the other way stays behind.
    const deliveryType = {
      testDeliveryType,
      orderTime: testDeliveryType === 1 ? `${appointmentTime} 00:00:00` : '',
      testAddressId: testDeliveryType === 2 ? testAddressId : '',
    };
    return { ...order, reportNum, storeCommitInfoList: order.storeCommitInfoList.map((info) => ({ ...info, deliveryType })) };
  }
}
