import { ScrollView } from 'react-native';

import type { Id } from '../../api/client';
import { returnOrderBaseController } from '../../api/returns/operations';
import type { ReturnLogisticsVO } from '../../api/returns/records';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { formatDay } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { LogisticTrace } from '../../zokit/orders/logistic-trace';
import { Page } from '../../zokit/page/page';

interface ShipmentState {
  companyInfo: Partial<ReturnLogisticsVO>;
}

class ReturnLogisticInfoActor extends Actor<ShipmentState> {
  defaultState(): ShipmentState {
    return { companyInfo: {} };
  }
}

class ReturnLogisticInfoStore extends Store<ReturnLogisticInfoActor> {
  bindActor() {
    return [new ReturnLogisticInfoActor()];
  }

  async fetchBasicInfo(rid: Id = ''): Promise<boolean> {
    const answer = await this.ask(returnOrderBaseController.returnLogistics.ask(rid));
    // The buyer may not have sent the goods yet.
    if (answer?.context) this.set({ companyInfo: answer.context });
    return !!answer;
  }
}

const Shipment = Relax(
  ({ relaxProps: { companyInfo } }) => {
    const { code, company, createTime, no } = companyInfo;
    return (
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Card style={{ paddingVertical: theme.space.xs }}>
          <Fact label="发货日期">{(createTime && formatDay(createTime)) || '无'}</Fact>
          <Fact label="物流公司">{company || '无'}</Fact>
          <Fact label="物流单号" copies={no}>
            {no || '无'}
          </Fact>
        </Card>
        <LogisticTrace companyCode={code} deliveryNo={no} />
      </ScrollView>
    );
  },
  relaxed<ReturnLogisticInfoStore>()({ companyInfo: 'companyInfo' }),
);

/** The way of returned goods back to the seller. */
export default StoreProvider(ReturnLogisticInfoStore)(({ store }: { store: ReturnLogisticInfoStore }) => {
  const { rid } = useParams<'ReturnLogisticInfo'>();
  const opening = useInit(() => store.fetchBasicInfo(rid));
  return (
    <Page title="退货物流信息" opening={opening}>
      <Shipment />
    </Page>
  );
});
