/*
 * Lays out the confirmation of a purchase: warnings, address, a block for each store and the bar
 * that orders. StoreProvider supplies the store, useConfirmation runs its confirmInit and renew,
 * and the connected parts draw from its state. kindQL picks the special rows and the bar.
 */
import { useParams } from '../../core/page';
import { goBack, goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { HintBar } from '../../zokit/basic/hint-bar';
import { storesQL } from '../../zokit/checkout/confirmation-actor';
import { AddressLine, OrderBar, PayWarning, StoreBlock } from '../../zokit/checkout/parts';
import { useConfirmation } from '../../zokit/checkout/use-confirmation';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { kindQL } from './actor';
import { OrderTotals } from './components/order-totals';
import { StoreSummary } from './components/store-summary';
import { OrderConfirmStore } from './store';

const comeFrom = { list: 'address', first: 'firstAddress' } as const;

/**
 * A deposit gets a button of its own that stays disabled until the buyer consents. A presale paid
 * in full has isBookingSaleGoods false and so gets the ordinary bar.
 */
const ConfirmBar = Relax(
  ({ relaxProps: { kind, isCommit, submit } }) =>
    kind.isBookingSaleGoods ? <BottomBar buttons={[{ text: '支付定金', disabled: !isCommit, onClick: submit }]} /> : <OrderBar />,
  relaxed<OrderConfirmStore>()({ kind: kindQL, isCommit: 'isCommit', submit: noop }),
);

/**
 * place is handed down because the freights are found by it, so the stores must keep the order of
 * storesQL. Totals follow only from two stores on, since StoreSummary shows the sum of a single
 * one.
 */
const Confirmation = Relax(
  ({ relaxProps: { kind, stores } }) => (
    <FormScroll footer={<ConfirmBar />}>
      {kind.isPresale ? <HintBar text="预售商品，定金不支持退款，请仔细考虑后再付款哦~" /> : null}
      <PayWarning />
      <AddressLine comeFrom={comeFrom} />
      {stores.map((store, place) => (
        <StoreBlock key={store.supplier.storeId} store={store}>
          <StoreSummary store={store} place={place} />
        </StoreBlock>
      ))}
      {stores.length > 1 ? <OrderTotals /> : null}
    </FormScroll>
  ),
  relaxed<OrderConfirmStore>()({ kind: kindQL, stores: storesQL }),
);

/** The purchase that was staged last, to be completed and ordered. */
export default StoreProvider(OrderConfirmStore)(({ store }: { store: OrderConfirmStore }) => {
  const { skuId } = useParams<'OrderConfirm'>();
  const opening = useConfirmation(() => store.confirmInit(), () => store.renew());
  // With a skuId in the route the page's back button leads to those goods; without one it goes
  // back to the page below.
  return (
    <Page title="确认订单" opening={opening} onLeftMenuPress={skuId ? () => goTo('GoodsDetail', { skuId }) : goBack}>
      <Confirmation />
    </Page>
  );
});
