import dayjs from 'dayjs';

import type { TrackingEntry } from '../../../api/orders/answers';
import type { Logistics, ParcelEvent } from '../../../api/orders/deliveries';
import type { ExpressCompanyVO } from '../../../api/returns/records';
import type { Shop } from '../../shop';
import { orders } from './book';
import { returns } from './returns';

export const carriers: readonly ExpressCompanyVO[] = [
  { expressCompanyId: 1, expressName: '顺丰速运', expressCode: 'shunfeng' },
  { expressCompanyId: 2, expressName: '德邦物流', expressCode: 'debangwuliu' },
  { expressCompanyId: 3, expressName: '安能物流', expressCode: 'annengwuliu' },
  { expressCompanyId: 4, expressName: '跨越速运', expressCode: 'kuayue' },
  { expressCompanyId: 5, expressName: '中通快运', expressCode: 'zhongtongkuaiyun' },
  { expressCompanyId: 6, expressName: '京东物流', expressCode: 'jd' },
];

/** A waybill of one of them. */
export function waybill(number: number): Logistics {
  const { expressCompanyId, expressName, expressCode } = carriers[number % carriers.length]!;
  return {
    logisticCompanyId: String(expressCompanyId),
    logisticCompanyName: expressName,
    logisticStandardCode: expressCode,
    logisticNo: `${expressCode.slice(0, 2).toUpperCase()}${String(7_300_000_000 + number * 6133)}`,
  };
}

/** Hours after the goods were handed over, and the state that the parcel is in from then on. */
const journey: readonly (readonly [hours: number, state: number, text: string])[] = [
  [0.5, 1, '快件已揽收，揽件员：陈师傅'],
  [8, 0, '快件已到达始发分拨中心，正在分拣'],
  [20, 0, '快件已发往目的地分拨中心'],
  [44, 0, '快件已到达目的地分拨中心'],
  [68, 5, '快件正在派送，派件员将提前与您联系，请保持电话畅通'],
  [74, 3, '快件已签收，感谢使用'],
  [98, 14, '收件人已扫码确认收货'],
];

/** What has happened to a parcel since it was handed over, newest first. */
export const parcelEvents = (sentAt: string | undefined): ParcelEvent[] =>
  journey
    .map(([hours, state, context]) => ({ at: dayjs(sentAt).add(hours, 'hour'), state, context }))
    .filter(({ at }) => at.valueOf() <= Date.now())
    .map(({ at, ...event }): ParcelEvent => ({ ...event, time: at.format('YYYY-MM-DD HH:mm:ss') }))
    .reverse();

/** What has happened to a waybill so far, newest first; nothing for one that the shop doesn't know. */
export function trace(shop: Shop, code: unknown, no: unknown): TrackingEntry[] {
  if (!carriers.some(({ expressCode }) => expressCode === code)) return [];
  const sent = [
    ...orders.of(shop).all().flatMap((order) => order.tradeDelivers.map(({ logistics, deliverTime }) => [logistics?.logisticNo, deliverTime] as const)),
    ...returns.of(shop).all().map(({ returnLogistics }) => [returnLogistics?.no, returnLogistics?.createTime] as const),
  ].find(([number]) => number !== undefined && number === no);
  return sent ? parcelEvents(sent[1]).map(({ time, context = '' }): TrackingEntry => ({ time, context })) : [];
}
