/*
 * Binds the distribution endpoints to the functions that answer them. Handlers under `buyer` work
 * with a customer, while those under `anyone` have to cope without one. A handler checks its input
 * first and throws a `Refusal` if that is wrong, then computes the full result and, for lists,
 * cuts the requested page from it. The default export joins these paths with the desk, the seed
 * and the web pages of the same area.
 */
import dayjs from 'dayjs';

import {
  dateCycle,
  type CountInviteCustomerResponse,
  type CustomersQuery,
  type DistributionCustomerRankingResponse,
  type DistributionPerformanceYesterdayQueryResponse,
  type InviteCustomerRecordVO,
  type MyCustomerVO,
  type Performance,
  type PerformanceByDayQuery,
  type PerformanceQuery,
  type RankingType,
} from '../../../api/distribution/performance';
import type {
  DistributionCustomerByCustomerIdResponse,
  DistributionSetting4StoreBagsResponse,
  DistributionSetting4StoreBagsVerifyResponse,
  DistributionSettingVO,
  DistributionSimSettingResponse,
} from '../../../api/distribution/records';
import type { TradeVO } from '../../../api/orders/records';
import type { OrderPageRequest } from '../../../api/orders/requests';
import type { Page } from '../../../api/page';
import { anyone, buyer, page, Refusal, type Area, type Call, type Paths } from '../../route';
import { orders } from '../orders/book';
import { desk } from './desk';
import { checkOwn, inviterOf, isDistributor, recordOf } from './distributors';
import { byDay, byMonth, countsOf, customersOf, invitations, lastDays, ranking, thisMonthOf, yesterdayOf } from './figures';
import { settingOf, storeBag, storeBags } from './programme';
import { seed } from './seeds';
import { site } from './site';

/**
 * Answers three of the paths below. Without a customer the inviter part stays empty, but the
 * settings are still delivered.
 */
const settingAndInviter = ({ shop, customer }: Call<unknown>): DistributionSimSettingResponse => ({
  distributionSettingSimVO: settingOf(shop),
  distributionCustomerSimVO: customer && inviterOf(shop, customer),
});

/**
 * The values that a request may sort by. They double as field names of the ranking rows.
 */
const rankingTypes: readonly RankingType[] = ['inviteCount', 'inviteAvailableCount', 'saleAmount', 'commission'];

/** From the 1st of a month to the 1st of the next. */
function monthOf({ year, month }: PerformanceByDayQuery): ReturnType<typeof lastDays> {
  // Date counts months from 0, hence the subtraction: year 2024 and month 12 become the 1st of
  // December 2024, and the span ends before the 1st of January 2025.
  const first = dayjs(new Date(Number(year), Number(month) - 1, 1));
  // The emptiness checks are needed besides `isValid`, because an empty text converts to 0 and
  // would still give a valid date.
  if (!year || !month || !first.isValid()) throw new Refusal('K-000009', '请选择月份');
  return [first, first.add(1, 'month')];
}

/**
 * Several paths share an answer, such as the two that check for a distributor. In the check of a
 * store bag, `storeBag` throws for a SKU that doesn't qualify, so the client gets a refusal there
 * and not a `false` result.
 */
