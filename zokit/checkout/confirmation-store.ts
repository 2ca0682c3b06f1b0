import type { Id } from '../../api/client';
import { couponCodeBaseController } from '../../api/coupons/operations';
import { chosenIds, withoutLapsed } from '../../api/coupons/rules';
import { customerBaseController, invoiceProjectBaseController } from '../../api/customers/operations';
import { sameId } from '../../api/ids';
import type { TradeCommitResultVO, TradeConfirmResponse } from '../../api/orders/answers';
import { tradeBaseController as trade } from '../../api/orders/operations';
import type { TradeCommitRequest } from '../../api/orders/requests';
import { freightRequests } from '../../api/orders/sums';
import { accountBaseController, payBaseController } from '../../api/payment/operations';
import { isPaymentOpen } from '../../api/payment/rules';
import { systemPointsConfigController } from '../../api/points/operations';
import { config } from '../../core/config';
import { reasonOf, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { latest } from '../../core/latest';
import { sub } from '../../core/money';
import { msg, tip } from '../../core/msg';
import { goBack, goTo, replaceWith } from '../../core/pages';
import { type AnyActor, SharedStore } from '../../core/quorra';
import { type AskOptions, optional, untold } from '../../core/visit';
import { hasRegionNames } from '../form/area/region-names';
import { Alert } from '../overlay/dialog';
import { isSure } from '../overlay/sure';
import { findGone } from './addresses';
import { CHANGED, commitRequest } from './commit-request';
import { complaintQL, lookQL, payOptionsOf, paysOnlineQL, payWayQL, sumsQL, unpayableQL, untouched, usePointQL, type ConfirmationActor, type ConfirmationState } from './confirmation-actor';
import { initDefaultAddress } from './default-address';
import { openWithDrafts, takeDrafts, type DraftOwner } from './drafts';
import { linesOf, placeOnce, type ChosenOrder } from './place-once';
import { goodsOf, wholePurchase } from './purchase';
import { newStoreChoice, type Address, type ComeFrom } from './records';

/** The page waits no longer than this for what stands around the goods. */
const PATIENCE = 1000;

const LAPSED = 'K-999999';
const PLACED = '订单提交成功！';
const NOTHING = '订单信息已失效，请重新下单';

/** Where the buyer finds the order, right after it was placed. */
const showOrders = () => replaceWith('OrderList', { orderPay: true });

/** What else the freight depends on. */
const wayOf = ({ defaultAddr, deliver, couponPageInfo }: Pick<ConfirmationState, 'defaultAddr' | 'deliver' | 'couponPageInfo'>): string =>
  [defaultAddr?.provinceId, defaultAddr?.cityId, deliver, couponPageInfo?.couponTotalPrice].join();

/**
 * What confirmations of a staged purchase do alike: they load it, hand over to their sub-pages, ask for the freight and
 * place the order once. A page extends it with an actor of its own.
 */
export abstract class ConfirmationStore<A extends AnyActor = never> extends SharedStore<ConfirmationActor, A> {
  private readonly loads = latest();
  private readonly questions = latest();
  /** The latest load, and what comes after it: all that may still change the order. */
  private opening = Promise.resolve(true);
  private around: Promise<unknown> = Promise.resolve();
  /** Nothing can be ordered from here any more. */
  private isOver = false;
  private readonly orders = placeOnce<TradeCommitRequest>(this);

  protected abstract readonly page: Extract<DraftOwner['page'], 'OrderConfirm' | 'FlashSaleOrderConfirm'>;

  /** There is nothing to confirm, for this reason. */
  protected purchaseRefused(reason: string): void {
    tip(reason);
    showOrders();
  }

  /** Runs when other goods are staged than before, within the change that shows them. The freight waits for a promise. */
  protected purchaseShown(_: TradeConfirmResponse): unknown {
    return undefined;
  }

  /** Refusals that lead back to where the goods were chosen; the others lead to the purchase list. */
  protected readonly leadingBack: readonly string[] = ['K-600018', 'K-600019', 'K-600010', 'K-000009'];

  /** What keeps the buyer from ordering, whatever was chosen: asked for before each order. Empty if that has been told. */
  protected async refusal(): Promise<string | undefined> {
    return undefined;
  }

  protected hasFreeDelivery(): boolean {
    return !!this.common.state().purchase.grouponFreeDelivery;
  }

  /** The first thing that is missing of what only this page asks for. */
  protected ownComplaint(): string | undefined {
    return undefined;
  }

  /** The order with what only this page knows of it. */
  protected completed(request: TradeCommitRequest): TradeCommitRequest {
    return request;
  }

  /** Loads the page, and brings it up to date each time it is on top again. False: could not ask. */
  confirmInit(): Promise<boolean> {
    return (this.opening = this.load());
  }

  /** Back on top. What is staged may be another purchase by now, from another device. */
  async renew(): Promise<void> {
    const before = this.common.state().purchase;
    await this.confirmInit();
    if (goodsOf(before, true) !== goodsOf(this.common.state().purchase, true)) this.ifOnTop(() => tip(CHANGED));
  }

  private async load(): Promise<boolean> {
    if (this.isOver) return this.makeWay(showOrders);
    const isLast = this.loads();
    // What is still to come was asked for before the buyer chose something else.
    this.questions();
    const before = this.common.state().purchase;
    const isOpen = before.tradeConfirmItems.length > 0;
    // At once: the buyer may order before the answers are there.
    if (isOpen) await this.restore(before);
    const address = initDefaultAddress(this.common);
    const around = Promise.all([address, this.getPayOptions()]);
    void this.take(systemPointsConfigController.query.ask(), (pointConfig) => ({ pointConfig }));
    void this.take(customerBaseController.findCustomerCenterInfo.ask(), (customer) => ({ customer }));
    const answer = await this.ask(trade.getPurchaseItems.ask(), { codes: 'all' });
    if (!isLast()) return this.opening;
    const isGranted = answer?.code === config.SUCCESS_CODE;
    const purchase = wholePurchase(isGranted ? answer.context : undefined);
    const isStaged = purchase.tradeConfirmItems.length > 0;
    const shown = isStaged ? this.show(purchase) : undefined;
    const restored = isStaged && !isOpen ? this.restore(purchase, true) : Promise.resolve();
    // The freight depends on all of them.
    const choices = Promise.all([address, shown, restored.then(() => this.checkCoupons())]);
    this.around = Promise.all([around, choices.then(() => this.calcFreight())]);
    if (!answer) return false;
    if (!isStaged) {
      const reason = isGranted ? NOTHING : reasonOf(answer);
      if (!isOpen) return this.makeWay(() => this.purchaseRefused(reason));
      // The page stays as it is: the shop may just be busy, and take the order with the next press.
      if (!(await this.isSettled())) this.ifOnTop(() => tip(reason));
      return true;
    }
    await restored;
    void this.fetchInvoiceSwitch();
    if (!isOpen) await this.wait(Promise.race([around, new Promise((resolve) => setTimeout(resolve, PATIENCE))]));
    return true;
  }

  /** Puts the purchase in the place of the one before. The freight waits for what is answered. */
  private show(purchase: TradeConfirmResponse): unknown {
    const before = this.common.state().purchase;
    const isOther = goodsOf(before) !== goodsOf(purchase);
    this.common.set({
      purchase,
      // Coupons were checked against the prices that there were.
      ...(goodsOf(before, true) !== goodsOf(purchase, true) && { couponPageInfo: null }),
      ...(isOther && { ...untouched, orderConfirm: purchase.tradeConfirmItems.map(({ supplier }) => newStoreChoice(supplier)) }),
    });
    return isOther ? this.purchaseShown(purchase) : undefined;
  }

  /** Asks for what the page can do without: it stays as it is where there is no answer. */
  private async take<T>(request: Promise<ResponseEnvelope<T>>, toState: (context?: T) => Partial<ConfirmationState>): Promise<void> {
    const answer = await this.ask(request, optional);
    if (answer) this.common.set(toState(answer.context));
  }

  private async getPayOptions(options: AskOptions = optional): Promise<void> {
    const answer = await this.ask(payBaseController.queryGatewayIsOpen.ask('APP'), options);
    if (!answer) return;
    const isOnlineOpen = isPaymentOpen(answer.context);
    const accounts = isOnlineOpen ? null : await this.ask(accountBaseController.findValidOfflineAccounts.ask(), optional);
    this.common.set({ payOptions: payOptionsOf(isOnlineOpen), hasNoAccounts: !!accounts && !accounts.context?.length });
  }

  /** Coupons that have lapsed since they were chosen leave the order. What the others take off is asked for anew. */
  private async checkCoupons(): Promise<void> {
    const { couponPageInfo, purchase } = this.common.state();
    const left = couponPageInfo && withoutLapsed(couponPageInfo, purchase.couponCodes);
    if (left === couponPageInfo) return;
    this.common.set({ couponPageInfo: null });
    const couponCodeIds = chosenIds(left!.enableCoupons);
    const checked = couponCodeIds.length ? await this.read(couponCodeBaseController.checkoutCoupons.ask({ couponCodeIds }), optional) : null;
    if (checked) this.common.set({ couponPageInfo: { ...left!, couponTotalPrice: checked.couponTotalPrice, checkGoodsInfos: checked.checkGoodsInfos } });
  }

  private async fetchInvoiceSwitch(): Promise<void> {
    const companyInfoIds = this.common.state().purchase.tradeConfirmItems.flatMap(({ supplier }) => supplier.supplierId ?? []);
    const answer = await this.ask(invoiceProjectBaseController.queryProjectSwitchByIds.ask({ companyInfoIds }), optional);
    const orderConfirm = this.common.state().orderConfirm.map((choice) => {
      const found = answer?.context?.find(({ companyInfoId }) => sameId(companyInfoId, choice.supplierId));
      return { ...choice, iSwitch: found?.supportInvoice ?? choice.iSwitch ?? 0 };
    });
    this.common.set({ orderConfirm });
  }

  private ownerOf({ tradeConfirmItems }: TradeConfirmResponse): DraftOwner {
    return { page: this.page, ids: tradeConfirmItems.map(({ supplier }) => supplier.storeId) };
  }

  private async restore(purchase: TradeConfirmResponse, isOpening = false): Promise<void> {
    const { defaultAddr, orderConfirm, couponPageInfo, points, payType, deliver } = await takeDrafts(this.ownerOf(purchase));
    const before = this.common.state();
    if (!orderConfirm) return isOpening && defaultAddr ? this.common.set({ defaultAddr }) : undefined;
    const way = { defaultAddr, deliver: deliver ?? before.deliver, couponPageInfo: couponPageInfo ?? null };
    this.common.set({
      ...way,
      freights: wayOf(way) === wayOf(before) ? before.freights : null,
      // Pictures may have arrived since the page was left.
      orderConfirm: isOpening ? orderConfirm : orderConfirm.map((choice, place) => ({ ...choice, enclosures: before.orderConfirm[place]!.enclosures })),
      showPoint: !!points,
      integralInput: points?.integralInput ?? '',
      payType: payType ?? before.payType,
    });
  }

  /** Opens a sub-page, which is named by `comeFrom`. */
  saveSessionStorage(comeFrom: ComeFrom, open: () => void): Promise<void> {
    const { defaultAddr, orderConfirm, couponPageInfo, payType, deliver, purchase, showPoint, integralInput } = this.common.state();
    const { totalPrice, totalDeliveryPrice } = this.common.bigQuery(sumsQL);
    const points = { usePoint: this.common.bigQuery(usePointQL), integralInput, deductionAmount: sub(totalPrice, totalDeliveryPrice) };
    const saved = {
      comeFrom,
      defaultAddr: defaultAddr ?? undefined,
      orderConfirm,
      couponPageInfo,
      points: showPoint ? points : undefined,
      payment: { payType, openGroupon: purchase.openGroupon },
      deliver,
    };
    return openWithDrafts(this, this.ownerOf(purchase), saved, open);
  }

  useCoupons(): Promise<void> {
    const { purchase, orderConfirm, couponPageInfo } = this.common.state();
    const storeIds = orderConfirm.map(({ storeId }) => storeId);
    return this.saveSessionStorage('coupon', () => goTo('UseCoupon', { coupons: purchase.couponCodes, couponPageInfo, storeIds }));
  }

  saveBuyerRemark({ remark, storeId }: { remark: string; storeId: Id }): void {
    const { orderConfirm } = this.common.state();
    this.common.set({ orderConfirm: orderConfirm.map((choice) => (sameId(choice.storeId, storeId) ? { ...choice, buyerRemark: remark } : choice)) });
  }

  changeSwitch(showPoint: boolean): void {
    this.common.set({ showPoint, integralInput: '' });
  }

  setUsePoint(integralInput: string): void {
    this.common.set({ integralInput });
  }

  async calcFreight(options: AskOptions = optional): Promise<void> {
    const isLast = this.questions();
    const { purchase, defaultAddr, deliver, couponPageInfo } = this.common.state();
    if (this.hasFreeDelivery()) return this.common.set({ freights: purchase.tradeConfirmItems.map(() => 0) });
    if (!defaultAddr?.provinceId || !purchase.tradeConfirmItems.length) return;
    const answer = await this.read(trade.getFreight.ask(freightRequests(purchase, defaultAddr, deliver, couponPageInfo)), options);
    if (!isLast()) return;
    const freights = answer?.map(({ deliveryPrice }) => deliveryPrice) ?? null;
    this.common.set({ freights, hasFreightFailed: !freights });
  }

  /** Places the order as the buyer has seen it, leads to the one that was placed, or tells what is in the way. */
  async submit(): Promise<void> {
    if (this.isOver) return goTo('OrderList');
    // An order that was sent before the login has ended can't be looked for.
    if (!globals.token) return msg.emit('login:missed');
    // Before any question: by its answer another purchase may be staged.
    const seen = this.common.bigQuery(lookQL);
    if (await this.isSettled()) return;
    const refusal = await this.refusal();
    if (refusal === undefined) return this.order(seen);
    if (refusal) this.tell(refusal);
  }

  /** Whether there is nothing to order now, since an earlier press has got through or nobody knows. */
  private async isSettled(): Promise<boolean> {
    const earlier = await this.orders.earlier(this.chosen());
    if (earlier?.outcome === 'found') this.found(earlier.isOther);
    return !!earlier;
  }

  private async order(seen: string, forceCommit = false): Promise<void> {
    if (!(await this.isComplete(seen)) || !(await this.isStillStaged(seen))) return;
    const order = this.chosen();
    const sent = await this.orders.place(order, () => trade.commit.ask({ ...order.request, forceCommit }));
    if (sent.outcome === 'found') return this.found(sent.isOther);
    if (sent.outcome === 'refused') return this.refused(sent.answer, seen);
    if (sent.outcome !== 'granted') return;
    // Without a record the list tells what comes next.
    if (!sent.context?.length) return this.found();
    this.end();
    await this.ordersPlaced(sent.context);
  }

  /** All is there that the order depends on. What is missing is asked for again. */
  private async isComplete(seen: string): Promise<boolean> {
    await this.opening;
    await this.around;
    const state = () => this.common.state();
    const lacksFreight = () => !!state().defaultAddr?.provinceId && !state().freights;
    if (state().defaultAddr === undefined) await initDefaultAddress(this.common, {});
    if (!state().payOptions.length) await this.getPayOptions({});
    // What kept the buyer from paying may be over.
    else if (this.common.bigQuery(unpayableQL)) await this.getPayOptions();
    if (lacksFreight()) await this.calcFreight({});
    // Told of already.
    if (state().defaultAddr === undefined || !state().payOptions.length || lacksFreight() || !(await hasRegionNames())) return false;
    const isSeen = seen === this.common.bigQuery(lookQL);
    const missing = state().defaultAddr?.deliveryAddressId ? (this.ownComplaint() ?? this.common.bigQuery(complaintQL)) : '请选择收货地址!';
    if (!isSeen) return this.tellChange();
    if (missing) tip(missing);
    return !missing;
  }

  /** The order is made of what is staged by now, be it from another device or without a promotion that has ended. */
  private async isStillStaged(seen: string): Promise<boolean> {
    const staged = await this.ask(trade.getPurchaseItems.ask());
    // Gone to a sub-page meanwhile, to change something: what is in the drafts belongs to that.
    if (!staged || !this.isOnTop()) return false;
    const isSame = goodsOf(wholePurchase(staged.context), true) === goodsOf(this.common.state().purchase, true);
    if (!isSame) await this.confirmInit();
    const isSeen = seen === this.common.bigQuery(lookQL);
    return isSeen ? isSame : this.tellChange();
  }

  /** The button takes no press until that can have been read: a double tap would agree to it unseen. */
  private async tellChange(): Promise<false> {
    this.ifOnTop(() => tip(CHANGED));
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return false;
  }

  private async refused(answer: ResponseEnvelope, seen: string): Promise<void> {
    const text = reasonOf(answer);
    if (answer.code === LAPSED && this.isOnTop()) {
      const goesOn = await isSure({ title: '优惠失效提醒', text, cancelText: '重新下单', okText: '继续下单' });
      if (!goesOn) return this.ifOnTop(() => goTo('PurchaseOrderWithoutBottom'));
      // Without what has lapsed the order may cost more, which the buyer sees first.
      void this.confirmInit();
      return this.order(seen, true);
    }
    const left = await findGone(this.common.state());
    if (!left || !this.isOnTop()) return this.tell(text, this.leadingBack.includes(answer.code) ? goBack : () => goTo('PurchaseOrderWithoutBottom'));
    // The buyer chooses another address here.
    this.common.set({ ...left, freights: null });
    void this.confirmInit();
    this.tell(text);
  }

  /** Leads on from the orders that were placed: to their payment, if that is due now. */
  protected async ordersPlaced(results: readonly TradeCommitResultVO[]): Promise<void> {
    const isChecked = ({ tradeState }: TradeCommitResultVO) => tradeState?.auditState === 'CHECKED';
    if (isChecked(results[0]!) && results.every(({ price }) => price !== undefined && Number(price) === 0)) {
      const answer = await this.send(payBaseController.defaultPay.ask({ tradeIds: results.map(({ tid }) => tid) }), untold);
      if (!answer) return this.found();
      if (answer.code !== config.SUCCESS_CODE) return this.tell(reasonOf(answer));
      return this.goOn(() => goTo('PaySuccess', { tid: null, parentTid: results[0]!.parentTid, payType: 'online' }));
    }
    const isDue = this.common.bigQuery(paysOnlineQL) && results.every((result) => isChecked(result) && result.paymentOrder === 'PAY_FIRST');
    this.goOn(() => (isDue ? goTo('PayOrder', { results }) : replaceWith('OrderSuccess', { results })));
  }

  private chosen(): ChosenOrder<TradeCommitRequest> {
    const state = this.common.state();
    const payType = this.common.bigQuery(payWayQL)?.id ?? -1;
    // Nothing goes out without an address.
    const defaultAddr = state.defaultAddr ?? ({} as Address);
    const request = commitRequest({ ...state, defaultAddr, payType, usePoint: this.common.bigQuery(usePointQL) });
    return { goods: state.purchase.tradeConfirmItems.map(({ tradeItems }) => linesOf(tradeItems)), request: this.completed(request) };
  }

  private end(): void {
    this.isOver = true;
    msg.emit('purchaseNum:refresh');
  }

  /** The order is there, without an answer that tells what comes next. */
  private found(isTold = false): void {
    this.end();
    if (!isTold) tip(PLACED);
    this.ifOnTop(showOrders);
  }

  /** Moves on from an order that was placed, or only tells of it when the buyer is elsewhere by now. */
  private goOn(move: () => void): void {
    if (this.isOnTop()) move();
    else tip(PLACED);
  }

  private tell(text: string, fn?: () => void): void {
    if (this.isOnTop()) Alert({ text, fn });
    else tip(text);
  }
}
