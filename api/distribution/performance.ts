import type { GoodsInfo } from '../goods/records';
import type { Page, PageRequest } from '../page';
import type { CompanyInfo } from '../stores/records';

/** Sales and expected commission of one day or month. */
export interface PerformanceByDayVO {
  distributionId?: string;
  customerId?: string;
  /** YYYY-MM-DD, of a day. */
  targetDate?: string;
  /** Of a month, as shown. */
  targetMonth?: string;
  saleAmount: number;
  commission: number;
}

/** One row per day or month. The summary of this month is one row without totals. */
export interface Performance {
  dataList?: PerformanceByDayVO[];
  totalSaleAmount?: number;
  totalCommission?: number;
}

export interface DistributionPerformanceYesterdayQueryResponse {
  performanceByDayVO?: PerformanceByDayVO;
}

export const dateCycle = { last7Days: '0', last30Days: '1', month: '2' } as const;

export interface PerformanceQuery {
  distributionId: string;
}

/** Month (1 to 12) and year are null unless a month is asked for. */
export interface PerformanceByDayQuery extends PerformanceQuery {
  dateCycleEnum: (typeof dateCycle)[keyof typeof dateCycle];
  month: number | null;
  year: number | null;
}

/** What distributors are ranked by: the field of the row that counts. */
export type RankingType = 'inviteCount' | 'inviteAvailableCount' | 'saleAmount' | 'commission';

export interface DistributionCustomerRankingVO extends Record<RankingType, number> {
  id: string;
  customerId: string;
  name: string;
  img?: string;
  /** The place, as text. */
  ranking: string;
}

export interface DistributionCustomerRankingResponse {
  rankingVOList?: DistributionCustomerRankingVO[];
  /** The logged-in customer's own row. */
  distributionCustomerRankingVO?: DistributionCustomerRankingVO;
}

export const matterType = { goods: 0, promotion: 1 } as const;
export type MatterType = (typeof matterType)[keyof typeof matterType];

/** Pictures and a text for sharing. */
export interface DistributionGoodsMatterVO {
  id: string;
  matterType: MatterType;
  /** See `matterPictures`. */
  matter?: string;
  /** The text to share. */
  recommend?: string;
  /** How often it was shared. */
  recommendNum?: number;
  updateTime?: string;
  goodsInfo?: GoodsInfo;
}

export interface DistributionGoodsMatterPageResponse {
  distributionGoodsMatterPage?: Page<DistributionGoodsMatterVO>;
  companyInfoList?: CompanyInfo[];
}

interface NewestFirst extends PageRequest {
  sortColumn: 'updateTime';
  sortRole: 'desc';
}

export type MattersOfGoods = NewestFirst & { goodsInfoId: string };
export type MattersOfType = NewestFirst & { matterType: MatterType };

/** A code that leads to registration or a distributor's shop, or, on a goods poster, to the goods. */
export type MiniProgramCodeRequest = { inviteeId?: string } & (
  | { tag: 'register' | 'shop' }
  | { skuId: string; channel: 'mall' }
  | { skuId: string; spuId: string; channel: 'shop' }
);

export interface CountInviteCustomerResponse {
  inviteNum?: number;
  validInviteNum?: number;
  myCustomerNum?: number;
}

interface CustomerSales {
  orderNum?: number;
  /** Total spending. */
  amount?: number;
}

export interface InviteCustomerRecordVO extends CustomerSales {
  recordId: string;
  /** When empty, the account is shown. */
  invitedNewCustomerName?: string;
  invitedNewCustomerAccount: string;
  invitedNewCustomerHeadImg?: string;
  registerTime: string;
}

export interface MyCustomerVO extends CustomerSales {
  customerId: string;
  customerName: string;
  headImg?: string;
  firstOrderTime?: string;
}

/** "1" invited, "2" valid invitations, "3" my customers: the same as the list asked for. */
export type CustomersQuery = PageRequest & { tab?: '1' | '2' | '3' };
