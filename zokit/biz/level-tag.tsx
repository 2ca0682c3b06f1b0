import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';

interface Props {
  text: string;
  style?: StyleProp<ViewStyle>;
}

/** Half a diamond, whose two free edges go on from the lines of the box beside it. */
const Point = ({ turned }: { turned?: boolean }) => (
  <View style={[styles.point, turned && { transform: [{ scaleX: -1 }] }]}>
    <View style={styles.diamond} />
  </View>
);

/** A bordered tag with pointed ends, for goods whose price falls with the quantity. */
export const LevelTag = ({ text, style }: Props) => (
  <View style={[styles.tag, style]}>
    <Point />
    <View style={styles.box}>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
    <Point turned />
  </View>
);

const HEIGHT = 20;
const DEPTH = 6;
/** Its diagonal is as long as the tag is high. */
const side = HEIGHT / Math.SQRT2;

const styles = StyleSheet.create({
  tag: { flexDirection: 'row', marginRight: 5 },
  box: { height: HEIGHT, justifyContent: 'center', borderTopWidth: 1, borderBottomWidth: 1, borderColor: theme.color.text },
  text: { fontSize: theme.font.xs, color: theme.color.text },
  point: { width: DEPTH, height: HEIGHT, overflow: 'hidden' },
  diamond: {
    position: 'absolute',
    left: DEPTH - side / 2,
    top: (HEIGHT - side) / 2,
    width: side,
    height: side,
    borderLeftWidth: 1,
    borderBottomWidth: 1,
    borderColor: theme.color.text,
    transform: [{ scaleX: DEPTH / (HEIGHT / 2) }, { rotate: '45deg' }],
  },
});
