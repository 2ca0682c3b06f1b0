import type { Id } from '../client';
import type { AppointmentSaleVO, BookingSaleVO, Goods, GoodsInfo, GoodsIntervalPrice } from '../goods/records';
import type { Page, PageRequest } from '../page';
import type { Stamped, StampedDel } from '../stamped';

/** Of an account and of a VAT invoice qualification. Any further value of an account counts as refused. */
export const checkState = { waiting: 0, approved: 1, refused: 2 } as const;
export type CheckState = (typeof checkState)[keyof typeof checkState];

export const gender = { female: 0, male: 1, secret: 2 } as const;
export type Gender = (typeof gender)[keyof typeof gender];

/** Region codes: numbers in answers, six-digit texts from the area picker. */
export interface Region {
  provinceId?: Id;
  cityId?: Id;
  areaId?: Id;
}

/** What customers tell about themselves beside their name. */
export interface PersonalDetails extends Region {
  contactName?: string;
  contactPhone?: string;
  customerAddress?: string;
  /** Absent counts as secret. */
  gender?: Gender;
  /** YYYY-MM-DD */
  birthDay?: string;
}

export interface CustomerDetailVO extends PersonalDetails, Stamped {
  customerDetailId?: string;
  customerId: string;
  /** Empty until the customer has completed the account information. */
  customerName?: string;
  customerStatus?: number;
  forbidReason?: string;
  /** Why the audit refused the account. */
  rejectReason?: string;
  isDistributor?: number;
  employeeId?: string;
  /** Its own `customerDetail` is null. */
  customerVO?: CustomerVO;
}

/** A customer's account. */
export interface CustomerVO extends Stamped {
  customerId: string;
  /** The mobile number. */
  customerAccount: string;
  customerLevelId?: number;
  customerType?: number;
  checkState?: CheckState;
  growthValue?: number;
  pointsAvailable?: number;
  pointsUsed?: number;
  headImg?: string;
  safeLevel?: number;
  signContinuousDays?: number;
  loginErrorCount?: number;
  loginIp?: string;
  loginTime?: string;
  loginLockTime?: string;
  /** Wrong entries of the pay password so far. */
  payErrorTime?: number;
  payLockTime?: string | null;
  distributeChannel?: { channelType: number; inviteeId?: string };
  storeCustomerRelaListByAll?: StoreRelation[];
  customerDetail?: CustomerDetailVO | null;
}

interface StoreRelation {
  id: string;
  customerId: string;
  storeId: number;
  companyInfoId: number;
  storeLevelId: number;
  employeeId?: string;
  customerType: number;
}

/** What the points mall shows of the customer. */
export interface CustomerInfoResponse {
  customerId: string;
  customerName: string;
  pointsAvailable?: number;
}

export interface CustomerCenterResponse extends CustomerInfoResponse {
  customerAccount: string;
  headImg?: string;
  customerLevelName?: string;
  rankBadgeImg?: string;
  growthValue?: number;
  pointsUsed?: number;
  customerLabelList?: string[];
  /** JSON text of a picture list. */
  enterpriseCustomerLogo?: string;
}

export interface CustomerBaseInfoResponse extends PersonalDetails {
  customerId: string;
  customerDetailId?: string;
  customerAccount: string;
  customerName?: string;
  customerLevelName?: string;
  employeeName?: string;
  headImg?: string;
}

export interface CompletionReward {
  growthFlag?: boolean;
  growthValue?: number;
  pointFlag?: boolean;
  point?: number;
}

export interface CustomerSafeResponse {
  customerAccount: string;
}

export interface VerifyMobile {
  customerAccount: string;
  verifyCode: string;
}

export interface ChangeMobile extends VerifyMobile {
  /** The proof that `validateVerifiedCode` answered for the old number. */
  oldVerifyCode: string;
}

/** A bank account. */
export interface CustomerAccountVO extends Stamped {
  customerAccountId: string;
  customerId?: string;
  customerBankName: string;
  customerAccountName: string;
  customerAccountNo: string;
  bankName?: string;
}

/** A receiving address. */
export interface CustomerDeliveryAddressResponse extends Region, Stamped {
  deliveryAddressId: string;
  customerId?: string;
  consigneeName: string;
  consigneeNumber: string;
  /** Street address, below the district. */
  deliveryAddress: string;
  isDefaltAddress: number;
}

/** An edited address goes back whole, a new one has no id yet. */
export type AddressRequest = Omit<CustomerDeliveryAddressResponse, 'deliveryAddressId'> & { deliveryAddressId?: string };

/** An address of the customer's finance department. */
export interface CustomerEmailVO extends StampedDel {
  customerEmailId: string;
  customerId?: string;
  emailAddress: string;
}

/** Followed goods. */
export interface FollowListResponse {
  goodsInfos?: Page<GoodsInfo>;
  goodses?: Goods[];
  goodsIntervalPrices?: GoodsIntervalPrice[];
  appointmentSaleVOList?: AppointmentSaleVO[];
  bookingSaleVOList?: BookingSaleVO[];
}

/** One SKU, to learn whether it is followed, or a page of all. */
export type FollowQuery = { goodsInfoId: string } | PageRequest;

/** The customer's VAT invoice qualification. One never submitted has no `checkState`. */
export interface CustomerInvoiceByCustomerIdAndDelFlagResponse {
  customerInvoiceId?: number;
  customerId?: string;
  customerName?: string;
  companyName?: string;
  taxpayerNumber?: string;
  companyPhone?: string;
  companyAddress?: string;
  bankNo?: string;
  bankName?: string;
  /** JSON text of a picture list, like `taxpayerIdentificationImg`. */
  businessLicenseImg?: string;
  taxpayerIdentificationImg?: string;
  checkState?: CheckState;
  rejectReason?: string;
  /** "1" once voided. */
  invalidFlag?: string;
  createTime?: string;
}

/** Which invoices the customer may ask a store for. */
export interface CustomerInvoiceByCustomerIdResponse {
  companyInfoId?: number;
  paperInvoice?: boolean;
  flag?: boolean;
  configFlag?: boolean;
  support?: boolean;
  customerInvoiceResponse?: CustomerInvoiceByCustomerIdAndDelFlagResponse;
}

export interface InvoiceProjectSwitchSupportVO {
  companyInfoId: number;
  /** 1 when the store issues invoices. */
  supportInvoice: number;
}

export interface InvoiceProjectListVO {
  projectId: string;
  projectName: string;
  projectUpdateTime?: string;
}
