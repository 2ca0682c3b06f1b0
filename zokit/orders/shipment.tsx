import type { TradeDeliverVO } from '../../api/orders/deliveries';
import { formatDay } from '../../core/util';
import { Fact } from '../basic/fact';

/** When goods were sent, and by whom. */
export const ShipmentFacts = ({ deliverTime, logistics }: Pick<TradeDeliverVO, 'deliverTime' | 'logistics'>) => (
  <>
    <Fact label="发货日期">{deliverTime ? formatDay(deliverTime) : ''}</Fact>
    <Fact label="物流公司">{logistics?.logisticCompanyName}</Fact>
    <Fact label="物流单号" copies={logistics?.logisticNo}>
      {logistics?.logisticNo}
    </Fact>
  </>
);
