import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { GrowingInput } from '../form/text-area';

interface Props {
  value: string;
  placeholder?: string;
  onChange: (remark: string) => void;
}

/** What the buyer wants to tell the store about the order. */
export const BuyerRemark = ({ value, placeholder = '点击输入，100字以内', onChange }: Props) => (
  <View style={styles.row}>
    <Text allowFontScaling={false} style={styles.label}>
      订单备注
    </Text>
    <GrowingInput label="订单备注" value={value} onChange={onChange} placeholder={placeholder} maxLength={100} style={styles.field} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: theme.space.lg, minHeight: 46, paddingHorizontal: theme.space.lg, paddingVertical: 13 },
  label: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  field: { flex: 1, minHeight: 20, textAlign: 'right' },
});
