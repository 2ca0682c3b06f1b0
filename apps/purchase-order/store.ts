import type { Id } from '../../api/client';
import { couponCodeBaseController, couponInfoController } from '../../api/coupons/operations';
import { customerBaseController } from '../../api/customers/operations';
import { goodsBaseController } from '../../api/goods/operations';
import { goodsStatus, type GoodsStatus } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import { tradeBaseController } from '../../api/orders/operations';
import type { PurchaseConfirmRequest } from '../../api/orders/requests';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { PurchaseResponse } from '../../api/purchase/records';
import { isWaiting, quantityProblem } from '../../api/purchase/rules';
import type { StoreVO } from '../../api/stores/records';
import { config } from '../../core/config';
import { reasonOf } from '../../core/fetch';
import { globals } from '../../core/globals';
import { latest } from '../../core/latest';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { tipped } from '../../core/page';
import { Store } from '../../core/quorra';
import { withSameParts } from '../../core/selection';
import { VAS } from '../../core/vas';
import { optional } from '../../core/visit';
import { delPurchase, guestList, guestListMerged, guestListPriced, putPurchase, putSkuMarketingCache } from '../../zokit/biz/guest-purchase';
import { waitingMerged } from '../../zokit/biz/merge-purchase';
import { PressedCounts } from '../../zokit/biz/pressed-counts';
import { openConfirmation } from '../../zokit/checkout/open-confirmation';
import type { PurchaseLine } from '../../zokit/goods-choose/webapi';
import { Alert } from '../../zokit/overlay/dialog';
import { isAnyLayerUp } from '../../zokit/overlay/layer';
import { isSure } from '../../zokit/overlay/sure';
import { PurchaseListActor, PurchasePanelActor, type ListedSku, type ListState, type Popover } from './actor';
import { keptGifts, withGift, type OfferedGift } from './gifts';
import { disableOrderQL, isSelectable } from './ql';
import { orderedSkus, stagedPurchase } from './staging';

/** Quiet milliseconds after which a pressed count is written. */
const SETTLED = 200;

/** A promotion that the buyer counts on has ended, or is not reached any more. */
const LAPSED = 'K-999999';

const refusals: Readonly<Partial<Record<string, string>>> = {
  'K-600009': '很抱歉，预约活动已失效，请修改后重新提交！',
  'K-600017': '很抱歉，您的订单中包含预约中商品，请修改后重新提交！',
};

/** What is sold out or gone keeps what was last said about its quantity. */
const withProblem = (sku: ListedSku): ListedSku => ({ ...sku, error: quantityProblem(sku) ?? sku.error });

const linesOf = ({ skus }: ListState): string => orderedSkus(skus).map(({ goodsInfoId, buyCount }) => `${goodsInfoId} ${buyCount}`).sort().join();

/** What the buyer sees that "下单" is about: the lines, and as far as they are priced the promotions and the sum. */
const orderInSight = (list: ListState, isPriced: boolean): string =>
  JSON.stringify([linesOf(list), isPriced && [stagedPurchase(list), list.tradePrice, list.totalBuyPoint]]);

/** The first line of each goods, or store. */
const firstOf = (skus: readonly ListedSku[], kind: 'goodsId' | 'storeId') => [...new Map(skus.map((sku) => [sku[kind], sku])).values()];

/** The stores with their goods; what the answer leaves out the lines tell. */
const storesOf = (skus: readonly ListedSku[], stores: readonly StoreVO[] = []): StoreVO[] =>
  (stores.length ? stores : firstOf(skus, 'storeId').map(({ storeId = '', storeName = '' }): StoreVO => ({ storeId, storeName }))).map((store) => ({
    goodsIds: skus.flatMap((sku) => (sameId(sku.storeId, store.storeId) ? sku.goodsId : [])),
    ...store,
  }));

