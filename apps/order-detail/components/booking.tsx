import { StyleSheet, Text, View } from 'react-native';

import { pointsMoney } from '../../../api/orders/sums';
import { arePointsMoney } from '../../../api/points/rules';
import { theme } from '../../../core/layout';
import { add, sub } from '../../../core/money';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { addZero, formatMonthMinZh } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Fact } from '../../../zokit/basic/fact';
import { OrderWrapper } from '../../../zokit/biz/order-wrapper';
import { PointsBox } from '../../../zokit/checkout/points-box';
import { FormSelect } from '../../../zokit/form/form';
import { isTailOpenQL, tailSumsQL } from '../actor';
import type { OrderDetailStore } from '../store';

const LATER = '尾款阶段可用';

const TailPoints = Relax(
  ({ relaxProps: { pointConfig, totalPoint, sums, showPoint, integralInput, changeSwitch, setUsePoint } }) => {
    if (!arePointsMoney(pointConfig)) return null;
    const least = Number(pointConfig?.overPointsAvailable ?? 0);
    return (
      <PointsBox
        held={totalPoint}
        most={sums.maxPoint}
        lacks={totalPoint < least ? least : undefined}
        isOn={showPoint}
        typed={integralInput}
        used={sums.usePoint}
        onSwitch={changeSwitch}
        onType={setUsePoint}
      />
    );
  },
  relaxed<OrderDetailStore>()({
    pointConfig: 'pointConfig',
    totalPoint: 'totalPoint',
    sums: tailSumsQL,
    showPoint: 'showPoint',
    integralInput: 'integralInput',
    changeSwitch: noop,
    setUsePoint: noop,
  }),
);

/** An amount with what it means below it. */
const Payment = ({ amount, note, isNoteStrong }: { amount: string; note: string; isNoteStrong?: boolean }) => (
  <View style={styles.payment}>
    <Text style={styles.amount}>{amount}</Text>
    <Text style={[styles.note, isNoteStrong && { color: theme.color.price }]}>{note}</Text>
  </View>
);

/** Deposit and balance of a booking sale, and what the balance is paid with. */
export const BookingAmounts = Relax(
  ({ relaxProps: { detail, isTailOpen, sums, useCoupons } }) => {
    const { tradePrice, tradeState, tailNoticeMobile } = detail;
    const shown = OrderWrapper(detail);
    const isBeforeDeposit = shown.orderState() === '待支付定金';
    const couponTotal = isTailOpen ? sums.couponTotal : tradePrice?.couponPrice;
    const chosenOff = isTailOpen ? add(sums.couponTotal, pointsMoney(sums.usePoint)) : 0;
    return (
      <Card style={styles.card}>
        <Fact label="商品金额">¥{shown.goodsPrice()}</Fact>
        <Fact label="支付/配送">在线支付/快递配送</Fact>
        {isTailOpen ? (
          <>
            <FormSelect label="优惠券" selected={{ value: `￥${addZero(couponTotal)}` }} onPress={() => void useCoupons()} />
            <TailPoints />
          </>
        ) : (
          <>
            <Fact label="优惠券">{isBeforeDeposit ? LATER : `￥${addZero(couponTotal)}`}</Fact>
            <Fact label="使用积分">{isBeforeDeposit ? LATER : (tradePrice?.points ?? 0)}</Fact>
          </>
        )}
        <Fact label="配送费用">¥{shown.deliveryPrice()}</Fact>
        <Fact label="尾款通知手机号">{tailNoticeMobile}</Fact>
        <Fact label="定金">
          <Payment amount={`-¥${addZero(tradePrice?.earnestPrice)}`} note={`定金膨胀¥ ${addZero(tradePrice?.swellPrice)}`} isNoteStrong />
        </Fact>
        <Fact label="尾款">
          <Payment
            amount={`¥${addZero(Math.max(0, sub(tradePrice?.tailPrice, chosenOff)))}`}
            note={tradeState?.tailStartTime ? `${formatMonthMinZh(tradeState.tailStartTime)}开始支付尾款` : ''}
          />
        </Fact>
      </Card>
    );
  },
  relaxed<OrderDetailStore>()({ detail: 'detail', isTailOpen: isTailOpenQL, sums: tailSumsQL, useCoupons: noop }),
);

const styles = StyleSheet.create({
  card: { paddingVertical: theme.space.sm },
  payment: { alignItems: 'flex-end' },
  amount: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
