import { ScrollView, StyleSheet } from 'react-native';

import type { PayOrderRecord } from '../../api/orders/answers';
import { tradeBaseController } from '../../api/orders/operations';
import { payOrderList } from '../../api/orders/rules';
import { sumText } from '../../api/points/rules';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { formatDate } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

type Texts = Readonly<Record<string, string | undefined>>;

const states: Texts = { 0: '已付款', 1: '未付款', 2: '待确认' };
const ways: Texts = { 0: '线上支付', 1: '线下支付' };

const PayOrder = ({ totalPrice, payOrderStatus, payType, payOrderPrice, receiveTime, createTime, comment, points }: PayOrderRecord & { points?: number }) => {
  const state = states[payOrderStatus ?? ''] ?? '无';
  return (
    <Card style={styles.card}>
      <Fact label="应付金额" isTotal>
        {sumText(totalPrice, points)}
      </Fact>
      <Fact label="付款记录">{state}</Fact>
      <Fact label="付款方式">{ways[payType ?? '']}</Fact>
      <Fact label="付款金额">{receiveTime ? sumText(payOrderPrice, points) : '无'}</Fact>
      {state === '未付款' ? null : <Fact label="付款时间">{createTime ? formatDate(createTime) : '无'}</Fact>}
      <Fact label="备注">{comment || '无'}</Fact>
    </Card>
  );
};

/** What has been paid for an order, and what is due. */
const PayRecord = () => {
  const { tId = '', points } = useParams<'PayRecord'>();
  const { record: payDetail, opening } = useRecord(async (page) => {
    const answer = await page.ask(tradeBaseController.payOrder.ask(tId));
    return answer && payOrderList(answer.context);
  });
  return (
    <Page title="付款记录" opening={opening}>
      {payDetail?.length ? (
        <ScrollView contentContainerStyle={styles.list}>
          {payDetail.map((payment, place) => (
            <PayOrder key={place} {...payment} points={points} />
          ))}
        </ScrollView>
      ) : (
        <ZOEmpty emptyImg="card-outline" desc="暂无付款记录" />
      )}
    </Page>
  );
};
export default PayRecord;

const styles = StyleSheet.create({
  list: { paddingBottom: theme.space.md },
  card: { paddingVertical: theme.space.sm },
});
