/*
 * Makes the sales by reservation and those ahead of delivery out of the `sale` term of each
 * article, one record for each SKU taken in. The two functions split the kinds of sale between
 * them, so no SKU gets a record from both. Times count from the shop's opening and prices from the
 * SKU's own, so the articles must be made first.
 */
import dayjs from 'dayjs';

import { bookingType, type AppointmentSaleVO, type BookingSaleVO } from '../../api/goods/records';
import { money, type Article } from './articles';

/** Days from the shop's opening to the start and end of the reservation, and of the sale to who has reserved. */
const appointments = { appointment: [-1, 3, 4, 6], waiting: [-3, -0.1, 0.4, 2], snapUp: [-6, -2, -1, 5] } as const;

const skusOf = ({ terms, goodsInfos }: Article) => (terms.saleOfFirst ? goodsInfos.slice(0, 1) : goodsInfos);

export function appointmentSales(articles: readonly Article[], openedAt: number): AppointmentSaleVO[] {
  // Counted in hours because dayjs rounds a fraction of a day away: -0.1 has to come out as 2.4
  // hours before the opening.
  const day = (days: number) => dayjs(openedAt).add(days * 24, 'hour').format();
  return articles.flatMap((article) => {
    const { sale } = article.terms;
    if (!sale || sale === 'booking' || sale === 'deposit') return [];
    const [start, end, snapUpStart, snapUpEnd] = appointments[sale];
    return skusOf(article).map((sku): AppointmentSaleVO => ({
      id: `appointment-${sku.goodsInfoId}`,
      appointmentType: sale === 'waiting' ? 1 : 0,
      deliverTime: day(10),
      appointmentStartTime: day(start),
      appointmentEndTime: day(end),
      snapUpStartTime: day(snapUpStart),
      snapUpEndTime: day(snapUpEnd),
      appointmentSaleGood: { goodsInfoId: sku.goodsInfoId, price: money(sku.salePrice! * 0.9) },
    }));
  });
}

/** Share of the price that a deposit is, and what it counts for in the end. */
const DEPOSIT = 0.1;
/**
 * Both shares are rounded to whole yuan: at a price of 1480 the buyer puts down 148, which counts
 * for 222.
 */
const GROWN_DEPOSIT = 0.15;

export function bookingSales(articles: readonly Article[], openedAt: number): BookingSaleVO[] {
  const day = (days: number) => dayjs(openedAt).add(days, 'day').format();
  const period = { start: day(-2), end: day(7) };
  return articles.flatMap((article) => {
    const { sale } = article.terms;
    if (sale !== 'booking' && sale !== 'deposit') return [];
    const byDeposit = sale === 'deposit';
    // The rest of a deposit sale falls due from day 7, just when the deposits end. The count of
    // 200 caps the SKU's stock in the `Catalog` constructor; a deposit sale has none and leaves
    // the stock as it is.
    return skusOf(article).map((sku): BookingSaleVO => ({
      id: `booking-${sku.goodsInfoId}`,
      bookingType: byDeposit ? bookingType.deposit : bookingType.fullPayment,
      ...(byDeposit
        ? { handSelStartTime: period.start, handSelEndTime: period.end, tailStartTime: day(7), tailEndTime: day(12) }
        : { bookingStartTime: period.start, bookingEndTime: period.end }),
      deliverTime: day(15),
      bookingSaleGoods: {
        goodsInfoId: sku.goodsInfoId,
        bookingPrice: byDeposit ? sku.marketPrice : money(sku.salePrice! * 0.92),
        bookingCount: byDeposit ? undefined : 200,
        ...(byDeposit && { handSelPrice: Math.round(sku.salePrice! * DEPOSIT), inflationPrice: Math.round(sku.salePrice! * GROWN_DEPOSIT) }),
      },
    }));
  });
}

