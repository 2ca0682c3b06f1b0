/*
 * Gives three sample accounts a past of points exchanges. A table lists for each account what was
 * exchanged and how long ago, and seeding replays the entries as exchanges of goods or coupons
 * instead of writing finished orders. The order book runs each action at a moment counted back
 * from the shop's opening. For goods, the exchange returns an order number, by which the steps
 * that followed find their order.
 */
import { accounts, customerNamed } from '../../accounts';
import type { Shop } from '../../shop';
import { defaultAddress } from '../addresses/book';
import { orders, type Order } from '../orders/book';
import { waybill } from '../orders/carriers';
import { exchangeCoupon } from './coupons';
import { pointsOffers } from './offers';
import { exchangeGoods } from './orders';

const DAY = 86_400_000;
const HOUR = 3_600_000;

type Step = 'ship' | 'receive' | 'void';

/** By age in days: the offer by its place and the pieces, or a coupon; and what followed. */
type Past = readonly [age: number, offer: readonly [place: number, num: number] | { coupon: number }, steps?: readonly Step[]];

/**
 * The place is an index into the shop's points offers, so reordering those changes this history.
 * The first entry of buyer is ten pieces of the offer at index 7, exchanged 46 days before the
 * opening.
 */
const exchanges: Partial<Record<keyof typeof accounts, readonly Past[]>> = {
  buyer: [
    [46, [7, 10], ['ship', 'receive']],
    [30, { coupon: 602 }],
    [17, [8, 2], ['void']],
    [4, [2, 1], ['ship']],
    [2.6, [10, 2]],
  ],
  company: [
    [60, [0, 2], ['ship', 'receive']],
    [22, { coupon: 605 }],
    [2, [0, 1], ['ship']],
  ],
  distributor: [[9, [4, 2], ['ship', 'receive']]],
};

/** Exchanges of the past, with everything that they took. */
export function seed(shop: Shop): void {
  const book = orders.of(shop);
  const follow: Record<Step, (order: Order) => void> = {
    // The last four characters of the order's id serve as the number for the waybill, so they have
    // to be digits.
    ship: (order) => book.ship(order, { logistics: waybill(Number(order.id.slice(-4))) }),
    receive: (order) => book.receive(order),
    void: (order) => book.end(order, '商品缺货，积分已退还'),
  };
  for (const [name, pasts] of Object.entries(exchanges) as [keyof typeof accounts, readonly Past[]][]) {
    const customer = customerNamed(shop, name);
    for (const [age, offer, steps = []] of pasts) {
      let at = shop.openedAt - age * DAY;
      book.at(at, () => {
        if ('coupon' in offer) return exchangeCoupon(shop, customer, offer.coupon);
        const [place, num] = offer;
        const { pointsGoodsId } = pointsOffers.of(shop)[place]!;
        const { tid } = exchangeGoods(shop, customer, {
          pointsGoodsId, num, buyerRemark: '', consigneeId: defaultAddress(customer)!.deliveryAddressId, consigneeAddress: '', consigneeUpdateTime: null,
        });
        for (const step of steps) {
          // The moment moves on with each step: an order that is shipped and received has these 5
          // and 10 hours after the exchange.
          at += 5 * HOUR;
          book.at(at, () => follow[step](book.find(customer, tid)));
        }
      });
    }
  }
}
