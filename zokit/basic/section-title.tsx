import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';

/** Heads one of a page's parts, behind a short bar in the accent colour. */
export const SectionTitle = ({ title }: { title: string }) => (
  <View style={styles.head}>
    <View style={styles.bar} />
    <Text role="heading" aria-level={2} allowFontScaling={false} numberOfLines={1} style={styles.title}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, height: 24 },
  bar: { width: 4, height: 16, borderRadius: 2, backgroundColor: theme.color.main },
  title: { flex: 1, fontSize: theme.font.title, fontWeight: '700', color: theme.color.text },
});
