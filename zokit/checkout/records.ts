import type { Id } from '../../api/client';
import type { CouponPageInfo } from '../../api/coupons/records';
import type { CustomerDeliveryAddressResponse, CustomerInvoiceByCustomerIdAndDelFlagResponse } from '../../api/customers/records';
import type { Digits, InvoiceType } from '../../api/orders/codes';
import type { Supplier } from '../../api/orders/records';
import type { PointsExchange } from '../../api/points/records';

export type Address = CustomerDeliveryAddressResponse;

/** Invoice project of whoever chooses none: the invoice lists the goods. */
export const DETAIL_PROJECT = { projectKey: '0'.repeat(32), projectName: '明细' };

export interface InvoiceChoice {
  type: Digits<InvoiceType>;
  /** "0" made out to a person, "1" to a company. */
  flag: '0' | '1';
  title: string;
  identification: string;
  projectKey: string;
  projectName: string;
  projectUpdateTime?: string | null;
}

/** What the buyer chooses for one store's part of an order. */
export interface StoreChoice {
  storeId: Id;
  /** Company of the store, by which invoice pages find the entry. */
  supplierId?: Id;
  buyerRemark: string;
  /** 1: the store issues invoices. Absent until that is known. */
  iSwitch?: number;
  invoice: InvoiceChoice;
  /** So spelled: the invoice goes to `defaultInvoiceAddr`. */
  sperator: boolean;
  defaultInvoiceAddr?: Address;
  VATInvoice?: CustomerInvoiceByCustomerIdAndDelFlagResponse;
  enclosures: readonly { image: string; status: string }[];
}

export const newStoreChoice = ({ storeId, supplierId }: Pick<Supplier, 'storeId' | 'supplierId'>): StoreChoice => ({
  storeId,
  supplierId,
  buyerRemark: '',
  invoice: { type: -1, flag: '1', title: '', identification: '', ...DETAIL_PROJECT },
  sperator: false,
  enclosures: [],
});

/** The sub-page that a draft was saved for. Ids are those of the store whose invoice gets an address of its own. */
export type ComeFrom =
  | 'address'
  | 'firstAddress'
  | 'pointsAddress'
  | 'firstPointsAddress'
  | 'flashSaleAddress'
  | 'firstFlashSaleAddress'
  | 'demandAddress'
  | 'demandFirstAddress'
  | 'invoice'
  | `invoiceAddress_${Id}`
  | `firstDefaultInvoiceAddr_${Id}`
  | 'coupon'
  | 'payment'
  | 'sku-list';

export interface OrderDraft {
  /** Whose drafts these are, see `DraftOwner`: this one and all that lie beside it. */
  owner: string;
  comeFrom: ComeFrom;
  defaultAddr?: Address;
  orderConfirm?: readonly StoreChoice[];
  /** In the place of `orderConfirm` when goods are exchanged for points. */
  pointsOrderConfirm?: PointsExchange & { buyerRemark?: string };
}

export interface PointsDraft {
  usePoint: Id;
  /** As typed. */
  integralInput: string;
  /** What the points were meant for: the order's amount without its freight. */
  deductionAmount: number;
  /** What the coupons took off then, which is in that amount already. */
  couponTotalPrice?: CouponPageInfo['couponTotalPrice'];
}

export interface PaymentDraft {
  payType: Id;
  /** Set for group buys, which are paid online. */
  openGroupon?: boolean | null;
}

/** What a confirmation gets back when it is on top again. */
export interface CheckoutDrafts extends Pick<OrderDraft, 'defaultAddr' | 'orderConfirm' | 'pointsOrderConfirm'> {
  couponPageInfo?: CouponPageInfo;
  points?: PointsDraft;
  payType?: Id;
  deliver?: Id;
}
