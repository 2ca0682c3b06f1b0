import { pointsTradeController } from '../../api/points/operations';
import { config } from '../../core/config';
import { reasonOf } from '../../core/fetch';
import { useParams } from '../../core/page';
import { replaceWith } from '../../core/pages';
import { AllGoods } from '../../zokit/orders/goods-page';
import { turnAway } from '../../zokit/overlay/turn-away';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** The goods of the exchange that is being confirmed. */
const PointsGoodsBill = () => {
  const { params } = useParams<'PointsGoodsBill'>();
  const { record: line, opening } = useRecord(async (page) => {
    const answer = await page.ask(pointsTradeController.getExchangeItem.ask(params ?? { pointsGoodsId: '', num: 0 }), { codes: 'all' });
    if (answer && answer.code !== config.SUCCESS_CODE) return turnAway(page, { text: reasonOf(answer), fn: () => replaceWith('PointsMall') });
    return answer?.context?.pointsTradeConfirmItem?.tradeItem ?? null;
  });
  return (
    <Page title="商品清单" opening={opening}>
      <AllGoods lines={line ? [line] : []} />
    </Page>
  );
};
export default PointsGoodsBill;
