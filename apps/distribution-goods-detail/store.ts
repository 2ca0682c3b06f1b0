/*
 * Opens goods within a distributor's shop. init first asks whether the shop is still open and only
 * then for the goods; store, facts and base settings follow without being waited for. What the
 * shared goods page needs comes from GoodsPageStore, while this class adds the wholesale chooser's
 * flag and the choice between the two choosers.
 */
import type { Id } from '../../api/client';
import { distributionController } from '../../api/distribution/operations';
import { goodsBaseController } from '../../api/goods/operations';
import { config } from '../../core/config';
import { globals } from '../../core/globals';
import { Actor } from '../../core/quorra';
import { GoodsPageActor } from '../../zokit/goods-detail/actor';
import { isWholesale } from '../../zokit/goods-detail/shown-goods';
import { GoodsPageStore } from '../../zokit/goods-detail/store';

class DistributionGoodsActor extends Actor<{ showWholeSaleVisible: boolean }> {
  defaultState() {
    return { showWholeSaleVisible: false };
  }
}

export class DistributionGoodsDetailStore extends GoodsPageStore<DistributionGoodsActor> {
  bindActor() {
    return [new GoodsPageActor(), new DistributionGoodsActor()];
  }

  async init(goodsId?: Id, skuId?: Id): Promise<boolean> {
    if (!goodsId || !skuId) return this.leave();
    const { customerId } = globals;
    // The login has just ended.
    if (!customerId) return false;
    // With all codes let through, a refusal comes back as an answer whose code can be read below;
    // no answer at all means that opening can be tried again.
    const status = await this.ask(distributionController.checkStatus.ask(), { codes: 'all' });
    if (!status) return false;
    const isRefused = status.code !== config.SUCCESS_CODE;
    // Goods that are on show stay: the shop may only be busy.
    if (isRefused && this.state().goodsInfo.goodsInfoId) return false;
    // The context may be a boolean or a number, as Number(true) is 1; false, 0 and a missing value
    // all count as closed.
    if (isRefused || Number(status.context) !== 1) return this.turnAway('该店铺已失效，不可在店铺内购买商品');
    if (!(await this.openGoods(goodsBaseController.shopGoodsDetail.ask(customerId, goodsId, skuId), skuId))) return false;
    void this.loadStore();
    void this.loadFacts();
    void this.fetchBaseConfig();
    return true;
  }

  changeWholesaleVisible(showWholeSaleVisible: boolean): void {
    this.set({ showWholeSaleVisible });
  }

  /** Opens the chooser that puts the goods on the purchase list. */
  choose(): void {
    if (isWholesale(this.state().goods)) this.changeWholesaleVisible(true);
    else this.changeRetailSaleVisible(true);
  }
}
