import type { Id } from '../../api/client';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { GoodsSharing } from '../share/goods-sharing';
import { GoodsSharePoster } from '../share/goods-poster';
import { shareType } from '../share/share-modal';
import type { GoodsPageStore } from './store';

const shown = relaxed<GoodsPageStore>()({
  goods: 'goods',
  goodsInfo: 'goodsInfo',
  goodsInfos: 'goodsInfos',
  images: 'images',
  h5Url: 'h5Url',
  logo: 'logo',
  showShare: 'showShare',
  changeShareModal: noop,
});

interface Props extends Relaxed<typeof shown> {
  /** The viewer earns by it, and may put the goods into the own shop as well. */
  earns: boolean;
  /** Posters lead to the goods in the viewer's own shop, which has it already. */
  inOwnShop?: boolean;
  /** One of `shareLinks`, for the SKU on show. */
  linkOf: (h5Url: string, skuId: Id) => string;
}

/** The ways to share the goods of the page, from the sheet to the poster. */
export const GoodsPageSharing = Relax(({ relaxProps, earns, inOwnShop, linkOf }: Props) => {
  const { showShare, h5Url, logo, changeShareModal, ...shared } = relaxProps;
  return (
    <GoodsSharing
      visible={showShare}
      earns={earns}
      hasOwnShop={earns && !inOwnShop}
      target={inOwnShop ? shareType.ownShop : undefined}
      goodsInfo={shared.goodsInfo}
      goods={shared.goods}
      images={shared.images}
      getLink={h5Url ? () => linkOf(h5Url, shared.goodsInfo.goodsInfoId) : null}
      renderPoster={(close) => <GoodsSharePoster {...shared} h5Url={h5Url} logo={logo} onClose={close} />}
      onClose={changeShareModal}
    />
  );
}, shown);
