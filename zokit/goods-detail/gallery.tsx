import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { useMsg } from '../../core/page';
import { noop, Relax, relaxed } from '../../core/quorra';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { Carousel } from '../media/carousel';
import { ZOImage } from '../media/image';
import { loadable } from '../media/image-url';
import { ZOVideo } from '../media/video';
import { isWholesale } from './shown-goods';
import type { GoodsPageStore } from './store';

const video = relaxed<GoodsPageStore>()({
  goods: 'goods',
  showVideo: 'showVideo',
  ifPlay: 'ifPlay',
  startPlay: noop,
  closeVideo: noop,
});

interface PlayerProps {
  source: string;
  ifPlay: boolean;
  closeVideo: () => void;
}

const Player = ({ source, ifPlay, closeVideo }: PlayerProps) => {
  // Whoever has stopped the film finds it so on coming back to its picture.
  const [isPaused, setIsPaused] = useState(false);
  return (
    <ZOVideo
      source={source}
      visible={ifPlay}
      paused={!ifPlay && !isPaused}
      onPlay={() => setIsPaused(true)}
      onPause={() => setIsPaused(false)}
      closeVideo={closeVideo}
      style={StyleSheet.absoluteFill}
    />
  );
};

/** The goods' film over its first picture: a button that starts it, then the player. */
const Film = Relax(({ relaxProps: { goods, showVideo, ifPlay, startPlay, closeVideo } }) => {
  if (!goods.goodsVideo) return null;
  if (showVideo) return <Player source={loadable(goods.goodsVideo)} ifPlay={ifPlay} closeVideo={closeVideo} />;
  return (
    <View style={styles.middle}>
      <Touch aria-label="播放视频" onPress={startPlay} style={styles.play}>
        <Icon name="play" size={32} color={theme.color.onMain} />
      </Touch>
    </View>
  );
}, video);

const gallery = relaxed<GoodsPageStore>()({
  goods: 'goods',
  goodsInfo: 'goodsInfo',
  images: 'images',
  showVideo: 'showVideo',
  ifPlay: 'ifPlay',
  closeVideo: noop,
  pauseVideo: noop,
  playVideo: noop,
});

const noPicture = [''];

/** Pictures of the goods, the first with its film. Another SKU of a retail goods brings its own picture to the front. */
export const GoodsGallery = Relax(({ relaxProps }) => {
  const { goods, goodsInfo, images, showVideo, ifPlay, closeVideo, pauseVideo, playVideo } = relaxProps;
  useMsg('goods-detail:closeVideo', closeVideo);
  return (
    <Carousel
      key={isWholesale(goods) ? undefined : goodsInfo.goodsInfoId}
      data={images.length ? images : noPicture}
      dots={!showVideo || !ifPlay}
      onSnap={(place) => (place ? pauseVideo() : playVideo())}
      renderItem={(src, place) => (
        <>
          <ZOImage src={src} width={screenWidth} height={HEIGHT} zoom alt={`商品图片 ${place + 1}`} />
          {place ? null : <Film />}
        </>
      )}
      style={styles.gallery}
    />
  );
}, gallery);

const HEIGHT = screenWidth;

const styles = StyleSheet.create({
  gallery: { height: HEIGHT, backgroundColor: theme.color.card },
  // The sign itself stands a little left of where its middle seems to be.
  play: { width: 64, height: 64, paddingLeft: 4, alignItems: 'center', justifyContent: 'center', borderRadius: 32, backgroundColor: 'rgba(0,0,0,0.45)' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
});
