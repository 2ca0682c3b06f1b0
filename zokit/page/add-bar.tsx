import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { BottomBar } from './bottom-bar';

interface Props {
  /** How many records there may be. */
  hint: string;
  text: string;
  /** Without it there is no room for another record. */
  onAdd?: () => unknown;
}

/** At the foot of a list that the customer keeps: adds to it. Goes into the `footer` of a `Page`. */
export const AddBar = ({ hint, text, onAdd }: Props) => (
  <View style={styles.footer}>
    <Text style={styles.hint}>{hint}</Text>
    <BottomBar style={styles.bar} buttons={onAdd ? [{ text, onClick: onAdd }] : []} />
  </View>
);

const styles = StyleSheet.create({
  footer: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: theme.color.line, backgroundColor: theme.color.card },
  hint: { paddingTop: theme.space.sm, fontSize: theme.font.sm, textAlign: 'center', color: theme.color.textThird },
  bar: { borderTopWidth: 0 },
});
