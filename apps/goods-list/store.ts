/*
 * Builds the store of the goods list page on MallGoodsStore, adding the page's own actor and the
 * add button's action.
 */
import { goodsBaseController } from '../../api/goods/operations';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { goTo, type PageParams } from '../../core/pages';
import { MallGoodsActor, MallGoodsStore } from '../../zokit/goods-list/mall-store';
import { GoodsListPageActor } from '../../zokit/goods-list/store';

export class GoodsListStore extends MallGoodsStore {
  bindActor() {
    return [new GoodsListPageActor(), new MallGoodsActor()];
  }

  init(params: Partial<PageParams['GoodsListWithoutBottom']>): Promise<boolean> {
    return this.loadGoods(params);
  }

  /**
   * The detail request starts only for those who may see it; others get the login prompt and
   * afterwards go to the SKU's page, not to the chooser.
   */
  async querySpuAndOpenSpec(skuId: string): Promise<void> {
    if (isLoginOrNotOpen()) await this.chooseSpec(skuId, goodsBaseController.detail.ask(skuId));
    else msg.emit('loginModal:toggleVisible', { callBack: () => goTo('GoodsDetail', { skuId }) });
  }
}
