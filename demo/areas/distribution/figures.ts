/*
 * Works out what distributors earn and whom they have invited, and ranks them against each other.
 * Sales figures begin with the paid orders of a span of days, which are grouped by formatted date
 * where needed and then summed. Invitation figures begin with the invited customers, paired with
 * their own orders. Results are computed afresh on a call from the order book and the customers;
 * the one thing kept here is a constant list of rivals, which the ranking merges with the shop's
 * own distributors.
 */
import dayjs, { type Dayjs } from 'dayjs';

import type {
  CountInviteCustomerResponse,
  DistributionCustomerRankingResponse,
  DistributionCustomerRankingVO,
  InviteCustomerRecordVO,
  MyCustomerVO,
  Performance,
  PerformanceByDayVO,
  RankingType,
} from '../../../api/distribution/performance';
import type { Customer } from '../../customers';
import { pictureOf } from '../../login-record';
import type { Shop } from '../../shop';
import { total } from '../checkout/sums';
import { orders, type Order } from '../orders/book';
import { distributors, inviteesOf } from './distributors';

/**
 * Both halves are needed: an order can be paid and voided later, and must then drop out of the
 * sums.
 */
const isPaid = ({ tradeState }: Order): boolean => tradeState.payState === 'PAID' && tradeState.flowState !== 'VOID';

/**
 * Figures go by the time an order was placed, not paid: one placed on Monday and paid on Tuesday
 * counts for Monday.
 */
const placedAt = ({ tradeState }: Order): Dayjs => dayjs(tradeState.createTime);

/** Orders that a distributor has earned by, from one day to before another. */
const soldBetween = (shop: Shop, customer: Customer, from: Dayjs, until: Dayjs): Order[] =>
  orders.of(shop).earnedBy(customer).filter((order) => isPaid(order) && !placedAt(order).isBefore(from) && placedAt(order).isBefore(until));

const sumsOf = (shop: Shop, sold: readonly Order[]): Pick<PerformanceByDayVO, 'saleAmount' | 'commission'> => ({
  saleAmount: total(sold, (order) => orders.of(shop).kept(order)),
  commission: total(sold, ({ commission }) => commission),
});

/**
 * Midnight at the start of the current day. As the exclusive end of a span it leaves today out.
 */
const today = (): Dayjs => dayjs().startOf('day');

export const yesterdayOf = (shop: Shop, customer: Customer): PerformanceByDayVO => ({
  targetDate: today().subtract(1, 'day').format('YYYY-MM-DD'),
  ...sumsOf(shop, soldBetween(shop, customer, today().subtract(1, 'day'), today())),
});

/** With today, unlike the other figures: or there would be none on the first of a month. */
export function thisMonthOf(shop: Shop, customer: Customer): Performance {
  // The end is tomorrow's midnight, because `soldBetween` excludes its end. The single row carries
  // neither a date nor separate totals.
  return { dataList: [sumsOf(shop, soldBetween(shop, customer, today().startOf('month'), today().add(1, 'day')))] };
}

/** A row for each day or month in which something was sold, newest first. */
function performance(shop: Shop, customer: Customer, [from, until]: readonly [Dayjs, Dayjs], field: 'targetDate' | 'targetMonth', pattern: string): Performance {
  // Nothing below sorts, so the newest-first rows depend on `earnedBy` handing over the orders
  // newest first.
  const sold = soldBetween(shop, customer, from, until);
  // The formatted text is both the grouping key and the label of the row, so a pattern for months
  // has to include the year.
  const dateOf = (order: Order) => placedAt(order).format(pattern);
  // A Set keeps the order of first insertion, so the dates stay in the order of the orders. Days
  // without a sale get no row.
  const dates = [...new Set(sold.map(dateOf))];
  const { saleAmount: totalSaleAmount, commission: totalCommission } = sumsOf(shop, sold);
  return { dataList: dates.map((date) => ({ [field]: date, ...sumsOf(shop, sold.filter((order) => dateOf(order) === date)) })), totalSaleAmount, totalCommission };
}

export const byDay = (shop: Shop, customer: Customer, period: readonly [Dayjs, Dayjs]): Performance =>
  performance(shop, customer, period, 'targetDate', 'YYYY-MM-DD');

/**
 * Whole days that end with yesterday: on the 10th, a count of 7 gives the 3rd up to, but not
 * including, the 10th.
 */
export const lastDays = (count: number): readonly [Dayjs, Dayjs] => [today().subtract(count, 'day'), today()];

/** The months before this one. */
export const byMonth = (shop: Shop, customer: Customer): Performance =>
  performance(shop, customer, [today().startOf('month').subtract(6, 'month'), today().startOf('month')], 'targetMonth', 'YYYY年M月');

/**
 * `paid` and `earned` are picked independently: the first by payment, the second by whose id the
 * order names as `inviteeId`.
 */
interface Bought {
  invitee: Customer;
  paid: readonly Order[];
  /** Brought a commission, oldest first. */
  earned: readonly Order[];
}

/** What the invited have bought, the latest invitation first. */
function boughtBy(shop: Shop, customer: Customer): Bought[] {
  return inviteesOf(shop, customer)
    .sort((a, b) => b.createdAt - a.createdAt)
    .map((invitee) => {
      const own = orders.of(shop).of(invitee);
      // `filter` makes a new array, so `reverse` leaves `own` as it is. `customersOf` reads the
      // first entry as the first order.
      return { invitee, paid: own.filter(isPaid), earned: own.filter(({ inviteeId }) => inviteeId === customer.customerId).reverse() };
    });
}

