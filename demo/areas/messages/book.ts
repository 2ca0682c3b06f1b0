import dayjs from 'dayjs';
import { randomUUID } from 'node:crypto';

import { messageType, type AppMessageVO } from '../../../api/messages/records';
import type { PushPayload } from '../../../core/push-route';
import type { Customer } from '../../customers';
import type { Shop } from '../../shop';
import { Records } from '../../state';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** What is older than this when the shop opens has been read. */
const READ_AFTER = 2 * DAY;

export interface Letter {
  title: string;
  content: string;
  /** Where a press leads. */
  leadsTo?: PushPayload;
  /** Tells of an offer, and not of something that concerns the customer alone. */
  isOffer?: boolean;
  imgUrl?: string;
}

const written = ({ title, content, leadsTo, isOffer, imgUrl }: Letter, at: number): AppMessageVO => ({
  appMessageId: randomUUID(),
  messageType: isOffer ? messageType.promotion : messageType.notice,
  title,
  content,
  imgUrl: imgUrl ?? '',
  sendTime: dayjs(at).format(),
  isRead: Date.now() - at > READ_AFTER ? 1 : 0,
  routeParam: leadsTo ? JSON.stringify(leadsTo) : '',
});

/** Customers' messages, as they were written. */
export const messages = new Records<AppMessageVO>(({ appMessageId }) => appMessageId, '消息不存在或已删除');

export const notify = (customer: Customer, letter: Letter, at = Date.now()): AppMessageVO => messages.add(customer, written(letter, at));

/** What the shop has written to everybody, by days ago. */
const offers = ({ baseUrl, catalog }: Shop): readonly (readonly [daysAgo: number, letter: Letter])[] => {
  const { flashSale } = catalog.special;
  const { store } = catalog.articles[0]!;
  const grouped = catalog.articles.find(({ terms }) => terms.group)!;
  const picture = (name: string) => ({ isOffer: true, imgUrl: `${baseUrl}/pic/${name}.png` });
  return [
    [0.02, { ...picture('cement-3'), title: '建材限时秒杀', content: `${flashSale.goodsInfoName}正在抢购，数量有限`, leadsTo: { type: 0, skuId: flashSale.goodsInfoId } }],
    [1, { ...picture('sand-1'), title: '砂石骨料本周直降', content: '厂家直供，满100吨免运费', leadsTo: { type: 3, cataId: 1196, name: '砂石' } }],
    [3, { ...picture('logo-1'), title: '新店入驻', content: `${store.name}已开业，关注领券`, leadsTo: { type: 4, storeId: store.id } }],
    [4, { ...picture('medal-0'), title: '分享也能赚钱', content: '邀请好友、分享商品都有收益，进入奖励中心看看', leadsTo: { type: 12, router: 'RewardCenter' } }],
    [6, { ...picture('paint-2'), title: '三人成团更省', content: '热门建材拼团价已开启', leadsTo: { type: 5, node: 0, skuId: grouped.goodsInfos[0]!.goodsInfoId } }],
    [10, { ...picture('cement-0'), title: '满额立减', content: '水泥满20000元减300元，活动进行中', leadsTo: { type: 5, node: 2, mid: catalog.promotions[0]!.marketingId } }],
    [16, { ...picture('mixer-0'), title: '建材采购节', content: '主会场已开放，点击查看全部优惠', leadsTo: { type: 6, pageType: 'article', pageCode: '1' } }],
    [40, { ...picture('solar-2'), title: '每日签到有礼', content: '连续签到领积分，积分可抵现金', leadsTo: { type: 12, router: 'Sign' } }],
    [380, { title: '平台升级通知', content: '系统已升级完成，感谢您的支持' }],
  ];
};

const forBuyer: readonly (readonly [daysAgo: number, letter: Letter])[] = [
  [0.3, { title: '优惠券到账', content: '您有一张新的优惠券，请及时使用', leadsTo: { type: 8, node: 0 } }],
  [5, { title: '积分即将过期', content: '您有部分积分即将过期，请提前使用', leadsTo: { type: 8, node: 2 } }],
  [45, { title: '成长值更新', content: '恭喜您升级为黄金会员', leadsTo: { type: 8, node: 5 } }],
];

/** The letters that are there when the shop opens. */
export function writeLetters(shop: Shop): void {
  for (const customer of shop.customers.list()) {
    const own = customer.sample === 'buyer' ? forBuyer : [];
    for (const [daysAgo, letter] of [...offers(shop), ...own]) notify(customer, letter, shop.openedAt - daysAgo * DAY);
    // One that an older version of the shop has left behind: nobody can tell where it leads.
    if (own.length) Object.assign(notify(customer, { title: '历史消息', content: '该消息来自旧版系统' }, shop.openedAt - 20 * DAY), { routeParam: '{type:9' });
  }
}
