/*
 * Places group orders for the demo accounts and then tops up some of their groups with guests, so
 * that finished groups stand beside ones that can still be open.
 */
import type { Shop } from '../../shop';
import { rewrite } from '../orders/seeds';
import { groups } from './groups';

/** Groups of the past that the accounts were in; what the buyer has open now is among the orders. */
export function seed(shop: Shop): void {
  const book = groups.of(shop);
  const succeed = (name: 'buyer' | 'company', age: number, goodsName: string, num: number) => {
    const order = rewrite(shop, name, { age, goods: [[goodsName, num]], isGroup: true, steps: ['pay'] });
    const group = book.find(order.tradeGroupon!.grouponNo)!;
    // Ends only because joining guests at some point takes the group out of 'waiting'; a group
    // that stayed there would loop forever.
    while (group.state === 'waiting') book.joinAsGuest(group);
  };
  succeed('buyer', 0.8, 'SBS 改性沥青防水卷材', 30);
  succeed('company', 0.7, 'PVC-U 螺旋消音排水管', 120);
  rewrite(shop, 'buyer', { age: 3, goods: [['切割环', 4]], isGroup: true, steps: ['pay'] });
  rewrite(shop, 'buyer', { age: 2, goods: [['集中润滑脂 15kg', 6]], isGroup: true });
  const { tradeGroupon } = rewrite(shop, 'distributor', { age: 0.3, goods: [['SBS 耐根穿刺防水卷材', 20]], isGroup: true, steps: ['pay'] });
  // Runs six times, for `joined` from 1 to 6.
  for (let joined = 1; joined < 7; joined += 1) book.joinAsGuest(book.find(tradeGroupon!.grouponNo)!);
}
