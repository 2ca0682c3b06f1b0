import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Card } from '../basic/card';
import { Gradient } from '../basic/gradient';
import { groupColors } from './dialog';

const steps = [
  ['01', '选择商品', '付款开团/参团'],
  ['02', '邀请并等待', '还有支付参团'],
  ['03', '达到人数', '顺利成团'],
] as const;

/** How group buying goes, in three steps. */
export const GroupRules = () => (
  <Card style={styles.card}>
    <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
      拼团玩法
    </Text>
    <View>
      <Gradient colors={groupColors} style={styles.line} />
      <View style={styles.steps}>
        {steps.map(([number, first, second]) => (
          <View key={number} style={styles.step}>
            <Text allowFontScaling={false} style={styles.number}>
              {number}
            </Text>
            <View style={styles.dot} />
            <Text style={styles.text}>{first}</Text>
            <Text style={styles.text}>{second}</Text>
          </View>
        ))}
      </View>
    </View>
  </Card>
);

const NUMBER = 22;
const DOT = 9;

const styles = StyleSheet.create({
  card: { gap: theme.space.sm, paddingVertical: theme.space.md },
  title: { textAlign: 'center', fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  line: { position: 'absolute', top: NUMBER + DOT / 2 - 1, left: '16.6%', right: '16.6%', height: 2 },
  steps: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center' },
  number: { height: NUMBER, fontSize: theme.font.lg, fontWeight: '700', color: theme.color.main },
  dot: { width: DOT, height: DOT, marginBottom: theme.space.sm, borderWidth: 2, borderRadius: DOT / 2, borderColor: theme.color.card, backgroundColor: theme.color.main },
  text: { textAlign: 'center', fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
});
