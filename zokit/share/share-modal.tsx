import { useEffect, useRef, useState } from 'react';

import { distributionMiniProgramController, distributorGoodsInfoController } from '../../api/distribution/operations';
import type { Goods, GoodsInfo } from '../../api/goods/records';
import { grouponBaseController } from '../../api/groupon/operations';
import { pictureUrls } from '../../api/json-text';
import { systemController } from '../../api/system/operations';
import { config } from '../../core/config';
import { globals } from '../../core/globals';
import { msg, tip } from '../../core/msg';
import { useInit, useVisit } from '../../core/page';
import { optional, Visit } from '../../core/visit';
import { ZOImage } from '../media/image';
import { Alert } from '../overlay/dialog';
import { GoodsPosterCard, POSTER_CODE } from './goods-poster';
import { NO_CODE, SharePoster } from './poster';

/** What a poster advertises. */
export const shareType = { ownShop: 1, mall: 2, group: 3 } as const;

export interface ShareModalProps {
  goodsInfo: Partial<GoodsInfo>;
  /** Empty on pages that know the SKU only. */
  goods?: Partial<Goods>;
  shareType: 1 | 2 | 3;
  /** The group that a `shareType` 3 invites to. */
  grouponNo?: string;
  /** Also puts the goods into the distributor's own shop, once. Whether there is one may turn out while the poster is open. */
  addSelfShop?: boolean;
  shareModalVisible?: boolean;
  closeVisible?: () => void;
  /** Makes no difference. */
  logo?: unknown;
}

/** Asks for the picture of a code that leads to what the poster advertises. */
function askForCode({ shareType: type, goodsInfo, grouponNo = '' }: ShareModalProps) {
  if (type === shareType.group) return grouponBaseController.inviteAddGroup.ask(grouponNo);
  const { goodsInfoId: skuId = '', goodsId: spuId = '' } = goodsInfo;
  // A visitor invites nobody.
  const inviteeId = globals.customerId || undefined;
  const target = type === shareType.ownShop ? ({ channel: 'shop', spuId } as const) : ({ channel: 'mall' } as const);
  return distributionMiniProgramController.distributionMiniProgramQrCode.ask({ skuId, inviteeId, ...target });
}

/** Loads what the poster needs beside its goods. */
function useOpening(props: ShareModalProps) {
  const [visit] = useState(() => new Visit());
  const [logo, setLogo] = useState('');
  const [qrCode, setQrCode] = useState('');
  useVisit(visit);

  const { addSelfShop, goodsInfo } = props;
  const hasAdded = useRef(false);
  useEffect(() => {
    if (!addSelfShop || hasAdded.current) return;
    hasAdded.current = true;
    const { goodsInfoId = '', goodsId = '', storeId = '' } = goodsInfo;
    const adding = distributorGoodsInfoController.add.ask({ goodsInfoId, goodsId, storeId });
    void adding.then(
      ({ code, message }) => (code === config.SUCCESS_CODE ? msg.emit('ownShop:changed') : Alert({ text: message })),
      () => undefined,
    );
  }, [addSelfShop, goodsInfo]);
  useInit(async () => {
    const base = await visit.read(systemController.findBaseConfig.ask(), optional);
    setLogo(pictureUrls(base?.pcLogo)[0] ?? '');
  });
  const opening = useInit(async () => {
    const code = await visit.ask(askForCode(props), optional);
    if (!code) tip(NO_CODE);
    setQrCode(code?.context ?? '');
    return !!code;
  });
  return { logo, qrCode, opening };
}

/** A goods' poster by which a distributor earns. Its page mounts it anew for each opening. */
export const ShareModal = (props: ShareModalProps) => {
  const { goodsInfo, goods = {}, shareType: type, shareModalVisible, closeVisible } = props;
  const { logo, qrCode, opening } = useOpening(props);
  const isGroup = type === shareType.group;
  return (
    <SharePoster opening={shareModalVisible ? opening : { ...opening, phase: 'loading' }} onClose={closeVisible}>
      <GoodsPosterCard
        logo={logo}
        picture={goodsInfo.goodsInfoImg || goods.goodsImg}
        goodsInfo={goodsInfo}
        price={isGroup ? goodsInfo.grouponPrice : goodsInfo.marketPrice}
        buyPoint={isGroup ? 0 : goodsInfo.buyPoint}
        linePrice={goods.linePrice}
        tag={isGroup ? '拼团价' : undefined}
        code={qrCode ? <ZOImage src={qrCode} width={POSTER_CODE} height={POSTER_CODE} alt="商品码" /> : null}
      />
    </SharePoster>
  );
};
