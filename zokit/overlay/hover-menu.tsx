/*
 * Draws a dimmed layer with a small box of links near its upper right corner. It keeps no open
 * state of its own: the owner shows it by mounting it, and a press beside the box, a back press
 * and a followed link all end in `changeShow(false)`. Until the owner reacts to that call, the
 * menu stays.
 */
import { Dimensions, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import type { HoverMenuItem } from '../../api/popup';
import { isAndroid, screenHeight, screenWidth, theme } from '../../core/layout';
import { link, readLink } from '../../core/link';
import { useBackPress } from '../../core/page';
import { useFocusInside } from '../../platform/focus-back';
import { Touch } from '../basic/touch';
import { ZOImage } from '../media/image';

interface Props {
  menuList: readonly HoverMenuItem[];
  /** Called with false when the menu wants to close. */
  changeShow: (show: boolean) => void;
  /** Moves the box below the header of its page. */
  style?: StyleProp<ViewStyle>;
}

/** The short list of pages that opens from a header. */
export function HoverNavMenuBox({ menuList, changeShow, style }: Props) {
  // An item for which `readLink` gives nothing leaves the menu open and moves nowhere. Otherwise
  // the move is asked for first and the closing second.
  const follow = ({ linkInfoPage }: HoverMenuItem) => {
    const target = readLink(linkInfoPage);
    if (!target) return;
    link(target);
    changeShow(false);
  };
  // Returns true without a condition, because the menu is open for as long as it is mounted.
  useBackPress(() => {
    changeShow(false);
    return true;
  });
  const box = useFocusInside(true);
  // The full-size touch comes before the box, so the box lies over it and a press on a row does
  // not count as one beside the menu.
  return (
    <View style={styles.layer}>
      <Touch style={StyleSheet.absoluteFill} onPress={() => changeShow(false)} aria-label="关闭菜单" />
      <View ref={box} style={[styles.box, style]} role="menu">
        {menuList.map((item, index) => (
          <Touch key={index} style={styles.row} onPress={() => follow(item)} role="menuitem">
            <ZOImage src={item.imgSrc} style={styles.icon} />
            <Text style={styles.title} numberOfLines={1} allowFontScaling={false}>
              {item.title}
            </Text>
          </Touch>
        ))}
      </View>
    </View>
  );
}

/**
 * The caller's `style` is applied after `box`, so a `top` given there replaces the 40.
 */
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: screenWidth,
    // The window of older Android phones ends above the navigation buttons.
    height: isAndroid ? Dimensions.get('screen').height : screenHeight,
    zIndex: 10,
    backgroundColor: theme.color.mask,
  },
  box: {
    position: 'absolute',
    top: 40,
    right: 5,
    width: 120,
    gap: 5,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.card,
  },
  row: { height: 40, flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  icon: { width: 18, height: 18 },
  title: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