export class PurchaseOrderStore extends Store<PurchaseListActor | PurchasePanelActor> {
  private loading: Promise<boolean> = Promise.resolve(false);
  private readonly loads = latest();
  private settling: ReturnType<typeof setTimeout> | undefined;
  private hasNewCounts = false;
  /** The lines that the sum in sight is for. */
  private priced = '';
  private kinds: number | undefined;
  private couponStore: Id = '';
  private readonly specPresses = latest();
  /** Whose list is in sight; empty for a visitor's. */
  private customerId = globals.customerId;
  /** Whose pieces the lines in sight have. */
  private shownTo = globals.customerId;
  /** When the counts in sight were asked for, by SKU. One that is pressed outlasts later answers until it is written. */
  private countedAt: ReadonlyMap<string, number> = new Map();
  /** What was ticked when the shop ended the customer's login. */
  private ticked: readonly ListedSku[] = [];
  private readonly pressed = new PressedCounts((skuId, count) => this.writeCount(skuId, count));

  bindActor() {
    return [new PurchaseListActor(), new PurchasePanelActor()];
  }

  /** The login under the list has ended, or has come back. */
  isAnothers(): boolean {
    return !globals.needLogin && this.customerId !== globals.customerId;
  }

  async start(): Promise<boolean> {
    if (this.isAnothers()) this.changeOwner();
    this.wait(VAS.fetchIepInfo()).then((iepDetail) => this.set({ iepDetail }), tipped);
    if (isLoginOrNotOpen()) await this.wait(waitingMerged());
    return this.init();
  }

  /** Without a login there is the visitor's own list only. The customer's ticks come back with the customer. */
  private changeOwner(): void {
    const { skus } = this.state();
    const hasEnded = !globals.customerId;
    if (hasEnded) {
      this.pressed.drop();
      this.set({ ...new PurchaseListActor().defaultState(), ...new PurchasePanelActor().defaultState() });
    } else {
      this.set({ skus: [...this.ticked, ...skus] });
    }
    this.ticked = hasEnded ? skus.filter(({ checked }) => checked) : [];
    this.customerId = globals.customerId;
  }

  /** Has the list priced for what is ticked now. Answers whether it is up to date then. */
  init(): Promise<boolean> {
    this.loading = this.load();
    return this.loading;
  }

  private async load(): Promise<boolean> {
    const isLast = this.loads();
    // What is shown is written first: the answer would take it back.
    clearTimeout(this.settling);
    await this.pressed.deliver();
    this.hasNewCounts = false;
    // Ticks of a visitor outlast the login only if the first answer after it knows their goods.
    if (isLoginOrNotOpen()) await this.wait(guestListMerged());
    const goodsInfoIds = this.state().skus.flatMap((sku) => (sku.checked ? sku.goodsInfoId : []));
    if (!goodsInfoIds.length) this.set({ getPriceInfoFlag: false });
    const owner = globals.customerId;
    const now = performance.now();
    const answer = await (isLoginOrNotOpen() ? this.read(purchaseBaseController.info.ask({ goodsInfoIds })) : this.priceGuestList(goodsInfoIds));
    const customerInfo = Number(answer?.totalBuyPoint ?? 0) && isLoginOrNotOpen() ? await this.findPoints() : 0;
    if (!isLast()) return this.loading;
    this.set({ isOutdated: !answer });
    if (!answer) return false;
    if (this.shownTo !== owner) this.pressed.drop();
    this.shownTo = owner;
    const isPressed = (skuId: string) => this.pressed.of(skuId) !== undefined;
    this.countedAt = new Map(answer.goodsInfos?.map(({ goodsInfoId: id }) => [id, (isPressed(id) && this.countedAt.get(id)) || now]));
    this.show(answer, customerInfo);
    if (goodsInfoIds.length) this.set({ getPriceInfoFlag: true });
    this.priced = this.isWritten() ? linesOf(this.state()) : '';
    const { length } = this.state().skus;
    if (length !== this.kinds) msg.emit('purchaseNum:refresh');
    this.kinds = length;
    return true;
  }

  private async priceGuestList(goodsInfoIds: string[]): Promise<PurchaseResponse | null> {
    const list = await guestList();
    if (!list.lines.length) return { goodsInfos: [] };
    const request = { goodsInfoDTOList: [...list.lines], goodsInfoIds, goodsMarketingDTOList: [...list.marketings] };
    const answer = await this.read(purchaseBaseController.frontInfo.ask(request));
    if (answer) void guestListPriced(list, answer);
    return answer;
  }

  private async findPoints(): Promise<number> {
    const customer = await this.read(customerBaseController.findCustomerCenterInfo.ask(), optional);
    return Number(customer?.pointsAvailable ?? 0);
  }

