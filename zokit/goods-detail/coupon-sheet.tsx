import { StyleSheet, Text } from 'react-native';

import type { CouponView } from '../../api/coupons/records';
import { couponTypeTexts, offerState, storeScopeText, validityText } from '../../api/coupons/rules';
import { theme } from '../../core/layout';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed } from '../../core/quorra';
import { PillButton } from '../basic/pill-button';
import { CouponCard } from '../coupons/coupon-card';
import { Sheet } from '../overlay/sheet';
import type { GoodsPageStore } from './store';

const stateTexts = { left: '', held: '已领取', soldOut: '已抢光' } as const;

interface CardProps {
  coupon: CouponView;
  /** Where a store's own coupon can be used. */
  storeName?: string;
  /** Takes the coupon; its owner then hands over the new list. */
  receiveCoupon: (couponId: string, activityId: string) => unknown;
  /** Makes room for the login dialog. */
  onLogin: () => void;
}

/** A coupon on offer for the goods, and the button to take or use it. */
export const GoodsCouponCard = ({ coupon, storeName = '', receiveCoupon, onLogin }: CardProps) => {
  const { couponId, activityId, platformFlag, couponType, couponWillEnd, couponStarted } = coupon;
  const state = offerState(coupon);
  const press = () => {
    if (globals.token) return state === 'held' ? goTo('CouponPromotion', { couponId, activityId }) : receiveCoupon(couponId, activityId);
    onLogin();
    msg.emit('loginModal:toggleVisible');
  };
  return (
    <CouponCard
      coupon={coupon}
      kind={couponTypeTexts[couponType]}
      place={platformFlag === 1 ? storeScopeText(coupon) : storeName}
      validity={validityText(coupon)}
      mark={couponWillEnd ? '即将结束' : ''}
      state={stateTexts[state]}
      isOff={state === 'soldOut'}
      isOnWhite
    >
      {state === 'soldOut' ? <PillButton text="领取" disabled /> : null}
      {state === 'left' ? <PillButton text="立即领取" isMain onClick={press} /> : null}
      {state === 'held' ? <PillButton text={couponStarted ? '立即使用' : '查看可用商品'} onClick={press} /> : null}
    </CouponCard>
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
});