const paths: Paths = {
  'GET /distribute/queryOpenFlag': anyone(({ shop }): boolean => shop.switches.distribution),
  'GET /distribute/check/loginIsDistributor': anyone(({ shop, customer }): boolean => !!customer && isDistributor(shop, customer)),
  'GET /distribute/check/status': anyone(({ shop, customer }): boolean => !!customer && isDistributor(shop, customer)),
  'GET /distribute/distributor-info': buyer(({ shop, customer }): DistributionCustomerByCustomerIdResponse => ({
    distributionCustomerVO: recordOf(shop, customer),
  })),
  'GET /distribute/setting-invitor': anyone(settingAndInviter),
  'POST /distribute/setting': anyone(settingAndInviter),
  'GET /distribution-setting': anyone(settingAndInviter),
  'GET /customer/get-distribution-setting': anyone(({ shop }): DistributionSettingVO => settingOf(shop)),
  'POST /distribute/storeBags': anyone(({ shop }): DistributionSetting4StoreBagsResponse => ({ ...settingOf(shop), goodsInfos: storeBags(shop) })),
  'GET /distribute/verify/storeBags/sku/:skuId': anyone(({ shop, params }): DistributionSetting4StoreBagsVerifyResponse => ({ result: !!storeBag(shop, params.skuId) })),

  'POST /trade/customer/page': buyer<OrderPageRequest>(({ shop, customer, body }): Page<TradeVO> => {
    // Both states are optional. A missing or empty one doesn't restrict the list, and if both are
    // given an order has to match both.
    const { flowState, payState } = body;
    const found = orders.of(shop).earnedBy(customer).filter(({ tradeState }) => (!flowState || tradeState.flowState === flowState) && (!payState || tradeState.payState === payState));
    // Paging comes after filtering, so it works on the matching orders alone.
    return page(found, body);
  }),
  'GET /trade/distribute/:tid': buyer(({ shop, customer, params }): TradeVO => {
    // Searches just the orders this customer earns by, so somebody else's order gets the same
    // answer as one that doesn't exist.
    const order = orders.of(shop).earnedBy(customer).find(({ id }) => id === params.tid);
    if (!order) throw new Refusal('K-050100', '订单不存在');
    return order;
  }),

  'POST /distribution/performance/yesterday': buyer<PerformanceQuery>(({ shop, customer, body }): DistributionPerformanceYesterdayQueryResponse => {
    // The id in the body goes into this check alone; the figures below are those of the signed-in
    // customer.
    checkOwn(customer, body.distributionId);
    return { performanceByDayVO: yesterdayOf(shop, customer) };
  }),
  'POST /distribution/performance/summary/month': buyer(({ shop, customer }): Performance => thisMonthOf(shop, customer)),
  'POST /distribution/performance/day': buyer<PerformanceByDayQuery>(({ shop, customer, body }): Performance => {
    checkOwn(customer, body.distributionId);
    // `monthOf` runs only for the month cycle, so year and month may be missing otherwise. A cycle
    // that is neither the month nor the last 30 days falls back to 7 days.
    const isMonth = body.dateCycleEnum === dateCycle.month;
    return byDay(shop, customer, isMonth ? monthOf(body) : lastDays(body.dateCycleEnum === dateCycle.last30Days ? 30 : 7));
  }),
  'POST /distribution/performance/month': buyer<PerformanceQuery>(({ shop, customer, body }): Performance => {
    checkOwn(customer, body.distributionId);
    return byMonth(shop, customer);
  }),
  'POST /distributeRanking/sales/ranking': buyer<{ type: RankingType }>(({ shop, customer, body }): DistributionCustomerRankingResponse => {
    // The declared type doesn't hold at run time. An unknown field would make the sort in
    // `ranking` subtract undefined values, and the order would mean nothing.
    if (!rankingTypes.includes(body.type)) throw new Refusal('K-000009', '请选择排行的指标');
    return ranking(shop, customer, body.type);
  }),

  'POST /customer/count-invite-customer': buyer(({ shop, customer }): CountInviteCustomerResponse => countsOf(shop, customer)),
  'POST /customer/page-invite-customer': buyer<CustomersQuery>(({ shop, customer, body }): Page<InviteCustomerRecordVO> => page(invitations(shop, customer), body)),
  'POST /customer/page-valid-invite-customer': buyer<CustomersQuery>(({ shop, customer, body }): Page<InviteCustomerRecordVO> =>
    page(invitations(shop, customer, true), body),
  ),
  'POST /customer/page-my-customer': buyer<CustomersQuery>(({ shop, customer, body }): Page<MyCustomerVO> => page(customersOf(shop, customer), body)),
};

/**
 * `satisfies` checks the object against `Area` without widening its own type.
 */
export default { paths, desk, seed, site } satisfies Area;
