import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Submit } from '../basic/button';
import { Icon } from '../basic/icon';
import { ShareTargets, WECHAT } from '../share/targets';
import { Check } from '../form/check';
import { ZOImage } from '../media/image';
import { largeUrl, ZOImgPreview } from '../media/image-preview';
import { Overlay } from '../overlay/overlay';
import { Sheet } from '../overlay/sheet';
import { useBottomSpace } from '../page/safe-area';
import { TILE } from './row';
import type { MaterialSharing, SharingState } from './sharing';

interface Props {
  state: SharingState;
  sharing: MaterialSharing;
  /** Pictures can be saved from the viewer, too. */
  canSave?: boolean;
}

/** Chooses pictures of a material and hands them on. */
const ShareSheet = ({ state, sharing }: Props) => {
  const paddingBottom = useBottomSpace();
  const target = state.moments
    ? ({ icon: 'aperture', label: '分享至朋友圈', onPress: sharing.shareToMoments } as const)
    : ({ icon: 'logo-wechat', label: '分享给微信好友', onPress: sharing.shareToFriends } as const);
  return (
    <Sheet
      visible={state.shareVisible}
      title={state.isCopied ? '文案已复制，分享时请粘贴' : '文案未能复制，请长按文案复制'}
      onClose={sharing.closeShare}
      footer={
        <View style={[styles.foot, { paddingBottom }]}>
          <ShareTargets targets={[{ ...target, color: WECHAT }]} />
        </View>
      }
    >
      <View style={styles.pictures}>
        {state.currentMatterList.map(({ imgSrc, linkSrc, checked }, place) => (
          <View key={`${place} ${imgSrc}`}>
            <ZOImage src={imgSrc} width={TILE} height={TILE} style={styles.picture} />
            {linkSrc ? <ZOImage src={linkSrc} width={30} height={30} style={styles.small} /> : null}
            <Check checked={checked} onCheck={(checks) => sharing.changeCheck(place, checks)} label={`图片 ${place + 1}`} style={styles.check} />
          </View>
        ))}
      </View>
      <Text style={styles.hint}>请选择分享的图片</Text>
    </Sheet>
  );
};

/** The pictures are in the album; the post is for the customer to write. */
const SuccessLayer = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <Overlay visible={visible} place="center" label="图片已保存" onClose={onClose}>
    <View style={styles.success}>
      <Icon name="checkmark-circle" size={64} color={theme.color.success} />
      <Text role="heading" aria-level={2} style={styles.successTitle}>
        图片已保存到相册
      </Text>
      <Text style={styles.successText}>打开微信朋友圈，选择图片并粘贴文案，就能发布啦</Text>
      <Submit text="立即分享" onClick={onClose} boxStyle={styles.successButton} />
    </View>
  </Overlay>
);

/** What a page of share materials lays over itself. */
export const MaterialLayers = ({ state, sharing, canSave }: Props) => (
  <>
    <ShareSheet state={state} sharing={sharing} />
    {state.imageModal ? (
      <ZOImgPreview data={state.imageList.map(largeUrl)} index={state.chooseImageIndex} canSave={canSave} changeAnnexMask={sharing.closeImageModal} />
    ) : null}
    <SuccessLayer visible={state.momentSuccess} onClose={sharing.closeSuccess} />
  </>
);

const styles = StyleSheet.create({
  foot: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space.sm },
  picture: { borderRadius: theme.radius.sm },
  small: { position: 'absolute', right: 0, bottom: 0 },
  // On a white ground, to be seen on any picture.
  check: { position: 'absolute', top: 4, right: 4, borderRadius: 11, backgroundColor: theme.color.card },
  hint: { fontSize: theme.font.sm, textAlign: 'center', color: theme.color.textThird },
  success: { width: 290, alignSelf: 'center', alignItems: 'center', gap: theme.space.md, padding: theme.space.xl, borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  successTitle: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.text },
  successText: { fontSize: theme.font.md, lineHeight: 20, textAlign: 'center', color: theme.color.textSecond },
  successButton: { width: 236, height: 45, marginTop: theme.space.sm, borderRadius: 23, backgroundColor: theme.color.danger },
});
