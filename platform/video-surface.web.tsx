import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';

import type { VideoSurfaceProps } from './video-surface';

/** The moving picture alone, without controls. */
export function VideoSurface(props: VideoSurfaceProps) {
  const { ref, source, paused, fit, repeat, volume, muted, rate, style } = props;
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => ({
    seek: (seconds) => {
      if (video.current) video.current.currentTime = seconds;
    },
  }));

  useEffect(() => {
    if (video.current) Object.assign(video.current, { volume, playbackRate: rate });
  }, [volume, rate]);

  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  useEffect(() => {
    // The browser starts to load before React listens, so what happened until now is made up for.
    if (video.current?.error) latest.current.onError();
    else if (video.current?.duration) latest.current.onLoad({ duration: video.current.duration });
  }, []);
  useEffect(() => {
    if (paused) return video.current?.pause();
    video.current?.play().catch((reason: DOMException) => {
      // Other reasons, as a pause in between or a broken file, are told by events.
      if (reason.name === 'NotAllowedError') latest.current.onBlocked();
    });
  }, [paused]);

  return (
    <View style={style}>
      <video
        ref={video}
        src={source}
        muted={muted}
        loop={repeat}
        playsInline
        preload="metadata"
        onLoadStart={props.onLoadStart}
        onLoadedMetadata={({ currentTarget: { duration } }) => props.onLoad({ duration })}
        onTimeUpdate={({ currentTarget: { currentTime } }) => props.onProgress({ currentTime })}
        onEnded={props.onEnd}
        onError={props.onError}
        style={{ width: '100%', height: '100%', objectFit: fit }}
      />
    </View>
  );
}
