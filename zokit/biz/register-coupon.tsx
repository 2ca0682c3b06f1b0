/*
 * Keeps one dialog of newly granted coupons in step with the `registerCouponVisible` event. Each
 * mounted copy listens, but the module-wide `holder` lets only one of them take an offer; a hiding
 * event frees it again, and so does the unmounting of the copy that has it. The cross and the
 * button both go through `close`, which sends that hiding event, so the state changes in the one
 * listener.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { GrantedCoupon } from '../../api/coupons/records';
import { eachGranted, grantedValidityText, thresholdText } from '../../api/coupons/rules';
import { screenWidth, theme } from '../../core/layout';
import { msg, type MsgEvents } from '../../core/msg';
import { useMsg } from '../../core/page';
import { goTo } from '../../core/pages';
import { Gradient } from '../basic/gradient';
import { Overlay } from '../overlay/overlay';
import { Touch } from '../basic/touch';
import { DialogClose } from './dialog-close';

/**
 * Taken from the event's own payload type, so that the state can hold an event just as it comes.
 */
type Offer = MsgEvents['registerCouponVisible'][0];

/** The store home page has one of its own beside the root's; whichever opens first shows the coupons alone. */
let holder: object | undefined;

/**
 * Sent as an event, not set as state, because `holder` has to be freed along with hiding the
 * dialog; the listener does both.
 */
const close = () => msg.emit('registerCouponVisible', { visible: false });

const view = () => {
  close();
  goTo('MyCoupon');
};

/** Shows the coupons that a customer was just given. Opened by event. */
export const RegisterCoupon = () => {
  const [offer, setOffer] = useState<Offer>({ visible: false });
  // An object made per mount and compared by identity only; its content doesn't matter.
  const me = useRef({});
  useMsg('registerCouponVisible', (next) => {
    if (next.visible) {
      // With two copies mounted and nothing open, the first listener to run claims `holder`; the
      // second finds it taken, fails the comparison and stays hidden. Another offer while the
      // dialog is open goes to the same copy and replaces the first.
      holder ??= me.current;
      if (holder === me.current) setOffer(next);
    } else {
      holder = undefined;
      // The rest of the offer is kept, so title, colours and coupons don't change as the dialog
      // goes.
      setOffer({ ...offer, visible: false });
    }
  });
  useEffect(() => {
    const { current } = me;
    return () => {
      // A copy that leaves while open would otherwise go on holding the place, and another copy's
      // next offer would not show. A copy that isn't the holder must leave it alone.
      if (holder === current) holder = undefined;
    };
  }, []);

  const { visible, couponList, title, desc, isStoreModel, isShowButton } = offer;
  // `light` runs into `colour`, which goes on under the list and the foot so that the parts look
  // like one card; `dark` is for the button's label.
  const { light, colour, dark } = isStoreModel ? looks.store : looks.register;
  // The children are built on hidden renders too, so `eachGranted` also meets the missing list of
  // the first one.
  return (
    <Overlay visible={visible} place="center" label={title || '优惠券'} maskCloses={false}>
      <View style={{ alignSelf: 'center', width: WIDTH }}>
        <DialogClose size={43} style={{ alignSelf: 'flex-end', marginBottom: theme.space.sm }} onPress={close} />
        <View style={{ overflow: 'hidden', borderRadius: theme.radius.lg }}>
          <Gradient colors={[light, colour]} direction="down" style={styles.head}>
            <Text role="heading" aria-level={2} numberOfLines={1} adjustsFontSizeToFit style={styles.title}>
              {title}
            </Text>
            <Text numberOfLines={2} style={styles.desc}>
              {desc}
            </Text>
          </Gradient>
          <ScrollView style={{ maxHeight: 230, flexGrow: 0, backgroundColor: colour }} contentContainerStyle={styles.list}>
            {eachGranted(couponList as readonly GrantedCoupon[]).map((coupon, place) => (
              <Coupon key={place} coupon={coupon} />
            ))}
          </ScrollView>
          {isShowButton || isStoreModel ? (
            <View style={[styles.foot, { backgroundColor: colour }]}>
              <Touch onPress={view} style={styles.button}>
                <Text style={{ fontSize: theme.font.lg, fontWeight: '600', color: dark }}>立即查看</Text>
              </Touch>
            </View>
          ) : null}
        </View>
      </View>
    </Overlay>
  );
};

const Coupon = ({ coupon }: { coupon: GrantedCoupon }) => (
  <View style={styles.coupon}>
    <Text numberOfLines={1} adjustsFontSizeToFit style={styles.amount}>
      <Text style={{ fontSize: theme.font.md }}>￥</Text>
      {coupon.denomination ?? 0}
    </Text>
    <View style={styles.terms}>
      <Text numberOfLines={1} style={styles.rule}>
        {thresholdText(coupon)}
      </Text>
      <Text numberOfLines={2} style={styles.validity}>
        {grantedValidityText(coupon)}
      </Text>
    </View>
  </View>
);

const looks = {
  store: { light: '#3DB4F5', colour: '#008DEB', dark: '#0069B0' },
  register: { light: '#FF7A5C', colour: '#F53636', dark: '#D01F1F' },
} as const;

/**
 * Must stay above `styles`, which reads it as the module loads; the component reads it only when
 * it renders. On a screen 375 wide it is 337.5, which makes the head about 116 high and the foot
 * about 72.
 */
const WIDTH = screenWidth * 0.9;

const styles = StyleSheet.create({
  head: { height: WIDTH * 0.34286, justifyContent: 'center', gap: theme.space.xs, paddingHorizontal: theme.space.xl },
  title: { fontSize: 24, fontWeight: '700', textAlign: 'center', color: theme.color.onMain },
  desc: { fontSize: theme.font.md, lineHeight: 20, textAlign: 'center', color: theme.color.onMain },
  list: { gap: theme.space.sm, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.sm },
  foot: { height: WIDTH * 0.2143, alignItems: 'center', justifyContent: 'center' },
  button: {
    width: '70%',
    height: theme.touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius.round,
    backgroundColor: '#FFE9B8',
  },
  coupon: { flexDirection: 'row', alignItems: 'center', minHeight: 68, borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  amount: { width: '36%', paddingHorizontal: theme.space.xs, fontSize: 26, fontWeight: '700', textAlign: 'center', color: theme.color.danger },
  terms: {
    flex: 1,
    gap: theme.space.xs,
    paddingVertical: theme.space.xs,
    paddingHorizontal: theme.space.md,
    borderLeftWidth: 1,
    borderStyle: 'dashed',
    borderColor: theme.color.line,
  },
  rule: { fontSize: theme.font.md, color: theme.color.text },
  validity: { fontSize: theme.font.xs, color: theme.color.textThird },
});