  private show(answer: PurchaseResponse, customerInfo: number): void {
    const { skus: known, edit, storeMarketing: marketingBefore, selectedMarketingGifts, giftDraft } = this.state();
    const { appointmentSaleVOList, bookingSaleVOList, storeMarketingMap: storeMarketing = {} } = answer;
    const sales = { appointmentSaleVOList, bookingSaleVOList };
    const skus = (answer.goodsInfos ?? []).map((sku): ListedSku => {
      const { checked = false, error } = known.find(({ goodsInfoId }) => goodsInfoId === sku.goodsInfoId) ?? {};
      return withProblem({
        ...sku,
        goodsStatus: Number(sku.goodsStatus ?? goodsStatus.available) as GoodsStatus,
        buyCount: this.pressed.of(sku.goodsInfoId) ?? sku.buyCount,
        checked: checked && (edit || !isWaiting(sku, sales)),
        error: checked ? error : undefined,
      });
    });
    const next = {
      skus,
      spus: answer.goodses?.length ? answer.goodses : firstOf(skus, 'goodsId'),
      intervalPrices: answer.goodsIntervalPrices ?? [],
      stores: storesOf(skus, answer.stores),
      storeCouponMap: answer.storeCouponMap ?? {},
      storeMarketing,
      goodsMarketingMap: answer.goodsMarketingMap ?? {},
      goodsMarketings: answer.goodsMarketings ?? [],
      sales,
      showDistributeCommission: !!answer.selfBuying,
      selectedMarketingGifts: keptGifts(selectedMarketingGifts, marketingBefore, storeMarketing),
      giftDraft: keptGifts(giftDraft, marketingBefore, storeMarketing),
      tradePrice: answer.tradePrice ?? 0,
      totalBuyPoint: Number(answer.totalBuyPoint ?? 0),
      customerInfo,
    };
    this.set(withSameParts(this.state(), next));
  }

  // Ticks

  private tick(checkedOf: (sku: ListedSku) => boolean | undefined): void {
    this.set({ skus: this.state().skus.map((sku) => (checkedOf(sku) === sku.checked ? sku : { ...sku, checked: !sku.checked })) });
    void this.init();
  }

  checkSku(skuId: string): void {
    this.tick((sku) => (sku.goodsInfoId === skuId ? !sku.checked : sku.checked));
  }

  /** Ticks all goods of a store that can be, or clears them. */
  checkStore(storeId: Id, checked: boolean): void {
    const { edit, sales, stores } = this.state();
    const goodsIds = stores.find((store) => sameId(store.storeId, storeId))?.goodsIds;
    this.tick((sku) => (goodsIds?.includes(sku.goodsId) && isSelectable(sku, edit, sales) ? checked : sku.checked));
  }

  checkAll(checked: boolean): void {
    const { edit, sales } = this.state();
    this.tick((sku) => (isSelectable(sku, edit, sales) ? checked : sku.checked));
  }

  /** Enters or leaves the edit mode. Only what can be ordered stays ticked. */
  change(): void {
    const { edit, sales } = this.state();
    this.set({ edit: !edit });
    this.tick((sku) => sku.checked && (!edit || isSelectable(sku, false, sales)));
  }

  // Counts

  changeSkuNum(buyCount: number, skuId: string): void {
    if (!buyCount) return;
    this.pressed.press(skuId, buyCount);
    this.set({ skus: this.state().skus.map((sku) => (sku.goodsInfoId === skuId ? withProblem({ ...sku, buyCount }) : sku)) });
    clearTimeout(this.settling);
    this.settling = setTimeout(() => void this.deliverCounts(), SETTLED);
  }

  /** Counts that were asked for before lack these pieces: one that is pressed on them would take the pieces off again. */
  linesAdded(lines: readonly PurchaseLine[], since: number): void {
    const skus = this.state().skus.map((sku) => {
      const added = lines.find(({ goodsInfoId }) => sameId(goodsInfoId, sku.goodsInfoId));
      if (!added || this.countedAt.get(sku.goodsInfoId)! > since) return sku;
      const buyCount = Number(sku.buyCount) + Number(added.buyCount);
      if (this.pressed.of(sku.goodsInfoId) !== undefined) this.pressed.press(sku.goodsInfoId, buyCount);
      return withProblem({ ...sku, buyCount });
    });
    this.set({ skus });
  }

