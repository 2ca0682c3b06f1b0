import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Notice } from '../../zokit/page/notice';

/** Stands in the place of a goods page whose goods is gone. */
export default function GoodsEmpty() {
  return (
    <View style={styles.page}>
      <Notice icon="cube-outline" text="该商品不存在，或是已经失效了哦" actions={[{ label: '去首页', onPress: () => goTo('Main') }]} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: theme.color.card } });
