import { ScrollView } from 'react-native';

import { returnOrderBaseController } from '../../api/returns/operations';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { Card } from '../../zokit/basic/card';
import { GiftList, SkuList } from '../../zokit/biz/order-goods';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** All goods and gifts of a return. */
const ReturnGoodsList = () => {
  const { rid = '' } = useParams<'ReturnGoodsList'>();
  const { record: found, opening } = useRecord((page) => page.read(returnOrderBaseController.findByIdPost.ask(rid)));
  return (
    <Page title="退货商品清单" opening={opening}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Card>
          <SkuList skus={found?.returnItems?.map((line) => ({ ...line, id: line.skuId, name: line.skuName, img: line.pic, spec: line.specDetails }))} />
          <GiftList gifts={found?.returnGifts} />
        </Card>
      </ScrollView>
    </Page>
  );
};
export default ReturnGoodsList;
