import { Const } from '../../core/const';
import type { Id } from '../client';
import { invoiceType, type InvoiceType } from '../orders/codes';
import { gender, type CustomerCenterResponse, type CustomerInvoiceByCustomerIdResponse, type Gender, type PersonalDetails, type Region } from './records';

export const isEnterpriseCustomer = ({ customerLabelList }: Pick<CustomerCenterResponse, 'customerLabelList'>): boolean =>
  customerLabelList?.includes(Const.customerLabel.IEPCustomer) ?? false;

/** "138****0001", of an account or a phone number. */
export function maskedAccount(account: Id = ''): string {
  const text = String(account);
  return text && `${text.slice(0, 3)}****${text.slice(7, 11)}`;
}

const genders: Readonly<Record<Gender, string>> = { 0: '女', 1: '男', 2: '暂时保密' };

export const genderText = (code: Gender | null | undefined): string => genders[code ?? gender.secret];

/** Whether customers have told all that the shop rewards them for. */
export const hasToldAll = ({ areaId, customerAddress, birthDay, gender: code }: PersonalDetails): boolean =>
  !!areaId && !!customerAddress && !!birthDay && (code === gender.female || code === gender.male);

/** The kinds of invoice a store offers the customer, "none" first. */
export function offeredInvoices({ paperInvoice, flag, configFlag }: CustomerInvoiceByCustomerIdResponse): InvoiceType[] {
  const kinds: InvoiceType[] = [invoiceType.none];
  if (paperInvoice) kinds.push(invoiceType.general);
  if (flag && configFlag) kinds.push(invoiceType.special);
  return kinds;
}

/** The choice of the area picker as parts of a record. Some cities have no districts. */
export const regionOf = ([provinceId = '', cityId = '', areaId = '']: readonly Id[]): Required<Region> => ({ provinceId, cityId, areaId });
