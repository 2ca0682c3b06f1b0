import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { contact } from '../../zokit/legal/contact';
import { Page } from '../../zokit/page/page';

const lines = [
  '若您需要注销，请联系客服，预计在3-5个工作日内完成。',
  `客服热线：${contact.phone}`,
  `客服邮箱：${contact.mail}`,
];

/** Accounts are cancelled by the shop's people only. */
export default function UnRegister() {
  return (
    <Page title="注销账户">
      <View style={styles.card}>
        {lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: theme.space.sm,
    margin: theme.space.md,
    padding: theme.space.lg,
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  line: { fontSize: theme.font.md, lineHeight: 22, color: theme.color.text },
});
