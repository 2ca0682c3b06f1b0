import dayjs from 'dayjs';

import type { GrouponActivityVO, GrouponCheckRequest, GrouponInstanceVO, GrouponInstanceWithCustomerInfoVO } from '../../../api/groupon/records';
import { activityId, type Article } from '../../catalog/articles';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { orders, type Order } from '../orders/book';
import { returns } from '../orders/returns';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

interface Member {
  customerId: string;
  customerName: string;
  headimgurl: string;
}

/** Buyers who join forces for a goods, the leader first. */
export interface Group {
  grouponNo: string;
  article: Article;
  /** The SKU that it was opened with. */
  goodsInfoId: string;
  endsAt: number;
  state: 'waiting' | 'full' | 'failed';
  members: Member[];
}

/** The time in which a goods is sold to groups. */
interface Activity {
  article: Article;
  endsAt: number;
}

/** Other buyers. Who has given no name goes by the mobile number. */
const guests = ['程工', '13906125577', '李采购', '吴中市政', '周经理', '何师傅', '15850139021', '恒力建材', '老钱', '孙工'];

/** How many groups of other buyers a goods always has. */
const OPEN_GROUPS = 2;

const sizeOf = ({ article }: Pick<Group, 'article'>): number => article.terms.group![0];

export const hasMember = ({ members }: Group, customerId?: string): boolean => members.some((one) => one.customerId === customerId);

const time = (at: number): string => dayjs(at).format();

/** All groups of the shop, and what becomes of their members' orders. */
class GroupBook {
  readonly activities: readonly Activity[];
  private readonly groups: Group[] = [];
  private readonly orders;
  private guestCount = 0;

  constructor(private readonly shop: Shop) {
    this.orders = orders.of(shop);
    this.activities = shop.catalog.articles
      .filter(({ terms }) => terms.group)
      .map((article) => ({ article, endsAt: shop.openedAt + (article.terms.group![2] === 'over' ? -1 : 10) * DAY }));
  }

  /** Newest first. */
  all(): readonly Group[] {
    this.settle();
    for (const activity of this.activities) this.fillUp(activity);
    return this.groups;
  }

  find(grouponNo: unknown): Group | undefined {
    this.settle();
    return this.groups.find((group) => group.grouponNo === grouponNo);
  }

  waiting = (article: Article): Group[] => this.all().filter((group) => group.article === article && group.state === 'waiting');

  activityOf = (article: Article): Activity | undefined => this.activities.find((one) => one.article === article);

  isOver = (article: Article): boolean => (this.activityOf(article)?.endsAt ?? 0) <= this.orders.now();

  /** Makes sure that a goods can still be bought by a group: by the one named, or by a new one. */
  check(article: Article, { openGroupon, grouponNo }: Partial<Pick<GrouponCheckRequest, 'openGroupon' | 'grouponNo'>>): void {
    if (this.isOver(article)) throw new Refusal('K-050404', '拼团活动已结束');
    if (!openGroupon && !this.waiting(article).some((one) => one.grouponNo === grouponNo)) throw new Refusal('K-050401', '该团已满员或已结束');
  }

  /** There is always somebody to join: whose group has ended, others have opened the next one. */
  private fillUp({ article, endsAt }: Activity): void {
    const now = this.orders.now();
    if (article.terms.group![2] || endsAt <= now) return;
    const isOpen = (group: Group) => group.article === article && group.state === 'waiting' && group.members[0]!.customerId.startsWith('guest');
    for (let count = this.groups.filter(isOpen).length; count < OPEN_GROUPS; count += 1) {
      const number = this.guestCount++;
      const group = this.open(article, article.goodsInfos[0]!.goodsInfoId, now + (3 + ((number * 11) % 25)) * HOUR);
      const missing = 1 + (number % 2);
      while (group.members.length < Math.max(1, sizeOf(group) - missing)) this.joinAsGuest(group);
    }
  }

  /** A group without members yet. */
  open(article: Article, goodsInfoId: string, endsAt: number): Group {
    const grouponNo = this.orders.number('G');
    const group: Group = { grouponNo, article, goodsInfoId, endsAt: Math.min(endsAt, this.activityOf(article)!.endsAt), state: 'waiting', members: [] };
    this.groups.unshift(group);
    return group;
  }

