/*
 * Shows one return's refund: the amounts due and paid back, the accounts, the time and the serial
 * number. readRefund asks for the refund record and falls back on the return itself, giving both
 * in the same shape, so the rendering code needn't know which one it got. useRecord runs that read
 * and supplies both the record and the opening state for the page. A missing field is rendered as
 * 无, as zero points or through addZero, since the record may be null or lack fields.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { payType } from '../../api/orders/codes';
import { returnOrderBaseController as returns } from '../../api/returns/operations';
import type { RefundOrderResponse } from '../../api/returns/records';
import { refundedAmount, returnAmount } from '../../api/returns/rules';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { addZero, formatDate } from '../../core/util';
import type { VisitCalls } from '../../core/visit';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { SplitPrice } from '../../zokit/biz/price';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';
import { usePointsOn } from '../../zokit/returns/points-on';

/** The refund; until the seller has agreed to one the return tells what it will be. */
async function readRefund(page: VisitCalls, rid: Id): Promise<RefundOrderResponse | null> {
  // The answer is kept whole, because the next step must tell a missing answer from one that came
  // without a record.
  const answer = await page.ask(returns.refundOrder.ask(rid), { codes: 'all' });
  // Two exits share this line. A missing answer is passed on as it is, and the return isn't asked
  // for; an answer with a context gives that context. What remains is an answer without a context,
  // which leads to the fallback.
  if (!answer || answer.context) return answer && answer.context;
  // The fallback fills just the pay type, the two prices and the two point counts. Accounts,
  // comment and refundBillTime stay undefined, so their rows show 无. If the return isn't found
  // either, its falsy value is what the caller gets.
  const found = await page.read(returns.findByIdPost.ask(rid));
  return (
    found && {
      payType: found.payType,
      returnPrice: returnAmount(found.returnPrice),
      actualReturnPrice: refundedAmount(found.returnPrice),
      returnPoints: found.returnPoints?.applyPoints,
      actualReturnPoints: found.returnPoints?.actualPoints,
    }
  );
}

/** An account is told in two parts with a blank between them. */
const Account = ({ label, name }: { label: string; name?: string }) => (
  <Fact label={label}>
    {name ? (
      <View style={styles.account}>
        {name.split(' ', 2).map((part, place) => (
          <Text key={place} style={styles.part}>
            {part}
          </Text>
        ))}
      </View>
    ) : (
      '无'
    )}
  </Fact>
);

/** How the money of a return goes back, or will. */
const ReturnRecord = () => {
  // An absent rid becomes an empty string, as readRefund takes an Id and not undefined.
  const { rid = '', returnFlowState } = useParams<'ReturnRecord'>();
  const { record: refund, opening } = useRecord((page) => readRefund(page, rid));
  const hasPoints = usePointsOn();
  // The money may have gone back while the return's page was open.
  const isCompleted = returnFlowState === 'COMPLETED' || !!refund?.refundBillTime;
  // The amount paid back and the serial number wait for isCompleted, even if the record already
  // holds them. A record built from the return has no refundBillTime, so there the route's
  // returnFlowState alone decides.
  return (
    <Page title="退款记录" opening={opening}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Card style={{ paddingVertical: theme.space.sm }}>
          <Fact label="应退金额">
            <SplitPrice price={addZero(refund?.returnPrice)} />
          </Fact>
          <Fact label="退款方式">{sameId(refund?.payType, payType.online) ? '在线支付' : '线下支付'}</Fact>
          <Account label="商家退款账户" name={refund?.returnAccountName} />
          <Account label="收款账户" name={refund?.customerAccountName} />
          <Fact label="实退金额">{isCompleted ? `¥ ${addZero(refund?.actualReturnPrice)}` : '无'}</Fact>
          <Fact label="退款时间">{refund?.refundBillTime ? formatDate(refund.refundBillTime) : '无'}</Fact>
          <Fact label="备注">{refund?.comment || '无'}</Fact>
          <Fact label="流水号">{isCompleted ? refund?.refundBillCode : '无'}</Fact>
          {hasPoints ? <Fact label="应退积分">{refund?.returnPoints ?? 0}</Fact> : null}
          {hasPoints ? <Fact label="实退积分">{refund?.actualReturnPoints ?? 0}</Fact> : null}
        </Card>
      </ScrollView>
    </Page>
  );
};
export default ReturnRecord;

/**
 * The components above read these styles when they render, by which time the whole module has been
 * evaluated.
 */
const styles = StyleSheet.create({
  account: { flexShrink: 1, alignItems: 'flex-end' },
  part: { fontSize: theme.font.md, lineHeight: 20, textAlign: 'right', color: theme.color.text },
});
