import { useRef } from 'react';
import { Image, View } from 'react-native';

import type { MatterPicture } from '../../api/distribution/rules';
import { Picture } from '../../platform/picture';
import { pixelsPerPoint } from '../../platform/view-capture';
import { captureView } from '../media/capture';

interface Props {
  picture: MatterPicture;
  /** In pixels. */
  width: number;
  height: number;
  /** Share of the width that the small picture takes. */
  smallShare: number;
  onDrawn: (base64: Promise<string>) => void;
  onFailed: (reason: Error) => void;
}

/** In pixels. Rejects where there is no picture. */
export const sizeOf = (address: string): Promise<{ width: number; height: number }> =>
  new Promise((resolve, reject) => Image.getSize(address, (width, height) => resolve({ width, height }), reject));

/** Draws a picture at its own size, with a small one over its corner, into one: out of sight, once both are there. */
export const Overlaid = ({ picture: { imgSrc, linkSrc }, width, height, smallShare, onDrawn, onFailed }: Props) => {
  const view = useRef<View>(null);
  const missing = useRef(new Set([imgSrc, linkSrc]));
  const scale = pixelsPerPoint();
  const small = (width / scale) * smallShare;
  const props = (uri: string) => ({
    uri,
    fit: 'contain' as const,
    isFirst: true,
    onLoad: () => {
      if (missing.current.delete(uri) && !missing.current.size) onDrawn(captureView(view));
    },
    onError: () => onFailed(new Error('A picture has not loaded')),
  });
  return (
    <View ref={view} aria-hidden collapsable={false} style={{ position: 'absolute', top: 0, right: '200%', width: width / scale, height: height / scale }}>
      <Picture {...props(imgSrc)} />
      <View style={{ position: 'absolute', top: 0, right: 0, width: small, height: small }}>
        <Picture {...props(linkSrc!)} />
      </View>
    </View>
  );
};
