/*
 * Shows the customer's total balance and two rows that lead to the accounts and to their entries.
 * The sum is read through `useRecord`, whose `opening` goes to the page, and `Arrears` from the
 * route is handed on to both targets.
 */
import { StyleSheet, Text } from 'react-native';

import { customerFundsController } from '../../../api/payment/operations';
import { theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { useParams } from '../../../core/page';
import { fmoney } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon, type IconName } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { Page } from '../../../zokit/page/page';
import { useRecord } from '../../../zokit/page/use-record';

/**
 * One row of the lower card. The label takes the free width, so the arrows line up at the right
 * edge however long the labels are.
 */
const Way = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touch role="link" onPress={onPress} style={styles.way}>
    <Icon name={icon} size={22} color={theme.color.info} />
    <Text style={styles.label}>{label}</Text>
    <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
  </Touch>
);

/** What the customer holds with the shop, and the ways to the accounts. */
export default function BalanceHome() {
  // Not used for anything shown here. It has to be passed on by both rows, or the pages behind
  // them would lose what this page was opened with.
  const { Arrears } = useParams<'BalanceHome'>();
  // The sum is that of the balance, also on the way to what is owed.
  const { record, opening } = useRecord(({ read }) => read(customerFundsController.balance.ask(0)));
  // The record may still be missing while this renders, hence the optional access to the sum. A
  // long sum is kept on one line and shrinks to fit where the platform can do so, instead of
  // wrapping inside the card.
  return (
    <Page title="余额" isOnDark opening={opening} ground={<Gradient colors={['#4a9dff', theme.color.info]} style={styles.ground} />}>
      <Card style={styles.sum}>
        <Text style={styles.sumLabel}>总余额（元）</Text>
        <Text allowFontScaling={false} numberOfLines={1} adjustsFontSizeToFit style={styles.amount}>
          {fmoney(record?.totalCustomerBalance)}
        </Text>
      </Card>
      <Card>
        <Way icon="albums-outline" label="账套余额" onPress={() => dealNotLogin('CashAccountDetailSet', { Arrears })} />
        <Way icon="receipt-outline" label="余额明细" onPress={() => dealNotLogin('CashAccountDetail', { Arrears })} />
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({
  ground: { height: 140 },
  sum: { alignItems: 'center', gap: theme.space.sm, padding: theme.space.xl },
  sumLabel: { fontSize: theme.font.md, color: theme.color.textSecond },
  amount: { fontSize: 36, lineHeight: 44, fontWeight: '700', color: theme.color.danger },
  way: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, minHeight: 56, paddingHorizontal: theme.space.lg },
  label: { flex: 1, fontSize: theme.font.lg, color: theme.color.text },
});
