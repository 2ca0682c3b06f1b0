import { useState } from 'react';
import { View } from 'react-native';

import type { GrouponGoodsViewByIdResponse } from '../../../../api/goods/detail';
import { goodsBaseController, goodsInfoBaseController } from '../../../../api/goods/operations';
import type { Goods, GoodsInfo } from '../../../../api/goods/records';
import { grouponCenterController } from '../../../../api/groupon/operations';
import { config } from '../../../../core/config';
import { tip } from '../../../../core/msg';
import { PictureShare } from '../../../../platform/picture-share';
import { share as shareByWechat, thirdLogin, type ShareContent } from '../../../../zokit/share/share';
import { GoodsSharing } from '../../../../zokit/share/goods-sharing';
import { GoodsSharePoster } from '../../../../zokit/share/goods-poster';
import { shareLinks } from '../../../../zokit/share/links';
import { ShareModal, shareType, type ShareModalProps } from '../../../../zokit/share/share-modal';
import { SharePoster } from '../../../../zokit/share/poster';
import { Submit } from '../../../../zokit/basic/button';
import { QrCode } from '../../../../zokit/media/qr-code';
import { Sample } from '../../sample';

type Poster = Pick<ShareModalProps, 'goodsInfo' | 'goods' | 'shareType' | 'grouponNo' | 'addSelfShop'>;

async function findGoods(keywords: string): Promise<{ goodsInfo: GoodsInfo; goods?: Goods } | undefined> {
  const list = await goodsInfoBaseController.skuListFront({ keywords, pageNum: 0, pageSize: 1 });
  const skuId = list?.esGoodsInfoPage.content[0]?.id;
  const detail = skuId ? await goodsBaseController.unLoginDetail(skuId) : undefined;
  const goodsInfo = detail?.goodsInfos.find((sku: GoodsInfo) => sku.goodsInfoId === skuId);
  return goodsInfo && { goodsInfo, goods: detail?.goods };
}

async function groupPoster(): Promise<Poster | undefined> {
  const list = await grouponCenterController.list({ pageNum: 0, pageSize: 10 });
  for (const { goodsInfoId } of list?.grouponCenterVOList?.content ?? []) {
    const detail: GrouponGoodsViewByIdResponse | undefined = await goodsBaseController.grouponGoodsDetailUnLogin(goodsInfoId);
    const grouponNo = detail?.grouponInstanceList?.[0]?.grouponNo;
    const goodsInfo = detail?.goodsInfos?.find((sku) => sku.goodsInfoId === goodsInfoId);
    if (grouponNo && goodsInfo) return { goodsInfo, goods: detail?.goods, shareType: shareType.group, grouponNo };
  }
  return undefined;
}

const h5Url = `${new URL(config.BFF_HOST).origin}/h5`;

const content: ShareContent = {
  url: `${h5Url}/goods-detail/sku1001-1`,
  title: '预拌混凝土 C30',
  description: '我发现了一件好货，赶快来看看吧...',
};

export const Sharing = () => {
  const [poster, setPoster] = useState<Poster>();
  const [shared, setShared] = useState<{ goodsInfo: GoodsInfo; goods?: Goods }>();
  const [isOpen, setOpen] = useState(false);
  const [isInviting, setInviting] = useState(false);
  const share = async (keywords: string) => {
    setShared(await findGoods(keywords));
    setOpen(true);
  };
  return (
    <Sample title="GoodsSharing, GoodsSharePoster, ShareModal, SharePoster, QrCode, share, thirdLogin, PictureShare" row>
      <Submit text="分享商品" onClick={() => share('石英砂')} />
      <Submit text="拼团海报" onClick={async () => setPoster(await groupPoster())} />
      <Submit text="邀请海报" onClick={() => setInviting(true)} />
      <Submit text="分享链接" onClick={() => shareByWechat.shareToFriends(content)} />
      <Submit
        text="微信登录"
        onClick={async () => tip(`授权码：${(await thirdLogin.wxLogin())?.code ?? '无'}`)}
      />
      <Submit
        text="分享图片"
        onClick={() => PictureShare.share({ remoteImages: [] }, (outcome) => tip(outcome === true ? '分享成功' : '分享失败'))}
      />
      <GoodsSharing
        {...shared}
        visible={isOpen}
        hasOwnShop
        getLink={() => shareLinks.goods(h5Url, shared!.goodsInfo.goodsInfoId)}
        renderPoster={(close) => <GoodsSharePoster {...shared!} images={[shared!.goodsInfo.goodsInfoImg ?? '']} h5Url={h5Url} onClose={close} />}
        onClose={() => setOpen(false)}
      />
      {isInviting ? (
        <SharePoster ground={`${config.PICTURES}/poster-mixer-0.png`} fileName="invite-new.jpg" onClose={() => setInviting(false)}>
          <View style={{ position: 'absolute', bottom: '8%', alignSelf: 'center', padding: 12, backgroundColor: '#fff' }}>
            <QrCode text={h5Url} size={100} label="邀请码" />
          </View>
        </SharePoster>
      ) : null}
      {poster ? <ShareModal {...poster} shareModalVisible closeVisible={() => setPoster(undefined)} /> : null}
    </Sample>
  );
};
