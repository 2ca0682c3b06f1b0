/*
 * Serves the buyer's side of VAT invoices: reading and filing the qualification, and asking which
 * kinds of invoice a store issues. A filed record goes into the shared `qualifications` as
 * waiting, where the desk finds it and decides; the settings read here then reflect that decision.
 * The seed puts one refused and one waiting record in place.
 */
import type { Id } from '../../../api/client';
import {
  checkState,
  type CustomerInvoiceByCustomerIdAndDelFlagResponse,
  type CustomerInvoiceByCustomerIdResponse,
  type InvoiceProjectListVO,
  type InvoiceProjectSwitchSupportVO,
} from '../../../api/customers/records';
import { pictureUrls } from '../../../api/json-text';
import { customerNamed } from '../../accounts';
import { refusal } from '../../customers';
import { plain } from '../../form';
import { buyer, type Area, type BuyerCall, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { desk } from './desk';
import { filed, kindsOf, projects, qualifications, settingsFor } from './settings';

type Qualification = CustomerInvoiceByCustomerIdAndDelFlagResponse;

const texts = { companyName: '', taxpayerNumber: '', companyPhone: '', companyAddress: '', bankNo: '', bankName: '' };

/** Files a qualification, or changes the one that is there; either way the seller looks at it again. */
function submit({ customer, body }: BuyerCall<Qualification>): void {
  const known = qualifications.of(customer);
  // While the seller is looking at a record it can't be changed, so what gets approved is what was
  // seen.
  if (known.checkState === checkState.waiting) throw refusal('您的增票资质正在审核中');
  const form = plain(body, { ...texts, businessLicenseImg: '', taxpayerIdentificationImg: '' });
  // Blanks alone count as empty. The two pictures are checked apart, since they come as text from
  // which addresses must be read.
  if (Object.keys(texts).some((field) => !form[field as keyof typeof texts]?.trim())) throw refusal('请将增票资质填写完整');
  if (!pictureUrls(form.businessLicenseImg).length || !pictureUrls(form.taxpayerIdentificationImg).length) throw refusal('请上传资质图片');
  // The order of the spreads matters. The number and creation time stand before `known`, so a
  // record filed earlier keeps its own; the form comes after and replaces the old texts; the state
  // comes last, so that nothing sent or kept can override it. An account ending in 1034 gets the
  // number 1034.
  qualifications.set(customer, {
    customerInvoiceId: Number(customer.account.slice(-4)),
    createTime: new Date().toISOString(),
    ...known,
    ...form,
    customerId: customer.customerId,
    customerName: customer.name,
    checkState: checkState.waiting,
    rejectReason: undefined,
    invalidFlag: '0',
  });
}

const paths: Paths = {
  'GET /customer/invoice': buyer(({ customer }): Qualification | null => {
    const own = qualifications.of(customer);
    // The state holds an empty object for those who never filed, which the client is told as null.
    return own.customerInvoiceId === undefined ? null : own;
  }),
  'POST /customer/invoice': buyer(submit),
  'PUT /customer/invoice': buyer(submit),

  'POST /account/invoice/switch': buyer<{ companyInfoIds: Id[] }>(({ body }): InvoiceProjectSwitchSupportVO[] =>
    (body.companyInfoIds ?? []).map((id) => ({ companyInfoId: Number(id), supportInvoice: kindsOf(id).length ? 1 : 0 })),
  ),
  'GET /customer/invoiceInfo/:companyInfoId': buyer(({ customer, params }): CustomerInvoiceByCustomerIdResponse => settingsFor(customer, params.companyInfoId)),
  'GET /account/invoiceProjects/:companyInfoId': buyer((): InvoiceProjectListVO[] => projects),
};

/** Buyers whose qualification is refused, or still looked at. */
function seed(shop: Shop): void {
  const licence = `${shop.baseUrl}/upload/licence.png`;
  const refused = customerNamed(shop, 'distributor');
  // The state is given after the spread because `filed` makes waiting records.
  qualifications.set(refused, {
    ...filed(refused, '苏州晓梅建材经营部', '91320508MA1Y7T0002', licence),
    checkState: checkState.refused,
    rejectReason: '一般纳税人认证资格复印件不清晰，请重新上传',
  });
  const waiting = customerNamed(shop, 'wechat');
  qualifications.set(waiting, filed(waiting, '苏州吴桐装饰工程有限公司', '91320508MA1Y7T0011', licence));
}

export default { paths, seed, desk } satisfies Area;
