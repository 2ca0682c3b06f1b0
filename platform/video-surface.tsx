import { VideoView, useVideoPlayer } from 'expo-video';
import { useEffect, useImperativeHandle, useRef, type Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoSurfaceHandle {
  seek: (seconds: number) => void;
}

export interface VideoSurfaceProps {
  ref?: Ref<VideoSurfaceHandle>;
  source: string;
  paused: boolean;
  fit: 'contain' | 'cover' | 'fill';
  repeat: boolean;
  /** 0 to 1. */
  volume: number;
  muted: boolean;
  rate: number;
  /** Goes on while another app is in front. */
  playInBackground: boolean;
  onLoadStart: () => void;
  onLoad: (event: { duration: number }) => void;
  onProgress: (event: { currentTime: number }) => void;
  onEnd: () => void;
  onError: () => void;
  /** The browser lets no video start by itself; it takes a press. */
  onBlocked: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The moving picture alone, without controls. */
export function VideoSurface(props: VideoSurfaceProps) {
  const { ref, source, paused, fit, repeat, volume, muted, rate, playInBackground, style } = props;
  const player = useVideoPlayer(source, (fresh) => {
    fresh.timeUpdateEventInterval = 0.25;
  });
  useImperativeHandle(ref, () => ({
    seek: (seconds) => {
      player.currentTime = seconds;
    },
  }));

  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  useEffect(() => {
    latest.current.onLoadStart();
    if (player.duration) latest.current.onLoad({ duration: player.duration });
    const subscriptions = [
      player.addListener('sourceLoad', ({ duration }) => latest.current.onLoad({ duration })),
      player.addListener('timeUpdate', ({ currentTime }) => latest.current.onProgress({ currentTime })),
      player.addListener('playToEnd', () => latest.current.onEnd()),
      player.addListener('statusChange', ({ status }) => {
        if (status === 'error') latest.current.onError();
      }),
    ];
    return () => subscriptions.forEach((one) => one.remove());
  }, [player]);

  useEffect(() => {
    Object.assign(player, { loop: repeat, volume, muted, playbackRate: rate, staysActiveInBackground: playInBackground });
  }, [player, repeat, volume, muted, rate, playInBackground]);
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

  return <VideoView player={player} nativeControls={false} contentFit={fit} style={style} />;
}
