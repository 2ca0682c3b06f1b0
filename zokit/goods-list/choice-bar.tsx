import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { Touch } from '../basic/touch';

interface Props {
  onReset: () => void;
  onConfirm: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Below a choice of filters: takes it back, or hands it to the list. */
export const ChoiceBar = ({ onReset, onConfirm, style }: Props) => (
  <View style={[styles.bar, style]}>
    <Touch onPress={onReset} style={[styles.button, styles.reset]}>
      <Text style={styles.text}>重置</Text>
    </Touch>
    <Touch onPress={onConfirm} style={[styles.button, styles.confirm]}>
      <Text style={[styles.text, { color: theme.color.onMain }]}>确定</Text>
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    paddingTop: theme.space.sm,
    paddingHorizontal: theme.space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  button: { flex: 1, height: 40, alignItems: 'center', justifyContent: 'center' },
  reset: { borderTopLeftRadius: 20, borderBottomLeftRadius: 20, backgroundColor: theme.color.mainLight },
  confirm: { borderTopRightRadius: 20, borderBottomRightRadius: 20, backgroundColor: theme.color.main },
  text: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.main },
});
