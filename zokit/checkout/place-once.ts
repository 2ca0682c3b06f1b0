import { tradeBaseController as trade } from '../../api/orders/operations';
import type { TradeItem, TradeVO } from '../../api/orders/records';
import type { TradeCommitRequest } from '../../api/orders/requests';
import { once } from '../../core/once';
import type { VisitCalls } from '../../core/visit';

/** An order as the buyer has put it together. */
export interface ChosenOrder {
  /** The lines of each store, which gets an order of its own. */
  goods: readonly string[];
  request: TradeCommitRequest;
}

export const linesOf = (lines: readonly TradeItem[] = []): string => lines.map(({ skuId, num }) => `${skuId} ${num}`).sort().join();

/** Only the list of orders tells whether one is there: a shop may keep what was staged, or lose it without an order. */
export const placeOnce = (page: VisitCalls) =>
  once(page, {
    list: async (ask) => {
      const found = await ask(() => trade.page.ask({ pageNum: 0, pageSize: 10 }));
      return found && (found.context?.content ?? []);
    },
    timeOf: ({ tradeState }) => tradeState?.createTime,
    isIt: ({ tradeItems }: TradeVO, { goods }: ChosenOrder) => goods.includes(linesOf(tradeItems)),
  });
