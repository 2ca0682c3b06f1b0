import { useState, type ReactNode } from 'react';

import type { Goods, GoodsInfo } from '../../api/goods/records';
import { isDistributor } from '../../core/login-state';
import { msg } from '../../core/msg';
import { ShareModal, shareType } from './share-modal';
import { GoodsShareSheet, type GoodsShareSheetProps } from './sheet';

interface Props extends Pick<GoodsShareSheetProps, 'visible' | 'earns' | 'getLink' | 'images' | 'onClose'> {
  /** The SKU that is shared. */
  goodsInfo?: GoodsInfo | null;
  goods?: Partial<Goods>;
  /** Where a distributor's poster leads to: the mall unless told otherwise. */
  target?: typeof shareType.ownShop | typeof shareType.mall;
  /** Offers to put the goods into the distributor's own shop as well. */
  hasOwnShop?: boolean;
  /** Draws the poster of whoever is no distributor, as a `GoodsSharePoster`. */
  renderPoster?: (close: () => void) => ReactNode;
}

/** Shares a goods from the first sheet to the poster. Stays mounted with its page, and so remembers the choices made there. */
export const GoodsSharing = ({ visible, goodsInfo, goods, target = shareType.mall, hasOwnShop, renderPoster, onClose, ...sheet }: Props) => {
  const [addSelfShop, setAddSelfShop] = useState(true);
  const [poster, setPoster] = useState<'earning' | 'common' | null>(null);
  // The next sheet begins as a sheet, however this one was closed.
  if (!visible && poster) setPoster(null);
  const openPoster = () => {
    if (isDistributor()) setPoster('earning');
    else if (renderPoster) setPoster('common');
    else {
      msg.emit('app:tip', '您暂时无法分享赚佣金');
      onClose();
    }
  };
  const closeAll = () => {
    setPoster(null);
    onClose();
  };
  if (!goodsInfo) return null;
  return (
    <>
      <GoodsShareSheet
        {...sheet}
        visible={visible && !poster}
        goodsInfo={goodsInfo}
        addSelfShop={hasOwnShop ? addSelfShop : undefined}
        changeAddSelfShop={setAddSelfShop}
        onPicture={openPoster}
        onClose={onClose}
      />
      {visible && poster === 'earning' ? (
        <ShareModal
          shareType={target}
          shareModalVisible
          goodsInfo={goodsInfo}
          goods={goods}
          addSelfShop={hasOwnShop && addSelfShop}
          closeVisible={() => setPoster(null)}
        />
      ) : null}
      {visible && poster === 'common' ? renderPoster?.(closeAll) : null}
    </>
  );
};
