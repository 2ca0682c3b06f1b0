/*
 * Replays the call-offs that an old order would have gathered before the shop opened. A table,
 * keyed by the name of the order's first goods, gives days, amounts and final states. Each entry
 * is taken through the call-off book's own steps, inside a callback that runs for its day. Those
 * steps may touch the counts on the order's lines, so the counts are saved before the replay and
 * put back after it.
 */
import dayjs from 'dayjs';

import type { RequireStatus } from '../../../api/orders/projects';
import type { Shop } from '../../shop';
import { clockTime, orders, type Order } from '../orders/book';
import { lineOf, type CallOff, type CallOffBook } from './book';
import { truck } from './fleet';

interface Past {
  /** Days after the order. */
  day: number;
  /** Of each line of the order. */
  num: readonly number[];
  status: RequireStatus;
  trucks?: number;
  /** The store brings it itself. */
  isOwnTruck?: true;
  words?: string;
  pictures?: readonly string[];
}

/** By the first goods of the order. */
const histories: Readonly<Record<string, readonly Past[]>> = {
  'P·O 42.5 普通硅酸盐水泥 散装': [
    { day: 4, num: [90], status: 'COMPLETED', trucks: 3, words: '三车都准时到场，司机卸料很规矩，现场也清理干净了。', pictures: ['cement-1', 'powder-1', 'mixer-0'] },
    { day: 9, num: [60], status: 'CANCELED' },
    { day: 15, num: [75], status: 'TODO_EVALUATE', trucks: 2 },
    { day: 26, num: [120], status: 'REJECTED' },
    { day: 48, num: [150], status: 'DELIVERED', trucks: 5 },
    { day: 50, num: [60], status: 'HANDLING', trucks: 1 },
    { day: 51, num: [45], status: 'WAIT_CHECK' },
  ],
  机制碎石: [
    { day: 6, num: [1000, 1000], status: 'COMPLETED', trucks: 4, words: '级配稳定，夜间也能送。' },
    { day: 14, num: [800, 800], status: 'COMPLETED', trucks: 3, words: '有一车晚到了两小时，其余都好。' },
  ],
  搅拌主机耐磨衬板: [
    { day: 3, num: [16, 4], status: 'COMPLETED', trucks: 1 },
    { day: 20, num: [10, 0], status: 'DELIVERED', trucks: 1, isOwnTruck: true },
    { day: 26, num: [4, 2], status: 'WAIT_CHECK' },
  ],
};

const DAY = 86_400_000;

/** What was called off of an order before the shop opened, the newest first. */
export function past(shop: Shop, book: CallOffBook, order: Order): CallOff[] {
  const placedAt = dayjs(order.tradeState.createTime).valueOf();
  // An order placed less than a day before the opening, or later, gets no history; nor does one
  // whose first goods have no entry in the table.
  const history = (placedAt < shop.openedAt - DAY && histories[order.tradeItems[0]!.skuName ?? '']) || [];
  // The order has counted their tons already.
  const counted = order.tradeItems.map(({ transportNum }) => transportNum);
  const made = history.map(({ day, num, status, trucks = 0, isOwnTruck, words, pictures = [] }) =>
    orders.of(shop).at(placedAt + day * DAY, () => {
      // Amounts go by the line's place in the order. A zero or missing amount leaves the line out:
      // [10, 0] on day 20 calls off the first line only.
      const requireSkuItemList = order.tradeItems.flatMap((line, place) => (num[place] ? [lineOf(line, num[place])] : []));
      // Two days on, at a full hour from 8 to 13: day 4 gives 8 + 4 = 12:00, day 15 gives 8 + 3 =
      // 11:00.
      const deliveryDate = clockTime(dayjs(orders.of(shop).now()).add(2, 'day').hour(8 + (day % 6)).startOf('hour').valueOf());
      // Starts as WAIT_CHECK whatever the entry says. The steps below bring it further, so their
      // order matters: approve, ship, receive, evaluate.
      const one: CallOff = { requireId: orders.of(shop).number('Y'), oid: order.id, requireStatus: 'WAIT_CHECK', deliveryDate, requireSkuItemList, tmsLogistics: [] };
      if (status === 'CANCELED') book.cancel(one);
      else if (status === 'REJECTED') book.refuse(one, '当日水泥磨检修停产，请改约三天后的时间，或分两次要货');
      else if (status !== 'WAIT_CHECK') book.approve(one);
      // On day 50 load gets 2, one more than the trucks in the entry, so that part of the goods is
      // still to be sent.
      if (status === 'HANDLING') book.load(order, one, trucks + 1);
      else if (trucks) book.ship(order, one, trucks);
      if (isOwnTruck) one.shopLogistics = truck(6, orders.of(shop).now());
      if (status === 'COMPLETED' || status === 'TODO_EVALUATE') book.receive(order, one);
      if (words) {
        const encloses = pictures.map((name) => `${shop.baseUrl}/pic/${name}.png`).join(',');
        book.evaluate(one, { requireCode: one.requireId, orderCode: one.oid, timeliness: 5, speciality: 4, quality: 5, content: words, encloses });
      }
      return one;
    }),
  );
  order.tradeItems.forEach((line, place) => (line.transportNum = counted[place]));
  // The table runs from the earliest day to the latest, so the result is turned round.
  return made.reverse();
}
