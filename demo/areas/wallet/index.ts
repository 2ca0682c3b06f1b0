/*
 * Shows a customer the money in his wallet: balances by set of books, totals, and a paged list of
 * movements. It only reads; the ledger does the sums and writes the entries.
 */
import type { Page } from '../../../api/page';
import type { CustomerBalanceResponse, CustomerFundsDetailVO, CustomerFundsStatisticsResponse, FundsPageRequest } from '../../../api/payment/records';
import { buyer, page, type Area, type BuyerCall, type Paths } from '../../route';
import { accountSets, accountType, wallet } from './ledger';

function balances({ customer }: BuyerCall<unknown>, type: 0 | 1): CustomerBalanceResponse {
  const sets = accountSets.map((set) => ({ ...set, customerBalance: wallet.of(customer).balance({ type, set: set.id }) }));
  return { totalCustomerBalance: wallet.of(customer).balance({ type }), accountSetVOList: sets };
}

const paths: Paths = {
  'GET /customer/funds/balance/0': buyer((call) => balances(call, accountType.held)),
  'GET /customer/funds/balance/1': buyer((call) => balances(call, accountType.owed)),
  'GET /customer/funds/statistics': buyer(({ customer }): CustomerFundsStatisticsResponse => {
    const own = wallet.of(customer);
    // The total spans all sets, while the free amount covers the main set less what is on hold. So
    // 1500 in set 2 raises the first figure but not the second.
    return { accountBalanceTotal: own.balance(), withdrawAmountTotal: own.free, blockedBalanceTotal: own.held };
  }),
  'POST /customer/funds/page': buyer<FundsPageRequest>(({ customer, body }): Page<CustomerFundsDetailVO> => {
    const type = Number(body.accountType) === 1 ? accountType.owed : accountType.held;
    const entries = wallet.of(customer).records({ type, set: body.accountSetId ? Number(body.accountSetId) : undefined });
    // Tab 1 keeps money received, tab 2 money taken, and other values keep both. Filtering comes
    // after `records`, so the balances shown still count the hidden entries.
    const wanted = { 1: 1, 2: 2 }[Number(body.tabType)];
    return page(wanted ? entries.filter(({ fundsType }) => fundsType === wanted) : entries, body);
  }),
};

export default { paths } satisfies Area;
