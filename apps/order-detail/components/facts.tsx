import '../../../zokit/form/area/regions-first';

import { StyleSheet } from 'react-native';

import { sameId } from '../../../api/ids';
import { supplierType } from '../../../api/orders/codes';
import type { TradeVO } from '../../../api/orders/records';
import { hasProject } from '../../../api/orders/rules';
import { theme } from '../../../core/layout';
import { formatDate, formatDay, formatDayZh } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Fact } from '../../../zokit/basic/fact';
import { FindArea } from '../../../zokit/form/area/find-area';
import { useRegions } from '../../../zokit/form/area/use-regions';
import { AttachedPictures, OrderStateCard } from '../../../zokit/orders/detail-parts';

interface Props {
  order: Partial<TradeVO>;
}

const settlements: Readonly<Record<string, string | undefined>> = { SETTLE_FIRST: '先结', SETTLE_NEXT: '后结' };
const testDeliveries: Readonly<Record<string, string | undefined>> = { 1: '预约上门', 2: '客户自送' };

/** How the specimens of a testing order reach the laboratory. */
const TestDelivery = ({ testDeliveryType, orderTime = '', provinceId, cityId, areaId, addressDetail = '' }: NonNullable<TradeVO['deliveryType']>) => {
  // Draws again when the names of the regions are there.
  useRegions();
  return (
    <>
      <Fact label="送检方式">{testDeliveries[testDeliveryType ?? ''] ?? '无'}</Fact>
      {sameId(testDeliveryType, 1) ? <Fact label="预约时间">{formatDay(orderTime) || orderTime.split(' ')[0]}</Fact> : null}
      {sameId(testDeliveryType, 2) ? <Fact label="送检地址">{FindArea.addressInfo(provinceId, cityId, areaId) + addressDetail}</Fact> : null}
    </>
  );
};

export const OrderFacts = ({ order }: Props) => {
  const { tradeState, projectInfo, settlementType, supplier, deliveryType } = order;
  return (
    <OrderStateCard order={order} numberNote={hasProject(order) ? <Fact label="工程名称">{projectInfo?.projectName || '-'}</Fact> : null}>
      {settlementType ? <Fact label="结算方式">{settlements[settlementType]}</Fact> : null}
      {tradeState?.deliverTime ? <Fact label="发货时间">{formatDate(tradeState.deliverTime)}</Fact> : null}
      {tradeState?.autoConfirmTime ? <Fact label="收货时间">{formatDate(tradeState.autoConfirmTime)}</Fact> : null}
      {deliveryType?.testDeliveryType && sameId(supplier?.supplierType, supplierType.testing) ? <TestDelivery {...deliveryType} /> : null}
    </OrderStateCard>
  );
};

/** The building project that the goods are for. */
export const ProjectCard = ({ order: { projectInfo = {}, consignee, supplier } }: Props) => (
  <Card style={styles.facts}>
    <Fact label="订货单位">{projectInfo.orderBuyer || '无'}</Fact>
    <Fact label="联系人">{projectInfo.contactName || '无'}</Fact>
    <Fact label="联系电话">{projectInfo.contactPhone || '无'}</Fact>
    <Fact label="工程名称">{projectInfo.projectName || '无'}</Fact>
    <Fact label="交货地点">{projectInfo.deliveryPlace || consignee?.detailAddress || '无'}</Fact>
    <Fact label={sameId(supplier?.supplierType, supplierType.testing) ? '检测需求' : '备注'}>{projectInfo.remarks || '无'}</Fact>
    <AttachedPictures label="附件" joined={projectInfo.enclose} />
  </Card>
);

/** What the back-end sends for "none". */
const known = (text?: string): string => (text && text !== '-1' ? text : '无');

/** The concrete as it was agreed on. */
export const ContractCard = ({ order: { contractInfo = {} } }: Props) => (
  <Card style={styles.facts}>
    <Fact label="合同编号">{contractInfo.contractNo || '无'}</Fact>
    <Fact label="品质">{contractInfo.quality || '无'}</Fact>
    <Fact label="塌落度">{known(contractInfo.slump)}</Fact>
    <Fact label="强度等级">{contractInfo.strengthGrade || '无'}</Fact>
    <Fact label="泵送方式">{contractInfo.pumpingMode || '无'}</Fact>
    <Fact label="非泵备注">{contractInfo.nonPumpRemarks || '无'}</Fact>
    <Fact label="抗渗等级">{known(contractInfo.impermeabilityGrade)}</Fact>
    <Fact label="特殊需求">{contractInfo.specialNeeds || '无'}</Fact>
    <Fact label="计划时间">{contractInfo.planningTime ? formatDayZh(contractInfo.planningTime) : '无'}</Fact>
  </Card>
);

const styles = StyleSheet.create({
  facts: { paddingVertical: theme.space.sm },
});
