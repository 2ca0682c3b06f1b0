import { StatusBar } from 'expo-status-bar';
import { useRef, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, Text, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { isWeb, screenWidth, theme } from '../../core/layout';
import type { Opening } from '../../core/page';
import { goBack } from '../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { Icon, type IconName } from '../basic/icon';
import { Touch } from '../basic/touch';
import { Page } from '../page/page';
import { useTopSpace } from '../page/safe-area';
import type { GoodsPageStore } from './store';

const film = relaxed<GoodsPageStore>()({ showVideo: 'showVideo', ifPlay: 'ifPlay', pauseVideo: noop, playVideo: noop });

interface FrameProps extends Relaxed<typeof film> {
  opening: Opening;
  /** A `GoodsTopBar`, which lies over the pictures. */
  top: ReactNode;
  /** Ends with a `GoodsBottomBar`. */
  footer: ReactNode;
  children: ReactNode;
}

/** The frame of a goods page: the pictures reach up behind the clock, and scroll away under a bar that turns white. */
export const GoodsPageFrame = Relax(({ relaxProps: { showVideo, ifPlay, pauseVideo, playVideo }, opening, top, footer, children }: FrameProps) => {
  const [offset] = useState(() => new Animated.Value(0));
  const height = useTopSpace() + theme.header;
  /** The film was running when its picture was scrolled away. */
  const hasStopped = useRef(false);
  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isInSight = nativeEvent.contentOffset.y < screenWidth - height;
    if (isInSight ? !hasStopped.current : !showVideo || !ifPlay) return;
    hasStopped.current = !isInSight;
    if (isInSight) playVideo();
    else pauseVideo();
  };
  const isReady = opening.phase === 'ready';
  return (
    <Page title="商品详情" opening={opening} header={isReady ? <StatusBar style="dark" /> : undefined} footer={footer}>
      <Animated.ScrollView
        // What comes later must not move what is being read.
        maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], { useNativeDriver: !isWeb, listener: scrolled })}
        scrollEventThrottle={16}
        contentContainerStyle={styles.content}
      >
        {children}
      </Animated.ScrollView>
      <Animated.View style={[styles.ground, { height, opacity: offset.interpolate({ inputRange: [120, 260], outputRange: [0, 1], extrapolate: 'clamp' }) }]} />
      {top}
    </Page>
  );
}, film);

interface DiscProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

/** A round button over the pictures. */
export const TopDisc = ({ icon, label, onPress }: DiscProps) => (
  <Touch aria-label={label} reach={6} onPress={onPress} style={styles.disc}>
    <Icon name={icon} size={20} color={theme.color.onMain} />
  </Touch>
);

/** A button with a word, beside the round ones. */
export const TopPill = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch reach={6} onPress={onPress} style={[styles.disc, styles.pill]}>
    <Text allowFontScaling={false} style={styles.text}>
      {text}
    </Text>
  </Touch>
);

const bar = relaxed<GoodsPageStore>()({ showVideo: 'showVideo', ifPlay: 'ifPlay', changeShareModal: noop });

interface TopProps extends Relaxed<typeof bar> {
  withoutShare?: boolean;
  /** `TopPill`s, between the way back and the button that shares. */
  children?: ReactNode;
  /** Further `TopDisc`s. */
  last?: ReactNode;
}

/** The way back and what can be done with the goods as such. Makes room for the film's own buttons. */
export const GoodsTopBar = Relax(({ relaxProps: { showVideo, ifPlay, changeShareModal }, withoutShare, children, last }: TopProps) => {
  const top = useTopSpace();
  if (showVideo && ifPlay) return null;
  return (
    <View style={[styles.bar, { top }]}>
      <TopDisc icon="chevron-back" label="返回" onPress={goBack} />
      <View style={{ flex: 1 }} />
      {children}
      {withoutShare ? null : <TopDisc icon="share-social-outline" label="分享" onPress={changeShareModal} />}
      {last}
    </View>
  );
}, bar);

export const DISC = 32;

const styles = StyleSheet.create({
  content: { paddingBottom: theme.space.lg },
  ground: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: theme.color.card, pointerEvents: 'none' },
  bar: {
    position: 'absolute',
    left: theme.space.md,
    right: theme.space.md,
    height: theme.header,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    pointerEvents: 'box-none',
  },
  disc: { minWidth: DISC, height: DISC, alignItems: 'center', justifyContent: 'center', borderRadius: DISC / 2, backgroundColor: 'rgba(0,0,0,0.4)' },
  pill: { paddingHorizontal: theme.space.md },
  text: { fontSize: theme.font.sm, color: theme.color.onMain },
});
