import { tradeBaseController } from '../../api/orders/operations';
import { msg } from '../../core/msg';
import { useParams } from '../../core/page';
import { OrderGoodsPage } from '../../zokit/orders/goods-page';

/** The goods of an order that a distributor earns by, each with the commission it brings. */
const CustomerOrderDetailSkus = () => {
  const { tId = '' } = useParams<'CustomerOrderDetailSkus'>();
  return <OrderGoodsPage rebate ask={() => tradeBaseController.distributeDetails.ask(tId)} onLoad={() => msg.emit('order:refresh')} />;
};
export default CustomerOrderDetailSkus;
