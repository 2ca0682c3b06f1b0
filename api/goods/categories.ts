import type { Id } from '../client';
import { sameId } from '../ids';
import { jsonList } from '../json-text';
import type { GoodsSpuDetail } from './detail';
import type { GoodsCateVO, GoodsPropVO, PropDetails } from './lists';

/** Top-level categories for the buyer, from the JSON text of the whole tree; the shop's default category is not among them. */
export const readCates = (text: string | null | undefined): GoodsCateVO[] =>
  jsonList<GoodsCateVO>(text).filter((cate) => cate.isDefault === 'NO');

const holds = (cate: GoodsCateVO, cateId: Id): boolean =>
  sameId(cate.cateId, cateId) || !!cate.goodsCateList?.some((child) => holds(child, cateId));

/** The category of `cates` that is `cateId` or holds it at any depth. */
export const cateHolding = (cates: readonly GoodsCateVO[], cateId: Id): GoodsCateVO | undefined =>
  cates.find((cate) => holds(cate, cateId));

/** Properties for a filter, each with a value for the goods that have none of the others. */
export const withOther = (props: readonly GoodsPropVO[]): GoodsPropVO[] =>
  props.map((prop) => ({
    ...prop,
    goodsPropDetails: [...(prop.goodsPropDetails ?? []), { detailId: 0, propId: prop.propId, detailName: '其他' }],
  }));

/** The `checked` values of a filter, as goods lists ask for them. */
export const chosenProps = (props: readonly GoodsPropVO[]): PropDetails[] =>
  props
    .map(({ propId, goodsPropDetails = [] }) => ({
      propId,
      detailIds: goodsPropDetails.filter((detail) => detail.checked).map((detail) => detail.detailId),
    }))
    .filter(({ detailIds }) => detailIds.length > 0);

/** Names and values of the properties that a goods has. */
export const goodsProps = (
  props: readonly GoodsPropVO[],
  rels: GoodsSpuDetail['goodsPropDetailRels'] = [],
): { propName: string; detailName: string }[] =>
  props.flatMap(({ propId, propName, goodsPropDetails }) => {
    const chosen = rels.find((rel) => sameId(rel.propId, propId))?.detailId;
    const detail = goodsPropDetails?.find(({ detailId }) => sameId(detailId, chosen));
    return detail ? { propName, detailName: detail.detailName } : [];
  });
