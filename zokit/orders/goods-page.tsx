import { ScrollView, StyleSheet } from 'react-native';

import type { TradeVO } from '../../api/orders/records';
import type { ResponseEnvelope } from '../../core/fetch';
import { theme } from '../../core/layout';
import { Card } from '../basic/card';
import { GiftList, SkuList } from '../biz/order-goods';
import { Page } from '../page/page';
import { useRecord } from '../page/use-record';

interface Props {
  /** Asks for the order. */
  ask: () => Promise<ResponseEnvelope<TradeVO>>;
  /** With what a distributor earns on each line. */
  rebate?: boolean;
}

/** All that an order consists of, on a page of its own. */
export const OrderGoodsPage = ({ ask, rebate }: Props) => {
  const { record: order, opening } = useRecord((page) => page.read(ask()));
  return (
    <Page title="商品清单" opening={opening}>
      <ScrollView contentContainerStyle={styles.list}>
        <Card>
          <SkuList rebate={rebate} skus={order?.tradeItems?.map((line) => ({ ...line, id: line.skuId, name: line.skuName, img: line.pic, spec: line.specDetails }))} />
          <GiftList gifts={order?.gifts} />
        </Card>
      </ScrollView>
    </Page>
  );
};

const styles = StyleSheet.create({
  list: { paddingBottom: theme.space.md },
});
