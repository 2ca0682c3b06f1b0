import { StoreProvider } from '../../core/quorra';
import { InvoicePage } from '../../zokit/checkout/invoice-page';
import { InvoiceStore } from '../../zokit/checkout/invoice-store';

export default StoreProvider(InvoiceStore)(InvoicePage);
