import { Relax, relaxed, type Relaxed } from '../../core/quorra';
import { GoodsRow } from './row';
import { isWholesale } from './shown-goods';
import type { GoodsPageStore } from './store';

const shown = relaxed<GoodsPageStore>()({ goods: 'goods', goodsInfo: 'goodsInfo', goodsInfos: 'goodsInfos' });

/** The spec on show, or how many there are where several are ordered at once. */
export const GoodsSpecRow = Relax(
  ({ relaxProps: { goods, goodsInfo, goodsInfos }, onPress }: Relaxed<typeof shown> & { onPress: () => void }) => (
    <GoodsRow label="规格" onPress={onPress}>
      {isWholesale(goods) ? `${goodsInfos.length}种` : goodsInfo.specText || '无'}
    </GoodsRow>
  ),
  shown,
);
