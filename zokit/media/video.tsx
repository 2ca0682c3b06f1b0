import { useCallback, useEffect, useRef, useState, type ReactNode } from 'react';
import {
  ActivityIndicator,
  Animated,
  PanResponder,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { isIOS, isWeb, theme } from '../../core/layout';
import { ifIphoneX } from '../../core/util';
import { VideoSurface, type VideoSurfaceHandle, type VideoSurfaceProps } from '../../platform/video-surface';
import { Icon } from '../basic/icon';
import { useTopSpace } from '../page/safe-area';
import { Touch } from '../basic/touch';

interface Props {
  /** Taken once, when the player appears. */
  source: string;
  /** Starts so; each later change is taken over. */
  paused?: boolean;
  /** A hidden player takes no room and no touches, and keeps its place in the video. */
  visible?: boolean;
  closeVideo?: () => void;
  /** Called when the customer pauses a playing video: it names the state being left. */
  onPlay?: () => void;
  /** Called when the customer starts a paused video. */
  onPause?: () => void;
  /** In place of pausing. */
  onEnd?: () => void;
  /** In place of the player's own message. */
  onError?: () => void;
  onLoadStart?: () => void;
  onLoad?: VideoSurfaceProps['onLoad'];
  onProgress?: VideoSurfaceProps['onProgress'];
  /** Milliseconds until untouched controls hide. */
  controlTimeout?: number;
  showOnStart?: boolean;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  repeat?: boolean;
  volume?: number;
  muted?: boolean;
  rate?: number;
  playInBackground?: boolean;
  seekColor?: string;
  disableSeekbar?: boolean;
  disablePlayPause?: boolean;
  disableCloseVideo?: boolean;
  disableLeftTime?: boolean;
  disableRightTime?: boolean;
  style?: StyleProp<ViewStyle>;
  videoStyle?: StyleProp<ViewStyle>;
}

const twoDigits = (value: number): string => String(Math.floor(value)).padStart(2, '0');

/** Minutes and seconds of a moment within the video. */
function clock(time: number, duration: number): string {
  const inside = Math.max(0, Math.min(time, duration));
  return `${twoDigits(inside / 60)}:${twoDigits(inside % 60)}`;
}

/** A video with the shop's own controls. */
export function ZOVideo(props: Props) {
  const { source, paused: wanted = true, visible = false, controlTimeout = 15000, showOnStart = true } = props;
  const [address] = useState(source);
  const [paused, setPaused] = useState(wanted);
  const [seen, setSeen] = useState(wanted);
  if (seen !== wanted) {
    setSeen(wanted);
    setPaused(wanted);
  }
  const [loading, setLoading] = useState(false);
  const [failed, setFailed] = useState(false);
  const [time, setTime] = useState(0);
  const [duration, setDuration] = useState(0);
  /** Where the customer holds the seeker, as a part of the track. */
  const [held, setHeld] = useState<number>();
  const surface = useRef<VideoSurfaceHandle>(null);
  const ended = useRef(false);

  const [controls, setControls] = useState(showOnStart);
  const [shade] = useState(() => new Animated.Value(showOnStart ? 1 : 0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const show = (shown: boolean) => {
    setControls(shown);
    Animated.timing(shade, { toValue: shown ? 1 : 0, useNativeDriver: !isWeb }).start();
  };
  const stay = () => clearTimeout(timer.current);
  const hideLater = () => {
    stay();
    timer.current = setTimeout(() => show(false), controlTimeout);
  };
  useEffect(() => () => clearTimeout(timer.current), []);

  const pressed = (action?: () => void) => () => {
    hideLater();
    action?.();
  };
  const toggle = () => {
    (paused ? props.onPause : props.onPlay)?.();
    if (paused && ended.current) surface.current?.seek(0);
    ended.current = false;
    setPaused(!paused);
  };
  const finish = () => (props.onEnd ? props.onEnd() : setPaused(true));
  const drop = (part: number) => {
    setHeld(undefined);
    if (!duration) return hideLater();
    if (part >= 1 && !loading) {
      setPaused(true);
      finish();
      return;
    }
    ended.current = false;
    setTime(part * duration);
    surface.current?.seek(part * duration);
    hideLater();
  };

  const top = useTopSpace(ifIphoneX(36, isIOS ? 28 : 8));
  const slide = shade.interpolate({ inputRange: [0, 1], outputRange: [100, 0] });
  const label = (text: string, action?: () => void) => (
    <Touch onPress={pressed(action)} style={styles.time}>
      <Text style={styles.timeText} allowFontScaling={false}>
        {text}
      </Text>
    </Touch>
  );
  return (
    <View style={visible ? [styles.frame, props.style] : styles.hidden}>
      <VideoSurface
        ref={surface}
        source={address}
        paused={paused}
        fit={props.resizeMode === 'stretch' ? 'fill' : (props.resizeMode ?? 'contain')}
        repeat={props.repeat ?? false}
        volume={props.volume ?? 0.5}
        muted={props.muted ?? false}
        rate={props.rate ?? 1}
        playInBackground={props.playInBackground ?? false}
        onLoadStart={() => {
          setLoading(true);
          props.onLoadStart?.();
        }}
        onLoad={(event) => {
          // Live streams have no end, and some files don't tell theirs.
          setDuration(Number.isFinite(event.duration) ? event.duration : 0);
          setLoading(false);
          if (controls) hideLater();
          props.onLoad?.(event);
        }}
        onProgress={(event) => {
          setTime(event.currentTime);
          props.onProgress?.(event);
        }}
        onEnd={() => {
          ended.current = true;
          finish();
        }}
        onError={() => {
          setLoading(false);
          if (props.onError) props.onError();
          else setFailed(true);
        }}
        onBlocked={() => setPaused(true)}
        style={[StyleSheet.absoluteFill, props.videoStyle]}
      />
      {visible ? (
        <>
          {failed ? <Failure /> : null}
          {loading ? <ActivityIndicator style={styles.loader} size="large" color={theme.color.onMain} /> : null}
          <Touch
            activeOpacity={1}
            style={StyleSheet.absoluteFill}
            aria-label={controls ? '隐藏控制条' : '显示控制条'}
            onPress={() => {
              show(!controls);
              if (controls) stay();
              else hideLater();
            }}
          />
          <Animated.View style={[styles.controls, { opacity: shade }, controls ? styles.touchable : styles.untouchable]}>
            {props.disableCloseVideo ? null : (
              <Touch onPress={pressed(props.closeVideo)} style={[styles.disc, styles.close, { top }]} reach={4} aria-label="关闭视频">
                <Icon name="close" size={22} color={theme.color.onMain} />
              </Touch>
            )}
            {props.disablePlayPause || failed || loading ? null : (
              <Touch onPress={pressed(toggle)} style={[styles.disc, styles.play]} aria-label={paused ? '播放' : '暂停'}>
                <Icon name={paused ? 'play' : 'pause'} size={34} color={theme.color.onMain} />
              </Touch>
            )}
            <Animated.View style={[styles.strip, { transform: [{ translateY: slide }] }]}>
              {props.disableLeftTime ? <View style={styles.time} /> : label(clock(time, duration))}
              {props.disableSeekbar ? (
                <View style={styles.track} />
              ) : (
                <SeekBar
                  part={held ?? (duration ? Math.min(1, time / duration) : 0)}
                  color={props.seekColor}
                  onHold={(part) => {
                    stay();
                    setHeld(part);
                  }}
                  onDrop={drop}
                />
              )}
              {props.disableRightTime ? <View style={styles.time} /> : label(clock(duration, duration), props.closeVideo)}
            </Animated.View>
          </Animated.View>
        </>
      ) : null}
    </View>
  );
}

const Failure = (): ReactNode => (
  <View style={styles.failure} role="alert">
    <Icon name="alert-circle-outline" size={36} color={theme.color.onMain} />
    <Text style={styles.timeText}>暂不支持播放此格式的视频</Text>
  </View>
);

interface SeekBarProps {
  /** How much of the video has played, 0 to 1. */
  part: number;
  color?: string;
  onHold: (part: number) => void;
  /** Also called when something else takes the touch away. */
  onDrop: (part: number) => void;
}

function SeekBar({ part, color, onHold, onDrop }: SeekBarProps) {
  const [width, setWidth] = useState(0);
  const live = useRef({ part, width, onHold, onDrop });
  useEffect(() => {
    live.current = { part, width, onHold, onDrop };
  });
  const partAt = useCallback((start: number, moved: number) => {
    const length = live.current.width;
    return length ? Math.max(0, Math.min(start + moved / length, 1)) : start;
  }, []);
  const [pan] = useState(() => {
    let start = 0;
    const drop = (moved: number) => live.current.onDrop(partAt(start, moved));
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => {
        start = live.current.part;
        live.current.onHold(start);
      },
      onPanResponderMove: (_, { dx }) => live.current.onHold(partAt(start, dx)),
      onPanResponderRelease: (_, { dx }) => drop(dx),
      onPanResponderTerminate: (_, { dx }) => drop(dx),
    });
  });
  return (
    <View style={styles.track} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={styles.rail} />
      <View style={[styles.rail, { width: part * width, backgroundColor: color ?? theme.color.main }]} />
      <View
        {...pan.panHandlers}
        style={[styles.handle, { left: part * width - 14 }]}
        role="slider"
        aria-label="播放进度"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(part * 100)}
      >
        <View style={[styles.knob, { backgroundColor: color ?? theme.color.onMain }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden', backgroundColor: '#000' },
  hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' },
  loader: { ...StyleSheet.absoluteFill },
  failure: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space.sm,
    backgroundColor: theme.color.mask,
  },
  controls: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  touchable: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  // Dark, so that the signs show on bright pictures.
  disc: { alignItems: 'center', justifyContent: 'center', borderRadius: theme.radius.round, backgroundColor: 'rgba(0,0,0,0.45)' },
  play: { width: 70, height: 70 },
  close: { position: 'absolute', left: 10, width: 36, height: 36 },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: theme.color.mask,
  },
  time: { width: 60, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  timeText: { fontSize: theme.font.sm, color: theme.color.onMain },
  track: { flex: 1, height: theme.touch, justifyContent: 'center' },
  rail: { position: 'absolute', left: 0, width: '100%', height: 2, borderRadius: 1, backgroundColor: 'rgba(255,255,255,0.35)' },
  handle: { position: 'absolute', width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
  knob: { width: 12, height: 12, borderRadius: 6 },
});
