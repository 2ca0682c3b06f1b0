import { goodsSort, type EsGoodsInfoQueryRequest } from '../../api/goods/lists';
import type { PageParams } from '../../core/pages';
import { QL } from '../../core/quorra';
import { distributionRequestQL } from '../../zokit/distribution/goods-page';
import { MallGoodsActor, MallGoodsStore } from '../../zokit/goods-list/mall-store';
import { GoodsListPageActor } from '../../zokit/goods-list/store';

/** The newest goods come first until another order is chosen. */
export const requestQL = QL('request', [
  distributionRequestQL,
  (request: EsGoodsInfoQueryRequest): EsGoodsInfoQueryRequest => ({ ...request, sortFlag: request.sortFlag || goodsSort.newest }),
]);

export class DistributionGoodsListStore extends MallGoodsStore {
  bindActor() {
    return [new GoodsListPageActor(), new MallGoodsActor()];
  }

  init(params: Partial<PageParams['DistributionGoodsList']>): void {
    this.beginGoods(params);
    this.loadTerms();
  }
}
