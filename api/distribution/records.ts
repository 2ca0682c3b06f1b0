import type { Id } from '../client';
import type { GoodsInfo } from '../goods/records';
import type { Stamped } from '../stamped';

/** The distribution programme in short. Flags are 1 or 0. */
export interface DistributionSettingSimVO {
  openFlag: number;
  /** Customers can become distributors, in the way of `applyType`. */
  applyFlag: number;
  /** See `recruitment`. */
  applyType?: number;
  /** Customers can invite others. */
  inviteFlag: number;
  /** Distributors have shops of their own. */
  shopOpenFlag: number;
  /** Title of a distributor without a level name. */
  distributorName?: string;
  /** Follows the distributor's name in the name of his shop. */
  shopName?: string;
  /** Background of the shop poster. */
  shopShareImg?: string;
  /** Banners that lead to invitations, to the gift bag and to recruitment by invitations. */
  inviteEnterImg?: string;
  buyRecruitEnterImg?: string;
  inviteRecruitEnterImg?: string;
  /** Picture of the recruitment page, which shows `recruitDesc` below it. */
  inviteRecruitImg?: string;
  /** HTML, like every text that ends in "Desc". */
  distributorLevelDesc?: string;
  performanceDesc?: string;
}

/** How customers become distributors; every value but `giftBag` is by inviting others. */
export const recruitment = { giftBag: 0, invitation: 1 } as const;

/** The programme in full. */
export interface DistributionSettingVO extends DistributionSettingSimVO {
  inviteImg?: string;
  inviteDesc?: string;
  /** Backgrounds of the posters. */
  inviteShareImg?: string;
  recruitShareImg?: string;
  recruitImg?: string;
  recruitDesc?: string;
  inviteCount?: number;
  goodsAuditFlag?: number;
  commissionFlag?: number;
  commissionPriorityType?: number;
  commissionUnhookType?: number;
  limitType?: number;
  baseLimitType?: number;
  registerLimitType?: number;
  rewardLimitType?: number;
  rewardCashFlag?: number;
  rewardCashType?: number;
  rewardCash?: number;
  rewardCashCount?: number;
  rewardCouponFlag?: number;
  rewardCouponCount?: number;
}

/** A customer's place in the programme, in short. */
export interface DistributionCustomerSimVO {
  customerId: string;
  customerDetailId?: string;
  customerName?: string;
  distributionId?: string;
  distributorFlag?: number;
  distributorLevelId?: string;
  distributorLevelDesc?: string;
  forbiddenFlag?: number;
}

export interface DistributionSimSettingResponse {
  distributionSettingSimVO?: DistributionSettingSimVO;
  /** Who invited the logged-in customer. */
  distributionCustomerSimVO?: DistributionCustomerSimVO;
}

export interface DistributionCustomerVO extends Pick<Stamped, 'delFlag' | 'createPerson' | 'createTime'> {
  distributionId: string;
  customerId: string;
  customerName?: string;
  customerAccount?: string;
  headImg?: string;
  /** 1 for a distributor. */
  distributorFlag: number;
  distributorLevelId?: string;
  distributorLevelName?: string;
  /** 1 when disabled by the back office, for `forbiddenReason`. */
  forbiddenFlag: number;
  forbiddenReason?: string;
  /** Entered by invited customers when they register. */
  inviteCode?: string;
  inviteCount?: number;
  /** Valid invitations. */
  inviteAvailableCount?: number;
  inviteCustomerIds?: string;
  commission?: number;
  commissionTotal?: number;
  commissionNotRecorded?: number;
  rewardCash?: number;
  rewardCashNotRecorded?: number;
  sales?: number;
  distributionTradeCount?: number;
}

export interface DistributionCustomerByCustomerIdResponse {
  /** Absent for a customer who is no distributor. */
  distributionCustomerVO?: DistributionCustomerVO;
}

export interface DistributionCustomerEnableByCustomerIdResponse {
  distributionEnable: boolean;
  forbiddenReason?: string;
}

export interface DistributionRecordByInviteeIdResponse {
  monthSales?: number;
  monthEstimatedReturn?: number;
  yesterdaySales?: number;
  yesterdayEstimatedReturn?: number;
}

/** The gift bag whose buyers become distributors. */
export interface DistributionSetting4StoreBagsResponse
  extends Pick<DistributionSettingVO, 'openFlag' | 'applyFlag' | 'applyType' | 'recruitImg' | 'recruitDesc'> {
  goodsInfos?: GoodsInfo[];
}

export interface DistributionSetting4StoreBagsVerifyResponse {
  result: boolean;
}

export interface DistributorLevelByCustomerIdResponse {
  distributorLevelVO?: {
    distributorLevelId: string;
    distributorLevelName: string;
    sort?: number;
    commissionRate?: number;
    percentageRate?: number;
    salesFlag?: number;
    salesThreshold?: number;
    recordFlag?: number;
    recordThreshold?: number;
    inviteFlag?: number;
    inviteThreshold?: number;
    updatePerson?: string;
    updateTime?: string;
  };
}

/** A SKU of the distributor's own shop. */
export interface ShopGoods {
  goodsInfoId: string;
  goodsId: string;
  storeId: Id;
}

/** `id` is the SKU's `distributionGoodsInfoId`; `sequence` counts from 0. */
export type ShopGoodsPlace = ShopGoods & { id: string; sequence: number };

export interface DistributorGoodsInfoAddResponse {
  id: string;
  customerId: string;
  goodsInfoId: string;
}
