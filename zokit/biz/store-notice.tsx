/*
 * Lays out a storefront picture with a small mark on it, a heading, a text and whatever the dialog
 * adds below. It has no state and no way to close; both belong to the dialog around it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { Icon, type IconName } from '../basic/icon';

interface Props {
  /**
   * The small mark at the lower right of the storefront, which itself is the same for all notices.
   */
  icon: IconName;
  title: string;
  text: string;
  /**
   * Goes below the text without any padding, and centred: a child that should reach the edges has
   * to stretch itself.
   */
  children?: ReactNode;
}

/** The white box of the dialogs about a store that can't be used. Goes into an `Overlay`. */
export const StoreNotice = ({ icon, title, text, children }: Props) => (
  <View style={styles.box}>
    <View style={styles.picture}>
      <View style={styles.disc}>
        <Icon name="storefront-outline" size={72} color={theme.color.textDisabled} />
      </View>
      <View style={styles.mark}>
        <Icon name={icon} size={36} color={theme.color.main} />
      </View>
    </View>
    <Text role="heading" aria-level={2} style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
    {children}
  </View>
);

/**
 * Centred in the 200 wide picture, the disc leaves 32 on each side. The mark is 36 plus 2 of
 * padding all round, so 40, and spans 120 to 160 from the left: it lies on the disc, and its
 * padding in the box's colour sets it off.
 */
const DISC = 136;

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    alignItems: 'center',
    width: screenWidth * 0.9,
    overflow: 'hidden',
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  picture: { width: 200, height: 200, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: theme.color.fill,
  },
  mark: {
    position: 'absolute',
    right: 40,
    bottom: 36,
    padding: 2,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.card,
  },
  title: { fontSize: theme.font.xl, fontWeight: '600', color: theme.color.text },
  text: {
    paddingHorizontal: theme.space.xl,
    paddingTop: theme.space.sm,
    paddingBottom: theme.space.lg,
    fontSize: theme.font.md,
    lineHeight: 21,
    textAlign: 'center',
    color: theme.color.textSecond,
  },
});
