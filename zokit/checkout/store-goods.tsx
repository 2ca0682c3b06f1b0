/*
 * Shows what one store contributes to an order, under the store's name. Goods and gifts are joined
 * into one list, which appears as pictures when the order has several stores and otherwise as the
 * first few lines with a note on the total. Either form leads on through the same press handler.
 */
import { StyleSheet, Text } from 'react-native';

import { NEGOTIABLE } from '../../api/goods/rules';
import type { TradeConfirmItem } from '../../api/orders/answers';
import { theme } from '../../core/layout';
import { CardHead } from '../basic/card';
import { Tag } from '../basic/tag';
import { Touch } from '../basic/touch';
import { GoodsLine, GoodsPictures } from '../biz/goods-line';
import { SplitPrice } from '../biz/price';

interface Props {
  store: TradeConfirmItem;
  /** The order has other stores too: there is room for pictures only. */
  isOneOfMany?: boolean;
  /** Leads to all goods. */
  onPress: () => void;
}

const SHOWN = 4;

/** A store and the first of its goods and gifts, at the top of its card. */
export const StoreGoods = ({ store: { supplier, tradeItems, gifts = [] }, isOneOfMany, onPress }: Props) => {
  // Goods have to come first, because a line counts as a gift by its place alone. With 3 goods and
  // 2 gifts, place 3 gets the gift tag, the fifth line is cut, and the note still counts 5.
  const lines = [...tradeItems, ...gifts];
  return (
    <>
      <CardHead title={supplier.storeName} />
      {isOneOfMany ? (
        <GoodsPictures lines={lines} text={lines.length} onPress={onPress} />
      ) : (
        <Touch aria-label="商品清单" onPress={onPress}>
          {lines.slice(0, SHOWN).map(({ pic, skuName, specDetails, price, buyPoint, priceNegotiable, num }, place) => (
            <GoodsLine
              key={place}
              isSmall
              picture={pic}
              tag={place < tradeItems.length ? null : <Tag text="赠品" color={theme.color.info} />}
              name={skuName}
              spec={specDetails}
              price={<SplitPrice price={priceNegotiable ? NEGOTIABLE : price} buyPoint={buyPoint} />}
              num={num}
            />
          ))}
          {lines.length > SHOWN ? <Text style={styles.more}>查看全部{lines.length}种商品</Text> : null}
        </Touch>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  more: { paddingBottom: theme.space.sm, textAlign: 'center', fontSize: theme.font.sm, color: theme.color.textThird },
});
