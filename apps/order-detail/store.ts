import type { Id } from '../../api/client';
import { withoutLapsed } from '../../api/coupons/rules';
import { customerBaseController } from '../../api/customers/operations';
import { sameId } from '../../api/ids';
import type { PointsTradeVO } from '../../api/orders/answers';
import { supplierType } from '../../api/orders/codes';
import { tradeBaseController as trade } from '../../api/orders/operations';
import { awaitsTail, type OrderAction } from '../../api/orders/rules';
import { payBaseController } from '../../api/payment/operations';
import { isPaymentOpen } from '../../api/payment/rules';
import { systemPointsConfigController } from '../../api/points/operations';
import { storeController } from '../../api/stores/operations';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { Store } from '../../core/quorra';
import { ValidConst } from '../../core/valid';
import { optional } from '../../core/visit';
import { openLink } from '../../platform/open-link';
import { openWithDrafts, takeDrafts, type DraftOwner } from '../../zokit/checkout/drafts';
import { defaultPay, doOrderAction, payOrder } from '../../zokit/orders/actions';
import { readOrder } from '../../zokit/orders/read-order';
import { isSure } from '../../zokit/overlay/sure';
import { nothingChosen, OrderDetailActor, tailSumsQL } from './actor';
import { tailCommit } from './tail';

export class OrderDetailStore extends Store<OrderDetailActor> {
  private readonly loads = latest();
  private awaitsCoupons = false;

  bindActor() {
    return [new OrderDetailActor()];
  }

  /** With `demendFlag` the id is that of the demand sheet from which the order was made. */
  async init(oId: Id = '', demendFlag = false): Promise<boolean> {
    const tid = demendFlag ? (await this.read(trade.detailsByDemand.ask(oId)))?.id : oId;
    return tid !== undefined && this.load(tid);
  }

  /** Brings the page up to date each time it is on top again. */
  async refresh(): Promise<void> {
    const { id } = this.state().detail;
    if (!id) return;
    if (this.awaitsCoupons) await this.takeCoupons();
    await this.load(id);
  }

  /** False: could not ask. */
  private async load(tid: Id): Promise<boolean> {
    const isLast = this.loads();
    const isShown = !!this.state().detail.id;
    const leave = () => replaceWith('OrderList');
    const detail: PointsTradeVO | null = await readOrder(this, trade.details.ask(tid), { isShown, leave });
    if (!isLast()) return true;
    if (!detail) return isShown;
    // Exchanges have a page of their own; messages name them as any order.
    if (detail.pointsOrderType) return this.makeWay(() => replaceWith('PointsOrderDetail', { oId: tid }));
    const { couponPageInfo: chosen } = this.state();
    // A coupon that has lapsed since would be refused at each press. What the others take off is not known without it.
    const isLapsed = !!chosen && withoutLapsed(chosen, detail.couponCodes) !== chosen;
    this.set({ detail, couponPageInfo: isLapsed ? null : chosen });
    void this.initStoreInfo();
    if (awaitsTail(detail)) void this.initPoints();
    return true;
  }

  private async initStoreInfo(): Promise<void> {
    const { supplier } = this.state().detail;
    if (!supplier || !sameId(supplier.supplierType, supplierType.concrete) || this.state().storeInfo) return;
    const answer = await this.ask(storeController.singleStoreInfo.ask(supplier.storeId), optional);
    if (answer?.context) this.set({ storeInfo: answer.context });
  }

  private async initPoints(): Promise<void> {
    const [rules, customer] = await Promise.all([
      this.ask(systemPointsConfigController.query.ask(), optional),
      this.ask(customerBaseController.findCustomerCenterInfo.ask(), optional),
    ]);
    if (rules && customer) this.set({ pointConfig: rules.context ?? null, totalPoint: customer.context?.pointsAvailable ?? 0 });
  }

  runAction(action: OrderAction): unknown {
    return doOrderAction(action, this, this.state().detail, { reload: () => this.refresh(), payBalance: () => this.payBalance() });
  }

  /** Orders the balance as the buyer has chosen, once, and leads to its payment. */
  private async payBalance(): Promise<void> {
    const { detail, couponPageInfo, showPoint, integralInput } = this.state();
    const tid = detail.id!;
    if (detail.tradeState?.flowState === 'AUDIT') return void (await payOrder(this, detail, () => this.refresh()));

    if (showPoint && integralInput && !ValidConst.number.test(integralInput)) return tip('请填写正确的积分!');
    const { usePoint, totalPrice } = this.bigQuery(tailSumsQL);
    const request = tailCommit(detail, couponPageInfo, usePoint);
    // Coupon and points would be spent on what can't be paid.
    const gateway = await this.ask(payBaseController.queryGatewayIsOpen.ask('APP'));
    if (!gateway || !this.isOnTop()) return;
    if (!isPaymentOpen(gateway.context)) return tip('在线支付暂未开通，无法支付尾款');
    const answer = await this.send(trade.commitTail.ask(request));
    if (!answer) {
      await this.refresh();
      // As after a coupon has lapsed. A double tap would agree to the other sum unseen.
      if (this.bigQuery(tailSumsQL).totalPrice !== totalPrice) await new Promise((resolve) => setTimeout(resolve, 1000));
      return;
    }
    this.set(nothingChosen);
    const price = answer.context?.[0]?.price;
    if (price !== undefined && Number(price) === 0) return defaultPay(this, tid, () => this.refresh());
    this.ifOnTop(() => goTo('PayOrder', { tid }));
  }

  private owner(): DraftOwner {
    return { page: 'OrderDetail', ids: [this.state().detail.id!] };
  }

  /** Lets the buyer choose coupons for the balance. */
  async useCoupons(): Promise<void> {
    const { detail, couponPageInfo, showPoint, integralInput } = this.state();
    const { usePoint, totalPrice } = this.bigQuery(tailSumsQL);
    const points = showPoint ? { usePoint, integralInput, deductionAmount: totalPrice } : undefined;
    const storeIds = detail.supplier ? [detail.supplier.storeId] : [];
    await openWithDrafts(this, this.owner(), { comeFrom: 'coupon', couponPageInfo, points }, () => {
      this.awaitsCoupons = true;
      goTo('UseCoupon', { coupons: detail.couponCodes, couponPageInfo, storeIds });
    });
  }

  private async takeCoupons(): Promise<void> {
    this.awaitsCoupons = false;
    const { couponPageInfo, points } = await takeDrafts(this.owner());
    this.set({ couponPageInfo: couponPageInfo ?? null, showPoint: !!points, integralInput: points?.integralInput ?? '' });
  }

  changeSwitch(showPoint: boolean): void {
    this.set({ showPoint, integralInput: '' });
  }

  setUsePoint(integralInput: string): void {
    this.set({ integralInput });
  }

  /** Calls the plant that delivers the concrete. */
  async contact(): Promise<void> {
    const phone = this.state().detail.planningInfo?.planContactPhone;
    if (!phone || !(await isSure({ text: `拨打电话: ${phone}`, okText: '确认' }))) return;
    const address = `tel:${phone}`;
    if (!(await openLink(address))) tip(`Can't handle url: ${address}`);
  }
}
