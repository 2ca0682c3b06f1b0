import { ScrollView } from 'react-native';

import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { OrderPlacedPage } from '../../zokit/orders/placed-page';
import { Notice } from '../../zokit/page/notice';

/** Tells that goods have been exchanged for points. */
export default function PointsConfirmSuccess() {
  const { result } = useParams<'PointsConfirmSuccess'>();
  return (
    <OrderPlacedPage title="兑换成功" list="PointsOrderList" isThere={!!result}>
      <ScrollView>
        <Notice tone="good" icon="checkmark" title="订单提交成功！" />
        <Card style={{ paddingVertical: theme.space.sm }}>
          <Fact label="订单编号" copies={result?.tid}>
            {result?.tid}
          </Fact>
          <Fact label="订单金额" isTotal>
            {result?.points}积分
          </Fact>
        </Card>
      </ScrollView>
    </OrderPlacedPage>
  );
}
