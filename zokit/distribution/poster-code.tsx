import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { ZOImage } from '../media/image';

/** On a poster of the distribution programme: what leads to the shop, or to the registration. */
export const PosterCode = ({ src }: { src: string }) => (
  <View style={styles.place}>
    {src ? (
      <View style={styles.circle}>
        <ZOImage src={src} width={SIZE} height={SIZE} alt="小程序码" />
      </View>
    ) : null}
    <Text allowFontScaling={false} style={styles.hint}>
      长按识别小程序码
    </Text>
  </View>
);

const SIZE = 108;

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: '8%', alignSelf: 'center', alignItems: 'center', gap: theme.space.sm },
  circle: { overflow: 'hidden', borderRadius: SIZE / 2, backgroundColor: theme.color.card },
  // Readable on any picture.
  hint: {
    overflow: 'hidden',
    paddingHorizontal: theme.space.md,
    borderRadius: 12,
    fontSize: theme.font.sm,
    lineHeight: 24,
    color: theme.color.textSecond,
    backgroundColor: theme.color.card,
  },
});
