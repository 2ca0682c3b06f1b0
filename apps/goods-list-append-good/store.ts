import type { Id } from '../../api/client';
import type { DemandSku } from '../../api/demands/records';
import { readSkus } from '../../api/demands/rules';
import type { EsGoodsInfoQueryRequest } from '../../api/goods/lists';
import { sameId } from '../../api/ids';
import type { PageParams } from '../../core/pages';
import { Actor, QL } from '../../core/quorra';
import { MallGoodsActor, MallGoodsStore, mallRequestQL } from '../../zokit/goods-list/mall-store';
import { GoodsListPageActor } from '../../zokit/goods-list/store';

interface SelectionState {
  storeId: Id;
  /** Goes back to the sheet: its own goods without those unticked here, then those ticked here. */
  addGoodsInfos: readonly DemandSku[];
}

class SelectionActor extends Actor<SelectionState> {
  defaultState(): SelectionState {
    return { storeId: '', addGoodsInfos: [] };
  }
}

/** Also of goods that the list doesn't show. */
export const idsQL = QL('ids', ['addGoodsInfos', (chosen: readonly DemandSku[]): readonly string[] => chosen.map(({ goodsInfoId }) => String(goodsInfoId))]);

/** Goods of the sheet's store that there are. */
export const requestQL = QL('request', [
  mallRequestQL,
  'storeId',
  (request: EsGoodsInfoQueryRequest, storeId: Id): EsGoodsInfoQueryRequest => ({ ...request, storeId, stockFlag: 1 }),
]);

export class GoodsListAppendGoodStore extends MallGoodsStore<SelectionActor> {
  /** The sheet's own goods, with the counts that were set there. */
  private sheet: readonly DemandSku[] = [];

  bindActor() {
    return [new GoodsListPageActor(), new MallGoodsActor(), new SelectionActor()];
  }

  init({ skus, storeId, cateId, queryString }: Partial<PageParams['GoodsListAppendGood']>): Promise<boolean> {
    const addGoodsInfos = readSkus(skus);
    // Before anything is asked: whatever fails, the sheet keeps its goods.
    if (!this.state().storeId) this.set({ storeId: addGoodsInfos[0]?.storeId ?? storeId ?? '', addGoodsInfos });
    this.sheet = addGoodsInfos;
    return this.loadGoods({ cateId, queryString });
  }

  handleChecked(sku: DemandSku): void {
    const { addGoodsInfos } = this.state();
    const isOther = ({ goodsInfoId }: DemandSku) => !sameId(goodsInfoId, sku.goodsInfoId);
    const others = addGoodsInfos.filter(isOther);
    // The list tells how many are on the purchase list, which is no matter of the sheet.
    const chosen = this.sheet.find((line) => !isOther(line)) ?? { ...sku, buyCount: undefined };
    const added = others.length === addGoodsInfos.length ? [chosen] : [];
    this.set({ addGoodsInfos: [...others, ...added] });
  }
}