  /** Answers false if nobody knows whether the list has the count. */
  private async writeCount(goodsInfoId: string, goodsNum: number): Promise<boolean> {
    if (this.isAnothers()) return true;
    // Still the visitor's lines: the customer may have other pieces of them, and a login is handing these on.
    if (globals.customerId && this.shownTo !== globals.customerId) return (this.hasNewCounts = true);
    if (isLoginOrNotOpen()) {
      const answer = await this.send(purchaseBaseController.edit.ask({ goodsInfoId, goodsNum, verifyStock: false }), { codes: 'all' });
      if (!answer) return false;
      if (answer.code !== config.SUCCESS_CODE) tip(reasonOf(answer));
      else {
        this.hasNewCounts = true;
        msg.emit('purchase:counted', goodsInfoId);
      }
    } else if (await putPurchase(goodsInfoId, goodsNum)) {
      this.hasNewCounts = true;
      // As `send` does for a customer's.
      if (!this.isOnTop()) msg.emit('page:outdated');
    } else {
      tip('操作失败');
    }
    return true;
  }

  /** The shop knows the counts of what is ordered. It may never take that of another line. */
  private isWritten(): boolean {
    return !orderedSkus(this.state().skus).some(({ goodsInfoId }) => this.pressed.of(goodsInfoId) !== undefined);
  }

  /** Writes the pressed counts now. A refused one stays on show until the next load. */
  async deliverCounts(): Promise<void> {
    clearTimeout(this.settling);
    await this.pressed.deliver();
    if (this.hasNewCounts) this.ifOnTop(() => void this.init());
  }

  // Lines that go

  async deletePurchase(): Promise<void> {
    const goodsInfoIds = this.state().skus.flatMap((sku) => (sku.checked && sku.goodsStatus !== goodsStatus.invalid ? sku.goodsInfoId : []));
    if (!goodsInfoIds.length) return tip('请选择要删除的商品');
    // A count that is written after the deletion would bring the goods back.
    this.pressed.drop(goodsInfoIds);
    await this.pressed.deliver();
    const isDeleted = isLoginOrNotOpen()
      ? await this.send(purchaseBaseController.delete_.ask({ goodsInfoIds }), optional)
      : await delPurchase(goodsInfoIds);
    if (isDeleted) return this.linesGone('删除成功！');
    // The answer may only be late, or the goods gone already.
    const isGone = (await this.init()) && !this.state().skus.some((sku) => goodsInfoIds.includes(sku.goodsInfoId));
    tip(isGone ? '删除成功！' : '删除失败，请重试！');
  }

  private async linesGone(text: string): Promise<void> {
    tip(text);
    msg.emit('purchaseNum:refresh');
    await this.init();
  }

  async cleanInvalidGoods(): Promise<void> {
    if (isLoginOrNotOpen()) {
      if (!(await this.send(purchaseBaseController.clearLoseGoods_.ask()))) return;
    } else if (!(await delPurchase((await guestList()).lines.flatMap((line) => (line.invalid ? line.goodsInfoId : []))))) {
      return tip('操作失败');
    }
    await this.linesGone('清空失效商品成功');
  }

  // Promotions and gifts

  showModal(popoverParam: Popover): void {
    this.set({ popoverParam, giftDraft: this.state().selectedMarketingGifts });
  }

  closeModal(): void {
    this.set({ popoverParam: null });
  }

  async chooseSkuMarketing(skuId: string, marketingId: Id): Promise<void> {
    if (isLoginOrNotOpen()) {
      if (!(await this.send(purchaseBaseController.modifyGoodsMarketing.ask(skuId, marketingId)))) return;
    } else if (!(await putSkuMarketingCache(skuId, marketingId))) {
      return tip('操作失败');
    }
    await this.init();
  }

  checkGift(offered: OfferedGift): void {
    const next = withGift(this.state().giftDraft, offered);
    if (typeof next === 'string') tip(next);
    else this.set({ giftDraft: next });
  }

  chooseGift(): void {
    this.set({ selectedMarketingGifts: this.state().giftDraft, popoverParam: null });
  }

  // Coupons

