import { useLayoutEffect } from 'react';
import { ScrollView } from 'react-native';

import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useParams } from '../../core/page';
import { goTo, replaceWith } from '../../core/pages';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

const showOrders = () => {
  msg.emit('purchaseNum:refresh');
  goTo('PointsOrderList');
};

/** Tells that goods have been exchanged for points. */
export default function PointsConfirmSuccess() {
  const { result } = useParams<'PointsConfirmSuccess'>();
  const isMissing = !result;
  useLayoutEffect(() => {
    if (!isMissing) return;
    msg.emit('app:tip', '订单不存在');
    replaceWith('PointsOrderList');
  }, [isMissing]);
  if (isMissing) return <Page />;
  return (
    <Page
      title="兑换成功"
      footer={
        <BottomBar
          buttons={[
            { text: '返回首页', isSecond: true, onClick: () => goTo('Main') },
            { text: '查看订单', onClick: showOrders },
          ]}
        />
      }
    >
      <ScrollView>
        <Notice isGood icon="checkmark" title="订单提交成功！" />
        <Card style={{ paddingVertical: theme.space.sm }}>
          <Fact label="订单编号" copies={result.tid}>
            {result.tid}
          </Fact>
          <Fact label="订单金额" textStyle={{ color: theme.color.price }}>
            {result.points}积分
          </Fact>
        </Card>
      </ScrollView>
    </Page>
  );
}
