import { StyleSheet, View } from 'react-native';

import { goBack } from '../../core/pages';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { useTopSpace } from './safe-area';

/** The way back from a page without a title bar. Lies over what the page shows, whatever its colours. */
export const BackControl = () => (
  <View style={[styles.place, { top: useTopSpace() + 5 }]}>
    <Touch aria-label="返回" reach={8} onPress={goBack} style={styles.disc}>
      <Icon name="chevron-back" size={24} />
    </Touch>
  </View>
);

const SIZE = 36;

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 5 },
  disc: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center', borderRadius: SIZE / 2, backgroundColor: 'rgba(255,255,255,0.8)' },
});
