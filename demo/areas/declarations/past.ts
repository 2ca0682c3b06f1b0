/*
 * Makes up the declarations that an order already has when the shop opens. The name of its first
 * goods picks a history, and of that only the entries whose day came before the opening are used.
 * Each is written through the book at the time it was made and then led to its final status by the
 * book's own steps, so that volumes, trucks and times agree with each other. Because those steps
 * look for the next truck in the list, they have to run in order.
 */
import dayjs from 'dayjs';

import { pourType, settingType, type DeclareOrderRequest } from '../../../api/declarations/records';
import type { Shop } from '../../shop';
import { clockTime, orders, type Order } from '../orders/book';
import type { Declaration, DeclarationBook } from './book';
import { settingId } from './settings';

interface Past {
  /** Days after the order. */
  day: number;
  num: number;
  position: string;
  /**
   * Where the declaration ends up. With trucks it is reached by the steps of the book, otherwise
   * it is set directly.
   */
  status: number;
  /** Place of its goods in the order. */
  goods?: number;
  /**
   * Needed for status 3, 4 and 5, as only a plan gives a declaration its code, its totals and its
   * trucks.
   */
  trucks?: number;
  /**
   * Laid over the defaults in past, so an entry names only what differs, such as a pump in place
   * of the crane.
   */
  more?: Partial<DeclareOrderRequest>;
  reason?: string;
}

const { slump, impermeability, drought, stone, alkali, other, pumpTruckModel } = settingType;
const pump = (model: string) => ({ pourType: pourType.pump, pumpTruckModel: settingId(pumpTruckModel, model) });
const fibre = { specialRequire: `${settingId(other, '加纤维')},${settingId(other, '缓凝')},2024`, specialRequireName: '加纤维,缓凝' };

/** By the first goods of the order. */
const histories: Readonly<Record<string, readonly Past[]>> = {
  'C35 商品混凝土': [
    { day: 1, num: 24, position: '3号楼基础垫层', status: 5, goods: 2, trucks: 3, more: { pourType: pourType.dump } },
    { day: 3, num: 36, position: '3号楼筏板 A区', status: 5, trucks: 4, more: { ...pump('56米'), impermeability: settingId(impermeability, 'P8'), remark: '泵车早到半小时' } },
    { day: 5, num: 12, position: '3号楼集水坑', status: 6, more: { pourType: pourType.dump } },
    { day: 7, num: 30, position: '地下车库外墙 1-6轴', status: 5, trucks: 3, more: { ...pump('48米'), impermeability: settingId(impermeability, 'P8') } },
    { day: 9, num: 8.5, position: '汽车坡道', status: 8 },
    { day: 11, num: 18, position: '地下车库顶板 后浇带', status: 7, reason: '当日搅拌站检修停产，请改约后天上午', more: { drought: settingId(drought, '7天达100%') } },
    { day: 14, num: 20, position: '3号楼首层柱墙', status: 5, trucks: 2, more: { stone: settingId(stone, '5-16mm') } },
    { day: 17, num: 28, position: '3号楼二层梁板', status: 5, goods: 1, trucks: 3, more: pump('52米') },
    { day: 20, num: 26, position: '3号楼三层梁板', status: 4, goods: 1, trucks: 4, more: { ...pump('52米'), remark: '从北门进场' } },
    { day: 21, num: 16, position: '3号楼三层柱墙', status: 3, trucks: 2, more: { ...fibre, alkali: settingId(alkali, '低碱') } },
    { day: 22, num: 10, position: '室外消防水池', status: 2, more: { impermeability: settingId(impermeability, 'P10') } },
    { day: 23, num: 26, position: '3号楼四层梁板', status: 9, goods: 1, more: { pourType: pourType.pump, pumpTruckModel: settingId(pumpTruckModel, '52米'), customModel: '三一 SY5449 62米' } },
    { day: 23.6, num: 14.5, position: '3号楼四层柱墙', status: 1, more: { drought: settingId(drought, '3天达75%'), remark: '早上七点前到第一车' } },
  ],
  'C30 商品混凝土': [
    { day: 2, num: 160, position: '滨河新区1号楼筏板', status: 5, trucks: 12, more: pump('62米') },
    { day: 12, num: 90, position: '滨河新区1号楼地下室顶板', status: 5, trucks: 7, more: pump('56米') },
  ],
  'C40 泵送混凝土': [{ day: 4, num: 45, position: '沙河地铁上盖转换梁', status: 5, trucks: 4, more: pump('56米') }],
  'C30 低碳混凝土': [{ day: 1, num: 60, position: '景观河道护坡', status: 4, trucks: 6, more: { pourType: pourType.dump } }],
  'C30 细石混凝土': [
    { day: 3, num: 12, position: '屋面保护层', status: 5, trucks: 1 },
    { day: 8, num: 9, position: '设备基础二次灌浆', status: 1 },
  ],
};

