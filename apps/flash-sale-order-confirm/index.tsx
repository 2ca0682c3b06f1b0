import { Relax, relaxed, StoreProvider } from '../../core/quorra';
import { storesQL } from '../../zokit/checkout/confirmation-actor';
import { AddressLine, OrderBar, PayWarning, StoreBlock, TotalsPanel } from '../../zokit/checkout/parts';
import { useConfirmation } from '../../zokit/checkout/use-confirmation';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { FlashSaleEnclosures } from './components/enclosures';
import { FlashSaleStoreTotals } from './components/store-totals';
import { FlashSaleOrderConfirmStore } from './store';

const comeFrom = { list: 'flashSaleAddress', first: 'firstFlashSaleAddress' } as const;

const Confirmation = Relax(
  ({ relaxProps: { stores, uploading } }) => (
    <FormScroll footer={<OrderBar disabled={uploading.length > 0} />}>
      <PayWarning />
      <AddressLine comeFrom={comeFrom} />
      {stores.map((store, place) => (
        <StoreBlock key={store.supplier.storeId} store={store} isFlashSale>
          <FlashSaleEnclosures storeId={store.supplier.storeId} />
          <FlashSaleStoreTotals store={store} place={place} />
        </StoreBlock>
      ))}
      {stores.length > 1 ? <TotalsPanel /> : null}
    </FormScroll>
  ),
  relaxed<FlashSaleOrderConfirmStore>()({ stores: storesQL, uploading: 'uploading' }),
);

/** Goods that the buyer has got in the flash sale, to be ordered. */
export default StoreProvider(FlashSaleOrderConfirmStore)(({ store }: { store: FlashSaleOrderConfirmStore }) => {
  const opening = useConfirmation(() => store.confirmInit(), () => store.renew());
  return (
    <Page title="确认订单" opening={opening}>
      <Confirmation />
    </Page>
  );
});
