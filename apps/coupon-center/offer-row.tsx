import { StyleSheet, View } from 'react-native';

import type { CouponView, NameMap, ScopeMaps } from '../../api/coupons/records';
import { couponTypeTexts, isUsableNow, offeredScopeText, offerState, storeScopeText, timeToTake, validityText } from '../../api/coupons/rules';
import { theme } from '../../core/layout';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { goTo } from '../../core/pages';
import { shopNow } from '../../core/shop-time';
import { PillButton } from '../../zokit/basic/pill-button';
import { usePresent } from '../../zokit/basic/present';
import { CouponCard } from '../../zokit/coupons/coupon-card';

/** With the names that came with its page. */
export type OfferedCoupon = CouponView & { readonly _otherProps: ScopeMaps & { storeMap?: NameMap } };

/** When each coupon came. A list forgets rows that are far out of sight. */
const since = new WeakMap<CouponView, number>();

function passed(coupon: CouponView): number {
  const now = shopNow();
  if (!since.has(coupon)) since.set(coupon, now);
  return now - since.get(coupon)!;
}

interface Props {
  coupon: OfferedCoupon;
  /** Taken since the row was loaded. */
  isTaken: boolean;
  onTake: (coupon: CouponView) => Promise<void>;
}

interface OfferProps extends Props {
  /** Left to take it, where that is told. */
  time?: string;
}

const Offer = ({ coupon, isTaken, onTake, time }: OfferProps) => {
  const { couponId, activityId, _otherProps: maps, couponWillEnd, fetchPercent = 0 } = coupon;
  const state = isTaken ? 'held' : offerState(coupon);
  const isUsable = isTaken ? isUsableNow(coupon) : coupon.couponStarted;
  const take = () => (isLoginOrNotOpen() ? onTake(coupon) : msg.emit('loginModal:toggleVisible'));
  return (
    <View style={styles.row}>
      <CouponCard
        coupon={coupon}
        kind={couponTypeTexts[coupon.couponType]}
        place={storeScopeText(coupon, maps.storeMap?.[String(coupon.storeId)])}
        scope={`限${offeredScopeText(coupon, maps)}可用`}
        validity={validityText(coupon)}
        mark={couponWillEnd ? '即将过期' : time === undefined ? '' : '限时领取'}
        state={{ left: time === undefined ? `已抢${Math.round(fetchPercent * 100)}%` : `即将结束 ${time}`, held: '已领取', soldOut: '已抢光' }[state]}
        isOff={state === 'soldOut'}
      >
        {state === 'held' ? (
          <PillButton text={isUsable ? '立即使用' : '查看可用商品'} onClick={() => goTo('CouponPromotion', { couponId, activityId })} />
        ) : null}
        {state === 'left' ? <PillButton text="领取" isMain onClick={take} /> : null}
      </CouponCard>
    </View>
  );
};

/** Goes when its activity is over. */
const EndingOffer = (props: Props) => {
  const time = usePresent(() => timeToTake(props.coupon, passed(props.coupon)));
  return time === undefined ? null : <Offer {...props} time={time} />;
};

/** A coupon on offer. */
export const OfferRow = (props: Props) => {
  const { coupon, isTaken } = props;
  return coupon.activityWillEnd && !isTaken && offerState(coupon) === 'left' ? <EndingOffer {...props} /> : <Offer {...props} />;
};

const styles = StyleSheet.create({
  row: { marginTop: theme.space.md, marginHorizontal: theme.space.md },
});
