import type { TradeCommitResultVO, TradeConfirmResponse } from '../../api/orders/answers';
import { testAddressController } from '../../api/orders/operations';
import type { TradeCommitRequest } from '../../api/orders/requests';
import { jointPayment } from '../../api/orders/rules';
import { payBaseController } from '../../api/payment/operations';
import { config } from '../../core/config';
import { reasonOf } from '../../core/fetch';
import { goTo, replaceWith } from '../../core/pages';
import { ValidConst } from '../../core/valid';
import { optional, untold } from '../../core/visit';
import { ConfirmationActor, payWayQL } from '../../zokit/checkout/confirmation-actor';
import { ConfirmationStore } from '../../zokit/checkout/confirmation-store';
import { blank, kindQL, OrderConfirmActor, tailNoticeMobileQL, type OrderConfirmState } from './actor';

const isChecked = ({ tradeState }: TradeCommitResultVO): boolean => tradeState?.auditState === 'CHECKED';

export class OrderConfirmStore extends ConfirmationStore<OrderConfirmActor> {
  protected readonly page = 'OrderConfirm';

  bindActor() {
    return [new ConfirmationActor(), new OrderConfirmActor()];
  }

  onChange(change: Partial<OrderConfirmState>): void {
    this.set(change);
  }

  protected override purchaseShown(_: TradeConfirmResponse): void {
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

  protected async ordersPlaced(results: readonly TradeCommitResultVO[]): Promise<void> {
    const { price, parentTid } = jointPayment(results);
    const isOnline = this.state().payOptions.length > 1 && this.bigQuery(payWayQL)?.id === '0';
    if (!price && results[0] && isChecked(results[0])) {
      const answer = await this.send(payBaseController.defaultPay.ask({ tradeIds: results.map(({ tid }) => tid) }), untold);
      if (answer?.code === config.SUCCESS_CODE) this.goOn(() => goTo('PaySuccess', { tid: null, parentTid, payType: 'online' }));
      else if (answer) this.tell(reasonOf(answer));
      else this.found();
    } else if (isOnline && results.length && results.every((result) => isChecked(result) && result.paymentOrder === 'PAY_FIRST')) {
      this.goOn(() => goTo('PayOrder', { results }));
    } else {
      this.goOn(() => replaceWith('OrderSuccess', { results }));
    }
  }
}
