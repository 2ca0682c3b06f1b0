import { isDistributed } from '../../../api/goods/rules';
import { useCustomer } from '../../../core/login-state';
import { goTo } from '../../../core/pages';
import { Relax, relaxed } from '../../../core/quorra';
import { shareLinks } from '../../../zokit/share/links';
import { GoodsTopBar, TopPill } from '../../../zokit/goods-detail/frame';
import { GoodsPageSharing } from '../../../zokit/goods-detail/sharing';
import type { SpellGroupDetailStore } from '../store';

/** Over the pictures: back, a distributor's materials, and the ways to share. */
export const SpellGroupTopMenu = Relax(({ relaxProps: { goodsInfo } }) => {
  const { isDistributor } = useCustomer();
  const earns = isDistributor && isDistributed(goodsInfo);
  return (
    <>
      <GoodsTopBar>
        {earns ? <TopPill text="发圈素材" onPress={() => goTo('GraphicMaterial', { goodsInfoId: goodsInfo.goodsInfoId })} /> : null}
      </GoodsTopBar>
      <GoodsPageSharing earns={earns} linkOf={shareLinks.groupBuy} />
    </>
  );
}, relaxed<SpellGroupDetailStore>()({ goodsInfo: 'goodsInfo' }));
