import { memo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

import { NEGOTIABLE } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { toFixed2, type Amount } from '../../core/util';

export interface PriceProps {
  /** An amount, or "价格面议" for a price that is agreed with the seller. */
  price?: Amount;
  /** Points to pay beside the amount. */
  buyPoint?: number | null;
  /** Reference price, struck through where it is higher. */
  linePrice?: number | null;
  /** For the currency sign. */
  priceStyle?: StyleProp<TextStyle>;
  /** For the amount. */
  bigPriceStyle?: StyleProp<TextStyle>;
}

/** What a goods costs: points, money or both, cut to whole cents. */
export const Price = memo(({ price, buyPoint, linePrice, priceStyle, bigPriceStyle }: PriceProps) => {
  const isAmount = price !== NEGOTIABLE;
  const amount = isAmount ? toFixed2(price) : NEGOTIABLE;
  const hasMoney = !buyPoint || Number(amount) > 0;
  return (
    <View style={styles.row}>
      <Text style={styles.small}>
        {buyPoint ? <Text style={styles.amount}>{buyPoint}</Text> : null}
        {buyPoint ? (hasMoney ? '积分+' : '积分') : null}
        {hasMoney && isAmount ? <Text style={priceStyle}>￥</Text> : null}
        {hasMoney ? <Text style={[styles.amount, bigPriceStyle]}>{amount}</Text> : null}
      </Text>
      {linePrice && (!isAmount || Number(linePrice) > Number(amount)) ? (
        <Text numberOfLines={1} style={styles.linePrice}>
          ￥{toFixed2(linePrice)}
        </Text>
      ) : null}
    </View>
  );
});
Price.displayName = 'Price';

export interface SplitPriceProps {
  /** As for `Price`. */
  price?: Amount;
  /** Points to pay beside the amount. */
  buyPoint?: number | null;
}

/** A price with a large whole part and small decimals, for what is to stand out: sums and the goods of an order. */
export const SplitPrice = memo(({ price, buyPoint }: SplitPriceProps) => {
  const isAmount = price !== NEGOTIABLE;
  const [whole, decimals] = isAmount ? toFixed2(price).split('.') : [NEGOTIABLE];
  const hasMoney = !buyPoint || Number(price) > 0;
  return (
    <Text numberOfLines={buyPoint ? 2 : 1} style={styles.small}>
      {buyPoint ? <Text style={styles.large}>{buyPoint}</Text> : null}
      {buyPoint ? (hasMoney ? '积分 +' : '积分 ') : null}
      {hasMoney && isAmount ? '￥' : null}
      {hasMoney ? <Text style={styles.large}>{whole}</Text> : null}
      {hasMoney && isAmount ? <Text style={styles.bold}>.{decimals}</Text> : null}
    </Text>
  );
});
SplitPrice.displayName = 'SplitPrice';

const styles = StyleSheet.create({
  // Where there is no room beside the price, the reference price goes below it.
  row: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.xs },
  small: { fontSize: 10, color: theme.color.price },
  bold: { fontWeight: '700' },
  amount: { fontSize: theme.font.lg, fontWeight: '700' },
  large: { fontSize: theme.font.lg, fontWeight: '700' },
  linePrice: { flexShrink: 1, fontSize: 10, color: theme.color.textThird, textDecorationLine: 'line-through' },
});
