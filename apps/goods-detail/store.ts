import type { AppStateStatus } from 'react-native';

import type { Id } from '../../api/client';
import { evaluateController } from '../../api/evaluations/operations';
import { goodsBaseController } from '../../api/goods/operations';
import type { AppointmentSaleVO, BookingSaleVO, GoodsInfo } from '../../api/goods/records';
import { appointmentState } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import {
  appointmentSaleController,
  bookingSaleController,
  flashSaleController,
  flashsaleGoodsController,
  marketingController,
  marketingFullGiftController,
  ruleInfoController,
} from '../../api/marketing/operations';
import { tradeBaseController } from '../../api/orders/operations';
import type { StagedItem } from '../../api/orders/requests';
import { systemPointsConfigController } from '../../api/points/operations';
import { hoverNavMobileController } from '../../api/popup';
import { purchaseBaseController } from '../../api/purchase/operations';
import { vasController } from '../../api/system/operations';
import { config } from '../../core/config';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { tipped } from '../../core/page';
import { goTo } from '../../core/pages';
import { noteShopTime } from '../../core/shop-time';
import { storage } from '../../core/storage';
import { VAS } from '../../core/vas';
import { optional } from '../../core/visit';
import { openConfirmation } from '../../zokit/checkout/open-confirmation';
import type { CountedSku } from '../../zokit/goods-choose/records';
import { GoodsPageActor } from '../../zokit/goods-detail/actor';
import { GoodsPageStore } from '../../zokit/goods-detail/store';
import { Alert } from '../../zokit/overlay/dialog';
import { GoodsDetailActor, type GoodsDetailState } from './actor';
import { saleAt } from './sale';

const { SUCCESS_CODE } = config;

/** Stored: another SKU has come on show since the client last came to the front or left it. */
const SPEC_CHANGED = 'changeSpecInfoFlag';

/** Refusals of an order that have a text of their own here. */
const refusals: Readonly<Record<string, string | undefined>> = {
  'K-999999': '优惠失效提醒',
  'K-180001': '您没有预约购买资格',
  'K-140007': '抢购业务繁忙，稍后再试',
};

type Told<S> = Partial<S> | null | undefined;

/** The sales that a SKU's own record or request tells of, if any. They may come without their terms for the SKU. */
const reservationFor = (goodsInfoId: Id, sale: Told<AppointmentSaleVO>) =>
  sale?.id ? ({ appointmentSaleGood: { goodsInfoId }, ...sale } as AppointmentSaleVO) : null;

const bookingFor = (goodsInfoId: Id, sale: Told<BookingSaleVO>) =>
  sale?.id ? ({ bookingSaleGoods: { goodsInfoId }, ...sale } as BookingSaleVO) : null;

export class GoodsDetailStore extends GoodsPageStore<GoodsDetailActor> {
  bindActor() {
    return [new GoodsPageActor(), new GoodsDetailActor()];
  }

  /** The page shows as soon as the goods is there. All else finds its place when it comes, or stays away. */
  async init(skuId?: Id, pointsGoodsId?: Id): Promise<boolean> {
    if (!skuId && !pointsGoodsId) return this.leave();
    this.set({ pointsGoodsId: pointsGoodsId || null });
    const { pointsPageDetail, pageDetail, unLoginDetail } = goodsBaseController;
    const request = pointsGoodsId ? pointsPageDetail.ask(pointsGoodsId) : (isLoginOrNotOpen() ? pageDetail : unLoginDetail).ask(skuId!);
    const isShow = this.ask(systemPointsConfigController.isGoodsEvaluate.ask(), optional);
    if (!(await this.openGoods(request, skuId, pointsGoodsId))) return false;
    void this.loadFlashSale();
    void this.loadStore();
    void this.loadFacts();
    void this.fetchBaseConfig();
    void this.loadMenu();
    void this.loadEnterprisePrices();
    void isShow.then((answer) => answer && this.loadEvaluations(!!answer.context?.evaluate));
    return true;
  }

  /** Brings the page up to date where it stands. */
  async reload(): Promise<void> {
    const { goodsInfo, pointsGoodsId } = this.state();
    if (!(await this.init(goodsInfo.goodsInfoId, pointsGoodsId ?? undefined))) await this.loadFlashSale();
  }

  override changeSpecVisibleAndRender(sku: Partial<GoodsInfo>): void {
    super.changeSpecVisibleAndRender(sku);
    if (sku.goodsInfoId) void storage.setItem(SPEC_CHANGED, '1');
  }

  /** A client that comes to the front right after such a change shows the goods as it was opened. */
  async appStateChanged(state: AppStateStatus, skuId?: Id, pointsGoodsId?: Id): Promise<void> {
    const isChanged = (await storage.getItem(SPEC_CHANGED)) === '1';
    if (isChanged && state === 'active') void this.init(skuId, pointsGoodsId);
    await storage.removeItem(SPEC_CHANGED);
  }

