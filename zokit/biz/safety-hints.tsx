/*
 * Lists hints under a heading and numbers them by position, so callers pass the lines without
 * numbers. The text itself is the key, which means that no two lines of one list may be the same.
 */
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';

/** What customers should know before they change how they log in or pay. */
export const SafetyHints = ({ lines }: { lines: readonly string[] }) => (
  <View style={styles.hints}>
    <Text style={styles.title}>提示</Text>
    {lines.map((line, place) => (
      <Text key={line} style={styles.line}>
        {place + 1}.{line}
      </Text>
    ))}
  </View>
);

export const noSmsHint = '如出现收不到短信的情况，可能是由于通信网络异常造成，请您稍后重新尝试操作！';

const styles = StyleSheet.create({
  hints: { gap: theme.space.xs, padding: theme.space.lg },
  title: { fontSize: theme.font.md, color: theme.color.textSecond },
  line: { fontSize: theme.font.sm, lineHeight: 20, color: theme.color.textThird },
});
