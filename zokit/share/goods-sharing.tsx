import { useEffect, useState, type ReactNode } from 'react';

import { distributionController } from '../../api/distribution/operations';
import type { Goods, GoodsInfo } from '../../api/goods/records';
import { isDistributor } from '../../core/login-state';
import { tip } from '../../core/msg';
import { useVisit } from '../../core/page';
import { optional, Visit } from '../../core/visit';
import { ShareModal, shareType } from './share-modal';
import { GoodsShareSheet, type GoodsShareSheetProps } from './sheet';

interface Props extends Pick<GoodsShareSheetProps, 'visible' | 'earns' | 'getLink' | 'images' | 'onClose'> {
  /** The SKU that is shared. */
  goodsInfo?: GoodsInfo | null;
  goods?: Partial<Goods>;
  /** Where a distributor's poster leads to: the mall unless told otherwise. */
  target?: typeof shareType.ownShop | typeof shareType.mall;
  /** Offers to put the goods into the distributor's own shop as well, where distributors have one. */
  hasOwnShop?: boolean;
  /** Whoever closes a distributor's poster is done; else the sheet is there again. */
  endsWithPoster?: boolean;
  /** Draws the poster of whoever is no distributor, as a `GoodsSharePoster`. */
  renderPoster?: (close: () => void) => ReactNode;
}

/** Whether the programme gives distributors shops of their own. Asked when it first matters. */
function useShopsOpen(matters: boolean): boolean {
  const [visit] = useState(() => new Visit());
  const [isOpen, setOpen] = useState<boolean>();
  useVisit(visit);
  const isWanted = matters && isOpen === undefined;
  useEffect(() => {
    if (!isWanted) return;
    void visit
      .read(distributionController.getSettingAndInvitor.ask(), optional)
      .then((found) => found && setOpen(found.distributionSettingSimVO?.shopOpenFlag === 1));
  }, [visit, isWanted]);
  return matters && !!isOpen;
}

/** Shares a goods from the first sheet to the poster. Stays mounted with its page, and so remembers the choices made there. */
export const GoodsSharing = (props: Props) => {
  const { visible, goodsInfo, goods, target = shareType.mall, hasOwnShop = false, endsWithPoster, renderPoster, onClose, ...sheet } = props;
  const mayJoinShop = useShopsOpen(hasOwnShop && visible);
  const [addSelfShop, setAddSelfShop] = useState(true);
  const [poster, setPoster] = useState<'earning' | 'common' | null>(null);
  // The next sheet begins as a sheet, however this one was closed.
  if (!visible && poster) setPoster(null);
  const openPoster = () => {
    if (isDistributor()) setPoster('earning');
    else if (renderPoster) setPoster('common');
    else {
      tip('您暂时无法分享赚佣金');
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
        addSelfShop={mayJoinShop ? addSelfShop : undefined}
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
          addSelfShop={mayJoinShop && addSelfShop}
          closeVisible={endsWithPoster ? closeAll : () => setPoster(null)}
        />
      ) : null}
      {visible && poster === 'common' ? renderPoster?.(closeAll) : null}
    </>
  );
};