  protected override skuShown(sku: GoodsInfo, isOther: boolean): void {
    super.skuShown(sku, isOther);
    const { goodsInfoId } = sku;
    const { pointsGoodsId, spuContext } = this.state();
    // Sales of another SKU must not show for a moment, let alone be ordered under.
    this.set({
      pointsGoods: spuContext.pointsGoodsList?.find((offer) => sameId(offer.goodsInfoId, goodsInfoId)) ?? null,
      appointmentSaleVO: reservationFor(goodsInfoId, sku.appointmentSaleVO),
      bookingSaleVO: bookingFor(goodsInfoId, sku.bookingSaleVO),
      ...(isOther && { subscriptionFlag: false, marketingSuits: [] }),
    });
    void this.searchSuitGoods(goodsInfoId);
    if (pointsGoodsId || sku.buyPoint) return;
    void this.queryPreBuyTime(goodsInfoId);
    void this.queryPresaleisInProgress(goodsInfoId);
  }

  /** For answers about a SKU that another may have taken the place of. */
  private setFor(skuId: Id, fields: Partial<GoodsDetailState>): void {
    if (sameId(this.state().goodsInfo.goodsInfoId, skuId)) this.set(fields);
  }

  async queryPreBuyTime(skuId: Id): Promise<void> {
    const answer = await this.ask(appointmentSaleController.isInProgress.ask(skuId), optional);
    if (!answer) return;
    const appointmentSaleVO = reservationFor(skuId, answer.context?.appointmentSaleVO);
    this.setFor(skuId, { appointmentSaleVO });
    if (appointmentSaleVO) await this.isSubscriptionFlag(skuId);
  }

  private async isSubscriptionFlag(skuId: Id): Promise<void> {
    if (!isLoginOrNotOpen()) return;
    const answer = await this.ask(appointmentSaleController.isSubscriptionFlag.ask(skuId), optional);
    if (answer) this.setFor(skuId, { subscriptionFlag: !!answer.context });
  }

  private async queryPresaleisInProgress(skuId: Id): Promise<void> {
    const answer = await this.ask(bookingSaleController.isInProgress.ask(skuId), optional);
    if (!answer) return;
    this.setFor(skuId, { bookingSaleVO: bookingFor(skuId, answer.context?.bookingSaleVO) });
  }

  private async searchSuitGoods(skuId: Id): Promise<void> {
    const answer = await this.ask(marketingController.getMoreSuitsInfo.ask({ goodsInfoId: skuId }), optional);
    if (answer) this.setFor(skuId, { marketingSuits: answer.context?.marketingMoreGoodsInfoResponseList ?? [] });
  }

  /** What was known before stays if there is no answer. `isPressed`: the buyer waits for it. */
  async loadFlashSale(isPressed = false): Promise<void> {
    this.set({ hasFlashFailed: false });
    const answer = await this.ask(flashsaleGoodsController.isInProgress.ask(this.state().goods.goodsId), { isOptional: !isPressed });
    if (!answer) return this.set({ hasFlashFailed: true });
    const { flashSaleGoodsVOS = [], serverTime } = answer.context ?? {};
    noteShopTime(serverTime);
    this.set({ flashsaleGoods: flashSaleGoodsVOS });
  }

  /** The goods of a flash sale may be gone by now. */
  async renewFlashSale(): Promise<void> {
    const { flashsaleGoods, hasFlashFailed } = this.state();
    if (flashsaleGoods?.length || hasFlashFailed) await this.loadFlashSale();
  }

  private async loadMenu(): Promise<void> {
    const answer = await this.ask(hoverNavMobileController.getByMain.ask(2), optional);
    if (answer) this.set({ menuList: answer.context?.hoverNavMobileVO?.navItems ?? [] });
  }

  private async loadEnterprisePrices(): Promise<void> {
    const iepDetail = await this.wait(VAS.fetchIepInfo()).catch(tipped);
    if (iepDetail) this.set({ iepDetail });
  }

  private async loadEvaluations(isShow: boolean): Promise<void> {
    this.set({ isShow });
    if (!isShow) return;
    const answer = await this.ask(evaluateController.top3EvaluateAndPraise.ask(this.state().goods.goodsId), optional);
    if (answer) this.set({ top3Evaluate: answer.context ?? null });
    // Only here the companies among the buyers bear a badge.
    if (!(await this.wait(VAS.checkIepAuth()).catch(tipped))) return;
    const setting = await this.ask(vasController.iepSetting.ask(), optional);
    if (setting) this.set({ iepInfo: setting.context?.iepSettingVO ?? null });
  }

  /** Opens or closes the menu. */
  handClick(isMenuBoxFlag: boolean): void {
    this.set({ isMenuBoxFlag });
  }

  /** The rules of appointment sales and of booking sales. */
  async fetchRule(): Promise<readonly { content?: string }[] | null> {
    return this.read(ruleInfoController.getRuleContentAll.ask());
  }

