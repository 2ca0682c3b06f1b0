import { StyleSheet, Text, View } from 'react-native';

import { SALE_OVER } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { ZOImage } from '../media/image';

interface Props {
  src?: string | null;
  size: number;
  /** Of the sales that the goods is in, across the lower edge; empty for one that has yet to begin. */
  states?: readonly string[];
  /** Why it can't be bought, over a dark picture: "缺货". */
  cover?: string;
}

/** A goods' picture with what keeps it from being bought in the usual way. */
export const SalePicture = ({ src, size, states = [], cover }: Props) => (
  <View style={[styles.picture, { width: size, height: size }]}>
    <ZOImage src={src} width={size} height={size} resizeMode="cover" />
    {cover ? (
      <View style={styles.cover}>
        <View style={[styles.disc, { width: size / 2, borderRadius: size / 4 }]}>
          <Text allowFontScaling={false} style={styles.text}>
            {cover}
          </Text>
        </View>
      </View>
    ) : null}
    <View style={styles.strips}>
      {states.map((state, place) =>
        state ? (
          <Text key={place} allowFontScaling={false} style={[styles.strip, state === SALE_OVER && { backgroundColor: theme.color.textThird }]}>
            {state}
          </Text>
        ) : null,
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  picture: { borderRadius: 6, overflow: 'hidden' },
  strips: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  strip: {
    height: 20,
    marginTop: 1,
    fontSize: theme.font.xs,
    lineHeight: 20,
    textAlign: 'center',
    color: theme.color.onMain,
    backgroundColor: theme.color.main,
  },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)' },
  disc: { aspectRatio: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(255,255,255,0.3)' },
  text: { fontSize: theme.font.sm, color: theme.color.onMain },
});
