import { StyleSheet, Text, View } from 'react-native';

import { transportPlanController } from '../../api/declarations/operations';
import type { TransportPlanVO } from '../../api/declarations/records';
import { truckStateText } from '../../api/declarations/rules';
import { config } from '../../core/config';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { formatMin } from '../../core/util';
import { Card, CardFoot } from '../../zokit/basic/card';
import { PillButton } from '../../zokit/basic/pill-button';
import { TruckLine } from '../../zokit/biz/truck-line';
import { ZoListView } from '../../zokit/list/list-view';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';

/** Web pages that show where the truck is, and its delivery ticket. */
const mapOf = ({ declareOrderVO, carNumber, driver, capacity, driverStartTime }: TransportPlanVO): string =>
  `${config.H5_HOST}#/declarationMap?m=${[declareOrderVO?.companyId, carNumber, driver, capacity, driverStartTime].join('+')}`;
const ticketOf = ({ billNo = '' }: TransportPlanVO): string => `${config.H5_HOST}/#/traceTicket?m=ticket|${billNo}&s=app`;

const renderRow = (truck: TransportPlanVO) => {
  const { transportId, license, driver = '', contactPhone = '', shipper = '', driverStartTime, driverEndTime, capacity = 0, attitude } = truck;
  const state = truckStateText(truck);
  return (
    <Card>
      <TruckLine plate={license} notes={[`${driver}${contactPhone}`, `供方发货员：${shipper}`]}>
        <View style={styles.way}>
          <Text style={styles.note}>{driverStartTime ? formatMin(driverStartTime) : ''} 出发</Text>
          {state ? <Text style={[styles.state, !!driverEndTime && { color: theme.color.success }]}>{state}</Text> : null}
          <Text style={styles.note}>{capacity} 方</Text>
        </View>
      </TruckLine>
      <CardFoot>
        {driverStartTime && driverEndTime && !attitude ? <PillButton isMain text="去评价" onClick={() => goTo('DeclareEvaluate', { transportId })} /> : null}
        {attitude ? <PillButton text="查看评价" onClick={() => goTo('DeclareEvaluateDetail', { transportId })} /> : null}
        <PillButton text="查看轨迹" onClick={() => goTo('TransportationDetails', { url: mapOf(truck) })} />
        <PillButton text="查看溯源" onClick={() => goTo('TransportationDetails', { url: ticketOf(truck) })} />
      </CardFoot>
    </Card>
  );
};

/** The trucks of a production plan. */
export default function DeclareTransport() {
  const { code } = useParams<'DeclareTransport'>();
  return (
    <Page title="投产计划">
      <ZoListView
        url={transportPlanController.page.path}
        params={{ code }}
        dataPropsName="context.transportPlanVOPage.content"
        keyProps="transportId"
        isFreshOnReturn
        renderRow={renderRow}
        renderEmpty={() => <ZOEmpty emptyImg="car-outline" desc="您暂时还没有投产计划" />}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  way: { alignItems: 'flex-end', gap: 2 },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  state: { fontSize: theme.font.md, lineHeight: 20, fontWeight: '600', color: theme.color.main },
});
