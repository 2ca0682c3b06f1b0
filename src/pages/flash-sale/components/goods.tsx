/*
 * Shows an offer of the flash sale as a card that links to the goods' own page. `FlashGoods`
 * gathers picture, name and price from the offer and its goods, and passes `Rush` to the goods
 * line in the place of the count. How `Rush` looks follows from the status of the scene and the
 * stock of the offer.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { FlashSaleGoodsVO } from '../../../../api/marketing/records';
import { rushButton, soldPercent } from '../../../../api/marketing/rules';
import { theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { Card } from '../../../../zokit/basic/card';
import { Gradient } from '../../../../zokit/basic/gradient';
import { ProgressBar } from '../../../../zokit/basic/progress-bar';
import { Touch } from '../../../../zokit/basic/touch';
import { GoodsLine } from '../../../../zokit/biz/goods-line';
import { Price } from '../../../../zokit/biz/price';

interface Props {
  offer: FlashSaleGoodsVO;
  /** Status of the scene that is shown. */
  status: string;
}

/**
 * Looks like a button but has no press handler of its own; a press is taken by the link around the
 * whole goods line.
 */
const Rush = ({ offer, status }: Props) => {
  // `lit` chooses between the theme's gradient and a single grey, `showSold` whether the bar
  // appears under the text.
  const { text, lit, showSold } = rushButton(status, offer.stock);
  // Bar and figure use the same value, so they can't disagree.
  const percent = soldPercent(offer);
  return (
    <Gradient colors={lit ? theme.gradient : [theme.color.textDisabled]} style={styles.button}>
      <Text allowFontScaling={false} style={styles.text}>
        {text}
      </Text>
      {showSold ? (
        <View style={styles.sold}>
          <ProgressBar label="已抢" percent={percent} containerStyles={styles.band} style={styles.track} barStyle={styles.filled} />
          <Text allowFontScaling={false} style={styles.percent}>
            {percent}%
          </Text>
        </View>
      ) : null}
    </Gradient>
  );
};

/** One goods of a scene. Whatever its button says, it leads to the goods. */
export const FlashGoods = ({ offer, status }: Props) => {
  // `goodsInfo` may be missing; the link then uses the offer's own id. For the specification `||`
  // is used, so an empty text of the offer also gives way to that of the goods.
  const { goodsInfo, price, specText } = offer;
  return (
    <Card style={styles.card}>
      <Touch role="link" onPress={() => goTo('GoodsDetail', { skuId: goodsInfo?.goodsInfoId ?? offer.goodsInfoId, type: 0 })}>
        <GoodsLine
          picture={goodsInfo?.goodsInfoImg}
          name={goodsInfo?.goodsInfoName}
          spec={specText || goodsInfo?.specText}
          price={<Price price={price} linePrice={goodsInfo?.marketPrice} bigPriceStyle={{ fontSize: theme.font.xl }} />}
          count={<Rush offer={offer} status={status} />}
        />
      </Touch>
    </Card>
  );
};

/**
 * The button has a fixed width but may grow in height: text alone needs 17 + 8 of padding and
 * stays at 34, with the sold row of 13 it comes to 38.
 */
const styles = StyleSheet.create({
  card: { marginTop: theme.space.sm },
  button: { width: 92, minHeight: 34, alignItems: 'center', justifyContent: 'center', paddingVertical: 4, borderRadius: theme.radius.round },
  text: { fontSize: theme.font.md, lineHeight: 17, fontWeight: '600', color: theme.color.onMain },
  sold: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  band: { width: 38, height: 4, alignSelf: 'center' },
  track: { backgroundColor: 'rgba(255,255,255,0.4)' },
  filled: { backgroundColor: theme.color.onMain },
  percent: { fontSize: 10, lineHeight: 13, color: theme.color.onMain },
});
