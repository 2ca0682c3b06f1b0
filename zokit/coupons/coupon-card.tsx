/*
 * Draws one coupon as a card: the amount and its threshold on a coloured ground at the left, the
 * kind, place, scope and validity beside it. It keeps no state and decides nothing about use; the
 * caller passes the finished texts and whether the coupon is off. From that and the platform flag
 * follow the colours of ground and tag.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { CouponView } from '../../api/coupons/records';
import { thresholdText } from '../../api/coupons/rules';
import { theme } from '../../core/layout';
import { Gradient } from '../basic/gradient';
import { Tag } from '../basic/tag';

interface Props {
  /**
   * The flag picks the colours, the denomination becomes the amount, and the pick as a whole goes
   * to thresholdText.
   */
  coupon: Pick<CouponView, 'denomination' | 'fullBuyType' | 'fullBuyPrice' | 'platformFlag'>;
  /** Its kind, as "店铺券". */
  kind: string;
  /** Where it can be used, for which goods and when. */
  place: string;
  /**
   * Without it the validity stands alone in the lower part.
   */
  scope?: string;
  validity: string;
  /** Across a corner of the amount, as "即将过期". */
  mark?: string;
  /** At the upper right, as "已领取". */
  state?: string;
  /** It can't be used, or not any more: grey. */
  isOff?: boolean;
  /** On a white ground the card itself is grey. */
  isOnWhite?: boolean;
  /** At the lower right: what can be done with it. */
  children?: ReactNode;
}

/**
 * For the tag of a usable coupon that isn't the platform's; the ground has its own pair of golds.
 */
const GOLD = '#cfa864';

/** A coupon: what it takes off, and for what. */
export const CouponCard = ({ coupon, kind, place, scope, validity, mark, state, isOff, isOnWhite, children }: Props) => {
  // A strict comparison: an absent flag, or a "1" as text, counts as not the platform's.
  const isPlatforms = coupon.platformFlag === 1;
  // The way through Number drops trailing zeros, so "50.00" shows as 50, and a missing
  // denomination shows as 0. The length of this text, decimal point included, sets the font size
  // so that it fits on its one line: "50" gets 26, "99.95" gets 17, "12345.67" gets 13.
  const amount = String(Number(coupon.denomination ?? 0));
  // Being off outranks the kind: a platform coupon that is off turns grey too.
  const ground = isOff ? grey : isPlatforms ? orange : gold;
  return (
    <View role="article" style={[styles.card, isOnWhite && { backgroundColor: theme.color.page }]}>
      <Gradient colors={ground} style={styles.value}>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.amount}>
          ¥<Text style={{ fontSize: amount.length > 7 ? 13 : amount.length > 4 ? 17 : 26 }}>{amount}</Text>
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.threshold}>
          {thresholdText(coupon)}
        </Text>
        {mark ? (
          <Text allowFontScaling={false} style={[styles.mark, isOff && { backgroundColor: theme.color.textThird }]}>
            {mark}
          </Text>
        ) : null}
      </Gradient>
      <View style={styles.texts}>
        <View style={styles.first}>
          <Tag text={kind} color={isOff ? theme.color.textDisabled : isPlatforms ? undefined : GOLD} />
          <Text numberOfLines={1} style={[styles.place, isOff && styles.off]}>
            {place}
          </Text>
          {state ? (
            <Text allowFontScaling={false} style={styles.note}>
              {state}
            </Text>
          ) : null}
        </View>
        <View style={styles.rest}>
          <View style={styles.notes}>
            {scope ? (
              // Beside a button there is no room for more.
              <Text allowFontScaling={false} numberOfLines={children ? 1 : 3} style={styles.note}>
                {scope}
              </Text>
            ) : null}
            <Text allowFontScaling={false} numberOfLines={2} style={styles.note}>
              {validity}
            </Text>
          </View>
          {children ? <View style={styles.side}>{children}</View> : null}
        </View>
      </View>
    </View>
  );
};

const orange = theme.gradientHead;
const gold = ['#d9b36c', '#b8893b'];
/**
 * A list of one, since the ground is handed over as a list of colours in each case.
 */
const grey = [theme.color.textDisabled];

/**
 * The card centres its children vertically, so the value part stretches itself to colour the full
 * height; the hidden overflow cuts it to the card's round corners.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', minHeight: 92, overflow: 'hidden', borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  value: { alignSelf: 'stretch', width: 92, alignItems: 'center', justifyContent: 'center', gap: 2, paddingHorizontal: theme.space.xs },
  amount: { fontSize: theme.font.md, fontWeight: '700', color: theme.color.onMain },
  threshold: { fontSize: theme.font.xs, color: theme.color.onMain },
  mark: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: theme.space.xs,
    borderBottomRightRadius: theme.radius.md,
    fontSize: 10,
    lineHeight: 15,
    color: theme.color.onMain,
    backgroundColor: theme.color.danger,
  },
  texts: { flex: 1, gap: 6, padding: theme.space.md },
  first: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  place: { flex: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  off: { color: theme.color.textThird },
  rest: { flexDirection: 'row', alignItems: 'flex-end', gap: theme.space.sm },
  notes: { flex: 1, gap: 6 },
  note: { fontSize: theme.font.xs, lineHeight: 16, fontVariant: ['tabular-nums'], color: theme.color.textThird },
  side: { alignItems: 'center', gap: theme.space.xs },
});
