import type { Id } from '../client';
import type { Page, PageRequest } from '../page';

/** `grouponStatus` of a group that still takes members. */
export const GROUP_WAITING = 1;

/** One group. */
export interface GrouponInstanceVO {
  grouponNo: string;
  grouponActivityId: string;
  /** Who opened the group. */
  customerId: string;
  /** Members needed. */
  grouponNum?: number;
  /** Members so far. */
  joinNum?: number;
  /** "0" to "3"; see `GROUP_WAITING`. */
  grouponStatus: string;
  createTime?: string;
  endTime: string;
  /** When the group was full. */
  completeTime?: string;
}

export interface GrouponInstanceWithCustomerInfoVO
  extends Pick<GrouponInstanceVO, 'grouponNo' | 'customerId' | 'grouponNum' | 'joinNum' | 'grouponStatus' | 'endTime'> {
  /** Of who opened the group, like the picture. */
  customerName: string;
  headimgurl?: string;
}

export interface GrouponInstancePageWithCustomerInfoResponse {
  grouponInstanceVOS?: Page<GrouponInstanceWithCustomerInfoVO>;
}

export interface GrouponInstanceByActivityIdResponse {
  customerName?: string;
  /** Absent when no group is in the state asked for. */
  grouponInstance?: GrouponInstanceVO;
}

export interface GrouponActivityVO {
  grouponActivityId: string;
  goodsId?: string;
  goodsName?: string;
  grouponCateId?: string;
  /** Members per group. */
  grouponNum?: number;
  startTime?: string;
  endTime: string;
  /** Customers who have joined groups of the activity. */
  alreadyGrouponNum?: number;
  waitGrouponNum?: number;
  failGrouponNum?: number;
  autoGroupon?: boolean;
  freeDelivery?: boolean;
  sticky?: boolean;
  storeId?: Id;
  storeName?: string;
  auditFailReason?: string;
}

export interface GrouponAdvert {
  artworkUrl: string;
  /** The SKU that a tap opens. */
  linkGoodsInfoId: string;
}

export interface GrouponSettingPageResponse {
  grouponSettingVO?: {
    id?: string;
    /** JSON text of a list of `GrouponAdvert`. */
    advert?: string;
    /** The rules, as HTML. */
    rule?: string;
    goodsAuditFlag?: number;
  };
}

/** A row of the group-buy centre. */
export interface GrouponCenterVO {
  goodsId: string;
  goodsInfoId: string;
  goodsName: string;
  goodsImg?: string;
  grouponActivityId: string;
  grouponNum?: number;
  grouponPrice?: number;
  marketPrice?: number;
  alreadyGrouponNum?: number;
}

export interface GrouponCenterListResponse {
  grouponCenterVOList?: Page<GrouponCenterVO>;
}

export interface GrouponCenterQuery extends PageRequest {
  /** Empty for the default category. */
  grouponCateId?: string;
  goodsName?: string;
  /** Featured goods only. */
  sticky?: boolean;
}

export interface GrouponCateVO {
  grouponCateId: string;
  grouponCateName: string;
  /** 1 for the category chosen at first. */
  defaultCate: number;
}

export interface GrouponCateListResponse {
  grouponCateVOList?: GrouponCateVO[];
}

export interface GrouponOrderStatusGetByOrderIdResponse {
  /** See `unpayableReason`. */
  status: string;
}

/** Opens a group, or joins the group `grouponNo`. */
export interface GrouponCheckRequest {
  goodsInfoId: string;
  openGroupon: boolean;
  grouponNo?: string | null;
  buyCount?: number;
  customerId?: string;
}
