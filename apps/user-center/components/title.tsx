import { StyleSheet, Text } from 'react-native';

import { theme } from '../../../core/layout';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';

interface Props {
  text: string;
  hasArrow?: boolean;
  onPress?: () => void;
}

/** Heads a card, and may lead to all of what it is about. */
export const Title = ({ text, hasArrow, onPress }: Props) => (
  <Touch disabled={!onPress} role={onPress ? 'button' : 'heading'} onPress={onPress} style={styles.title}>
    <Text style={styles.text}>{text}</Text>
    {hasArrow ? <Icon name="chevron-forward" size={16} color={theme.color.textThird} /> : null}
  </Touch>
);

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: theme.touch, paddingHorizontal: theme.space.lg },
  text: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
});
