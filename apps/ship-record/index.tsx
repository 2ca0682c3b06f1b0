import { ScrollView, StyleSheet, Text } from 'react-native';

import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { TradeDeliverVO } from '../../api/orders/deliveries';
import { shippedCounts } from '../../api/orders/rules';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { useFreshInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { formatDay } from '../../core/util';
import { openLink } from '../../platform/open-link';
import { Card, CardFoot, CardHead } from '../../zokit/basic/card';
import { PillButton } from '../../zokit/basic/pill-button';
import { GoodsPictures } from '../../zokit/biz/goods-line';
import { Picker } from '../../zokit/form/picker';
import { ZOEmpty } from '../../zokit/page/empty';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { ShipRecordStore } from './store';

interface RecordProps {
  /** The order. */
  tId: Id;
  type: Id;
}

const openReport = async ([address]: string[]) => {
  if (!(await openLink(address!))) tip('无法打开该附件');
};

/** Opens the picker around it. */
const DownloadButton = ({ onPress }: { onPress?: () => void }) => <PillButton text="下载报告附件" onClick={onPress} />;

const Delivery = ({ delivery, tId, type }: RecordProps & { delivery: TradeDeliverVO }) => {
  const { deliverId, deliverTime, reportDeliveryType, logistics, shippingItems = [], giftItemList = [], testReportList = [] } = delivery;
  const { kinds, pieces } = shippedCounts(delivery);
  const isParcel = sameId(reportDeliveryType, 0);
  const isReport = sameId(reportDeliveryType, 1);
  const target = { orderId: tId, deliverId, type };
  const carrier = [logistics?.logisticCompanyName, logistics?.logisticNo].filter(Boolean).join(' ');
  return (
    <Card>
      {carrier ? <CardHead title={carrier} /> : null}
      {isParcel ? <Text style={styles.text}>发货时间 {deliverTime ? formatDay(deliverTime) : ''}</Text> : null}
      <GoodsPictures
        lines={[...shippingItems, ...giftItemList]}
        text={
          <>
            <Text style={styles.number}>{kinds}</Text>种 共<Text style={styles.number}>{pieces}</Text>件
          </>
        }
        onPress={() => goTo('ShipList', target)}
      />
      {isReport
        ? testReportList.map(({ fileName }, place) => (
            <Text key={place} style={styles.text}>
              {fileName}
            </Text>
          ))
        : null}
      {isReport && testReportList.length ? (
        <CardFoot>
          <Picker data={testReportList.map(({ fileName, fileUrl }) => ({ label: fileName, value: fileUrl }))} onChange={(files) => void openReport(files)}>
            <DownloadButton />
          </Picker>
        </CardFoot>
      ) : null}
      {isParcel ? (
        <CardFoot>
          <PillButton text="物流信息" onClick={() => goTo('LogisticInfo', target)} />
        </CardFoot>
      ) : null}
    </Card>
  );
};

const Deliveries = Relax(
  ({ relaxProps: { tradeDilivery }, ...order }: RecordProps & { relaxProps: { tradeDilivery: readonly TradeDeliverVO[] | null } }) =>
    tradeDilivery?.length ? (
      <ScrollView contentContainerStyle={styles.list}>
        {tradeDilivery.map((delivery) => (
          <Delivery key={delivery.deliverId} delivery={delivery} {...order} />
        ))}
      </ScrollView>
    ) : (
      <ZOEmpty emptyImg="cube-outline" desc="暂无发货记录" />
    ),
  relaxed<ShipRecordStore>()({ tradeDilivery: 'tradeDilivery' }),
);

const receipt = relaxed<ShipRecordStore>()({ deliveryStatus: 'deliveryStatus', onConfirm: noop });

const ReceiptButton = Relax(
  ({ relaxProps: { deliveryStatus, onConfirm }, tId, type }: Relaxed<typeof receipt> & RecordProps) =>
    deliveryStatus ? <HeaderAction text="确认收货" onPress={() => onConfirm(tId, type)} /> : null,
  receipt,
);

/** The deliveries of an order, and the receipt of all its goods. */
export default StoreProvider(ShipRecordStore)(({ store }: { store: ShipRecordStore }) => {
  const { tId = '', type = 0 } = useParams<'ShipRecord'>();
  const opening = useFreshInit(() => store.init(tId, type));
  return (
    <Page title="发货记录" opening={opening} renderRight={() => <ReceiptButton tId={tId} type={type} />}>
      <Deliveries tId={tId} type={type} />
    </Page>
  );
});

const styles = StyleSheet.create({
  list: { paddingBottom: theme.space.md },
  text: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.xs, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  number: { color: theme.color.price },
});
