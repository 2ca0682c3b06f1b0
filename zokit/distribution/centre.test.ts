import { msg } from '../../core/msg';
import { centreLoads, type CentreState } from './centre';

test('hot goods whose count is pressed while they load are asked for again, as they may not know of it', async () => {
  const counts = [0, 1];
  let shown: CentreState = {};
  const read = async () => {
    const buyCount = counts.shift();
    if (!buyCount) msg.emit('purchase:counted', 'a');
    return { esGoodsInfoPage: { content: [{ id: 'a', goodsInfo: { buyCount } }] } };
  };
  const loads = centreLoads({ read: read as never, init: ({ main }) => (shown = main) }, () => shown);
  await loads.hotGoods();
  expect(shown.hotGoodsList).toEqual([{ id: 'a', goodsInfo: { buyCount: 1 } }]);
});
