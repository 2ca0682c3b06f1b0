import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';
import { StyleSheet, Text } from 'react-native';

import { isClosed } from '../../core/access';
import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useAction } from '../basic/action';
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

/** Stands in a page for what could not be loaded, and loads it again. Where a login has ended, that comes first. */
export const LoadFailed = ({ isLine, ...props }: Props) => {
  const page = useContext(NavigationRouteContext)?.name;
  const onRetry = () => (page && isClosed(page) ? msg.emit('loginModal:toggleVisible') : props.onRetry());
  return isLine ? (
    <Line {...props} onRetry={onRetry} />
  ) : (
    <Notice icon="cloud-offline-outline" text={props.text ?? '加载失败，请稍后重试'} actions={[{ label: '重试', onPress: onRetry }]} />
  );
};

const styles = StyleSheet.create({
  line: { minHeight: theme.touch, flexDirection: 'row', gap: theme.space.xs, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: theme.font.md },
});
