import { StyleSheet, Text, View } from 'react-native';

import { customerFundsController } from '../../../api/payment/operations';
import type { CustomerFundsDetailVO } from '../../../api/payment/records';
import { fundsKind } from '../../../api/payment/rules';
import { theme } from '../../../core/layout';
import { useParams } from '../../../core/page';
import { addZero, formatDate } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Tag } from '../../../zokit/basic/tag';
import { ZoListView } from '../../../zokit/list/list-view';
import { tellRefusal } from '../../../zokit/list/paged-rows';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Page } from '../../../zokit/page/page';

const plain: readonly unknown[] = [2, 5];

const renderRow = ({ businessTypes = [], subType, fundsType, businessId, receiptPaymentAmount, createTime }: CustomerFundsDetailVO) => {
  const { text, sign } = fundsKind(subType);
  return (
    <Card style={styles.row}>
      <View style={styles.facts}>
        <View style={styles.kind}>
          {businessTypes.map((type) => (
            <Tag key={type} text={type} color={theme.color.info} />
          ))}
          <Text style={styles.text}>{text}</Text>
        </View>
        <Text style={styles.note}>{businessId}</Text>
      </View>
      <View style={styles.right}>
        <Text style={[styles.amount, plain.includes(Number(fundsType)) && { color: theme.color.text }]}>
          {sign}￥{addZero(receiptPaymentAmount)}
        </Text>
        <Text style={styles.note}>{createTime ? formatDate(createTime) : '-'}</Text>
      </View>
    </Card>
  );
};

/** What has moved the customer's money, or what he owes; of one set of books or of all. */
export default function CashAccountDetail() {
  const { id, Arrears } = useParams<'CashAccountDetail'>();
  return (
    <Page title="余额明细">
      <ZoListView<CustomerFundsDetailVO>
        url={customerFundsController.page.path}
        params={{ accountSetId: id, accountType: Arrears ? 1 : 0, tabType: '0', sortColumn: 'createTime', sortRole: 'desc' }}
        keyProps="customerFundsDetailId"
        onDataReached={tellRefusal}
        renderRow={renderRow}
        endSpace={theme.space.md}
        renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有收入支出哦" />}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  // With large letters the amount takes lines of its own.
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space.md, padding: theme.space.lg },
  facts: { flexShrink: 1, gap: theme.space.xs },
  kind: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space.xs, minHeight: 22 },
  text: { fontSize: theme.font.md, lineHeight: 22, color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  right: { flexGrow: 1, alignItems: 'flex-end', gap: theme.space.xs },
  amount: { fontSize: theme.font.lg, lineHeight: 22, fontWeight: '700', color: theme.color.danger },
});
