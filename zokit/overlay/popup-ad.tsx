import { useState } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';

import type { Id } from '../../api/client';
import { screenWidth, theme } from '../../core/layout';
import { useBackPress } from '../../core/page';
import { useFocusInside } from '../../platform/focus-back';
import { Picture } from '../../platform/picture';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { resizeUrl } from '../media/image-url';
import { useAnyLayer } from './layer';

interface Props {
  isModalFlag: boolean;
  imgUrl?: string;
  /** Follows the popup's page link; the popup stays up. */
  link?: () => void;
  /** The popup that comes next, handed back on closing. */
  nextPopupId?: Id;
  handleClose: (nextPopupId?: Id) => void;
}

/** A promotional picture over the dimmed page. It comes once it is loaded; one that cannot be had gives way to the next. */
export function PopupAdModal({ isModalFlag, imgUrl = '', link, nextPopupId, handleClose }: Props) {
  const [loaded, setLoaded] = useState('');
  const isCovered = useAnyLayer();
  const uri = resizeUrl({ src: imgUrl, width: screenWidth * 0.9, devicePixelRatio: PixelRatio.get() });
  const isThere = isModalFlag && loaded === uri;
  const close = () => handleClose(nextPopupId);
  useBackPress(() => {
    if (isThere) close();
    return isThere;
  });
  const box = useFocusInside(isThere && !isCovered);
  // New coupons, or a question: one after the other.
  if (!isModalFlag || isCovered) return null;
  return (
    <View ref={box} role="dialog" aria-label="活动广告" aria-hidden={!isThere} style={[styles.layer, !isThere && styles.coming]}>
      <Touch onPress={() => link?.()} style={styles.picture} aria-label="查看活动">
        <Picture uri={uri} fit="contain" onLoad={() => setLoaded(uri)} onError={close} />
      </Touch>
      <Touch onPress={close} style={styles.close} aria-label="关闭">
        <Icon name="close-circle-outline" size={40} color={theme.color.onMain} />
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    justifyContent: 'center',
    alignItems: 'center',
    gap: 20,
    backgroundColor: theme.color.mask,
  },
  coming: { opacity: 0, pointerEvents: 'none' },
  // A low window must have room for the way out.
  picture: { width: '90%', height: 350, flexShrink: 1 },
  close: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
