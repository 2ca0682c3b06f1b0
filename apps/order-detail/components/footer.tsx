import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';

import type { TradeVO } from '../../../api/orders/records';
import { tailPhase, type OrderAction } from '../../../api/orders/rules';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { shopNow } from '../../../core/shop-time';
import { useClockReady } from '../../../zokit/basic/clock-ready';
import { usePresent } from '../../../zokit/basic/present';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { BarWait, BottomBar } from '../../../zokit/page/bottom-bar';
import { operationsQL } from '../actor';
import type { OrderDetailStore } from '../store';

interface TailProps {
  tradeState: TradeVO['tradeState'];
  onPay: () => unknown;
  onPhaseOver: () => void;
}

/** Pays the balance of a booking sale, in its time. */
const TailBar = ({ tradeState, onPay, onPhaseOver }: TailProps) => {
  const isClockReady = useClockReady();
  const phase = usePresent(() => (isClockReady ? tailPhase(tradeState, shopNow()) : undefined));
  const before = useRef(phase);
  const phaseOver = useEffectEvent(onPhaseOver);
  useEffect(() => {
    if (before.current && before.current !== phase) phaseOver();
    before.current = phase;
  }, [phase]);
  if (!isClockReady) return null;
  if (phase === 'over') {
    return (
      <BottomBar>
        <BarWait>尾款支付时间已过</BarWait>
      </BottomBar>
    );
  }
  const { tailStartTime, tailEndTime } = tradeState ?? {};
  if (phase === 'soon') {
    return (
      <BottomBar>
        <BarWait>
          <ShopCountDown until={tailStartTime!} showTimeDays />
          {' 后支付尾款'}
        </BarWait>
      </BottomBar>
    );
  }
  return (
    <BottomBar buttons={[{ text: '支付尾款', onClick: onPay }]}>
      {tailEndTime ? (
        <Text style={styles.time}>
          <ShopCountDown until={tailEndTime} showTimeDays style={styles.left} />
          {' 后关闭尾款支付通道'}
        </Text>
      ) : null}
    </BottomBar>
  );
};

const weak: readonly OrderAction[] = ['取消订单'];

export const OrderDetailFooter = Relax(
  ({ relaxProps: { detail, operations, runAction, refresh } }) => {
    if (operations.includes('支付尾款')) {
      return <TailBar tradeState={detail.tradeState} onPay={() => runAction('支付尾款')} onPhaseOver={() => void refresh()} />;
    }
    if (!operations.length) return null;
    return <BottomBar buttons={operations.map((text) => ({ text, isSecond: weak.includes(text), onClick: () => runAction(text) }))} />;
  },
  relaxed<OrderDetailStore>()({ detail: 'detail', operations: operationsQL, runAction: noop, refresh: noop }),
);

const styles = StyleSheet.create({
  time: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  left: { color: theme.color.price },
});
