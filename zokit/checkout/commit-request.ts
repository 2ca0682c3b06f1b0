import type { Id } from '../../api/client';
import type { CouponPageInfo } from '../../api/coupons/records';
import { chosenCoupon } from '../../api/coupons/rules';
import { sameId } from '../../api/ids';
import { invoiceType } from '../../api/orders/codes';
import type { StoreCommitInfo, TradeCommitRequest } from '../../api/orders/requests';
import { formatDate } from '../../core/util';
import { FindArea } from '../form/area/find-area';
import type { Address, StoreChoice } from './records';

/** Told in place of ordering what the buyer has not seen. */
export const CHANGED = '订单信息已更新，请核对后再提交';

const timeOf = (time: string | null | undefined): string | null => (time ? formatDate(time) : null);

export const addressText = ({ provinceId, cityId, areaId, deliveryAddress }: Address): string =>
  FindArea.addressInfo(provinceId, cityId, areaId) + deliveryAddress;

/** Where the goods go, as every kind of order is told. */
export const consigneeOf = (address: Address) => ({
  consigneeId: address.deliveryAddressId,
  consigneeAddress: addressText(address),
  consigneeUpdateTime: timeOf(address.updateTime),
});

const hasInvoice = ({ invoice }: StoreChoice): boolean => !sameId(invoice.type, invoiceType.none);

/** The invoice is to go to an address of its own, and there is none. */
export const lacksInvoiceAddress = (choice: StoreChoice): boolean =>
  hasInvoice(choice) && choice.sperator && !choice.defaultInvoiceAddr?.deliveryAddressId;

type InvoiceFields = Omit<StoreCommitInfo, 'storeId' | 'payType' | 'buyerRemark' | 'encloses' | 'deliverWay' | 'couponCodeId' | 'deliveryType'>;

function invoiceFields(choice: StoreChoice, receiver: Address): InvoiceFields {
  const { invoice, sperator, defaultInvoiceAddr, VATInvoice } = choice;
  const isWanted = hasInvoice(choice);
  const address = isWanted && sperator && defaultInvoiceAddr ? defaultInvoiceAddr : receiver;
  const { flag, title, identification } = invoice;
  return {
    invoiceType: invoice.type,
    generalInvoice: sameId(invoice.type, invoiceType.general) ? { flag, title, identification } : {},
    specialInvoice: sameId(invoice.type, invoiceType.special) ? { id: VATInvoice?.customerInvoiceId } : {},
    specialInvoiceAddress: sperator,
    invoiceAddressId: address.deliveryAddressId,
    invoiceAddressDetail: addressText(address),
    invoiceAddressUpdateTime: timeOf(address.updateTime),
    invoiceProjectId: isWanted ? invoice.projectKey : '',
    invoiceProjectName: isWanted ? invoice.projectName : '',
    invoiceProjectUpdateTime: timeOf(invoice.projectUpdateTime),
  };
}

interface Choices {
  defaultAddr: Address;
  orderConfirm: readonly StoreChoice[];
  couponPageInfo: CouponPageInfo | null;
  /** See `payType`. */
  payType: Id;
  deliver: Id;
  usePoint: number;
}

/** The order as the buyer has put it together. */
export const commitRequest = (choices: Choices): TradeCommitRequest => {
  const { defaultAddr, orderConfirm, couponPageInfo, payType, deliver, usePoint } = choices;
  return {
    ...consigneeOf(defaultAddr),
    storeCommitInfoList: orderConfirm.map((choice) => ({
      storeId: choice.storeId,
      payType,
      ...invoiceFields(choice, defaultAddr),
      buyerRemark: choice.buyerRemark,
      encloses: choice.enclosures.flatMap(({ image, status }) => (status === 'done' ? image : [])).join(','),
      deliverWay: deliver,
      couponCodeId: chosenCoupon(couponPageInfo, choice.storeId),
    })),
    commonCodeId: chosenCoupon(couponPageInfo),
    forceCommit: false,
    orderSource: 'APP',
    ...(usePoint > 0 && { points: usePoint }),
  };
};
