import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isInSteps } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { isLoginOrNotOpen } from '../../core/login-state';
import { Relax, relaxed } from '../../core/quorra';
import { LevelTag } from '../biz/level-tag';
import { LinePrice, PriceText } from './price-text';
import type { GoodsPageStore } from './store';
import { wholesaleOffer, type StepText } from './wholesale-offer';

const shown = relaxed<GoodsPageStore>()({ goods: 'goods', goodsInfo: 'goodsInfo', goodsInfos: 'goodsInfos', spuContext: 'spuContext' });

/** Prices side by side, each over the quantity from which it holds. */
export const StepPrices = ({ steps }: { steps: readonly StepText[] }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.scroll} contentContainerStyle={styles.steps}>
    {steps.map(({ price, from }, place) => (
      <View key={place}>
        <PriceText text={price} isSmall />
        {from ? <Text style={styles.from}>{from}</Text> : null}
      </View>
    ))}
  </ScrollView>
);

/** Price range of a wholesale goods, or its prices by quantity. */
export const GoodsWholesalePrice = Relax(({ relaxProps }) => {
  const { range, steps = [], linePrice } = wholesaleOffer(relaxProps, isLoginOrNotOpen());
  return (
    <View style={styles.row}>
      {range.length ? (
        <View style={styles.range}>
          <PriceText text={range[0]!} />
          {range[1] ? <Text style={styles.to}>~</Text> : null}
          {range[1] ? <PriceText text={range[1]} /> : null}
          {linePrice ? <LinePrice text={linePrice} /> : null}
        </View>
      ) : (
        <StepPrices steps={steps} />
      )}
      {isInSteps(relaxProps.goods) ? <LevelTag text="阶梯价3" /> : null}
    </View>
  );
}, shown);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  range: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.xs },
  to: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.price },
  scroll: { flexGrow: 0, flexShrink: 1 },
  steps: { gap: theme.space.xl },
  from: { fontSize: theme.font.sm, color: theme.color.textThird },
});
