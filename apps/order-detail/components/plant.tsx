import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Card, CardHead } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import type { OrderDetailStore } from '../store';

/** The accounts that may call off the concrete. */
export const ForemenCard = ({ foremen }: { foremen: readonly { account: string }[] }) => (
  <Card>
    <CardHead title="工长账号" />
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.foremen}>
      {foremen.map(({ account }) => (
        <View key={account} style={styles.foreman}>
          <View style={styles.face}>
            <Icon name="person" size={18} color={theme.color.onMain} />
          </View>
          <Text style={styles.text}>{account}</Text>
        </View>
      ))}
    </ScrollView>
  </Card>
);

/** The plant that delivers the concrete. */
export const PlantCard = Relax(
  ({ relaxProps: { detail, storeInfo, contact } }) => {
    const { planningInfo } = detail;
    if (!planningInfo || !storeInfo?.cementAddress) return null;
    return (
      <Card>
        <CardHead title="配送站点信息" />
        <View style={styles.plant}>
          <View style={styles.texts}>
            <Text style={styles.name}>{planningInfo.supplierName}</Text>
            <Text style={styles.text}>{storeInfo.cementAddress}</Text>
          </View>
          {planningInfo.planContactPhone ? (
            <Touch onPress={() => void contact()} style={styles.call}>
              <Icon name="call" size={20} color={theme.color.main} />
              <Text allowFontScaling={false} style={styles.callText}>
                拨打电话
              </Text>
            </Touch>
          ) : null}
        </View>
      </Card>
    );
  },
  relaxed<OrderDetailStore>()({ detail: 'detail', storeInfo: 'storeInfo', contact: noop }),
);

const styles = StyleSheet.create({
  foremen: { gap: theme.space.sm, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg },
  foreman: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    padding: theme.space.sm,
    paddingRight: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.fill,
  },
  face: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: theme.color.textDisabled,
  },
  plant: { flexDirection: 'row', alignItems: 'center', gap: theme.space.lg, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.md },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  text: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  call: { minWidth: theme.touch, minHeight: theme.touch, alignItems: 'center', justifyContent: 'center', gap: 2 },
  callText: { fontSize: theme.font.xs, color: theme.color.main },
});
