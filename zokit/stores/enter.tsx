import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';

/** Tells that a row leads into a store; the row takes the press. */
export const EnterStore = ({ text = '进店' }: { text?: string }) => (
  <Text allowFontScaling={false} style={styles.enter}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  enter: {
    paddingHorizontal: theme.space.md,
    borderWidth: 1,
    borderColor: theme.color.main,
    borderRadius: theme.radius.round,
    fontSize: theme.font.sm,
    lineHeight: 24,
    color: theme.color.main,
  },
});
