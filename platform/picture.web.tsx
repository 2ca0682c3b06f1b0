import type { CSSProperties } from 'react';

import type { PictureProps } from './picture';

const objectFit: Record<PictureProps['fit'], CSSProperties['objectFit']> = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
  repeat: 'cover',
  none: 'none',
};

/**
 * The browser's own picture element: it loads pictures out of sight later and decodes off the main thread, which
 * the background pictures of react-native-web do not.
 */
export const Picture = ({ uri, fit, alt = '', isFirst = false, onLoad, onError }: PictureProps) => (
  <img
    src={uri}
    alt={alt}
    loading={isFirst ? 'eager' : 'lazy'}
    fetchPriority={isFirst ? 'high' : 'auto'}
    decoding="async"
    draggable={false}
    onLoad={onLoad}
    onError={onError}
    style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: objectFit[fit] }}
  />
);
