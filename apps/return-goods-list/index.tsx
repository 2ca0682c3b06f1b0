import { returnOrderBaseController } from '../../api/returns/operations';
import { useParams } from '../../core/page';
import { AllGoods } from '../../zokit/orders/goods-page';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** All goods and gifts of a return. */
const ReturnGoodsList = () => {
  const { rid = '' } = useParams<'ReturnGoodsList'>();
  const { record: found, opening } = useRecord((page) => page.read(returnOrderBaseController.findByIdPost.ask(rid)));
  return (
    <Page title="退货商品清单" opening={opening}>
      <AllGoods lines={found?.returnItems} gifts={found?.returnGifts} />
    </Page>
  );
};
export default ReturnGoodsList;
