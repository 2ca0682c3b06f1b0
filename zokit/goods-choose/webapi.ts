import type { Id } from '../../api/client';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';

type Answer = Promise<ResponseEnvelope>;

const send = (method: 'POST' | 'PUT' | 'DELETE', path: string, body: object): Answer =>
  Fetch(path, { method, body: JSON.stringify(body) });

export interface PurchaseLine {
  goodsInfoId: string;
  buyCount: number;
  /** As shown; the back-end works out its own. */
  price?: number;
}

interface Chosen {
  goodsInfoId?: string;
  num?: number;
}

/** Adds several SKUs to the purchase list. */
export const purchaseBatch = (goodsInfos: readonly PurchaseLine[]): Answer => send('POST', '/site/batchAdd', { goodsInfos });

/** Adds one SKU to the purchase list. */
export const purchaseSingle = ({ goodsInfoId, num }: Chosen): Answer =>
  send('POST', '/site/purchase', { goodsInfoId, goodsNum: num });

/** Sets the count of a line, which comes into being if need be. `verifyStock` false takes any count. */
export const purchaseNumChange = (goodsInfoId: Id, goodsNum: number, verifyStock?: false): Answer =>
  send('PUT', '/site/purchase', { goodsInfoId, goodsNum, verifyStock });

/** Removes lines; null names none. */
export const purchaseDelete = (goodsInfoIds: readonly (Id | null)[]): Answer => send('DELETE', '/site/purchase', { goodsInfoIds });

const grouponOrder = ({ goodsInfoId, num }: Chosen, openGroupon: boolean, grouponNo?: string | null) => ({
  goodsInfoId,
  buyCount: num,
  openGroupon,
  ...(grouponNo && { grouponNo }),
});

type GrouponOrder = Parameters<typeof grouponOrder>;

/** Asks whether the buyer may open or join the group. */
export const immediateBuyValidate = (...order: GrouponOrder): Answer =>
  send('POST', '/groupon/vaildateGrouponStatusForOpenOrJoin', grouponOrder(...order));

/** Stages the order that the confirmation page then reads. */
export const immediateBuy = (...order: GrouponOrder): Answer => send('POST', '/trade/groupon-buy', grouponOrder(...order));
