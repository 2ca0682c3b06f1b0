import { ScrollView } from 'react-native';

import { returnOrderBaseController } from '../../api/returns/operations';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { formatDay } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { LogisticTrace, NoTrace } from '../../zokit/orders/logistic-trace';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** The way of returned goods back to the seller. */
const ReturnLogisticInfo = () => {
  const { rid = '' } = useParams<'ReturnLogisticInfo'>();
  const { record: answer, opening } = useRecord((page) => page.ask(returnOrderBaseController.returnLogistics.ask(rid)));
  // The buyer may not have sent them yet.
  const { code, company, createTime, no } = answer?.context ?? {};
  return (
    <Page title="退货物流信息" opening={opening}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Card style={{ paddingVertical: theme.space.sm }}>
          <Fact label="发货日期">{(createTime && formatDay(createTime)) || '无'}</Fact>
          <Fact label="物流公司">{company || '无'}</Fact>
          <Fact label="物流单号" copies={no}>
            {no || '无'}
          </Fact>
        </Card>
        {no ? <LogisticTrace key={`${code} ${no}`} companyCode={code} deliveryNo={no} /> : <NoTrace />}
      </ScrollView>
    </Page>
  );
};
export default ReturnLogisticInfo;