  joinAsGuest(group: Group): void {
    const place = guests.map((_, i) => (this.guestCount + i) % guests.length).find((i) => !hasMember(group, `guest-${i}`))!;
    this.join(group, { customerId: `guest-${place}`, customerName: guests[place]!, headimgurl: `${this.shop.baseUrl}/pic/person-${place % 8}.png` });
  }

  join(group: Group, member: Member): void {
    group.members.push(member);
    if (group.members.length === sizeOf(group)) this.complete(group);
  }

  /** The members' orders go on. Who hasn't paid by now is left out. */
  private complete(group: Group): void {
    group.state = 'full';
    for (const order of this.ordersOf(group)) {
      if (order.tradeState.payState !== 'PAID') {
        this.orders.end(order, '该团已满员');
        continue;
      }
      Object.assign(order.tradeGroupon!, { grouponOrderStatus: 2, grouponSuccessTime: time(this.orders.now()) });
      order.tradeState.flowState = 'AUDIT';
    }
  }

  /** Ends the groups whose time is over, as of that time. */
  settle(): void {
    for (const group of this.groups) {
      if (group.state === 'waiting' && group.endsAt <= this.orders.now()) this.orders.at(group.endsAt, () => this.fail(group));
    }
  }

  private fail(group: Group): void {
    group.state = 'failed';
    for (const order of this.ordersOf(group)) {
      if (order.tradeState.payState === 'PAID') this.refund(order);
      else this.orders.end(order, '拼团未成功，订单自动取消');
    }
  }

  private refund(order: Order): void {
    const book = returns.of(this.shop);
    // Who has asked for the money already gets it that way.
    if (book.refusalOf(order)) return;
    const returnPrice = { applyStatus: false, applyPrice: 0, totalPrice: order.tradePrice.totalPrice ?? 0 } as const;
    const request = { tid: order.id, returnReason: { 5: 0 }, description: '拼团未成功，系统自动退款', images: [], returnItems: [], returnPrice };
    const one = book.apply(order, request, false);
    book.approve(one);
    book.refund(one);
  }

  /** A member's order is no more. */
  leave(order: Order): void {
    const group = this.groups.find(({ grouponNo }) => grouponNo === order.tradeGroupon!.grouponNo);
    order.tradeGroupon!.grouponOrderStatus = 3;
    if (group?.state !== 'waiting') return;
    group.members = group.members.filter(({ customerId }) => customerId !== order.buyer.id);
    if (!group.members.length) group.state = 'failed';
  }

  private ordersOf = ({ grouponNo }: Group): Order[] =>
    this.orders.all().filter(({ tradeGroupon, tradeState }) => tradeGroupon?.grouponNo === grouponNo && tradeState.flowState === 'GROUPON');

  endGroup(group: Group, at: number): void {
    group.endsAt = Math.min(group.endsAt, at);
  }

  endActivity(activity: Activity, at: number): void {
    activity.endsAt = Math.min(activity.endsAt, at);
    for (const group of this.groups) if (group.article === activity.article) this.endGroup(group, at);
  }

  /** The activity as pages show it. */
  recordOf(article: Article): GrouponActivityVO {
    const { goods, goodsInfos, terms, store } = article;
    const joined = this.groups.reduce((sum, group) => sum + (group.article === article ? group.members.length : 0), 0);
    return {
      grouponActivityId: activityId(goods.goodsId),
      goodsId: goods.goodsId,
      goodsName: goods.goodsName,
      grouponNum: terms.group![0],
      endTime: time(this.activityOf(article)!.endsAt),
      alreadyGrouponNum: Math.round(goodsInfos[0]!.goodsSalesNum! / 9) + joined,
      storeId: store.id,
      storeName: store.name,
    };
  }
}

/** A group as pages show it. */
export function instanceOf(group: Group): GrouponInstanceVO & GrouponInstanceWithCustomerInfoVO {
  const { grouponNo, article, endsAt, state, members } = group;
  return {
    grouponNo,
    grouponActivityId: activityId(article.goods.goodsId),
    grouponNum: sizeOf(group),
    joinNum: members.length,
    grouponStatus: { waiting: '1', full: '2', failed: '3' }[state],
    endTime: time(endsAt),
    ...members[0]!,
  };
}

export const groups = new State((shop: Shop) => new GroupBook(shop));
