import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';

interface Props {
  text: string;
  color?: string;
  /** Of the letters, for a ground that white can't be read on. */
  textColor?: string;
  /** A frame in the colour in place of a ground. */
  isFramed?: boolean;
}

/** One or two characters about what stands beside them, such as "赠品", "默认" or "代". */
export const Tag = ({ text, color = theme.color.main, textColor = theme.color.onMain, isFramed }: Props) => (
  <View style={[styles.tag, { borderColor: color }, !isFramed && { backgroundColor: color }]}>
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, { color: isFramed ? color : textColor }]}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: { height: 16, justifyContent: 'center', paddingHorizontal: theme.space.xs, borderWidth: 1, borderRadius: theme.radius.sm },
  text: { fontSize: 10, lineHeight: 14 },
});
