import { StyleSheet, Text, View } from 'react-native';

import type { GoodsInfo } from '../../api/goods/records';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { addZero } from '../../core/util';
import { copyText } from '../../platform/clipboard';
import { Touch } from '../basic/touch';
import { Check } from '../form/check';
import { Overlay } from '../overlay/overlay';
import { useBottomSpace } from '../page/safe-area';
import { share } from './share';
import { ShareTargets, WECHAT, type ShareTarget } from './targets';

export interface GoodsShareSheetProps {
  visible: boolean;
  /** The SKU that is shared. */
  goodsInfo?: Pick<GoodsInfo, 'goodsInfoName' | 'goodsInfoImg' | 'distributionCommission'> | null;
  /** Whoever shares it earns by it, and is told how much. */
  earns?: boolean;
  /** Makes the goods' address, one of `shareLinks`, and adds what can be done with it. Null while the shop has named none. */
  getLink?: (() => string) | null;
  /** Stand in for a missing picture of the SKU. */
  images?: readonly string[];
  /** The goods are to go into the distributor's own shop too. Without it there is no such choice. */
  addSelfShop?: boolean;
  changeAddSelfShop?: (adds: boolean) => void;
  /** Opens the poster. */
  onPicture: () => void;
  onClose: () => void;
}

const PRAISE = '我发现了一件好货，赶快来看看吧...';

function linkTargets({ goodsInfo, getLink, images = [] }: GoodsShareSheetProps): ShareTarget[] {
  if (getLink === undefined) return [];
  const title = goodsInfo?.goodsInfoName ?? '';
  const card = () => ({ url: getLink!(), description: PRAISE, imgUrl: goodsInfo?.goodsInfoImg || images.find(Boolean) });
  const copy = async () => tip((await copyText(getLink!())) ? '复制链接成功' : '复制失败');
  const disabled = !getLink;
  return [
    { icon: 'logo-wechat', color: WECHAT, label: '微信好友', disabled, onPress: () => share.shareToFriends({ ...card(), title }) },
    { icon: 'aperture', color: WECHAT, label: '朋友圈', disabled, onPress: () => share.shareToMoments({ ...card(), title: `${title}，${PRAISE}` }) },
    { icon: 'link', color: theme.color.info, label: '复制链接', disabled, onPress: copy },
  ];
}

/** The ways to share a goods. */
export const GoodsShareSheet = (props: GoodsShareSheetProps) => {
  const { visible, goodsInfo, earns = true, addSelfShop, changeAddSelfShop, onPicture, onClose } = props;
  const paddingBottom = useBottomSpace();
  const commission = addZero(goodsInfo?.distributionCommission);
  return (
    <Overlay visible={visible} label={earns ? '分享赚' : '分享给好友'} onClose={onClose}>
      <View style={[styles.panel, { paddingBottom }]}>
        <Text role="heading" aria-level={2} style={[styles.title, earns && styles.earn]}>
          {earns ? `赚 ${commission}` : '分享给好友'}
        </Text>
        {earns ? <Text style={styles.note}>好友通过你分享的链接购买商此商品，你就能赚{commission}的利润~</Text> : null}
        <ShareTargets targets={[...linkTargets(props), { icon: 'image', color: theme.color.main, label: '图文分享', onPress: onPicture }]} />
        {addSelfShop === undefined ? null : (
          <View style={styles.own}>
            <Check checked={addSelfShop} onCheck={changeAddSelfShop} label="分享此商品后添加至我的店铺" />
            <Text style={styles.label}>分享此商品后添加至我的店铺</Text>
          </View>
        )}
        <Touch onPress={onClose} style={styles.cancel}>
          <Text style={styles.cancelText}>取消分享</Text>
        </Touch>
      </View>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: theme.space.md,
    paddingTop: theme.space.xl,
    borderTopLeftRadius: theme.radius.lg,
    borderTopRightRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  title: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.text },
  earn: { color: theme.color.price },
  // Breaks the line behind its comma.
  note: { width: 212, fontSize: theme.font.sm, lineHeight: 18, textAlign: 'center', color: theme.color.textThird },
  own: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  label: { fontSize: theme.font.sm, color: theme.color.textSecond },
  cancel: { alignSelf: 'stretch', height: 50, alignItems: 'center', justifyContent: 'center', borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  cancelText: { fontSize: theme.font.lg, color: theme.color.text },
});
