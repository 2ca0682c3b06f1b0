import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { useAction } from '../basic/button';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { Notice } from './notice';

interface Props {
  text?: string;
  /** One line, for a part of a card or the end of a list. */
  isLine?: boolean;
  /** Such a line on a coloured ground. */
  isOnDark?: boolean;
  onRetry: () => unknown;
}

const Line = ({ text = '加载失败，点击重试', isOnDark, onRetry }: Props) => {
  const { busy, run } = useAction(onRetry);
  const color = isOnDark ? theme.color.onMain : theme.color.main;
  return (
    <Touch aria-busy={busy} onPress={() => void run()} style={[styles.line, busy && { opacity: 0.5 }]}>
      <Icon name="refresh" size={16} color={color} />
      <Text style={[styles.text, { color }]}>{text}</Text>
    </Touch>
  );
};

/** Stands in a page for what could not be loaded, and loads it again. */
export const LoadFailed = ({ isLine, ...props }: Props) =>
  isLine ? (
    <Line {...props} />
  ) : (
    <Notice
      icon="cloud-offline-outline"
      text={props.text ?? '加载失败，请稍后重试'}
      actions={[{ label: '重试', onPress: props.onRetry }]}
    />
  );

const styles = StyleSheet.create({
  line: { minHeight: theme.touch, flexDirection: 'row', gap: theme.space.xs, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: theme.font.md },
});
