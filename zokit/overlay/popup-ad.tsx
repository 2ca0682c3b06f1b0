import { useState } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';

import type { Id } from '../../api/client';
import { screenWidth, theme } from '../../core/layout';
import { Picture } from '../../platform/picture';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { resizeUrl } from '../media/image-url';
import { Layer, useAnyLayer } from './layer';

interface Props {
  isModalFlag: boolean;
  imgUrl?: string;
  /** Follows the popup's page link; the popup stays up. */
  link?: () => void;
  /** The popup that comes next, handed back on closing. */
  nextPopupId?: Id;
  handleClose: (nextPopupId?: Id) => void;
}

/** A promotional picture over the dimmed client. It comes once it is loaded; one that cannot be had gives way to the next. */
export function PopupAdModal({ isModalFlag, imgUrl = '', link, nextPopupId, handleClose }: Props) {
  const [loaded, setLoaded] = useState('');
  const [shown, setShown] = useState('');
  const isAnyUp = useAnyLayer();
  const uri = isModalFlag ? resizeUrl({ src: imgUrl, width: screenWidth * 0.9, devicePixelRatio: PixelRatio.get() }) : '';
  // New coupons, or a question: one after the other.
  if (shown !== uri && (!uri || (loaded === uri && !isAnyUp))) setShown(uri);
  if (!uri) return null;
  const close = () => handleClose(nextPopupId);
  const picture = <Picture uri={uri} fit="contain" onLoad={() => setLoaded(uri)} onError={close} />;
  return shown === uri ? (
    <Layer label="活动广告" fadesIn onClose={close}>
      {/* Takes the first focus: nobody has asked for a frame around the picture. */}
      <View tabIndex={-1} style={styles.layer}>
        <Touch onPress={() => link?.()} style={styles.picture} aria-label="查看活动">
          {picture}
        </Touch>
        <Touch onPress={close} style={styles.close} aria-label="关闭">
          <Icon name="close-circle-outline" size={40} color={theme.color.onMain} />
        </Touch>
      </View>
    </Layer>
  ) : (
    <View aria-hidden style={styles.coming}>
      {picture}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    outlineStyle: 'solid',
    outlineWidth: 0,
    justifyContent: 'center',
    alignItems: 'center',
    gap: 20,
    backgroundColor: theme.color.mask,
  },
  coming: { position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' },
  // A low window must have room for the way out.
  picture: { width: '90%', height: 350, flexShrink: 1 },
  close: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
