import { StyleSheet, Text } from 'react-native';

import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { Relax, relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Card, CardHead } from '../../../zokit/basic/card';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import type { GoodsDetailStore } from '../store';

/** Sets that the SKU is cheaper in; leads to them. */
export const GoodsSuitsHint = Relax(({ relaxProps: { marketingSuits, goodsInfo } }) => {
  if (!marketingSuits.length) return null;
  const { mainImage, marketingName, suitsPrice, suitsNoNeedPrice } = marketingSuits[0]!.marketingSuitsGoodsInfoDetailVO ?? {};
  const open = () => goTo('CombinationGoods', { skuId: goodsInfo.goodsInfoId });
  return (
    <Card>
      <CardHead title={`该商品有${marketingSuits.length}个优惠套装`} onPress={open} />
      <Touch aria-label={marketingName} onPress={open}>
        <GoodsLine
          picture={mainImage}
          name={marketingName}
          price={<Text style={styles.price}>￥{addZero(suitsPrice)}</Text>}
          count={`最高省￥${addZero(suitsNoNeedPrice)}`}
        />
      </Touch>
    </Card>
  );
}, relaxed<GoodsDetailStore>()({ marketingSuits: 'marketingSuits', goodsInfo: 'goodsInfo' }));

const styles = StyleSheet.create({ price: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price } });