/**
 * In milliseconds, like the times it is added to.
 */
const DAY = 86_400_000;
const HOUR = DAY / 24;

/** How many trucks of a running plan have left, and how many of them have arrived. */
const underway = (trucks: number) => ({ left: Math.ceil(trucks * 0.7), there: Math.ceil(trucks * 0.4) });

function happen(shop: Shop, book: DeclarationBook, one: Declaration, { status, trucks = 0, reason }: Past, createdAt: number): void {
  // Runs a step so many hours after the declaration was made, but at the latest one minute before
  // the opening, so that nothing in the history lies ahead of it.
  const at = (hours: number, run: () => void) => orders.of(shop).at(Math.min(createdAt + hours * HOUR, shop.openedAt - 60_000), run);
  if (status === 7) book.refuse(one, reason!);
  else if (status >= 2 && status <= 5) book.approve(one);
  // Without trucks the status is simply set. This also gives 6, 8 and 9, for which no step was
  // run.
  if (!trucks) return void (one.status = status);
  at(4, () => book.plan(one, trucks));
  // The plan has just set status 3, so an entry that should stay there is done.
  if (status < 4) return;
  // Of 4 trucks on a running plan 3 have left and 2 are there; of 6 it is 5 and 3. A single truck
  // would count as both, and arrive would then end the declaration at 5 and not 4.
  const { left, there } = status === 5 ? { left: trucks, there: trucks } : underway(trucks);
  for (let place = 0; place < left; place += 1) {
    // A truck leaves every half hour and takes 0.8 hours. Its arrival is entered before the next
    // departure, though its time is later, so arrive finds just this truck on the road.
    at(6 + place * 0.5, () => book.leave(one));
    if (place < there) at(6.8 + place * 0.5, () => book.arrive(one));
  }
  const [first, second] = book.trucksOf(one);
  const encloses = ['mixer-0', 'pump-1'].map((name) => `${shop.baseUrl}/pic/${name}.png`).join(',');
  // rate accepts only trucks that have arrived. The first always has by now, since at least one
  // does in either case.
  book.rate(first!, { attitude: 5, coordination: 4, security: 5, remark: '准时到场，卸料时很配合，走前把路面冲干净了。', enclose: encloses });
  if (second && status === 5 && trucks > 2) book.rate(second, { attitude: 4, coordination: 4, security: 3, remark: '', enclose: '' });
}

/** What was declared for an order before the shop opened, the newest first. */
export function past(shop: Shop, book: DeclarationBook, order: Order): Declaration[] {
  const placedAt = dayjs(order.tradeState.createTime).valueOf();
  // An order placed less than a day before the opening has no history, nor has one whose first
  // goods is not in the table.
  const history = (placedAt < shop.openedAt - DAY && histories[order.tradeItems[0]!.skuName ?? '']) || [];
  // An order of C30 商品混凝土 placed 10 days before the opening gets the entry of day 2 but not that
  // of day 12.
  const made = history.filter(({ day }) => placedAt + day * DAY < shop.openedAt).map((one) => {
    const createdAt = placedAt + one.day * DAY;
    return orders.of(shop).at(createdAt, () => {
      const { skuId } = order.tradeItems[one.goods ?? 0]!;
      // Uses write because add would refuse delivery times that are over. They are set to 8:30 on
      // the day after the declaration.
      const declaration = book.write(order, {
        skuId, skuNum: one.num, position: one.position, pourType: pourType.crane, slump: settingId(slump, '180±20mm'), mortar: 0, useTruck: 0, registrant: '刘工',
        registrantPhone: '13800001034', specialRequire: '2024', deliveryTime: clockTime(dayjs(createdAt).add(1, 'day').hour(8).minute(30).second(0).valueOf()), ...one.more,
      });
      happen(shop, book, declaration, one, createdAt);
      return declaration;
    });
  });
  // The entries are written from the oldest on, so ids rise with time; the book wants the newest
  // in front.
  return made.reverse();
}
