import { isMeasured } from '../../../api/goods/rules';
import { isOfLine, supplierType } from '../../../api/orders/codes';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { PointsExchangeChoose } from '../../../zokit/goods-choose/points-choose';
import { ZORetailChoose } from '../../../zokit/goods-choose/retail-choose';
import type { Sale } from '../sale';
import type { GoodsDetailStore } from '../store';

const shown = relaxed<GoodsDetailStore>()({
  spuContext: 'spuContext',
  goods: 'goods',
  goodsInfo: 'goodsInfo',
  iepDetail: 'iepDetail',
  isPay: 'isPay',
  isDemand: 'isDemand',
  pointsGoodsId: 'pointsGoodsId',
  showRetailSaleVisible: 'showRetailSaleVisible',
  pointsExchangeVisible: 'pointsExchangeVisible',
  changeRetailSaleVisible: noop,
  changePointsExchangeVisible: noop,
  changeSpecVisibleAndRender: noop,
  didConfirm: noop,
});

/** Chooses another SKU of the goods and how many of it. Wholesale goods are sold here by the single SKU too. */
export const GoodsChoosers = Relax(({ relaxProps, sale: { flash, awaitsFlash } }: Relaxed<typeof shown> & { sale: Sale }) => {
  const { spuContext, goods, goodsInfo, pointsGoodsId, isDemand, changeSpecVisibleAndRender } = relaxProps;
  if (pointsGoodsId) {
    return (
      <PointsExchangeChoose
        data={spuContext}
        visible={relaxProps.pointsExchangeVisible}
        changeSpecVisible={relaxProps.changePointsExchangeVisible}
        dataCallBack={changeSpecVisibleAndRender}
      />
    );
  }
  const isOrdered = isOfLine(goods.supplierType, supplierType.energy) || (isOfLine(goods.supplierType, supplierType.materials) && isMeasured(goodsInfo));
  return (
    <ZORetailChoose
      isGoodsDetail
      data={spuContext}
      visible={relaxProps.showRetailSaleVisible}
      changeSpecVisible={relaxProps.changeRetailSaleVisible}
      dataCallBack={changeSpecVisibleAndRender}
      flashsaleGoodsFlag={!!flash || awaitsFlash}
      flashsaleGoods={flash}
      iepInfo={relaxProps.iepDetail}
      isPay={relaxProps.isPay}
      // Only buying at once gets the price of a flash sale; the purchase list knows none.
      isDemand={isOrdered && !flash && !awaitsFlash ? false : isDemand}
      supplierType={goods.supplierType}
      _didConfirm={relaxProps.didConfirm}
    />
  );
}, shown);
