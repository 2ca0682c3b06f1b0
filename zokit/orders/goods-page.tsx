import { ScrollView, StyleSheet } from 'react-native';

import type { TradeItem, TradeVO } from '../../api/orders/records';
import type { ReturnItemVO } from '../../api/returns/records';
import type { ResponseEnvelope } from '../../core/fetch';
import { theme } from '../../core/layout';
import { Card } from '../basic/card';
import { GiftList, SkuList } from '../biz/order-goods';
import { ZOEmpty } from '../page/empty';
import { Page } from '../page/page';
import { useRecord } from '../page/use-record';

interface LinesProps {
  lines?: readonly (TradeItem | ReturnItemVO)[];
  gifts?: readonly (TradeItem | ReturnItemVO)[];
  /** With what a distributor earns on each line. */
  rebate?: boolean;
}

/** All goods of an order, below each other. */
export const AllGoods = ({ lines = [], gifts = [], rebate }: LinesProps) =>
  lines.length + gifts.length ? (
    <ScrollView contentContainerStyle={styles.list}>
      <Card>
        <SkuList rebate={rebate} skus={lines.map((line) => ({ ...line, id: line.skuId, name: line.skuName, img: line.pic, spec: line.specDetails }))} />
        <GiftList gifts={gifts} />
      </Card>
    </ScrollView>
  ) : (
    <ZOEmpty emptyImg="cube-outline" desc="暂无商品" />
  );

interface Props extends Pick<LinesProps, 'rebate'> {
  /** Asks for the order. */
  ask: () => Promise<ResponseEnvelope<TradeVO>>;
  /** The order is there. */
  onLoad?: () => void;
}

/** All that an order consists of, on a page of its own. */
export const OrderGoodsPage = ({ ask, rebate, onLoad }: Props) => {
  const { record: order, opening } = useRecord(async (page) => {
    const found = await page.read(ask());
    if (found) onLoad?.();
    return found;
  });
  return (
    <Page title="商品清单" opening={opening}>
      <AllGoods lines={order?.tradeItems} gifts={order?.gifts} rebate={rebate} />
    </Page>
  );
};

const styles = StyleSheet.create({
  list: { paddingBottom: theme.space.md },
});
