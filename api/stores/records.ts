import type { Id } from '../client';
import type { GrantedCoupon } from '../coupons/records';
import type { StoreEvaluateSumVO } from '../evaluations/records';
import type { PageRequest } from '../page';
import type { CustomerLevelVO } from '../points/levels';
import type { Stamped } from '../stamped';

export const storeState = { open: 0, closed: 1, expired: 2, missing: 3 } as const;
export type StoreState = (typeof storeState)[keyof typeof storeState];

interface StoreCommon {
  storeId: Id;
  storeName: string;
  storeLogo?: string;
  storeSign?: string;
  /** 0: run by the platform itself. */
  companyType?: number;
  /** The merchant's name. */
  supplierName?: string;
  contactPerson?: string;
  contactMobile?: string;
  contactEmail?: string;
  provinceId?: number;
  cityId?: number;
}

/** What heads a store's pages and its entry among the followed stores. */
export interface StoreHead extends StoreCommon {
  companyInfoId?: number;
  isFollowed?: boolean;
  skuIds?: string[];
  storeResponseState: StoreState;
}

export interface StoreBaseResponse extends StoreHead {
  followSum?: number;
  goodsSum?: number;
  storeEvaluateSumVO?: StoreEvaluateSumVO | null;
}

export type StoreHomeInfoResponse = Omit<StoreHead, 'contactEmail' | 'provinceId' | 'cityId' | 'skuIds'>;

/** A company as it is registered. */
interface RegisteredCompany {
  companyName?: string;
  socialCreditCode?: string;
  address?: string;
  legalRepresentative?: string;
  /** Units of 10000 yuan. */
  registeredCapital?: number;
  foundDate?: string;
  businessTermStart?: string;
  businessTermEnd?: string;
  businessScope?: string;
  /** Picture address. */
  businessLicence?: string;
}

export interface StoreDocumentResponse extends RegisteredCompany, Omit<StoreCommon, 'storeLogo' | 'storeSign'> {
  companyInfoId?: number;
  areaId?: number;
  addressDetail?: string;
  /** Pictures of the qualifications for categories and brands. */
  catePicList?: string[];
  brandPicList?: string[];
  followCount?: number;
  goodsInfoCount?: number;
  goodsCount?: number;
  storeEvaluateSumVO?: StoreEvaluateSumVO | null;
}

/** Coupons granted on entering a store or on registering. */
export interface GetRegisterOrStoreCouponResponse {
  title?: string;
  desc?: string;
  couponList?: GrantedCoupon[];
}

export interface StoreCustSystemResponse {
  /** Null or empty for who is no member of the store. */
  level?: Partial<CustomerLevelVO> | null;
  levelList?: CustomerLevelVO[];
  store?: StoreHead;
}

/** A store as lists and evaluations carry it. */
export interface StoreVO extends StoreCommon {
  areaId?: number;
  addressDetail?: string;
  storeState?: 0 | 1;
  storeClosedReason?: string;
  auditState?: 0 | 1 | 2;
  auditReason?: string;
  applyEnterTime?: string;
  contractStartDate?: string;
  contractEndDate?: string;
  accountDay?: string;
  freightTemplateType?: 0 | 1;
  /** Of the plant, for concrete. */
  cementAddress?: string;
  smallProgramCode?: string;
  goodsIds?: string[];
  delFlag?: 0 | 1;
  companyInfo?: CompanyInfo | null;
}

/** The company behind stores. No page reads its identity cards and staff accounts. */
export interface CompanyInfo extends RegisteredCompany, Stamped {
  companyInfoId: number;
  companyCode?: string;
  companyType?: number;
  companyDescript?: string;
  supplierName?: string;
  frontIDCard?: string;
  backIDCard?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  detailAddress?: string;
  contactName?: string;
  contactPhone?: string;
  copyright?: string;
  operator?: string;
  remitAffirm?: 0 | 1;
  applyEnterTime?: string;
  goodsIds?: string[];
  storeVOList?: StoreVO[];
  employeeVOList?: EmployeeVO[];
}

export interface EmployeeVO extends Stamped {
  employeeId: string;
  employeeName?: string;
  employeeMobile?: string;
  accountName?: string;
  accountType?: 0 | 1 | 2;
  accountState?: 0 | 1;
  accountDisableReason?: string;
  isMasterAccount?: number;
  isEmployee?: number;
  roleId?: number;
  customerId?: string;
  thirdId?: string;
  companyInfoId?: number;
  companyInfo?: CompanyInfo | null;
  loginTime?: string;
  /** Failed logins. */
  loginErrorTime?: number;
  loginLockTime?: string;
}

interface StoreCate extends Stamped {
  storeCateId: number;
  cateName: string;
  /** 0 on a top-level category. */
  cateParentId: number;
  cateGrade?: number;
  catePath?: string;
  sort?: number;
  isDefault?: 0 | 1;
  storeId?: Id;
}

/** The answer lists the categories of all levels side by side. */
export interface StoreCateResponseVO extends StoreCate {
  storeCateList?: (StoreCate & { cateImg?: string; pinYin?: string; spinYin?: string })[];
}

export interface StoreLevelVO extends Stamped {
  storeLevelId: number;
  storeId?: Id;
  levelName: string;
  /** Fraction of the price that is paid. */
  discountRate?: number;
  /** Orders, or yuan spent, that reach the level; either will do. */
  orderConditions?: number;
  amountConditions?: number;
}

export interface StoreLevelByCustomerIdAndStoreIdResponse {
  storeLevelVO?: StoreLevelVO | null;
  /** Orders in the store, and yuan spent there. */
  totalOrder?: number;
  totalAmount?: number;
  customerName?: string;
}

export interface StoreLevelListResponse {
  storeLevelVOList: StoreLevelVO[];
}

export interface StoreListRequest extends PageRequest {
  keywords?: string;
  /** 0: only the platform's own stores; null: all. */
  companyType: 0 | null;
  /** Codes of whole provinces, then of single cities; empty for everywhere. */
  allAreaIds: string[];
}
