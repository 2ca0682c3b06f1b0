import { StyleSheet, Text } from 'react-native';

import type { TradeVO } from '../../../api/orders/records';
import type { OrderAction } from '../../../api/orders/rules';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { useClockAhead } from '../../../zokit/basic/clock-ahead';
import { usePresent } from '../../../zokit/basic/present';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { operationsQL } from '../actor';
import type { OrderDetailStore } from '../store';
import { tailPhase } from '../tail';

interface TailProps {
  tradeState: TradeVO['tradeState'];
  onPay: () => unknown;
  onPhaseOver: () => void;
}

/** Pays the balance of a booking sale, in its time. */
const TailBar = ({ tradeState, onPay, onPhaseOver }: TailProps) => {
  const ahead = useClockAhead();
  const phase = usePresent(() => (ahead === undefined ? undefined : tailPhase(tradeState, Date.now() + ahead)));
  if (ahead === undefined || phase === 'over') return null;
  const until = phase === 'soon' ? tradeState?.tailStartTime : tradeState?.tailEndTime;
  return (
    <BottomBar buttons={phase === 'soon' ? [] : [{ text: '支付尾款', onClick: onPay }]}>
      {until ? (
        <Text style={phase === 'soon' ? styles.wait : styles.time}>
          <ShopCountDown until={until} ahead={ahead} showTimeDays style={phase === 'soon' ? null : styles.left} overHandler={onPhaseOver} />
          {phase === 'soon' ? '后支付尾款' : '后关闭尾款支付通道'}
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
  wait: {
    overflow: 'hidden',
    borderRadius: theme.touch / 2,
    textAlign: 'center',
    fontSize: theme.font.md,
    lineHeight: theme.touch,
    color: theme.color.textSecond,
    backgroundColor: theme.color.fill,
  },
  left: { color: theme.color.price },
});
