import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { Late } from './late';
import { Loading } from './loading';

/** Lies over what is still shown while something else takes its time to come. */
export const Busy = () => (
  <Late>
    <View style={styles.wheel}>
      <Loading />
    </View>
  </Late>
);

const styles = StyleSheet.create({
  wheel: {
    position: 'absolute',
    top: theme.space.xl,
    alignSelf: 'center',
    padding: theme.space.sm,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.card,
    boxShadow: '0 2px 8px rgba(0,0,0,0.15)',
    pointerEvents: 'none',
  },
});
