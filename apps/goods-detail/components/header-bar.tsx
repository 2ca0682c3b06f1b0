import { View } from 'react-native';

import { isDistributed } from '../../../api/goods/rules';
import { theme } from '../../../core/layout';
import { useCustomer } from '../../../core/login-state';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { shareLinks } from '../../../zokit/share/links';
import { DISC, GoodsTopBar, TopDisc, TopPill } from '../../../zokit/goods-detail/frame';
import { GoodsPageSharing } from '../../../zokit/goods-detail/sharing';
import { HoverNavMenuBox } from '../../../zokit/overlay/hover-menu';
import { useTopSpace } from '../../../zokit/page/safe-area';
import type { GoodsDetailStore } from '../store';

const shown = relaxed<GoodsDetailStore>()({ goodsInfo: 'goodsInfo', pointsGoodsId: 'pointsGoodsId', menuList: 'menuList', changeShareModal: noop, handClick: noop });

interface Props extends Relaxed<typeof shown> {
  inFlashSale: boolean;
}

/** Over the pictures: back, what a distributor can do with the goods, the share sheet and the menu. */
export const GoodsDetailHeaderBar = Relax(({ relaxProps, inFlashSale }: Props) => {
  const { goodsInfo, pointsGoodsId, menuList, changeShareModal, handClick } = relaxProps;
  const { isDistributor } = useCustomer();
  const earns = isDistributor && isDistributed(goodsInfo) && !pointsGoodsId && !inFlashSale;
  return (
    <>
      <GoodsTopBar
        withoutShare={earns}
        last={
          <>
            {/* The button that shares must not move under the finger. */}
            {menuList ? null : <View style={{ width: DISC }} />}
            {menuList?.length ? <TopDisc icon="ellipsis-horizontal" label="菜单" onPress={() => handClick(true)} /> : null}
          </>
        }
      >
        {earns ? (
          <>
            <TopPill text="发圈素材" onPress={() => goTo('GraphicMaterial', { goodsInfoId: goodsInfo.goodsInfoId })} />
            <TopPill text={`分享赚${addZero(goodsInfo.distributionCommission)}`} onPress={changeShareModal} />
          </>
        ) : null}
      </GoodsTopBar>
      <GoodsPageSharing earns={earns} linkOf={(h5Url, skuId) => shareLinks.goods(h5Url, skuId, pointsGoodsId ?? undefined)} />
    </>
  );
}, shown);

/** The menu that the bar opens. Covers the whole page, so it stands last in it. */
export const GoodsMenu = Relax(({ relaxProps: { menuList, isMenuBoxFlag, handClick } }) => {
  const top = useTopSpace() + theme.header;
  return isMenuBoxFlag && menuList ? <HoverNavMenuBox menuList={menuList} changeShow={handClick} style={{ top }} /> : null;
}, relaxed<GoodsDetailStore>()({ menuList: 'menuList', isMenuBoxFlag: 'isMenuBoxFlag', handClick: noop }));
