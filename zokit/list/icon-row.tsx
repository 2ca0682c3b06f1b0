import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon, type IconName } from '../basic/icon';
import { Touch } from '../basic/touch';

interface Props {
  icon: IconName;
  color?: string;
  text: string;
  /** Behind the text: a state, or a control of its own. */
  children?: ReactNode;
  /** Leads somewhere: the row ends in an arrow. */
  onPress?: () => void;
}

/** One line of a short list, told apart by its icon. */
export const IconRow = ({ icon, color = theme.color.textThird, text, children, onPress }: Props) => {
  const content = (
    <>
      <Icon name={icon} size={26} color={color} />
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      {children}
    </>
  );
  // A disabled button would disable the controls in it for screen readers.
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Touch onPress={onPress} style={styles.row}>
      {content}
      <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
    </Touch>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    minHeight: 56,
    paddingHorizontal: theme.space.lg,
    backgroundColor: theme.color.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
  },
  text: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
