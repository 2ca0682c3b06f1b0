import { useEffect, useRef, useState } from 'react';
import { PixelRatio, StyleSheet, View, type ImageResizeMode, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { useShown } from '../../core/page';
import { onOnline } from '../../platform/online';
import { Picture } from '../../platform/picture';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { resizeUrl } from './image-url';
import { Lightbox, type Frame } from './lightbox';
import { useIsDrawnAnew, useTellPending } from './pending-pictures';

interface Props {
  /** Address; without one the placeholder shows. */
  src?: string | null;
  /** Its width also sets how large a copy is asked for. */
  style?: StyleProp<ImageStyle>;
  width?: ImageStyle['width'];
  height?: ImageStyle['height'];
  resizeMode?: ImageResizeMode;
  /** A press opens the picture full screen. */
  zoom?: boolean;
  /** What a screen reader says; a picture without it is decoration. */
  alt?: string;
  /** The picture is there. */
  onLoad?: () => void;
}

const asSize = (size: unknown) => (typeof size === 'number' || typeof size === 'string' ? size : undefined);

/** A picture of the shop's storage, asked for at the width it is drawn with. Its box never changes while it loads. */
export function ZOImage({ src, style, width, height, resizeMode = 'contain', zoom = false, alt, onLoad }: Props) {
  const given = StyleSheet.flatten([width === undefined ? null : { width }, height === undefined ? null : { height }, style]);
  const box = Object.keys(given).length ? given : styles.fill;
  const request = {
    src: src ?? '',
    width: asSize(given.width),
    height: asSize(given.height),
    // Beyond twice the points nobody sees a difference, but pays for it.
    devicePixelRatio: Math.min(PixelRatio.get(), 2),
  };
  const uri = src ? resizeUrl(request) : '';

  const [outcome, setOutcome] = useState({ uri: '', loaded: false, failures: 0 });
  const settled = outcome.uri === uri;
  const broken = !!uri && settled && !outcome.loaded;
  const isInPicture = useIsDrawnAnew();
  // A poster is nothing without its code, but does without a decoration that has failed twice.
  useTellPending(!!uri && (!settled || (broken && (!!alt || outcome.failures < 2))));

  const frame = useRef<View>(null);
  const [zoomed, setZoomed] = useState<Frame>();
  const large = given.width !== screenWidth && uri.includes('?x-oss-process=image/resize');
  const open = () => frame.current?.measureInWindow((x, y, w, h) => setZoomed({ x, y, width: w, height: h }));

  const content = (
    <>
      {(settled && outcome.loaded) || (isInPicture && broken && !alt) ? null : <Placeholder empty={!uri} broken={broken} size={request.height ?? request.width} />}
      {broken ? <AskAgain failures={outcome.failures} run={() => setOutcome({ ...outcome, uri: '' })} /> : null}
      {uri && !broken ? (
        <Picture
          uri={uri}
          fit={resizeMode}
          alt={alt}
          onLoad={() => {
            setOutcome({ uri, loaded: true, failures: 0 });
            onLoad?.();
          }}
          onError={() => setOutcome({ uri, loaded: false, failures: outcome.failures + 1 })}
        />
      ) : null}
    </>
  );
  const boxStyle = [box as ViewStyle, styles.box];
  if (!zoom || !uri) return <View style={boxStyle}>{content}</View>;
  return (
    <>
      <Touch ref={frame} activeOpacity={1} style={boxStyle} onPress={open} aria-label={alt ? `${alt}，查看大图` : '查看大图'}>
        {content}
      </Touch>
      {zoomed ? (
        <Lightbox
          from={zoomed}
          small={uri}
          large={large ? resizeUrl({ ...request, width: screenWidth }) : uri}
          onClose={() => setZoomed(undefined)}
        />
      ) : null}
    </>
  );
}

/** Seconds after each failure in which a bad line may have recovered. What fails more often may be gone. */
const PAUSES = [4, 12, 40];

/** Lets a picture that didn't come be asked for again: after a while, with the network, and when its page is back. */
function AskAgain({ failures, run }: { failures: number; run: () => void }) {
  const isShown = useShown();
  const wasHidden = useRef(false);
  const latest = useRef(run);
  useEffect(() => {
    latest.current = run;
  });
  useEffect(() => {
    if (!isShown) {
      wasHidden.current = true;
      return undefined;
    }
    const again = () => latest.current();
    if (wasHidden.current) return again();
    const pause = PAUSES[failures - 1];
    const timer = pause ? setTimeout(again, pause * 1000) : undefined;
    const stop = onOnline(again);
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [isShown, failures]);
  return null;
}

/** What stands in a picture's box until there is a picture: plain while it loads, an icon when none will come. */
function Placeholder({ empty, broken, size }: { empty: boolean; broken: boolean; size?: number | string }) {
  const icon = Math.min(28, typeof size === 'number' ? Math.round(size * 0.4) : 28);
  return (
    <View style={styles.placeholder} role={broken ? 'img' : undefined} aria-label={broken ? '图片加载失败' : undefined}>
      {empty || broken ? (
        <Icon name={broken ? 'cloud-offline-outline' : 'image-outline'} size={icon} color={theme.color.textDisabled} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  box: { overflow: 'hidden' },
  placeholder: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.color.fill,
  },
});