  /** Opens the promotion sheet, for a promotion with gifts also shows what there is to choose from. */
  async marketingDetail(marketingId?: Id): Promise<void> {
    this.set({ show: true, gifts: {} });
    if (marketingId === undefined) return;
    const { getGiftByMarketingId, getGiftByMarketingIdWithOutLogin } = marketingFullGiftController;
    const { goodsInfoId } = this.state().goodsInfo;
    const request = (isLoginOrNotOpen() ? getGiftByMarketingId : getGiftByMarketingIdWithOutLogin).ask(marketingId);
    const answer = await this.ask(request, { codes: 'all' });
    if (answer?.code === SUCCESS_CODE) this.setFor(goodsInfoId, { gifts: answer.context ?? {} });
    else if (answer) this.ifOnTop(() => Alert({ text: answer.message }));
  }

  closeModal(): void {
    this.set({ show: false });
  }

  /** What only buyers can do. A visitor logs in first, and is back on the goods then. */
  forBuyers(run: () => unknown): unknown {
    if (isLoginOrNotOpen()) return run();
    const { goodsInfo, pointsGoodsId } = this.state();
    const callBack = () => goTo('GoodsDetail', { skuId: goodsInfo.goodsInfoId, pointsGoodsId: pointsGoodsId ?? undefined });
    msg.emit('loginModal:toggleVisible', { callBack });
  }

  /** Chooses another SKU, which the chooser then also sells. */
  chooseSpec(): void {
    this.forBuyers(() => {
      if (this.state().pointsGoodsId) this.changePointsExchangeVisible(true);
      else this.changeRetailSaleVisible(true, { isDemand: 2 });
    });
  }

  /** Opens the spec chooser for one purpose, or closes it. */
  override changeRetailSaleVisible(visible: boolean, purpose: Partial<Pick<GoodsDetailState, 'isPay' | 'isDemand' | 'isReserving'>> = {}): void {
    this.transaction(() => {
      this.set({ isPay: false, isDemand: 0, isReserving: false, ...purpose });
      super.changeRetailSaleVisible(visible);
    });
  }

  changePointsExchangeVisible(pointsExchangeVisible: boolean): void {
    this.set({ pointsExchangeVisible });
  }

  /** Buys or reserves what was chosen in the chooser. */
  async didConfirm(sku: CountedSku): Promise<void> {
    const { goodsInfoId: skuId, num } = sku;
    if (this.state().isReserving) return this.reserve(sku);
    const { appointment, booking, flash, awaitsFlash } = saleAt(this.state());
    // The press was meant for the price in sight, and there is none.
    if (awaitsFlash) return this.loadFlashSale(true);
    if (flash && sameId(flash.goodsInfoId, skuId)) return this.rushToBuyingFlashSaleGoodsInfo(flash.id, num);
    const line: StagedItem = { skuId, num };
    if (appointment && sameId(appointment.appointmentSaleGood.goodsInfoId, skuId)) {
      Object.assign(line, { appointmentSaleId: appointment.id, isAppointmentSaleGoods: true });
    } else if (booking && sameId(booking.bookingSaleGoods.goodsInfoId, skuId)) {
      Object.assign(line, { bookingSaleId: booking.id, isBookingSaleGoods: true });
    }
    const answer = await this.send(tradeBaseController.immediateBuy.ask({ tradeItemRequests: [line] }), { codes: Object.keys(refusals) });
    if (answer && !this.isRefused(answer.code)) this.ifOnTop(() => openConfirmation('OrderConfirm', { skuId }));
    // Its sale may be over, or its stock sold.
    else void this.reload();
  }

  private isRefused(code: string): boolean {
    const text = refusals[code];
    if (text) tip(text);
    return !!text;
  }

  /** Reserves the SKU, and notes it on the purchase list for the day of the sale. */
  private async reserve({ goodsInfoId: skuId, num, appointmentSaleVO }: CountedSku): Promise<void> {
    const sale = reservationFor(skuId, appointmentSaleVO) ?? this.state().appointmentSaleVO;
    if (!sale || !sameId(sale.appointmentSaleGood.goodsInfoId, skuId)) return tip('立即购买失败');
    const answer = await this.send(appointmentSaleController.rushToAppointmentGoods.ask({ appointmentSaleId: sale.id, skuId }));
    this.changeRetailSaleVisible(false);
    // Without an answer the shop may have it all the same.
    if (!answer) return this.isSubscriptionFlag(skuId);
    tip('预约成功，可前往我的-预约查看预约记录');
    this.setFor(skuId, { subscriptionFlag: true });
    if (appointmentState(sale) !== '预约中') return;
    await this.send(purchaseBaseController.add.ask({ goodsInfoId: skuId, goodsNum: num }), optional);
    msg.emit('purchaseNum:refresh');
  }

  /** Takes part in a flash sale; the page that opens waits for the result. */
  async rushToBuyingFlashSaleGoodsInfo(flashSaleGoodsId: number, flashSaleGoodsNum: number): Promise<void> {
    const rush = { flashSaleGoodsId, flashSaleGoodsNum };
    const answer = await this.send(flashSaleController.rushToBuyFlashSaleGoods.ask(rush), { codes: Object.keys(refusals) });
    if (!answer || this.isRefused(answer.code)) return this.renewFlashSale();
    this.ifOnTop(() => goTo('FlashSaleGoodsPanicBuying', rush));
  }
}
