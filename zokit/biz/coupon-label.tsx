import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';

interface Props {
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/** A coupon's text on a small pill. */
export const ZOCouponLabel = ({ text = '', style }: Props) => (
  <View style={[styles.pill, style]}>
    <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    height: 16,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: theme.radius.round,
    backgroundColor: 'rgba(255,102,0,0.06)',
  },
  text: { fontSize: 10, fontWeight: '700', color: theme.color.mainDark },
});
