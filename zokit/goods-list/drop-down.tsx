import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { useBackPress } from '../../core/page';
import { useFocusInside } from '../../platform/focus-back';
import { Touch } from '../basic/touch';

interface Props {
  isOpen: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** Hangs down from a page's bar over what lies below it, of which it dims the rest. */
export const DropDown = ({ isOpen, onClose, children }: Props) => {
  useBackPress(() => {
    if (isOpen) onClose();
    return isOpen;
  });
  const panel = useFocusInside(isOpen);
  return isOpen ? (
    <View role="dialog" aria-label="选项" style={styles.layer}>
      <Touch aria-label="关闭" activeOpacity={1} style={styles.mask} onPress={onClose} />
      <View ref={panel} style={styles.panel}>{children}</View>
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 2 },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: theme.color.mask },
  panel: {
    maxHeight: '90%',
    overflow: 'hidden',
    borderBottomLeftRadius: theme.radius.lg,
    borderBottomRightRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
});
