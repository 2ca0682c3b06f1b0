import { ScrollView, StyleSheet } from 'react-native';

import { sameId } from '../../api/ids';
import { tradeBaseController } from '../../api/orders/operations';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { Card } from '../../zokit/basic/card';
import { LogisticTrace } from '../../zokit/orders/logistic-trace';
import { ShipmentFacts } from '../../zokit/orders/shipment';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** Where one shipment of an order is. */
const LogisticInfo = () => {
  const { orderId = '', deliverId = '', type = 0 } = useParams<'LogisticInfo'>();
  const { record: delivery, opening } = useRecord((page) => page.read(tradeBaseController.shippItemsByLogisticsNo.ask(deliverId, orderId, type)));
  const { logisticStandardCode, logisticNo } = delivery?.logistics ?? {};
  return (
    <Page title="物流信息" opening={opening}>
      <ScrollView contentContainerStyle={styles.content}>
        <Card style={styles.facts}>
          <ShipmentFacts {...delivery} />
        </Card>
        {/* Reports are not sent by a carrier. */}
        {sameId(delivery?.reportDeliveryType, 0) ? <LogisticTrace key={`${logisticStandardCode} ${logisticNo}`} companyCode={logisticStandardCode} deliveryNo={logisticNo} /> : null}
      </ScrollView>
    </Page>
  );
};
export default LogisticInfo;

const styles = StyleSheet.create({
  content: { paddingBottom: theme.space.md },
  facts: { paddingVertical: theme.space.sm },
});
