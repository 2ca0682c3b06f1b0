import { tradeBaseController } from '../../api/orders/operations';
import { useParams } from '../../core/page';
import { OrderGoodsPage } from '../../zokit/orders/goods-page';

/** The goods and gifts of one of the buyer's orders. */
const OrderDetailSkus = () => {
  const { tId = '' } = useParams<'OrderDetailSkus'>();
  return <OrderGoodsPage ask={() => tradeBaseController.details.ask(tId)} />;
};
export default OrderDetailSkus;
