import { tradeBaseController as trade } from '../../api/orders/operations';
import type { TradeItem } from '../../api/orders/records';
import type { OrderPageRequest } from '../../api/orders/requests';
import { once } from '../../core/once';
import type { VisitCalls } from '../../core/visit';

/** An order as the buyer has put it together. */
export interface ChosenOrder<R> {
  /** The lines of each store, which gets an order of its own. */
  goods: readonly string[];
  request: R;
}

export const linesOf = (lines: readonly TradeItem[] = []): string => lines.map(({ skuId, num }) => `${skuId} ${num}`).sort().join();

/** Only the list of orders tells whether one is there: a shop may keep what was staged, or lose it without an order. */
export const placeOnce = <R>(page: VisitCalls, orders: typeof trade.page = trade.page, form?: Partial<OrderPageRequest>) =>
  once(page, {
    list: async (ask) => {
      const found = await ask(() => orders.ask({ ...form, pageNum: 0, pageSize: 10 }));
      return found && (found.context?.content ?? []);
    },
    timeOf: ({ tradeState }) => tradeState?.createTime,
    isIt: ({ tradeItems }, { goods }: ChosenOrder<R>) => goods.includes(linesOf(tradeItems)),
  });
