import { tradeBaseController as trade } from '../../api/orders/operations';
import type { TradeItem } from '../../api/orders/records';
import type { OrderPageRequest } from '../../api/orders/requests';
import type { ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { isThere, once } from '../../core/once';
import type { VisitCalls } from '../../core/visit';

/** An order as the buyer has put it together. */
export interface ChosenOrder<R> {
  /** The lines of each store, which gets an order of its own. */
  goods: readonly string[];
  request: R;
}

export const linesOf = (lines: readonly TradeItem[] = []): string => lines.map(({ skuId, num }) => `${skuId} ${num}`).sort().join();

type Page = Pick<VisitCalls, 'isOnTop'>;

interface Place {
  send: ReturnType<typeof sendOnce>;
  /** The latest to order, and what comes of that as long as it is on its way. */
  page?: Page;
  underWay?: ReturnType<Place['send']>;
  /** When a page that is opened anew means another order by the same goods. */
  until: number;
}

/** Some sites order the same day by day. */
const PATIENCE = 3_600_000;

/** By customer and goods. They outlive their page: a shop may keep what was staged, and offer it for another order. */
const places = new Map<string, Place>();
let pages = 0;

/** Only the list of orders tells whether one is there: a shop may keep what was staged, or lose it without an order. */
const sendOnce = (page: Page, orders: typeof trade.page, form?: Partial<OrderPageRequest>) =>
  once(page, {
    list: async (ask) => {
      const found = await ask(() => orders.ask({ ...form, pageNum: 0, pageSize: 10 }));
      return found && (found.context?.content ?? []);
    },
    timeOf: ({ tradeState }) => tradeState?.createTime,
    isIt: ({ tradeItems }, { goods }: ChosenOrder<unknown> & { page: number }) => goods.includes(linesOf(tradeItems)),
  });

/** Places an order from a page, by `once`. One that was sent from another page before is an earlier one, though it says the same. */
export function placeOnce<R>(page: Page, orders: typeof trade.page = trade.page, form?: Partial<OrderPageRequest>) {
  const own = ++pages;
  const placeFor = ({ goods }: ChosenOrder<R>): Place => {
    const key = JSON.stringify([globals.customerId, form, goods]);
    const known = places.get(key);
    if (known && (known.page === page || performance.now() < known.until)) return known;
    const place: Place = { send: sendOnce({ isOnTop: () => !!place.page?.isOnTop() }, orders, form), until: 0 };
    places.set(key, place);
    return place;
  };
  return {
    async earlier(order: ChosenOrder<R>) {
      const place = placeFor(order);
      // The press that has sent it is still to tell.
      if (place.underWay && place.page === page) return { outcome: 'lost' } as const;
      const sent = await place.underWay;
      // The page that has sent it tells of it.
      if (sent && isThere(sent)) return { outcome: 'found', isOther: true, record: undefined } as const;
      return place.send.earlier({ ...order, page: own });
    },
    async place<A>(order: ChosenOrder<R>, request: () => Promise<ResponseEnvelope<A>>) {
      const place = placeFor(order);
      const underWay = place.send({ ...order, page: own }, request, { codes: 'all' });
      Object.assign(place, { page, underWay, until: performance.now() + PATIENCE });
      return underWay.finally(() => (place.underWay = undefined));
    },
  };
}
