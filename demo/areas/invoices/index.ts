import type { Id } from '../../../api/client';
import type { CustomerInvoiceByCustomerIdResponse, InvoiceProjectListVO, InvoiceProjectSwitchSupportVO } from '../../../api/customers/records';
import { buyer, type Area, type Paths } from '../../route';
import { kindsOf, projects, settingsFor } from './settings';

const paths: Paths = {
  'POST /account/invoice/switch': buyer<{ companyInfoIds: Id[] }>(({ body }): InvoiceProjectSwitchSupportVO[] =>
    (body.companyInfoIds ?? []).map((id) => ({ companyInfoId: Number(id), supportInvoice: kindsOf(id).length ? 1 : 0 })),
  ),
  'GET /customer/invoiceInfo/:companyInfoId': buyer(({ customer, params }): CustomerInvoiceByCustomerIdResponse => settingsFor(customer, params.companyInfoId)),
  'GET /account/invoiceProjects/:companyInfoId': buyer((): InvoiceProjectListVO[] => projects),
};

export default { paths } satisfies Area;