  /** The coupons for the lines of a store. */
  async changeCoupon(storeId: Id): Promise<void> {
    this.couponStore = storeId;
    // The buyer may have opened something else while waiting.
    if ((await this.showCouponList()) && !isAnyLayerUp()) this.ifOnTop(() => this.set({ couponShow: true }));
  }

  private async showCouponList(): Promise<boolean> {
    const { skus, stores } = this.state();
    const goodsIds = stores.find((store) => sameId(store.storeId, this.couponStore))?.goodsIds;
    const ids = skus.flatMap((sku) => (sku.goodsStatus !== goodsStatus.invalid && goodsIds?.includes(sku.goodsId) ? sku.goodsInfoId : []));
    const { listCouponForGoodsList, listCouponForGoodsListFront } = couponInfoController;
    const answer = await this.ask((isLoginOrNotOpen() ? listCouponForGoodsList : listCouponForGoodsListFront).ask(ids));
    if (answer) this.set({ couponList: answer.context?.couponViews ?? [], storeList: answer.context?.storeMap ?? {} });
    return !!answer;
  }

  async receiveCoupon(couponInfoId: string, couponActivityId: string): Promise<void> {
    await this.send(couponCodeBaseController.customerFetchCoupon.ask({ couponInfoId, couponActivityId }));
    // A refused one is gone or held already, which the new list shows.
    await this.showCouponList();
  }

  closeCoupon(): void {
    this.set({ couponShow: false });
    void this.init();
  }

  // Another spec of a line

  async onSkuChange(skuId: string): Promise<void> {
    const isLast = this.specPresses();
    const { pageDetail, unLoginDetail } = goodsBaseController;
    const detail = await this.read((isLoginOrNotOpen() ? pageDetail : unLoginDetail).ask(skuId));
    // A count that is written after the change would bring the line back.
    await this.pressed.deliver();
    // Right after a login the lines are still the visitor's.
    if (!detail || (this.shownTo !== globals.customerId && !(await this.init()))) return;
    const replaced = this.state().skus.find(({ goodsInfoId }) => goodsInfoId === skuId);
    if (!replaced || this.pressed.of(skuId) !== undefined || !isLast() || isAnyLayerUp()) return;
    this.ifOnTop(() => this.set({ replaced, spuContext: { ...detail, skuId }, showRetailSaleVisible: true }));
  }

  /** Another SKU takes the tick of the line over that it has taken the place of. */
  lineReplaced(line: Id, by: string): void {
    const { skus } = this.state();
    const ticked = skus.find((sku) => sku.checked && sameId(sku.goodsInfoId, line));
    if (ticked) this.set({ skus: [...skus.filter((sku) => sku !== ticked && sku.goodsInfoId !== by), { ...ticked, goodsInfoId: by }] });
  }

  changeRetailSaleVisible(showRetailSaleVisible: boolean): void {
    this.set({ showRetailSaleVisible });
  }

  // The order

  async toConfirm(): Promise<void> {
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible');
    const seen = this.state();
    const isPriced = this.priced === linesOf(seen);
    if (new Set(orderedSkus(seen.skus).map((sku) => String(sku.storeId))).size > 1) return tip('一次只能提交同一个商家的商品');
    // Another device may have changed or ordered the list since it was loaded, or a promotion ended.
    if (!(await this.init()) || !this.isWritten()) return;
    const list = this.state();
    if (orderInSight(list, isPriced) !== orderInSight(seen, isPriced)) return tip('购物车已更新，请核对后再下单');
    if (this.bigQuery(disableOrderQL)) return;
    await this.confirm({ ...stagedPurchase(list), forceConfirm: false });
  }

  private async confirm(request: PurchaseConfirmRequest): Promise<void> {
    const answer = await this.ifOnTop(() => this.send(tradeBaseController.confirm.ask(request), { codes: 'all' }));
    if (!answer) return;
    const { code, message } = answer;
    if (code === config.SUCCESS_CODE) return this.ifOnTop(() => openConfirmation('OrderConfirm'));
    if (code !== LAPSED) return this.ifOnTop(() => Alert({ text: refusals[code] ?? message, fn: () => void this.init() }));
    const question = { title: '优惠失效提醒', text: message, okText: '继续下单', cancelText: '重新下单' };
    if (await this.ifOnTop(() => isSure(question))) return this.confirm({ ...request, forceConfirm: true });
    await this.init();
  }
}
