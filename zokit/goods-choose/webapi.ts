import type { Id } from '../../api/client';
import { grouponBaseController } from '../../api/groupon/operations';
import { tradeBaseController } from '../../api/orders/operations';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { PurchaseBatchAddRequest } from '../../api/purchase/records';
import type { CountedSku } from './records';

export type PurchaseLine = PurchaseBatchAddRequest['goodsInfos'][number];

type Chosen = Pick<CountedSku, 'goodsInfoId' | 'num'>;

/** Adds several SKUs to the purchase list. Their prices are as shown; the back-end works out its own. */
export const purchaseBatch = (goodsInfos: readonly PurchaseLine[]) => purchaseBaseController.batchAdd.ask({ goodsInfos: [...goodsInfos] });

/** Adds one SKU to the purchase list. */
export const purchaseSingle = ({ goodsInfoId, num }: Chosen) => purchaseBaseController.add.ask({ goodsInfoId, goodsNum: num });

/** Sets the count of a line, which comes into being if need be. `verifyStock` false takes any count. */
export const purchaseNumChange = (goodsInfoId: Id, goodsNum: number, verifyStock?: false) =>
  purchaseBaseController.edit.ask({ goodsInfoId: String(goodsInfoId), goodsNum, verifyStock });

/** Removes lines; null names none. */
export const purchaseDelete = (goodsInfoIds: readonly (Id | null)[]) => purchaseBaseController.delete_.ask({ goodsInfoIds: goodsInfoIds as string[] });

const grouponOrder = ({ goodsInfoId, num }: Chosen, openGroupon: boolean, grouponNo?: string | null) => ({
  goodsInfoId,
  buyCount: num,
  openGroupon,
  ...(grouponNo && { grouponNo }),
});

type GrouponOrder = Parameters<typeof grouponOrder>;

/** Asks whether the buyer may open or join the group. */
export const immediateBuyValidate = (...order: GrouponOrder) => grouponBaseController.vaildateGrouponStatusForOpenOrJoin.ask(grouponOrder(...order));

/** Stages the order that the confirmation page then reads. */
export const immediateBuy = (...order: GrouponOrder) => tradeBaseController.grouponBuy.ask(grouponOrder(...order));
