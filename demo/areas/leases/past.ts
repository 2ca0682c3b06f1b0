/*
 * Gives an older order the leases it would have gathered before the shop opened. The name of its
 * first goods picks a script, and each entry is drafted in the lease book and then moved on to its
 * status through the book's own `cancel`, `refuse`, `accept` and `finish`. Each entry is played
 * inside the order book's `at`, for the moment that lies `day` days after the order.
 */
import dayjs from 'dayjs';

import type { RequireStatus } from '../../../api/orders/projects';
import type { Shop } from '../../shop';
import { clockTime, orders, type Order } from '../orders/book';
import type { Lease, LeaseBook } from './book';

interface Past {
  /** Days after the order. */
  day: number;
  /** Of each line of the order. */
  num: readonly number[];
  status: RequireStatus;
  reason?: string;
  /** How long it took, and what came on top. */
  days?: number;
  overTimePrice?: number;
  deviceNo?: string;
}

/** By the first goods of the order. */
const histories: Readonly<Record<string, readonly Past[]>> = {
  '混凝土臂架泵车 按台班': [
    { day: 3, num: [4], status: 'COMPLETED', days: 4, overTimePrice: 360, deviceNo: '京A·T3705' },
    { day: 11, num: [2], status: 'COMPLETED', days: 2, deviceNo: '京A·T3706' },
  ],
  '混凝土搅拌运输车 日租': [
    { day: 1, num: [6], status: 'COMPLETED', days: 6, overTimePrice: 120, deviceNo: '京A·J1022' },
    { day: 3, num: [5], status: 'CANCELED' },
    { day: 5, num: [8], status: 'HANDLING', deviceNo: '京A·J1035' },
    { day: 8, num: [6], status: 'WAIT_CHECK' },
  ],
  '履带挖掘机 按台班': [{ day: 2, num: [4, 2], status: 'REJECTED', reason: '当日挖掘机已排满，请改约三天后的时间' }],
  '盘扣式脚手架 月租': [
    { day: 2, num: [8], status: 'HANDLING' },
    { day: 7, num: [5], status: 'WAIT_CHECK' },
  ],
  '铝合金模板 月租': [{ day: 2, num: [3], status: 'COMPLETED', days: 18 }],
};

const DAY = 86_400_000;

const site = {
  contactPerson: '刘工', contactPhone: '13800001034', constructionUnit: '中基建设集团第三工程局',
  provinceId: '110000', cityId: '110100', areaId: '110114', provinceName: '北京市', cityName: '北京市', areaName: '昌平区', address: '沙河镇滨河路18号工地东门',
} as const;

/** What was leased of an order before the shop opened, the newest first. */
export function past(shop: Shop, book: LeaseBook, order: Order): Lease[] {
  const placedAt = dayjs(order.tradeState.createTime).valueOf();
  // Orders placed less than a day before the opening, and those whose first goods have no script,
  // get an empty history and so no leases.
  const history = (placedAt < shop.openedAt - DAY && histories[order.tradeItems[0]!.skuName ?? '']) || [];
  // Entries are played in the order written and turned round at the end, so a script must list its
  // days ascending to come out newest first.
  return history
    .map(({ day, num, status, reason = '', days = 1, overTimePrice = 0, deviceNo }) =>
      orders.of(shop).at(placedAt + day * DAY, () => {
        // The lease begins two days after it was asked for, on a full hour between 7 and 9: day 3
        // gives the fifth day after the order at 07:00, day 11 the thirteenth at 09:00.
        const leaseDate = clockTime(dayjs(placedAt).add(day + 2, 'day').hour(7 + (day % 3)).startOf('hour').valueOf());
        const [first = 0] = num;
        // Quantities are capped by the order: a script of 4 and 2 on lines of 3 and 2 gives 3 and
        // 2. A line without a number in the script gets 0.
        const one = book.draft(order, {
          ...site,
          leaseDate,
          deviceNo,
          planVolume: String(first),
          projectName: order.projectInfo?.projectName ?? '滨河新区一期主体结构',
          requireSkuItemList: order.tradeItems.map((line, place) => ({ skuId: line.skuId, num: Math.min(line.num, num[place] ?? 0) })),
        });
        // HANDLING and COMPLETED both pass through `accept`; WAIT_CHECK stays as drafted.
        if (status === 'CANCELED') book.cancel(one);
        else if (status === 'REJECTED') book.refuse(one, reason);
        else if (status !== 'WAIT_CHECK') book.accept(one);
        // Finishing needs the acceptance above to have happened first.
        if (status === 'COMPLETED') book.finish(one, { days, overTimePrice, actualVolume: first, shiftPrice: 500 });
        return one;
      }),
    )
    .reverse();
}
