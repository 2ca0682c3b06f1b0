import { ScrollView, StyleSheet } from 'react-native';

import { sameId } from '../../api/ids';
import { tradeBaseController } from '../../api/orders/operations';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { Card, CardHead } from '../../zokit/basic/card';
import { GiftList, SkuList } from '../../zokit/biz/order-goods';
import { ShipmentFacts } from '../../zokit/orders/shipment';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** What one delivery of an order consisted of. */
const ShipList = () => {
  const { orderId = '', deliverId = '', type = 0 } = useParams<'ShipList'>();
  const { record: goodList, opening } = useRecord((page) => page.read(tradeBaseController.shippItemsByLogisticsNo.ask(deliverId, orderId, type)));
  const { reportDeliveryType = 0, shippingItems = [], giftItemList = [] } = goodList ?? {};
  return (
    <Page title="发货商品清单" opening={opening}>
      <ScrollView contentContainerStyle={styles.content}>
        {sameId(reportDeliveryType, 0) ? (
          <Card style={styles.facts}>
            <ShipmentFacts {...goodList} />
          </Card>
        ) : null}
        <Card>
          <CardHead title="商品清单" />
          <SkuList
            skus={shippingItems.map(({ skuId, itemName, pic, specDetails, itemNum, unit }) => ({ id: skuId, name: itemName, img: pic, spec: specDetails, num: itemNum, unit }))}
          />
          <GiftList shipMode gifts={giftItemList.map((gift) => ({ ...gift, skuName: gift.skuName || gift.itemName }))} />
        </Card>
      </ScrollView>
    </Page>
  );
};
export default ShipList;

const styles = StyleSheet.create({
  content: { paddingBottom: theme.space.md },
  facts: { paddingVertical: theme.space.sm },
});
