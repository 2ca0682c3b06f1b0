import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { payType } from '../../api/orders/codes';
import { systemPointsConfigController } from '../../api/points/operations';
import { arePointsOn } from '../../api/points/rules';
import { returnOrderBaseController } from '../../api/returns/operations';
import type { RefundOrderResponse } from '../../api/returns/records';
import { refundedAmount, returnAmount } from '../../api/returns/rules';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { Actor, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { addZero, formatDate } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { SplitPrice } from '../../zokit/biz/price';
import { Page } from '../../zokit/page/page';

interface RecordState {
  refundRecord: RefundOrderResponse;
  pointsIsOpen: boolean;
}

class ReturnRecordActor extends Actor<RecordState> {
  defaultState(): RecordState {
    return { refundRecord: {}, pointsIsOpen: false };
  }
}

class ReturnRecordStore extends Store<ReturnRecordActor> {
  bindActor() {
    return [new ReturnRecordActor()];
  }

  async init(rid: Id = ''): Promise<boolean> {
    void this.basicRules();
    const answer = await this.ask(returnOrderBaseController.refundOrder.ask(rid), { codes: 'all' });
    if (!answer) return false;
    const refundRecord = answer.context ?? (await this.expected(rid));
    if (refundRecord) this.set({ refundRecord });
    return !!refundRecord;
  }

  /** Until the seller has agreed there is no refund: then the return tells what it will be. */
  private async expected(rid: Id): Promise<RefundOrderResponse | null> {
    const found = await this.read(returnOrderBaseController.findByIdPost.ask(rid));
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

  private async basicRules(): Promise<void> {
    const answer = await this.ask(systemPointsConfigController.query.ask(), { isOptional: true });
    if (answer) this.set({ pointsIsOpen: arePointsOn(answer.context) });
  }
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

const record = relaxed<ReturnRecordStore>()({ refundRecord: 'refundRecord', pointsIsOpen: 'pointsIsOpen' });

const RefundFacts = Relax(({ isCompleted, relaxProps: { refundRecord, pointsIsOpen } }: Relaxed<typeof record> & { isCompleted: boolean }) => {
  const { returnPrice, actualReturnPrice, refundBillTime, comment, refundBillCode, returnPoints, actualReturnPoints } = refundRecord;
  return (
    <Card style={{ paddingVertical: theme.space.xs }}>
      <Fact label="应退金额">
        <SplitPrice price={addZero(returnPrice)} />
      </Fact>
      <Fact label="退款方式">{sameId(refundRecord.payType, payType.online) ? '在线支付' : '线下支付'}</Fact>
      <Account label="商家退款账户" name={refundRecord.returnAccountName} />
      <Account label="收款账户" name={refundRecord.customerAccountName} />
      <Fact label="实退金额">{isCompleted ? `¥ ${addZero(actualReturnPrice)}` : '无'}</Fact>
      <Fact label="退款时间">{refundBillTime ? formatDate(refundBillTime) : '无'}</Fact>
      <Fact label="备注">{comment || '无'}</Fact>
      <Fact label="流水号">{isCompleted ? refundBillCode : '无'}</Fact>
      {pointsIsOpen ? <Fact label="应退积分">{returnPoints ?? 0}</Fact> : null}
      {pointsIsOpen ? <Fact label="实退积分">{actualReturnPoints ?? 0}</Fact> : null}
    </Card>
  );
}, record);

/** How the money of a return goes back, or will. */
export default StoreProvider(ReturnRecordStore)(({ store }: { store: ReturnRecordStore }) => {
  const { rid, returnFlowState } = useParams<'ReturnRecord'>();
  const opening = useInit(() => store.init(rid));
  return (
    <Page title="退款记录" opening={opening}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <RefundFacts isCompleted={returnFlowState === 'COMPLETED'} />
      </ScrollView>
    </Page>
  );
});

const styles = StyleSheet.create({
  account: { flexShrink: 1, alignItems: 'flex-end' },
  part: { fontSize: theme.font.md, lineHeight: 20, textAlign: 'right', color: theme.color.text },
});
