import type { GoodsSpuDetail } from '../../../api/goods/detail';
import type { PointsExchange } from '../../../api/points/records';
import { anyone, buyer, type Area, type Paths } from '../../route';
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
  'POST /pointsTrade/exchange': buyer<PointsExchange>(({ shop, customer, body }) => {
    checkExchange(shop, customer, body);
  }),
};

export default { paths } satisfies Area;
