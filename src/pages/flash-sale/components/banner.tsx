/*
 * Draws the head of the channel in layers: a gradient fading into the page colour, a rounded card
 * over it, and in the card a clock on a disc beside the texts. Ground and disc are positioned
 * absolutely, so they take no room from the rest. Without `children` a fixed slogan fills their
 * place.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../../core/layout';
import { Gradient } from '../../../../zokit/basic/gradient';
import { Icon } from '../../../../zokit/basic/icon';

/** The channel's picture, over the lower edge of the coloured head. `children`: how much time is left. */
export const Banner = ({ children }: { children?: ReactNode }) => (
  <View style={styles.place}>
    <Gradient colors={[theme.color.main, theme.color.page]} direction="down" style={styles.ground} />
    <Gradient colors={['#fff4e8', '#ffd9b8']} style={styles.banner}>
      <View style={styles.disc}>
        <Icon name="alarm-outline" size={64} color={theme.color.main} />
      </View>
      <View style={styles.texts}>
        <Text allowFontScaling={false} style={styles.title}>
          限时秒杀
        </Text>
        {children ?? (
          <Text allowFontScaling={false} style={styles.text}>
            整点开抢，建材直降
          </Text>
        )}
      </View>
    </Gradient>
  </View>
);

/**
 * Shared by the banner's place and the ground behind it, so both end at the same edge.
 */
const HEIGHT = 140;

/**
 * The disc is a circle, its radius of 84 being half of 168. It sticks out 20 to the right, where
 * the banner's hidden overflow cuts it off.
 */
const styles = StyleSheet.create({
  place: { height: HEIGHT, paddingTop: theme.space.xs, paddingHorizontal: theme.space.md },
  ground: { position: 'absolute', top: 0, right: 0, left: 0, height: HEIGHT },
  banner: { flex: 1, justifyContent: 'center', overflow: 'hidden', borderRadius: theme.radius.lg },
  // Beside the clock.
  texts: { gap: theme.space.sm, marginRight: 100, paddingLeft: theme.space.xl },
  title: { fontSize: 30, fontWeight: '800', color: theme.color.mainDark },
  text: { fontSize: theme.font.md, color: theme.color.textSecond },
  disc: {
    position: 'absolute',
    right: -20,
    width: 168,
    height: 168,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 84,
    backgroundColor: 'rgba(255,255,255,0.6)',
  },
});
