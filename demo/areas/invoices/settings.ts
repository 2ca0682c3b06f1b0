/*
 * Decides which invoices a buyer can have from a store. Two things meet in `settingsFor`: the
 * kinds that the store issues and the customer's qualification, which is kept per customer and
 * changed by the buyer's form and the seller's desk. `invoiceOf` checks an order's request against
 * these same settings, so an order can't get a kind that the settings deny, and then builds the
 * invoice to be kept with it.
 */
import { checkState, type CustomerInvoiceByCustomerIdAndDelFlagResponse, type CustomerInvoiceByCustomerIdResponse } from '../../../api/customers/records';
import { sameId } from '../../../api/ids';
import { invoiceType, type InvoiceType } from '../../../api/orders/codes';
import type { Consignee, Invoice } from '../../../api/orders/records';
import type { StoreCommitInfo } from '../../../api/orders/requests';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import { addressText } from '../../region';
import { Refusal } from '../../route';
import { State } from '../../state';
import { addresses } from '../addresses/book';

/** Stores that issue fewer than both kinds. */
const fewer: Readonly<Record<number, readonly InvoiceType[]>> = { 1005: [], 1012: [invoiceType.general] };
const both: readonly InvoiceType[] = [invoiceType.general, invoiceType.special];

/**
 * Ids may come as text: '1005' finds its empty list, which `??` keeps because it isn't nullish.
 * Stores not listed, and ids that are no number, get both kinds.
 */
export const kindsOf = (companyInfoId: unknown): readonly InvoiceType[] => fewer[Number(companyInfoId)] ?? both;

export const projects = [
  { projectId: '0'.repeat(32), projectName: '明细', projectUpdateTime: '2024-01-05 10:00:00' },
  { projectId: 'materials', projectName: '建筑材料', projectUpdateTime: '2024-01-05 10:00:00' },
  { projectId: 'services', projectName: '工程技术服务', projectUpdateTime: '2024-01-05 10:00:00' },
];

type Qualification = CustomerInvoiceByCustomerIdAndDelFlagResponse;

/** The record that a customer files, with the picture of a licence for each of its two papers. */
export function filed(customer: Customer, companyName: string, taxpayerNumber: string, licence: string): Qualification {
  const { customerId, name, account, createdAt } = customer;
  // Pictures are kept as the JSON text of a list of uploads, the same kind of value that the
  // buyer's form sends.
  const picture = JSON.stringify([{ uid: 0, status: 'done', url: licence }]);
  return {
    customerInvoiceId: Number(account.slice(-4)),
    customerId,
    customerName: name,
    companyName,
    taxpayerNumber,
    companyPhone: account,
    companyAddress: addressText({ provinceId: 320000, cityId: 320500, areaId: 320508 }, '人民路168号'),
    bankNo: '32250198823600000417',
    bankName: '中国建设银行苏州分行营业部',
    businessLicenseImg: picture,
    taxpayerIdentificationImg: picture,
    checkState: checkState.waiting,
    invalidFlag: '0',
    createTime: new Date(createdAt).toISOString(),
  };
}

/** Each customer's qualification for VAT invoices, empty until one is filed; companies have theirs from the start. */
export const qualifications = new State((customer: Customer): Qualification => {
  // Only a company in state 2 starts with a record, already approved. All others start with {},
  // and its missing `customerInvoiceId` is how other code tells that nothing was filed.
  if (customer.company?.state !== 2) return {};
  const { enterpriseName, socialCreditCode, businessLicenseUrl } = customer.company.info;
  return { ...filed(customer, enterpriseName, socialCreditCode, businessLicenseUrl), checkState: checkState.approved };
});

/**
 * `paperInvoice` and `configFlag` speak of the store, for general and special invoices; `flag`
 * speaks of the customer, whose qualification must be approved and not voided. The record is
 * handed out itself, not as a copy, so callers must not change it.
 */
export function settingsFor(customer: Customer, companyInfoId: unknown): CustomerInvoiceByCustomerIdResponse {
  const own = qualifications.of(customer);
  return {
    companyInfoId: Number(companyInfoId),
    paperInvoice: kindsOf(companyInfoId).includes(invoiceType.general),
    configFlag: kindsOf(companyInfoId).includes(invoiceType.special),
    flag: own.checkState === checkState.approved && own.invalidFlag !== '1',
    customerInvoiceResponse: own,
  };
}

/** What the buyer asked a store for, checked against what both may. */
export function invoiceOf(customer: Customer, info: StoreCommitInfo, consignee: Consignee): Invoice {
  // No invoice is possible at any store, so this comes before the store's kinds are looked at.
  if (sameId(String(info.invoiceType), invoiceType.none)) return { type: invoiceType.none };
  const { paperInvoice, configFlag, flag, customerInvoiceResponse: own = {} } = settingsFor(customer, info.storeId);
  const isSpecial = sameId(String(info.invoiceType), invoiceType.special);
  // A special invoice needs both the store and the qualification, a general one just the store.
  // Store 1012 issues general ones only, so even an approved buyer is refused a special one there.
  // A type that is neither none nor special is handled as general.
  if (isSpecial ? !(configFlag && flag) : !paperInvoice) throw new Refusal('K-050211', '该店铺不支持所选发票');
  // Stays undefined unless a separate address was asked for; address, contact and phone then fall
  // back to the consignee's.
  const address = info.specialInvoiceAddress === true ? addresses.find(customer, info.invoiceAddressId) : undefined;
  // Used only if the general invoice's flag is 1; with another flag both texts are dropped. A
  // special invoice takes its texts from the filed record instead, never from the request.
  const { title, identification } = plain(info.generalInvoice ?? {}, { title: '', identification: '' });
  return {
    type: isSpecial ? invoiceType.special : invoiceType.general,
    ...(isSpecial
      ? {
          specialInvoice: {
            id: own.customerInvoiceId,
            companyName: own.companyName,
            identification: own.taxpayerNumber,
            phoneNo: own.companyPhone,
            address: own.companyAddress,
            account: own.bankNo,
            bank: own.bankName,
          },
        }
      : { generalInvoice: sameId(String(info.generalInvoice?.flag), 1) ? { flag: 1, title, identification } : { flag: 0 } }),
    projectName: projects.find(({ projectId }) => projectId === info.invoiceProjectId)?.projectName ?? '明细',
    sperator: !!address,
    address: address ? addressText(address, address.deliveryAddress) : consignee.detailAddress,
    contacts: address?.consigneeName ?? consignee.name,
    phone: address?.consigneeNumber ?? consignee.phone,
  };
}
