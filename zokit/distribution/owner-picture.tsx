/*
 * Draws a distributor's picture cut to a circle by a radius of half its size. A null, missing or
 * empty `src` gives a person icon instead, at 55% of the size: 22 for a frame of 40.
 */
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';

interface Props {
  src?: string | null;
  size: number;
}

/** The round picture of a distributor, who may have given none. */
export const OwnerPicture = ({ src, size }: Props) => (
  <View style={[styles.frame, { width: size, height: size, borderRadius: size / 2 }]}>
    {src ? <ZOImage src={src} width={size} height={size} resizeMode="cover" /> : <Icon name="person" size={size * 0.55} color={theme.color.textDisabled} />}
  </View>
);

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: theme.color.card },
});
