import type { Id } from '../../api/client';
import { config } from '../../core/config';
import { segment } from '../../core/fetch';

interface PageDesign {
  data?: { configOrder?: unknown[] | { children?: unknown[] } };
}

/** Whether the store has a decorated home; null when the render service, which speaks no envelopes, doesn't tell. */
export async function hasVexorIndex(storeId: Id): Promise<boolean | null> {
  const address = `${config.RENDER_HOST}/vexor/d2cStore/000000/weixin/index?storeId=${segment(storeId)}`;
  const design = await fetch(address)
    .then((answer) => answer.json() as Promise<PageDesign | null>)
    .catch(() => null);
  const order = design?.data?.configOrder;
  if (!order) return null;
  return !!(Array.isArray(order) ? order : order.children)?.length;
}
