import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { LongSimpleButton } from '../basic/button';
import { Icon } from '../basic/icon';

interface Props {
  text?: string;
  onRetry: () => unknown;
}

/** Stands in a page for what could not be loaded. */
export const LoadFailed = ({ text = '加载失败，请稍后重试', onRetry }: Props) => (
  <View style={styles.block}>
    <Icon name="cloud-offline-outline" size={56} color={theme.color.textDisabled} />
    <Text role="alert" style={styles.text}>
      {text}
    </Text>
    <LongSimpleButton text="重试" onClick={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: theme.space.md, paddingVertical: 80, paddingHorizontal: theme.space.xxl },
  text: { fontSize: theme.font.md, lineHeight: 22, textAlign: 'center', color: theme.color.textSecond },
});
