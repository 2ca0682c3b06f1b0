/*
 * Shows the notice that follows a checkout, with the order list as the place to go on to. The
 * route's results only decide whether the page is there, and an empty array counts as well.
 */
import { useParams } from '../../core/page';
import { OrderPlacedPage } from '../../zokit/orders/placed-page';
import { Notice } from '../../zokit/page/notice';

/** Tells that the order has gone to its seller. */
export default function OrderSuccess() {
  const { results } = useParams<'OrderSuccess'>();
  return (
    <OrderPlacedPage title="订单提交成功" list="OrderList" isThere={!!results}>
      <Notice tone="good" icon="checkmark" title="订单提交成功！" text={'您的订单已提交审核\n您可在订单列表查看处理进度。'} />
    </OrderPlacedPage>
  );
}
