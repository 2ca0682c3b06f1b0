import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { APPROVED } from '../../api/goods/records';
import type { TradeItem } from '../../api/orders/records';
import { theme } from '../../core/layout';
import { isDistributorLogin } from '../../core/login-state';
import { addZero } from '../../core/util';
import { Gradient } from '../basic/gradient';
import { ZOImage } from '../media/image';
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
        <Row key={place} picture={sku.img}>
          <View style={styles.line}>
            <Text numberOfLines={2} style={styles.name}>
              {sku.name}
            </Text>
            <Text style={styles.state}>{accountText(sku)}</Text>
          </View>
          <Text numberOfLines={1} style={styles.note}>
            {sku.spec}
          </Text>
          {hasRebate && sku.distributionGoodsAudit === APPROVED ? (
            <View style={styles.line}>
              <View style={styles.badge}>
                <Text allowFontScaling={false} style={styles.badgeText}>
                  {showCommissionStr && commissionStrType === 0 ? '赚' : '返'}
                </Text>
              </View>
              <Text style={styles.rebate}>￥{addZero(sku.distributionCommission)}</Text>
            </View>
          ) : null}
          <Text style={styles.note}>
            ×{sku.num} {sku.unit}
          </Text>
        </Row>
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
      <Row key={place} picture={gift.pic}>
        <View style={styles.line}>
          <Gradient colors={['#5CB8FF', '#3D7EFF']} style={styles.tag}>
            <Text allowFontScaling={false} style={styles.badgeText}>
              赠品
            </Text>
          </Gradient>
          <Text numberOfLines={1} style={styles.name}>
            {gift.skuName}
          </Text>
        </View>
        <Text numberOfLines={1} style={styles.note}>
          {gift.specDetails}
        </Text>
        <View style={[styles.line, styles.apart]}>
          {shipMode ? null : <SplitPrice price={0} />}
          <Text style={styles.note}>
            ×{shipMode ? gift.itemNum : gift.num}
            {gift.unit}
          </Text>
        </View>
      </Row>
    ))}
  </View>
);

const PICTURE = 80;

const Row = ({ picture, children }: { picture?: string | null; children: ReactNode }) => (
  <View style={styles.row}>
    <ZOImage src={picture} width={PICTURE} height={PICTURE} style={styles.picture} />
    <View style={styles.texts}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: { borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  row: { flexDirection: 'row', gap: theme.space.md, padding: theme.space.md },
  picture: { borderRadius: theme.radius.sm },
  texts: { flex: 1, minHeight: PICTURE, justifyContent: 'space-between', gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  apart: { justifyContent: 'space-between' },
  name: { flex: 1, fontSize: theme.font.md, lineHeight: 18, color: theme.color.text },
  state: { alignSelf: 'flex-start', fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  note: { fontSize: theme.font.sm, color: theme.color.textThird },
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
  tag: { paddingHorizontal: theme.space.xs, borderRadius: 2 },
});
