import { noop, Relax, relaxed } from '../../core/quorra';
import { GoodsSharing } from '../share/goods-sharing';
import type { GoodsListPageStore } from './store';

/** The share sheet of a page with a list of goods, for the row whose button was pressed. */
export const GoodsListSharing = Relax(
  ({ relaxProps: { closeShare, ...props } }) => <GoodsSharing {...props} hasOwnShop onClose={closeShare} />,
  relaxed<GoodsListPageStore>()({ visible: 'showShare', goodsInfo: 'checkedSku', closeShare: noop }),
);
