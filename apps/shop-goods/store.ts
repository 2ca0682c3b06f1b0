import { distributorGoodsInfoController } from '../../api/distribution/operations';
import type { EsGoodsInfoQueryRequest } from '../../api/goods/lists';
import type { GoodsInfo } from '../../api/goods/records';
import { msg, tip } from '../../core/msg';
import type { PageParams } from '../../core/pages';
import { Actor, QL } from '../../core/quorra';
import { distributionRequestQL } from '../../zokit/distribution/goods-page';
import type { GoodsFilters } from '../../zokit/goods-list/filters';
import { MallGoodsActor, MallGoodsStore } from '../../zokit/goods-list/mall-store';
import { GoodsListPageActor } from '../../zokit/goods-list/store';

interface ShopGoodsState {
  /** Whether a SKU is in the own shop, where that has changed since its row was loaded. */
  joined: Readonly<Record<string, { isIn: boolean }>>;
}

class ShopGoodsActor extends Actor<ShopGoodsState> {
  defaultState(): ShopGoodsState {
    return { joined: {} };
  }
}

export const requestQL = QL('request', [
  distributionRequestQL,
  'filters',
  (request: EsGoodsInfoQueryRequest, { selectHideGoods }: GoodsFilters): EsGoodsInfoQueryRequest => ({
    ...request,
    hideSelectedDistributionGoods: selectHideGoods,
  }),
]);

export class ShopGoodsStore extends MallGoodsStore<ShopGoodsActor> {
  /** How often the shop's goods have changed. */
  private changes = 0;

  bindActor() {
    return [new GoodsListPageActor(), new MallGoodsActor(), new ShopGoodsActor()];
  }

  init(params: Partial<PageParams['ShopGoods']>): void {
    this.beginGoods(params);
  }

  async addDistributorGoods({ goodsInfoId, goodsId = '', storeId = '' }: GoodsInfo): Promise<void> {
    if (await this.send(distributorGoodsInfoController.add.ask({ goodsInfoId, goodsId, storeId }))) this.changed(goodsInfoId, true);
  }

  async delDistributorGoods({ goodsInfoId }: GoodsInfo): Promise<void> {
    if (await this.send(distributorGoodsInfoController.deleteF.ask({ goodsInfoId }))) this.changed(goodsInfoId, false);
  }

  /** They will tell by themselves what has changed until now. */
  rowsAsked(): () => void {
    const known = this.state().joined;
    return () => this.set({ joined: Object.fromEntries(Object.entries(this.state().joined).filter(([skuId, one]) => known[skuId] !== one)) });
  }

  /** Goods that were added leave a list without the shop's own. */
  losses(): number {
    return this.state().filters.selectHideGoods ? this.changes : 0;
  }

  private changed(goodsInfoId: string, isIn: boolean): void {
    this.changes += 1;
    tip(isIn ? '添加成功' : '删除成功');
    msg.emit('ownShop:changed');
    this.set({ joined: { ...this.state().joined, [goodsInfoId]: { isIn } } });
  }
}
