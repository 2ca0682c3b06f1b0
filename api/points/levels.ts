import type { CustomerVO } from '../customers/records';
import type { Stamped } from '../stamped';

export interface CustomerLevelRightsVO {
  rightsId: number;
  rightsName: string;
  rightsLogo?: string;
  /** HTML */
  rightsDescription?: string;
  rightsRule?: string;
  /** "0" to "5" */
  rightsType?: string;
  activityId?: string;
  sort?: number;
  status?: number;
  delFlag?: string;
}

/** A member level of the shop or of one store. */
export interface CustomerLevelVO extends Stamped {
  customerLevelId: number;
  customerLevelName?: string;
  /** Growth value at which the level begins. */
  growthValue?: number;
  /** Fraction of the price that is paid. */
  customerLevelDiscount?: number;
  rankBadgeImg?: string;
  /** 1 for the default level. */
  isDefalt?: number;
  customerLevelRightsVOS?: CustomerLevelRightsVO[];
}

/** In ascending order. */
export interface CustomerLevelWithRightsResponse {
  customerLevelVOList?: CustomerLevelVO[];
}

/** The customer's own level. */
export interface CustomerLevelWithRightsByCustomerIdResponse extends CustomerLevelVO {
  customerName?: string;
  headImg?: string;
  customerGrowthValue?: number;
}

/** Has no id: only its time, kind and order number together tell it from others. */
export interface GrowthMovement {
  /** Its kind, which `movementName` puts into words; at most 11. */
  serviceType: number;
  growthValue?: number;
  opTime: string;
  /** Order number, of a completed order. */
  tradeNo?: string;
}

export interface CustomerSignRecordInitInfoResponse {
  customerVO?: CustomerVO;
  /** Signed in today. */
  signFlag: boolean;
  signPoint?: number;
  pointFlag?: boolean;
  growthValue?: number;
  growthFlag?: boolean;
}

export interface SignRecord {
  signRecordId: string;
  customerId?: string;
  signRecord: string;
  delFlag?: number;
}

export interface CustomerSignRecordListResponse {
  customerSignRecordVOList?: SignRecord[];
}

export interface CustomerSignRecordAddResponse {
  customerSignRecordVO?: SignRecord;
}
