/*
 * Lays a picture over its parent: a press on the picture calls link, a press on the cross hands
 * the next popup's id to handleClose. It has no state of its own, so it stays up until the caller
 * turns isModalFlag off.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import type { Id } from '../api/client';
import { theme } from '../core/layout';
import { Icon } from './icon';
import { ZOImage } from './image';

interface Props {
  isModalFlag: boolean;
  imgUrl?: string;
  /** Follows the popup's page link; the popup stays up. */
  link?: () => void;
  /** The popup that comes next, handed back on closing. */
  nextPopupId?: Id;
  handleClose: (nextPopupId?: Id) => void;
}

/** A promotional picture over the dimmed page. */
export function PopupAdModal({ isModalFlag, imgUrl, link, nextPopupId, handleClose }: Props) {
  // Drawn not at all rather than hidden, so that no layer takes the presses meant for the page.
  if (!isModalFlag) return null;
  return (
    <View style={styles.layer} role="dialog" aria-label="活动广告">
      <Pressable onPress={() => link?.()} style={styles.picture} role="button" aria-label="查看活动">
        <ZOImage src={imgUrl} style={styles.fill} />
      </Pressable>
      <Pressable onPress={() => handleClose(nextPopupId)} style={styles.close} role="button" aria-label="关闭">
        <Icon name="close-circle-outline" size={40} color={theme.color.onMain} />
      </Pressable>
    </View>
  );
}

/**
 * The layer fills the parent it is placed in, not the window, so that parent has to span the whole
 * page for the mask to cover it.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    justifyContent: 'center',
    alignItems: 'center',
    gap: 20,
    backgroundColor: theme.color.mask,
  },
  picture: { width: '90%', height: 350 },
  fill: { flex: 1 },
  close: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
