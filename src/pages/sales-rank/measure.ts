import type { DistributionCustomerRankingVO, RankingType } from '../../../api/distribution/performance';
import { addZero } from '../../../core/util';

const texts: Readonly<Record<RankingType, (row: DistributionCustomerRankingVO) => string>> = {
  inviteCount: (row) => `邀新人数: ${row.inviteCount ?? 0}`,
  inviteAvailableCount: (row) => `有效邀新: ${row.inviteAvailableCount ?? 0}`,
  saleAmount: (row) => `销售额: ${addZero(row.saleAmount)}`,
  commission: (row) => `预估收益:  ${addZero(row.commission)}`,
};

/** What a distributor is ranked by. */
export const measureText = (type: RankingType, row: DistributionCustomerRankingVO): string => texts[type](row);

/** Who is further down need not know how far. */
export const placeText = (ranking = ''): string => (parseInt(ranking, 10) > 99 ? '99+' : ranking);
