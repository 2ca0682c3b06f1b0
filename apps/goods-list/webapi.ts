/*
 * Asks how the shop displays goods and for the goods of one SKU, the latter by the unLogin path
 * when isLoginOrNotOpen() is false; both resolve to the whole envelope, not the bare context.
 */
import type { GoodsSpuDetail } from '../../api/goods/detail';
import type { GoodsDisplayConfigGetResponse } from '../../api/system/records';
import { Fetch, segment, type ResponseEnvelope } from '../../core/fetch';
import { isLoginOrNotOpen } from '../../core/login-state';

type Answer<T> = Promise<ResponseEnvelope<T>>;

export const queryGoodsShowType = (): Answer<GoodsDisplayConfigGetResponse> => Fetch('/config/goodsDisplayDefault');

/** The goods of a SKU, with all that a spec chooser needs. */
export const querySpu = (skuId: string): Answer<GoodsSpuDetail | null> =>
  Fetch(isLoginOrNotOpen() ? `/goods/spu/${segment(skuId)}/-1` : `/goods/unLogin/spu/${segment(skuId)}`);
