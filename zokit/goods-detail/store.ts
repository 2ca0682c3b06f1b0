import type { Id } from '../../api/client';
import { couponCodeBaseController, couponInfoController } from '../../api/coupons/operations';
import { customerDeliveryAddressBaseController as favourites } from '../../api/customers/operations';
import type { GoodsSpuDetail } from '../../api/goods/detail';
import { goodsBrandController, goodsInfoBaseController } from '../../api/goods/operations';
import type { GoodsInfo } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import { pictureUrls } from '../../api/json-text';
import { qQServiceController, systemController } from '../../api/system/operations';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { latest } from '../../core/latest';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { myPvUvStatis } from '../../core/page-view';
import { goTo, replaceWith } from '../../core/pages';
import { type AnyActor, SharedStore } from '../../core/quorra';
import { optional } from '../../core/visit';
import { findStore } from '../biz/find-store';
import { isAnyLayerUp } from '../overlay/layer';
import { turnAway } from '../overlay/turn-away';
import type { GoodsPageActor } from './actor';
import { isWholesale, picturesWith, showGoods } from './shown-goods';

/**
 * What goods pages load and do alike. A page extends it with actors of its own, opens its goods with `openGoods` and
 * then loads what stands around it: none of that keeps the page from showing.
 */
export abstract class GoodsPageStore<A extends AnyActor = never> extends SharedStore<GoodsPageActor, A> {
  private readonly followQuestions = latest();
  private wasRefused = false;

  /**
   * Shows the goods that is asked for, on one of its SKUs; one that is gone takes the page along. False: could not ask, or a
   * goods that is on show was refused for the first time, by a shop that may only be busy.
   */
  protected async openGoods(request: Promise<ResponseEnvelope<GoodsSpuDetail>>, skuId: Id | undefined, pointsGoodsId?: Id): Promise<boolean> {
    const { goodsInfo: before } = this.common.state();
    // Questions that are on their way together meet the same busy moment.
    const { wasRefused } = this;
    const answer = await this.ask(request, { codes: 'all' });
    if (!answer) return false;
    const isRefused = answer.code !== config.SUCCESS_CODE;
    const isKept = isRefused && !!before.goodsInfoId && !wasRefused;
    this.wasRefused = isRefused;
    if (isKept) return false;
    const detail = isRefused ? null : answer.context;
    const { goodsInfo: now } = this.common.state();
    // What the buyer has chosen meanwhile stays.
    const shown = detail?.goods && detail.goodsInfos?.length ? showGoods(detail, now === before ? skuId : now.goodsInfoId) : null;
    if (!shown) return this.leave(pointsGoodsId);
    this.transaction(() => {
      this.common.set(shown);
      this.skuShown(shown.goodsInfo, !sameId(shown.goodsInfo.goodsInfoId, now.goodsInfoId));
    });
    myPvUvStatis('GoodsDetail', shown.goodsInfo.goodsInfoId, shown.goods.companyInfoId);
    return true;
  }

  /** Makes way for the page that says that the goods is gone. Never comes back: this one neither opens nor fails any more. */
  protected leave(pointsGoodsId?: Id): Promise<never> {
    return this.makeWay(() => replaceWith('GoodsEmpty', { pointsGoodsId }));
  }

  /** Tells why nobody can buy the goods here, and leads to the my page. Never comes back either. */
  protected turnAway(text: string): Promise<never> {
    return turnAway(this, { text, fn: () => goTo('UserCenter') });
  }

  /**
   * Runs for each SKU that comes on show, also when it is renewed there, to take what its record tells and to ask for the
   * rest. `isOther`: what is known is about another one.
   */
  protected skuShown(_: GoodsInfo, isOther: boolean): void {
    // One press on the heart of another SKU would otherwise take this one out.
    if (isOther && !isWholesale(this.common.state().goods)) this.common.set({ follow: false });
    void this.fetchFollow();
  }

  /** Brand and properties, which stand above the description. */
  protected async loadFacts(): Promise<void> {
    const { brandId, cateId } = this.common.state().goods;
    const [brand, props] = await Promise.all([
      brandId ? this.ask(goodsBrandController.findById.ask(brandId), optional) : null,
      cateId ? this.ask(goodsInfoBaseController.propsList.ask(cateId), optional) : null,
    ]);
    if (brand) this.common.set({ goodsBrand: brand.context ?? null });
    if (props) this.common.set({ goodsProps: props.context ?? [] });
  }

  protected async loadStore(): Promise<void> {
    const { storeId } = this.common.state().goodsInfos[0]!;
    if (storeId === undefined) return;
    const service = this.ask(qQServiceController.qqDetail.ask(storeId, 2));
    // One that is known stays: a refusal, maybe of a busy shop, would take the page away.
    if (!this.common.state().store) this.common.set({ store: await findStore(this, storeId) });
    const answer = await service;
    if (!answer && this.common.state().serviceFlag) return;
    const { qqOnlineServerRop, qqOnlineServerItemRopList } = answer?.context ?? {};
    this.common.set({ serviceFlag: sameId(qqOnlineServerRop?.effectiveApp, 1) && !!qqOnlineServerItemRopList?.length });
  }

