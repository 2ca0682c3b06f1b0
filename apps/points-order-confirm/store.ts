import { tradeBaseController as trade } from '../../api/orders/operations';
import type { TradeVO } from '../../api/orders/records';
import { pointsTradeController } from '../../api/points/operations';
import type { PointsExchange, PointsTradeCommit, PointsTradeCommitResultVO, PointsTradeConfirmResponse } from '../../api/points/records';
import { config } from '../../core/config';
import { reasonOf, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { msg, tip } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { canPayByPassword } from '../../zokit/biz/pay-password';
import { findGone } from '../../zokit/checkout/addresses';
import { CHANGED, consigneeOf } from '../../zokit/checkout/commit-request';
import { initDefaultAddress } from '../../zokit/checkout/default-address';
import { openWithDrafts, takeDrafts, type DraftOwner } from '../../zokit/checkout/drafts';
import { linesOf, placeOnce, type ChosenOrder } from '../../zokit/checkout/place-once';
import type { Address, ComeFrom } from '../../zokit/checkout/records';
import { hasRegionNames } from '../../zokit/form/area/region-names';
import { Alert } from '../../zokit/overlay/dialog';
import { turnAway } from '../../zokit/overlay/turn-away';

interface PointsOrderConfirmState {
  /** What is being exchanged; empty until it is there. */
  store: NonNullable<PointsTradeConfirmResponse['pointsTradeConfirmItem']>;
  totalPoints: number;
  /** Null when the customer has none, undefined while that isn't known. */
  defaultAddr?: Address | null;
  pointsOrderConfirm: PointsExchange & { buyerRemark: string };
  /** The password is asked for. */
  visible: boolean;
}

class PointsOrderConfirmActor extends Actor<PointsOrderConfirmState> {
  defaultState(): PointsOrderConfirmState {
    return { store: {}, totalPoints: 0, defaultAddr: undefined, pointsOrderConfirm: { pointsGoodsId: '', num: 0, buyerRemark: '' }, visible: false };
  }
}

const TOO_FEW_POINTS = 'K-010208';
const PLACED = '订单提交成功！';

export class PointsOrderConfirmStore extends Store<PointsOrderConfirmActor> {
  private readonly orders = placeOnce<PointsTradeCommit>(this, trade.pageByPoint, { orderType: 'POINTS_ORDER' });
  /** The points in sight when the password was asked for. */
  private agreed = 0;

  bindActor() {
    return [new PointsOrderConfirmActor()];
  }

  /** Loads the page, and brings it up to date each time it is on top again. False: could not ask. */
  async confirmInit(exchange?: Partial<PointsExchange> | null): Promise<boolean> {
    const { pointsGoodsId = '', num = 0 } = exchange ?? {};
    const isOpen = !!this.state().store.tradeItem;
    if (!isOpen) this.set({ pointsOrderConfirm: { pointsGoodsId, num, buyerRemark: '' } });
    await this.restore(!isOpen);
    void initDefaultAddress(this);
    const answer = await this.ask(pointsTradeController.getExchangeItem.ask({ pointsGoodsId, num }), { codes: 'all' });
    if (!answer) return false;
    const { code, context } = answer;
    if (code === config.SUCCESS_CODE && context?.pointsTradeConfirmItem) {
      this.set({ store: context.pointsTradeConfirmItem, totalPoints: context.totalPoints });
      return true;
    }
    return turnAway(this, { text: code === config.SUCCESS_CODE ? '该积分商品已失效' : reasonOf(answer), fn: () => replaceWith('PointsMall') });
  }

  private owner(): DraftOwner {
    const { pointsGoodsId, num } = this.state().pointsOrderConfirm;
    return { page: 'PointsOrderConfirm', ids: [pointsGoodsId, num] };
  }

  private async restore(isOpening: boolean): Promise<void> {
    const { defaultAddr, pointsOrderConfirm } = await takeDrafts(this.owner());
    if (pointsOrderConfirm || (isOpening && defaultAddr)) this.set({ defaultAddr });
  }

  /** Opens a sub-page, which is named by `comeFrom`. */
  saveSessionStorage(comeFrom: ComeFrom, open: () => void): Promise<void> {
    const { defaultAddr, pointsOrderConfirm } = this.state();
    const saved = { comeFrom, defaultAddr: defaultAddr ?? undefined, pointsOrderConfirm };
    return openWithDrafts(this, this.owner(), saved, open);
  }

  saveBuyerRemark(buyerRemark: string): void {
    this.set({ pointsOrderConfirm: { ...this.state().pointsOrderConfirm, buyerRemark } });
  }

  showPassword(visible: boolean): void {
    if (visible) this.agreed = this.state().totalPoints;
    this.set({ visible });
  }

  async checkPassword(): Promise<void> {
    // An exchange that was sent before the login has ended can't be looked for.
    if (!globals.token) return msg.emit('login:missed');
    const isSeen = this.state().defaultAddr !== undefined;
    if (!isSeen) await initDefaultAddress(this, {});
    const { defaultAddr } = this.state();
    if (defaultAddr === undefined) return;
    if (!defaultAddr?.deliveryAddressId) return tip('请选择收货地址！');
    if (!isSeen) return tip(CHANGED);
    const earlier = await this.orders.earlier(this.chosen());
    if (earlier) return earlier.outcome === 'found' ? this.finish(earlier.record) : undefined;
    if (await canPayByPassword(this)) this.ifOnTop(() => this.showPassword(true));
  }

  /** The shop takes what the goods cost by now: a price that has changed is shown first. */
  private async isAsSeen(): Promise<boolean> {
    const { pointsGoodsId, num } = this.state().pointsOrderConfirm;
    const answer = await this.ask(pointsTradeController.getExchangeItem.ask({ pointsGoodsId, num }), { codes: 'all' });
    if (!answer) return false;
    const { pointsTradeConfirmItem, totalPoints } = answer.context ?? {};
    // What can't be exchanged any more is refused with a word of its own.
    if (!pointsTradeConfirmItem || totalPoints === this.agreed) return true;
    this.set({ store: pointsTradeConfirmItem, totalPoints, visible: false });
    tip(CHANGED);
    return false;
  }

  private chosen(): ChosenOrder<PointsTradeCommit> {
    const { defaultAddr, pointsOrderConfirm, store } = this.state();
    return { goods: [linesOf(store.tradeItem && [store.tradeItem])], request: { ...consigneeOf(defaultAddr!), ...pointsOrderConfirm } };
  }

  /** With the right password. */
  async submit(): Promise<void> {
    if (!(await this.isAsSeen())) return;
    if (!(await hasRegionNames())) return;
    const order = this.chosen();
    const sent = await this.orders.place(order, () => pointsTradeController.commit.ask(order.request));
    this.showPassword(false);
    if (sent.outcome === 'granted') return this.finish(sent.context);
    if (sent.outcome === 'found') return this.finish(sent.record);
    if (sent.outcome === 'refused') await this.refused(sent.answer);
  }

  private async refused(answer: ResponseEnvelope): Promise<void> {
    const text = answer.code === TOO_FEW_POINTS ? '当前积分不足' : reasonOf(answer);
    const isGone = !!(await findGone(this.state()));
    if (isGone) {
      // The customer chooses another address here.
      this.set({ defaultAddr: undefined });
      void initDefaultAddress(this);
    }
    if (!this.ifOnTop(() => (Alert({ text, fn: isGone ? undefined : () => goTo('PointsMall') }), true))) tip(text);
  }

  /** By the shop's answer, the order itself after a lost one, or neither where the shop says no more than yes. */
  private finish(order: PointsTradeCommitResultVO | TradeVO | undefined): void {
    if (!this.isOnTop()) tip(PLACED);
    const result = order && ('tid' in order ? order : { tid: order.id, points: order.tradePrice?.points ?? this.state().totalPoints });
    // The goods must not be exchanged again from here.
    this.whenOnTop(() => (result ? replaceWith('PointsConfirmSuccess', { result }) : replaceWith('PointsOrderList')));
  }
}
