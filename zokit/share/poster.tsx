import { useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { isWeb, screenHeight, screenWidth, theme } from '../../core/layout';
import { tip } from '../../core/msg';
import type { Opening } from '../../core/page';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { captureView, savePicture } from '../media/capture';
import { ZOImage } from '../media/image';
import { PendingPictures, usePendingPictures } from '../media/pending-pictures';
import { Layer } from '../overlay/layer';
import { LoadFailed } from '../page/load-failed';
import { Loading } from '../page/loading';
import { useBottomSpace, useTopSpace } from '../page/safe-area';
import { share } from './share';
import { ShareTargets, WECHAT } from './targets';

export interface SharePosterProps {
  /** What the poster has to wait for. */
  opening?: Opening;
  /** Address of a picture that fills the poster, which then has the shape of a screen. Null: there is none. */
  ground?: string | null;
  /** False while there is nothing that the picture could lead to: it can only be saved then. */
  canSend?: boolean;
  /** What the saved picture is called. */
  fileName?: string;
  onClose?: () => void;
  /** What the poster shows. */
  children: ReactNode;
}

/** Over the whole screen a poster, to be sent or saved as a picture. Its owner mounts it anew for each opening. */
export const SharePoster = ({ opening, ground, canSend = true, fileName, onClose, children }: SharePosterProps) => {
  const top = useTopSpace();
  const bottom = useBottomSpace(theme.space.sm);
  const poster = useRef<View>(null);
  const phase = opening?.phase ?? 'ready';
  const [pending, changePending] = usePendingPictures();

  const withPicture = (hand: (picture: string) => unknown) => async () => {
    try {
      await hand(await captureView(poster));
    } catch (reason) {
      // Of anything else the user has been told.
      if (reason instanceof Error) tip('操作失败，请重试');
    }
  };
  const save = async (picture: string) => {
    await savePicture(picture, fileName);
    tip('保存成功');
  };
  const isWaiting = phase !== 'ready';
  // Else they would be missing in the picture.
  const isIncomplete = isWaiting || pending > 0;
  const targets = [
    { icon: 'logo-wechat', color: WECHAT, label: '微信好友', disabled: isIncomplete || !canSend, onPress: withPicture(share.shareImageToFriends) },
    { icon: 'aperture', color: WECHAT, label: '朋友圈', disabled: isIncomplete || !canSend, onPress: withPicture(share.shareImageToMoments) },
    { icon: 'download', color: theme.color.info, label: '保存到相册', disabled: isIncomplete, onPress: withPicture(save) },
  ] as const;

  return (
    <Layer fadesIn label="分享海报" onClose={onClose}>
      <View style={styles.layer}>
        <ScrollView contentContainerStyle={[styles.middle, { paddingTop: top + theme.touch }]}>
          <View style={styles.card}>
            {isWaiting ? (
              <View style={styles.waiting}>{phase === 'failed' ? <LoadFailed text={NO_CODE} onRetry={opening!.retry} /> : <Loading />}</View>
            ) : (
              // The picture itself has square corners: a JPEG has nothing to show beside round ones.
              <View ref={poster} collapsable={false} style={styles.picture}>
                <PendingPictures value={changePending}>
                  {ground ? <ZOImage src={ground} resizeMode="cover" style={StyleSheet.absoluteFill} /> : null}
                  {ground === undefined ? children : <View style={styles.screen}>{children}</View>}
                </PendingPictures>
              </View>
            )}
          </View>
        </ScrollView>
        <View style={[styles.bar, { paddingBottom: bottom }]}>
          <ShareTargets targets={targets} />
        </View>
        <Touch aria-label="关闭" onPress={onClose} style={[styles.close, { top }]}>
          <Icon name="close" size={26} color={theme.color.onMain} />
        </Touch>
      </View>
    </Layer>
  );
};

export const NO_CODE = '生成码异常，稍后重试';

/** Of the poster. */
export const POSTER_WIDTH = Math.min(Math.round(screenWidth * 0.84), 360);

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: isWeb ? screenWidth : undefined,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: theme.space.lg },
  card: { width: POSTER_WIDTH, overflow: 'hidden', borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  waiting: { height: POSTER_WIDTH * 1.4, justifyContent: 'center' },
  picture: { backgroundColor: theme.color.card },
  screen: { aspectRatio: Math.max(screenWidth / screenHeight, 0.5) },
  bar: { borderTopLeftRadius: theme.radius.lg, borderTopRightRadius: theme.radius.lg, backgroundColor: theme.color.card },
  close: { position: 'absolute', right: 0, width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