  /** Where shared links lead, and whose logo posters bear. */
  protected async fetchBaseConfig(): Promise<void> {
    const answer = await this.ask(systemController.findBaseConfig.ask());
    if (!answer) return;
    const { mobileWebsite = '', pcLogo } = answer.context ?? {};
    this.common.set({ h5Url: mobileWebsite.replace(/\/$/, ''), logo: pictureUrls(pcLogo)[0] ?? '' });
  }

  /** The favourite that stands for the goods: the first SKU of a wholesale goods. */
  private followed(): Id {
    const { goods, goodsInfos, goodsInfo } = this.common.state();
    return (isWholesale(goods) ? goodsInfos[0]! : goodsInfo).goodsInfoId;
  }

  async fetchFollow(): Promise<void> {
    if (!isLoginOrNotOpen()) return;
    const isLast = this.followQuestions();
    const answer = await this.ask(favourites.info.ask({ goodsInfoId: String(this.followed()) }), optional);
    if (answer && isLast()) this.common.set({ follow: Number(answer.context?.goodsInfos?.totalElements) > 0 });
  }

  async changeFollow(follow: boolean, goodsInfoId: Id): Promise<void> {
    const isLast = this.followQuestions();
    const request = follow ? favourites.add.ask({ goodsInfoId }) : favourites.delete_.ask({ goodsInfoIds: [goodsInfoId] });
    // Another SKU may be on show by now.
    if ((await this.send(request)) && isLast()) this.common.set({ follow });
  }

  /** The heart. A visitor logs in first, after which the page loads anew. */
  async collect(): Promise<void> {
    if (isLoginOrNotOpen()) await this.changeFollow(!this.common.state().follow, this.followed());
    else msg.emit('loginModal:toggleVisible');
  }

  changeRetailSaleVisible(showRetailSaleVisible: boolean): void {
    this.common.set({ showRetailSaleVisible });
  }

  /** Shows the SKU that the buyer has chosen in a chooser. Its values may name none yet. */
  changeSpecVisibleAndRender(sku: Partial<GoodsInfo>): void {
    if (!sku.goodsInfoId) return;
    const goodsInfo = sku as GoodsInfo;
    const isOther = !sameId(goodsInfo.goodsInfoId, this.common.state().goodsInfo.goodsInfoId);
    const images = picturesWith(this.common.state().images, goodsInfo);
    this.transaction(() => {
      this.common.set({ goodsInfo, images, couponLabels: goodsInfo.couponLabels ?? [], showVideo: false, ifPlay: false });
      this.skuShown(goodsInfo, isOther);
    });
    // What leads back to the goods finds the page by the SKU that it shows.
    msg.emit('router: setParams', { skuId: sku.goodsInfoId });
  }

  startPlay(): void {
    this.common.set({ showVideo: true, ifPlay: true });
  }

  closeVideo(): void {
    this.common.set({ showVideo: false });
  }

  pauseVideo(): void {
    this.common.set({ ifPlay: false });
  }

  playVideo(): void {
    this.common.set({ ifPlay: true });
  }

  changeShareModal(): void {
    this.common.set({ showShare: !this.common.state().showShare });
  }

  /** Answers whether the coupons on offer are there. */
  async fetchCouponInfos(): Promise<boolean> {
    const { goods, goodsInfos, goodsInfo } = this.common.state();
    const offers = couponInfoController;
    const isBuyer = isLoginOrNotOpen();
    const request = isWholesale(goods)
      ? (isBuyer ? offers.listCouponForGoodsList : offers.listCouponForGoodsListFront).ask(goodsInfos.map((sku) => sku.goodsInfoId))
      : (isBuyer ? offers.listCouponForGoodsDetail : offers.listCouponForGoodsDetailFront).ask(goodsInfo.goodsInfoId);
    const answer = await this.ask(request);
    if (answer) this.common.set({ couponInfos: answer.context?.couponViews ?? [] });
    return !!answer;
  }

  async changeCoupon(): Promise<void> {
    if (this.common.state().couponShow) this.closeCouponModal();
    // The buyer may have opened something else while waiting.
    else if ((await this.fetchCouponInfos()) && this.isOnTop() && !isAnyLayerUp()) this.common.set({ couponShow: true });
  }

  closeCouponModal(): void {
    this.common.set({ couponShow: false });
  }

  /** Takes a coupon. A refused one is gone or held already, which the new list shows. */
  async receiveCoupon(couponInfoId: string, couponActivityId: string): Promise<void> {
    await this.send(couponCodeBaseController.customerFetchCoupon.ask({ couponInfoId, couponActivityId }));
    await this.fetchCouponInfos();
  }
}
