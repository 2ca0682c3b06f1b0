/*
 * Serves the posting materials of a shop in pages, chosen either by goods or by type, and counts
 * how often each is recommended. Both page routes hand a test to `found`, which filters the shop's
 * one shared list, and the counting route raises the number in that same list.
 */
import type { DistributionGoodsMatterPageResponse, DistributionGoodsMatterVO, MattersOfGoods, MattersOfType } from '../../../api/distribution/performance';
import { seenBy } from '../../catalog';
import { anyone, page, Refusal, type Area, type Call, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { seeds } from './seeds';

/** What distributors can post, the newest first. */
export const materials = new State((shop: Shop) => seeds(shop));

function found({ shop, customer, body }: Call<MattersOfGoods | MattersOfType>, fits: (one: DistributionGoodsMatterVO) => boolean): DistributionGoodsMatterPageResponse {
  const rows = page(materials.of(shop).filter(fits), body);
  // Runs after paging, so only the rows of this page are worked on. The rows are copied because
  // `goodsInfo` is fitted to the customer who asks; writing it into the shared list would show it
  // to others.
  const content = rows.content.map((one) => ({ ...one, goodsInfo: one.goodsInfo && seenBy(customer, one.goodsInfo) }));
  return { distributionGoodsMatterPage: { ...rows, content } };
}

const paths: Paths = {
  /** A material speaks for all SKUs of its goods. */
  'POST /distribution/goods-matter/page': anyone<MattersOfGoods>((call) => {
    const goodsId = call.shop.catalog.sku(call.body.goodsInfoId)?.goodsId;
    return found(call, ({ goodsInfo }) => !!goodsInfo && goodsInfo.goodsId === goodsId);
  }),
  'POST /distribution/goods-matter/page/new': anyone<MattersOfType>((call) => found(call, ({ matterType }) => matterType === call.body.matterType)),
  /** Also with a closing slash, as the server takes all paths. */
  'POST /distribution/goods-matter/matter-recommend-num': anyone<{ id: string }>(({ shop, body }): void => {
    // Finds the stored material itself and not a copy as `found` makes, so that the raised count
    // shows on later pages.
    const material = materials.of(shop).find(({ id }) => id === body.id);
    if (!material) throw new Refusal('K-070020', '该素材已删除');
    material.recommendNum = (material.recommendNum ?? 0) + 1;
  }),
};

export default { paths } satisfies Area;
