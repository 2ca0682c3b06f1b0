/*
 * Puts together the page on which a buyer confirms and sends a demand sheet. The route parameters
 * go into the store's confirmInit, and after that the parts below read the store by themselves and
 * call its methods, down to submit in the footer.
 */
import { supplierType as lines } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Price } from '../../zokit/biz/price';
import { AddressLine } from '../../zokit/checkout/parts';
import { useConfirmation } from '../../zokit/checkout/use-confirmation';
import { BarSum, BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { ProjectFields } from './components/project-fields';
import { SheetGoods } from './components/sheet-goods';
import { DemandSheetEditStore, totalPriceQL } from './store';

/**
 * Names for the trip to the address pages; the store's saveSessionStorage is called with the same
 * 'demandAddress' when the sheet is put aside.
 */
const comeFrom = { list: 'demandAddress', first: 'demandFirstAddress' } as const;

/**
 * The sum is derived from the store through totalPriceQL, so it follows the counts; 30 pieces at
 * 0.1 give 3.
 */
const SubmitBar = Relax(
  ({ relaxProps: { totalPrice, submit } }) => (
    <BottomBar buttons={[{ text: '提交需求', onClick: submit }]}>
      <BarSum label="预估:">
        <Price price={totalPrice} bigPriceStyle={{ fontSize: theme.font.xl }} />
      </BarSum>
    </BottomBar>
  ),
  relaxed<DemandSheetEditStore>()({ totalPrice: totalPriceQL, submit: noop }),
);

/**
 * A lease has no delivery address. complaint skips the address for the same line, and the two must
 * agree, or the buyer would be asked for something he can't enter.
 */
const Sheet = Relax(
  ({ relaxProps: { supplierType } }) => (
    <FormScroll footer={<SubmitBar />}>
      {supplierType === lines.lease ? null : <AddressLine comeFrom={comeFrom} />}
      <ProjectFields />
      <SheetGoods />
    </FormScroll>
  ),
  relaxed<DemandSheetEditStore>()({ supplierType: 'supplierType' }),
);

/** Asks a store for goods: the seller makes an order of it. */
export default StoreProvider(DemandSheetEditStore)(({ store }: { store: DemandSheetEditStore }) => {
  const params = useParams<'DemandSheetEdit'>();
  const opening = useConfirmation(() => store.confirmInit(params));
  // Coming from a product, the back button returns to that product; otherwise Page gets no
  // handler.
  const { skuId } = params;
  return (
    <Page title="需求单确认" opening={opening} onLeftMenuPress={skuId ? () => goTo('GoodsDetail', { skuId }) : undefined}>
      <Sheet />
    </Page>
  );
});
