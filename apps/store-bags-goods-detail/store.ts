import type { Id } from '../../api/client';
import { distributionController } from '../../api/distribution/operations';
import { goodsBaseController } from '../../api/goods/operations';
import { sameId } from '../../api/ids';
import { tradeBaseController } from '../../api/orders/operations';
import { config } from '../../core/config';
import { isLoginOrNotOpen } from '../../core/login-state';
import { replaceByConfirmation } from '../../zokit/checkout/open-confirmation';
import { GoodsPageActor } from '../../zokit/goods-detail/actor';
import { GoodsPageStore } from '../../zokit/goods-detail/store';

export class StoreBagsGoodsDetailStore extends GoodsPageStore {
  bindActor() {
    return [new GoodsPageActor()];
  }

  async init(skuId?: Id): Promise<boolean> {
    if (!skuId) return this.leave();
    // Goods that are on show are looked at once more as they are bought.
    if (!this.state().goodsInfo.goodsInfoId && !(await this.verify(skuId))) return false;
    const { detail, unLoginDetail } = goodsBaseController;
    if (!(await this.openGoods((isLoginOrNotOpen() ? detail : unLoginDetail).ask(skuId), skuId))) return false;
    // Another SKU of the goods makes nobody a distributor.
    if (!sameId(this.state().goodsInfo.goodsInfoId, skuId)) return this.leave();
    void this.loadFacts();
    return true;
  }

  /** There is no heart on the page. */
  protected override skuShown(): void {}

  /** Whether the SKU still makes its buyer a distributor. False: could not ask. One that doesn't ends the visit. */
  private async verify(skuId: Id): Promise<boolean> {
    const answer = await this.ask(distributionController.verifyStoreBagsSku.ask(skuId), { codes: 'all' });
    if (answer && answer.code !== config.SUCCESS_CODE) return this.turnAway('很抱歉，商品已失效,请重新选择');
    return !!answer;
  }

  async immediateBuy(): Promise<void> {
    const { goodsInfoId } = this.state().goodsInfo;
    if (!(await this.verify(goodsInfoId))) return;
    // Whoever is elsewhere by now may be buying something else.
    const answer = await this.ifOnTop(() => this.send(tradeBaseController.storeBagsBuy.ask({ goodsInfoId })));
    if (answer) this.ifOnTop(() => replaceByConfirmation('OrderConfirm'));
  }
}
