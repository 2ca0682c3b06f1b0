import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';

/** The turning wheel, in the middle of the space it is given. */
export const Loading = () => (
  <View style={styles.space}>
    <ActivityIndicator size={40} color={theme.color.main} aria-label="加载中" />
  </View>
);

const styles = StyleSheet.create({ space: { flex: 1, minHeight: 40, alignItems: 'center', justifyContent: 'center' } });
