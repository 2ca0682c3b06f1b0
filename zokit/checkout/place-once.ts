import { tradeBaseController as trade } from '../../api/orders/operations';
import type { TradeItem } from '../../api/orders/records';
import type { OrderPageRequest } from '../../api/orders/requests';
import type { ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { once } from '../../core/once';
import type { VisitCalls } from '../../core/visit';

/** An order as the buyer has put it together. */
export interface ChosenOrder<R> {
  /** The lines of each store, which gets an order of its own. */
  goods: readonly string[];
  request: R;
}

export const linesOf = (lines: readonly TradeItem[] = []): string => lines.map(({ skuId, num }) => `${skuId} ${num}`).sort().join();

/** By customer and goods. They outlive their page: a shop may keep what was staged, and offer it for another order. */
const places = new Map<string, ReturnType<typeof newPlace>>();
let pages = 0;
let asking: Pick<VisitCalls, 'isOnTop'>;

/** Only the list of orders tells whether one is there: a shop may keep what was staged, or lose it without an order. */
const newPlace = (orders: typeof trade.page, form?: Partial<OrderPageRequest>) =>
  once(
    { isOnTop: () => asking.isOnTop() },
    {
      list: async (ask) => {
        const found = await ask(() => orders.ask({ ...form, pageNum: 0, pageSize: 10 }));
        return found && (found.context?.content ?? []);
      },
      timeOf: ({ tradeState }) => tradeState?.createTime,
      isIt: ({ tradeItems }, { goods }: ChosenOrder<unknown> & { page: number }) => goods.includes(linesOf(tradeItems)),
    },
  );

/** Places an order from a page, by `once`. One that was sent from another page before is an earlier one, though it says the same. */
export function placeOnce<R>(page: Pick<VisitCalls, 'isOnTop'>, orders: typeof trade.page = trade.page, form?: Partial<OrderPageRequest>) {
  const own = ++pages;
  const placeFor = ({ goods }: ChosenOrder<R>) => {
    const key = JSON.stringify([globals.customerId, form, goods]);
    const place = places.get(key) ?? newPlace(orders, form);
    places.set(key, place);
    asking = page;
    return place;
  };
  return {
    earlier: (order: ChosenOrder<R>) => placeFor(order).earlier({ ...order, page: own }),
    place: <A>(order: ChosenOrder<R>, request: () => Promise<ResponseEnvelope<A>>) => placeFor(order)({ ...order, page: own }, request, { codes: 'all' }),
  };
}
