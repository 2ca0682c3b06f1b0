import type { GoodsDetailEvaluateTop3Resp } from '../../../api/evaluations/records';
import { anyone, type Area, type Paths } from '../../route';
import { countsOf, evaluationOf } from './book';

const paths: Paths = {
  'GET /goodsDetailEvaluate/top3EvaluateAndPraise/:goodsId': anyone(({ shop, params }): GoodsDetailEvaluateTop3Resp => {
    const article = shop.catalog.articles.find(({ goods }) => goods.goodsId === params.goodsId);
    if (!article) return {};
    const goodsEvaluateCountResponse = countsOf(article);
    const shown = Math.min(3, goodsEvaluateCountResponse.evaluateConut);
    return {
      goodsEvaluateCountResponse,
      listResponse: { goodsEvaluateVOList: Array.from({ length: shown }, (_, place) => evaluationOf(shop, article, place)) },
    };
  }),
};

export default { paths } satisfies Area;
