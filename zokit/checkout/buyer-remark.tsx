import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { GrowingInput } from '../form/text-area';

interface Props {
  /** "订单备注" unless given. */
  label?: string;
  value: string;
  placeholder?: string;
  maxLength?: number;
  onChange: (remark: string) => void;
}

/** What the buyer wants to tell the store about the order. */
export const BuyerRemark = ({ label = '订单备注', placeholder = '点击输入，100字以内', maxLength = 100, value, onChange }: Props) => (
  <View style={styles.row}>
    <Text allowFontScaling={false} style={styles.label}>
      {label}
    </Text>
    <GrowingInput label={label} value={value} onChange={onChange} placeholder={placeholder} maxLength={maxLength} style={styles.field} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: theme.space.lg, minHeight: 46, paddingHorizontal: theme.space.lg, paddingVertical: 13 },
  label: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  field: { flex: 1, minHeight: 20, textAlign: 'right' },
});
