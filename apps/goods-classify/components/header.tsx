import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { msg } from '../../../core/msg';
import { Icon } from '../../../zokit/icon';
import { Touch } from '../../../zokit/touch';

/** Leads to the search. */
export const ClassifyHeader = () => (
  <View style={styles.bar}>
    <Touch aria-label="搜索商品" reach={4} onPress={() => msg.emit('router: goToNext', { routeName: 'Search' })} style={styles.field}>
      <Icon name="search" size={18} color={theme.color.textThird} />
      <Text allowFontScaling={false} style={styles.hint}>
        搜索商品
      </Text>
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 18, paddingBottom: theme.space.xs, backgroundColor: theme.color.card },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    height: 36,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.fill,
  },
  hint: { fontSize: theme.font.md, color: theme.color.textThird },
});
