import type { GoodsSpuDetail } from '../../../api/goods/detail';
import { ON_SHELF } from '../../../api/goods/records';
import type { PointsExchange, PointsGoodsPageResponse } from '../../../api/points/records';
import { anyone, buyer, page, type Area, type Paths } from '../../route';
import { detailOf } from '../goods';
import { checkExchange, pointsOfferOf, pointsOffers } from './offers';

const detail = anyone((call): GoodsSpuDetail => {
  const { goodsId, goodsInfoId } = pointsOfferOf(call.shop, call.params.pointsGoodsId);
  const pointsGoodsList = pointsOffers.of(call.shop).filter((offer) => offer.goodsId === goodsId);
  return { ...detailOf(call, call.shop.catalog.articleOf(goodsInfoId)!), pointsGoodsList };
});

const paths: Paths = {
  'GET /goods/points/spu/:pointsGoodsId': detail,
  'GET /goods/points/spu/:pointsGoodsId/2': detail,
  /** What is left of the offers, without pages. */
  'POST /pointsMall/hotExchange': anyone<{ pageSize?: number }>(({ shop, body }): PointsGoodsPageResponse => {
    const left = pointsOffers.of(shop).filter(({ stock, goodsInfo }) => stock > 0 && goodsInfo?.addedFlag === ON_SHELF);
    return { pointsGoodsVOPage: page(left, { pageSize: body.pageSize }) };
  }),
  'POST /pointsTrade/exchange': buyer<PointsExchange>(({ shop, customer, body }) => {
    checkExchange(shop, customer, body);
  }),
};

export default { paths } satisfies Area;
