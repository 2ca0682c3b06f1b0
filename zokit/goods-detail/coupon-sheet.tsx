import { StyleSheet, Text, View } from 'react-native';

import type { CouponView } from '../../api/coupons/records';
import { couponTypeTexts, offerState, thresholdText, validityText } from '../../api/coupons/rules';
import { theme } from '../../core/layout';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed } from '../../core/quorra';
import { Gradient } from '../basic/gradient';
import { PillButton } from '../basic/pill-button';
import { Tag } from '../basic/tag';
import { Sheet } from '../overlay/sheet';
import type { GoodsPageStore } from './store';

interface CardProps {
  coupon: CouponView;
  /** Where a store's own coupon can be used. */
  storeName?: string;
  /** Takes the coupon; its owner then hands over the new list. */
  receiveCoupon: (couponId: string, activityId: string) => unknown;
  /** Makes room for the login dialog. */
  onLogin: () => void;
}

const gold = '#b8893b';

/** A coupon on offer: what it takes off, where and when, and the button to take or use it. */
export const GoodsCouponCard = ({ coupon, storeName, receiveCoupon, onLogin }: CardProps) => {
  const { couponId, activityId, denomination, platformFlag, couponType, couponWillEnd, couponStarted } = coupon;
  const isPlatforms = platformFlag === 1;
  const state = offerState(coupon);
  const press = () => {
    if (globals.token) return state === 'held' ? goTo('CouponPromotion', { couponId, activityId }) : receiveCoupon(couponId, activityId);
    onLogin();
    msg.emit('loginModal:toggleVisible');
  };
  return (
    <View role="article" style={[styles.card, state === 'soldOut' && { opacity: 0.6 }]}>
      <Gradient colors={isPlatforms ? ['#ff9500', theme.color.main] : ['#d9b36c', gold]} style={styles.value}>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.amount}>
          ¥<Text style={{ fontSize: String(denomination).length > 4 ? 17 : 26 }}>{denomination}</Text>
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.threshold}>
          {thresholdText(coupon)}
        </Text>
        {couponWillEnd ? (
          <Text allowFontScaling={false} style={styles.corner}>
            即将结束
          </Text>
        ) : null}
      </Gradient>
      <View style={styles.texts}>
        <View style={styles.scope}>
          <Tag text={couponTypeTexts[couponType]} color={isPlatforms ? undefined : gold} />
          <Text numberOfLines={1} style={styles.place}>
            {isPlatforms ? '全平台可用' : storeName}
          </Text>
        </View>
        <Text allowFontScaling={false} numberOfLines={2} style={styles.note}>
          {validityText(coupon)}
        </Text>
      </View>
      <View style={styles.state}>
        {state === 'soldOut' ? <Text style={styles.note}>已抢光</Text> : null}
        {state === 'held' ? (
          <Text allowFontScaling={false} style={styles.note}>
            已领取
          </Text>
        ) : null}
        {state === 'left' ? <PillButton text="立即领取" isMain onClick={press} /> : null}
        {state === 'held' ? <PillButton text={couponStarted ? '立即使用' : '查看可用商品'} onClick={press} /> : null}
      </View>
    </View>
  );
};

interface SheetProps extends Omit<CardProps, 'coupon' | 'storeName' | 'onLogin'> {
  visible: boolean;
  coupons: readonly CouponView[];
  /** Of the store that a coupon belongs to. */
  storeNameOf: (coupon: CouponView) => string | undefined;
  onClose: () => void;
}

/** The coupons that can be taken for some goods. */
export const CouponSheet = ({ visible, coupons, storeNameOf, receiveCoupon, onClose }: SheetProps) => (
  <Sheet visible={visible} title="领券" onClose={onClose}>
    <Text style={styles.hint}>可领取的优惠券</Text>
    {coupons.map((coupon) => (
      <GoodsCouponCard
        key={coupon.activityConfigId}
        coupon={coupon}
        storeName={storeNameOf(coupon)}
        receiveCoupon={receiveCoupon}
        onLogin={onClose}
      />
    ))}
  </Sheet>
);

export const GoodsCouponSheet = Relax(
  ({ relaxProps: { couponShow, couponInfos, store, receiveCoupon, closeCouponModal } }) => (
    <CouponSheet
      visible={couponShow}
      coupons={couponInfos}
      storeNameOf={() => store?.storeName}
      receiveCoupon={receiveCoupon}
      onClose={closeCouponModal}
    />
  ),
  relaxed<GoodsPageStore>()({ couponShow: 'couponShow', couponInfos: 'couponInfos', store: 'store', receiveCoupon: noop, closeCouponModal: noop }),
);

const styles = StyleSheet.create({
  hint: { fontSize: theme.font.sm, color: theme.color.textThird },
  card: { flexDirection: 'row', alignItems: 'center', minHeight: 84, overflow: 'hidden', borderRadius: theme.radius.md, backgroundColor: theme.color.page },
  value: { alignSelf: 'stretch', width: 92, alignItems: 'center', justifyContent: 'center', gap: 2, paddingHorizontal: theme.space.xs },
  amount: { fontSize: theme.font.md, fontWeight: '700', color: theme.color.onMain },
  threshold: { fontSize: theme.font.xs, color: theme.color.onMain },
  corner: {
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
  texts: { flex: 1, gap: theme.space.sm, paddingLeft: theme.space.md },
  scope: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  place: { flex: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  note: { fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
  state: { alignItems: 'center', gap: theme.space.xs, paddingHorizontal: theme.space.md },
});
