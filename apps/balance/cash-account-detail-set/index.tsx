import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { customerFundsController } from '../../../api/payment/operations';
import { theme } from '../../../core/layout';
import { useParams } from '../../../core/page';
import { goTo } from '../../../core/pages';
import { addZero } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';
import { useRecord } from '../../../zokit/page/use-record';

/** The sets of books that the customer has with the shop, each with its balance. */
export default function CashAccountDetailSet() {
  const { Arrears } = useParams<'CashAccountDetailSet'>();
  const { record, opening } = useRecord(({ read }) => read(customerFundsController.balance.ask(Arrears ? 1 : 0)));
  const sets = record?.accountSetVOList ?? [];
  return (
    <Page title="账套余额" opening={opening}>
      {sets.length ? (
        <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
          {sets.map(({ id, accountName, customerBalance }) => (
            <Card key={id}>
              <Touch role="link" onPress={() => goTo('CashAccountDetail', { id, Arrears })} style={styles.row}>
                <View style={styles.texts}>
                  <Text style={styles.name}>{accountName}</Text>
                  <Text style={styles.amount}>¥ {addZero(customerBalance)}</Text>
                </View>
                <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
              </Touch>
            </Card>
          ))}
        </ScrollView>
      ) : (
        <Notice icon="albums-outline" />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: theme.space.lg },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.lg, lineHeight: 22, color: theme.color.text },
  amount: { fontSize: theme.font.xl, lineHeight: 24, fontWeight: '700', color: theme.color.danger },
});
