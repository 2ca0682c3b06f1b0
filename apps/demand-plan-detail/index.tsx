import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { sameId } from '../../api/ids';
import { supplierType as lines } from '../../api/orders/codes';
import { requireStatusText, type RequirementLine, type RequirementOrder, type Vehicle, type Waybill } from '../../api/orders/projects';
import { waybillStateText } from '../../api/plans/rules';
import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useInit, useNewCustomer, useParams, useShownAgain } from '../../core/page';
import { goTo, type PageParams } from '../../core/pages';
import { StoreProvider } from '../../core/quorra';
import { formatDay, formatHour } from '../../core/util';
import { useAction } from '../../zokit/basic/action';
import { Card, CardHead } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { TruckLine } from '../../zokit/biz/truck-line';
import { BottomBar, type BottomBarProps } from '../../zokit/page/bottom-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { DemandPlanDetailStore } from './store';

const CallOffFacts = ({ requireStatus, requireId, deliveryDate, rejectReason }: RequirementOrder) => (
  <Card style={styles.facts}>
    <CardHead title="要货单状态" state={requireStatusText[requireStatus] ?? requireStatus} />
    <Fact label="要货单号" copies={requireId}>
      {requireId}
    </Fact>
    <Fact label="配送时间">{deliveryDate ? formatHour(deliveryDate) : '-'}</Fact>
    {requireStatus === 'REJECTED' ? <Fact label="驳回原因">{rejectReason}</Fact> : null}
  </Card>
);

interface TruckProps {
  vehicle: Vehicle;
  /** Shows where it is. */
  onFollow?: () => unknown;
}

const Truck = ({ vehicle: { plateNumber, driverName, driverPhone, deliveryTime }, onFollow }: TruckProps) => {
  const { busy, run } = useAction(onFollow);
  return (
    <Card>
      <Touch disabled={!onFollow} role={onFollow ? 'button' : 'none'} aria-busy={busy} onPress={() => void run()} style={busy && styles.busy}>
        <TruckLine plate={plateNumber} notes={[`${driverName ?? ''} ${driverPhone ?? ''}`, `发货时间: ${deliveryTime ? formatDay(deliveryTime) : '-'}`]}>
          {onFollow ? (
            <View style={styles.follow}>
              <Text style={styles.link}>查看详情</Text>
              <Icon name="chevron-forward" size={14} color={theme.color.main} />
            </View>
          ) : null}
        </TruckLine>
      </Touch>
    </Card>
  );
};

const Tons = ({ label, tons, color }: { label: string; tons?: number; color?: string }) => (
  <Fact label={label}>
    <Text style={[styles.tons, { color }]}>{tons ?? '-'}</Text>吨
  </Fact>
);

const Goods = ({ image, goodsInfoName, specDetails, num, unit = '', transportNum, surplusNum }: RequirementLine) => (
  <Card style={{ paddingBottom: theme.space.sm }}>
    <GoodsLine isSmall picture={image} name={goodsInfoName || '商品'} spec={specDetails} num={num || 1} unit={unit} />
    <Tons label="累计运输量" tons={transportNum} color={theme.color.success} />
    <Tons label="剩余量" tons={surplusNum} color={theme.color.danger} />
  </Card>
);

const WaybillCard = ({ transporterNo, transporterName, receiveCheckNum, transporterNoState }: Waybill) => (
  <Card style={{ paddingBottom: theme.space.sm }}>
    <CardHead title={`货运货单 ${transporterNo}`} state={waybillStateText(transporterNoState)} />
    <Fact label="承运商名称">{transporterName}</Fact>
    <Tons label="累计运输量" tons={receiveCheckNum} />
  </Card>
);

type Params = Partial<PageParams['DemandPlanDetail']>;

/** What the buyer can do about the call-off now. Only deliveries of building materials are evaluated. */
function buttonsOf(store: DemandPlanDetailStore, item: RequirementOrder, sku: RequirementLine, { deliverWay, supplierType }: Params): BottomBarProps['buttons'] {
  const { requireId, oid, requireStatus } = item;
  if (requireStatus === 'DELIVERED') return [{ text: '确认收货', onClick: () => store.customerReceive(item, sku) }];
  if (!sameId(deliverWay, 1) || !sameId(supplierType, lines.materials)) return undefined;
  if (requireStatus === 'TODO_EVALUATE') return [{ text: '去评价', onClick: () => goTo('DemandPlanRemark', { item }) }];
  if (requireStatus !== 'COMPLETED') return undefined;
  return [{ text: '查看评价', isSecond: true, onClick: () => goTo('DemandRemarkDetail', { requireCode: requireId, orderCode: oid }) }];
}

/** One line of a call-off: how far its delivery has come. */
export default StoreProvider(DemandPlanDetailStore)(({ store }: { store: DemandPlanDetailStore }) => {
  const params = useParams<'DemandPlanDetail'>();
  const { item, sku, supplierType, waybillRecords = [] } = params;
  // The record of one customer is not the next one's.
  useNewCustomer((hadNone) => hadNone || msg.emit('router: setParams', { item: undefined }));
  const catchUp = () => void (item?.requireId && sku && store.catchUp(item, sku));
  // The list may have stood there for a while, as may this page in a browser that is reloaded.
  useInit(catchUp);
  useShownAgain(catchUp);
  if (!item?.requireId || !sku) {
    return (
      <Page title="要货单详情">
        <Notice icon="receipt-outline" text="要货单不存在" />
      </Page>
    );
  }
  const { tmsLogistics = [], shopLogistics } = item;
  const buttons = buttonsOf(store, item, sku, params);
  return (
    <Page title="要货单详情" footer={buttons ? <BottomBar buttons={buttons} /> : null}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <CallOffFacts {...item} />
        {tmsLogistics.map((vehicle, place) => (
          <Truck key={place} vehicle={vehicle} onFollow={() => store.toWebPage(item)} />
        ))}
        {shopLogistics && !sameId(supplierType, lines.materials) ? <Truck vehicle={shopLogistics} /> : null}
        <Goods {...(item.requireSkuItemList?.find(({ skuNo }) => sameId(skuNo, sku.skuNo)) ?? sku)} />
        {waybillRecords.map((waybill) => (
          <WaybillCard key={waybill.transporterNo} {...waybill} />
        ))}
      </ScrollView>
    </Page>
  );
});

const styles = StyleSheet.create({
  facts: { paddingBottom: theme.space.sm },
  busy: { opacity: 0.5 },
  follow: { flexDirection: 'row', alignItems: 'center' },
  link: { fontSize: theme.font.md, color: theme.color.main },
  tons: { fontWeight: '600' },
});
