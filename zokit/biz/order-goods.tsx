import { StyleSheet, Text, View } from 'react-native';

import { isDistributed } from '../../api/goods/rules';
import type { TradeItem } from '../../api/orders/records';
import { theme } from '../../core/layout';
import { isDistributorLogin } from '../../core/login-state';
import { addZero } from '../../core/util';
import { Tag } from '../basic/tag';
import { GoodsLine } from './goods-line';
import { SplitPrice } from './price';

/** The account states of a distributor's commission, by `isAccountStatus`. */
const accountTexts = ['待入账', '已入账', '入账失败'] as const;
const accountText = ({ isAccountStatus }: SkuLine) => accountTexts.find((_, status) => status === isAccountStatus);

/** An order line as `SkuList` shows it; pages put more into it. */
export interface SkuLine extends Pick<TradeItem, 'isAccountStatus' | 'distributionGoodsAudit' | 'distributionCommission'> {
  id: string;
  img?: string | null;
  name?: string | null;
  spec?: string | null;
  num: number;
  unit?: string | null;
}

export interface SkuListProps {
  skus?: readonly SkuLine[] | null;
  /** A distributor may see the rebate of each line. */
  rebate?: boolean;
  /** 0 marks the rebate "赚", any other value "返". */
  commissionStrType?: number;
  /** False marks it "返" in any case. */
  showCommissionStr?: boolean;
  /** Flash sales bring no rebate. */
  isFlashSale?: boolean;
  /** Makes no difference. */
  isSelf?: unknown;
}

/** The goods lines of an order. */
export const SkuList = (props: SkuListProps) => {
  const { skus, rebate = false, commissionStrType = 0, showCommissionStr = true, isFlashSale = false } = props;
  const hasRebate = rebate && !isFlashSale && isDistributorLogin();
  return (
    <View style={styles.card}>
      {skus?.map((sku, place) => (
        <GoodsLine
          key={place}
          picture={sku.img}
          name={sku.name}
          state={accountText(sku)}
          spec={sku.spec}
          num={sku.num}
          unit={sku.unit}
        >
          {hasRebate && isDistributed(sku) ? (
            <View style={styles.line}>
              <View style={styles.badge}>
                <Text allowFontScaling={false} style={styles.badgeText}>
                  {showCommissionStr && commissionStrType === 0 ? '赚' : '返'}
                </Text>
              </View>
              <Text style={styles.rebate}>￥{addZero(sku.distributionCommission)}</Text>
            </View>
          ) : null}
        </GoodsLine>
      ))}
    </View>
  );
};

interface GiftLine extends Pick<TradeItem, 'pic' | 'skuName' | 'specDetails' | 'unit'> {
  num?: number;
  /** Pieces in the shipment. */
  itemNum?: number;
}

export interface GiftListProps {
  gifts?: readonly GiftLine[] | null;
  /** The gifts of one shipment, without their price. */
  shipMode?: boolean;
}

/** The gifts of an order or a shipment. */
export const GiftList = ({ gifts, shipMode = false }: GiftListProps) => (
  <View style={styles.card}>
    {gifts?.map((gift, place) => (
      <GoodsLine
        key={place}
        picture={gift.pic}
        tag={<Tag text="赠品" color={theme.color.info} />}
        name={gift.skuName}
        spec={gift.specDetails}
        price={shipMode ? null : <SplitPrice price={0} />}
        num={shipMode ? gift.itemNum : gift.num}
        unit={gift.unit}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  badge: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: theme.color.price,
  },
  badgeText: { fontSize: 10, lineHeight: 14, color: theme.color.onMain },
  rebate: { fontSize: theme.font.sm, color: theme.color.price },
});
