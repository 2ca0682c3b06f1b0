/*
 * Pads the bar by what useTopSpace gives plus a small space, so that its row starts below the
 * system's status bar, whose signs are set dark for the light ground behind them. useTopSpace is a
 * hook, so its call has to stay unconditional.
 */
import { StatusBar } from 'expo-status-bar';
import { Image, StyleSheet, View } from 'react-native';

import { theme } from '../../../core/layout';
import { MessageIcon } from '../../../zokit/biz/message-icon';
import { SearchBox } from '../../../zokit/form/search-box';
import { useTopSpace } from '../../../zokit/page/safe-area';

/** The client's logo, the way to the search, and the buyer's messages. */
export const HomeHeader = () => (
  <View style={[styles.bar, { paddingTop: useTopSpace() + theme.space.xs }]}>
    <StatusBar style="dark" />
    <Image source={require('../../../assets/icon.png')} alt="Kestrova" style={styles.logo} />
    <SearchBox color={theme.color.card} />
    <MessageIcon />
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, paddingLeft: 14, paddingRight: theme.space.sm, paddingBottom: theme.space.xs },
  logo: { width: 32, height: 32, borderRadius: theme.radius.md },
});
