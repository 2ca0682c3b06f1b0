import { StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import type { SupplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { plainText } from '../../core/plain-text';
import { BusinessTag } from './business-tag';

interface Props {
  /** Business line of the order. */
  type: SupplierType;
  tid?: Id;
}

/** Above an order's plans, and the form for one: which order this is. */
export const OrderLine = ({ type, tid }: Props) => (
  <View style={styles.line}>
    <BusinessTag type={type} />
    {/* A link can bring anything. */}
    <Text style={styles.order}>订单编号：{plainText(tid)}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, paddingTop: theme.space.md, paddingHorizontal: theme.space.lg },
  order: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.text },
});
