import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { goodsStatus, type GoodsInfo } from '../../api/goods/records';
import { goodsStatusTexts } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { addZero } from '../../core/util';
import { Touch } from '../basic/touch';
import { GoodsLine } from './goods-line';

/** Gifts mostly come without a stock: then they are there. */
export const giftStatus = ({ goodsStatus: status = goodsStatus.available, stock }: GoodsInfo) =>
  status === goodsStatus.available && stock !== undefined && stock <= 0 ? goodsStatus.outOfStock : status;

interface Props {
  gift: GoodsInfo;
  num: number;
  unit?: string;
  /** Before the picture, as a `Check`. */
  lead?: ReactNode;
  /** Before the goods' page opens. */
  onOpen?: () => void;
}

/** A gift of a promotion's level, in a sheet. */
export const GiftLine = ({ gift, num, unit = '件', lead, onOpen }: Props) => {
  const status = giftStatus(gift);
  const open = () => {
    onOpen?.();
    goTo('GoodsDetail', { skuId: gift.goodsInfoId });
  };
  return (
    <View style={styles.line}>
      {lead}
      <Touch role="link" disabled={status === goodsStatus.invalid} onPress={open} style={[styles.goods, !lead && styles.alone]}>
        <GoodsLine
          isSmall
          picture={gift.goodsInfoImg}
          name={gift.goodsInfoName}
          state={goodsStatusTexts[status]}
          spec={gift.specText}
          price={<Text style={styles.price}>¥{addZero(gift.marketPrice)}</Text>}
          num={num}
          unit={unit}
        />
      </Touch>
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  // The line keeps a distance of its own.
  goods: { flex: 1, marginRight: -theme.space.lg },
  alone: { marginLeft: -theme.space.lg },
  price: { fontSize: theme.font.md, color: theme.color.price },
});
