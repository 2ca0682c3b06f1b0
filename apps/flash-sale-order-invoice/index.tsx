import { StoreProvider } from '../../core/quorra';
import { InvoicePage } from '../../zokit/checkout/invoice-page';
import { InvoiceStore } from '../../zokit/checkout/invoice-store';
import type { StoreChoice } from '../../zokit/checkout/records';

class FlashSaleOrderInvoiceStore extends InvoiceStore {
  protected override readonly firstFlag = '1';

  /** Asks for one as long as the switch is on, even if no invoice is wanted any more. */
  protected override lacksAddress({ sperator, defaultInvoiceAddr }: StoreChoice): boolean {
    return sperator && !defaultInvoiceAddr?.deliveryAddressId;
  }
}

export default StoreProvider(FlashSaleOrderInvoiceStore)(InvoicePage);