/**
 * Covers the invitee's paid orders whether or not they brought this distributor a commission.
 */
const spent = (shop: Shop, { paid }: Bought) => ({ orderNum: paid.length, amount: sumsOf(shop, paid).saleAmount });

/** `isValid`: only those who have paid an order. */
export const invitations = (shop: Shop, customer: Customer, isValid = false): InviteCustomerRecordVO[] =>
  boughtBy(shop, customer)
    .filter(({ paid }) => !isValid || paid.length)
    .map((one) => ({
      recordId: `${customer.customerId}-${one.invitee.customerId}`,
      invitedNewCustomerName: one.invitee.name || undefined,
      invitedNewCustomerAccount: one.invitee.account,
      invitedNewCustomerHeadImg: one.invitee.name ? pictureOf(shop, one.invitee) : undefined,
      registerTime: dayjs(one.invitee.createdAt).format(),
      ...spent(shop, one),
    }));

/** Those whose orders bring a commission. */
export const customersOf = (shop: Shop, customer: Customer): MyCustomerVO[] =>
  boughtBy(shop, customer)
    .filter(({ earned }) => earned.length)
    .map((one) => ({
      customerId: one.invitee.customerId,
      customerName: one.invitee.name,
      headImg: one.invitee.name ? pictureOf(shop, one.invitee) : undefined,
      firstOrderTime: one.earned[0]!.tradeState.createTime,
      ...spent(shop, one),
    }));

/**
 * Counts the same lists that the pages show, so that numbers and pages can't disagree.
 */
export const countsOf = (shop: Shop, customer: Customer): CountInviteCustomerResponse => ({
  inviteNum: invitations(shop, customer).length,
  validInviteNum: invitations(shop, customer, true).length,
  myCustomerNum: customersOf(shop, customer).length,
});

/**
 * With 14 names and 8 titles there are 112 rivals. Name and title both come from the place, so a
 * combination returns after 56 places; the id tells such rivals apart.
 */
const names = ['顾', '程', '沈', '白', '钟', '石', '方', '陆', '贺', '姚', '丁', '邵', '汤', '尹'];
const titles = ['经理', '工', '师傅', '采购', '老板', '建材', '队长', '会计'];

/**
 * The rank is left out because it is known only after sorting.
 */
type Rival = Omit<DistributionCustomerRankingVO, 'ranking'>;

/** Distributors beside the shop's own customers, with last week's figures. All of them have invited somebody. */
const rivals: readonly Rival[] = Array.from({ length: names.length * titles.length }, (_, place) => {
  // Ranges from 4 to 32 and is never zero, which the remainder for `inviteAvailableCount` below
  // needs. Place 2 gives 4 + 74 % 29 = 20 invited, of whom 26 % 20 = 6 are available.
  const inviteCount = 4 + ((place * 37) % 29);
  // Computed from the place instead of drawn at random, so the figures stay the same between
  // calls. Place 2 gives 240 + 5865 * 0.9 = 5518.5, and at its rate of 6 percent a commission of
  // 331.11.
  const saleAmount = 240 + ((place * 7919) % 9973) * 0.9;
  return {
    id: `rival-${place}`,
    customerId: `rival-${place}`,
    name: `${names[place % names.length]}${titles[place % titles.length]}`,
    inviteCount,
    inviteAvailableCount: (place * 13) % inviteCount,
    saleAmount: Math.round(saleAmount * 100) / 100,
    commission: Math.round(saleAmount * (4 + (place % 5))) / 100,
  };
});

/**
 * Fewer than the 112 rivals, so the list is full even in a shop without distributors.
 */
const MOST_RANKED = 110;

/** Distributors by their figures of the last seven days. */
export function ranking(shop: Shop, customer: Customer, type: RankingType): DistributionCustomerRankingResponse {
  // Taken once, so that the rows of one ranking share the same span.
  const period = lastDays(7);
  const rowOf = (one: Customer): Rival => {
    // The span limits when the invited registered, not when they paid: an order paid at any time
    // makes them count as available.
    const invited = boughtBy(shop, one).filter(({ invitee }) => dayjs(invitee.createdAt).isAfter(period[0]) && dayjs(invitee.createdAt).isBefore(period[1]));
    return {
      id: one.customerId,
      customerId: one.customerId,
      name: one.name,
      img: pictureOf(shop, one),
      inviteCount: invited.length,
      inviteAvailableCount: invited.filter(({ paid }) => paid.length).length,
      ...sumsOf(shop, soldBetween(shop, one, ...period)),
    };
  };
  // The pictures need the shop's address, so they are added here to copies of the shared rivals.
  // Places 0, 9, 18 and so on have none.
  const others = rivals.map((one, place) => ({ ...one, img: place % 9 ? `${shop.baseUrl}/pic/person-${place % 8}.png` : undefined }));
  // The rank is the position after sorting, so equal figures still get different ranks. The sort
  // is stable, which puts rivals before the shop's own distributors in a tie.
  const all = [...others, ...distributors(shop).map(rowOf)]
    .sort((a, b) => b[type] - a[type])
    .map((one, place): DistributionCustomerRankingVO => ({ ...one, ranking: String(place + 1) }));
  // The own row is looked for in the full list, not the shortened one: a distributor in place 112
  // learns that rank without being listed. Whoever isn't among the distributors gets computed
  // figures and a text instead of a rank.
  return {
    rankingVOList: all.slice(0, MOST_RANKED),
    distributionCustomerRankingVO: all.find((one) => one.customerId === customer.customerId) ?? { ...rowOf(customer), ranking: '未上榜' },
  };
}
