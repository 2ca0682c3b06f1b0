import { useEffect, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { AppointmentSaleVO, BookingSaleVO } from '../../../api/goods/records';
import { isDeposit } from '../../../api/goods/rules';
import type { FlashSaleGoodsVO } from '../../../api/marketing/records';
import { sceneEnd } from '../../../api/marketing/rules';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { momentOf, shopNow } from '../../../core/shop-time';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon } from '../../../zokit/basic/icon';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import type { Sale } from '../sale';
import type { GoodsDetailStore } from '../store';

interface BarProps {
  title: string;
  note?: ReactNode;
  children: ReactNode;
}

const Bar = ({ title, note, children }: BarProps) => (
  <Gradient colors={theme.gradient} style={styles.bar}>
    <View style={styles.title}>
      <Icon name="flash" size={20} color={theme.color.onMain} />
      <Text allowFontScaling={false} style={styles.titleText}>
        {title}
      </Text>
    </View>
    <View style={styles.right}>
      {children}
      {note ? <Text style={styles.note}>{note}</Text> : null}
    </View>
  </Gradient>
);

const clock = relaxed<GoodsDetailStore>()({ flashsaleGoods: 'flashsaleGoods', goodsInfo: 'goodsInfo', reload: noop, queryPreBuyTime: noop });
type OnClock<P> = Relaxed<typeof clock> & P;

/** Stands while a flash sale lasts, and while the shop is asked for one. */
export const FlashSaleCountDown = Relax(
  ({ relaxProps: { flashsaleGoods, reload }, flash }: OnClock<{ flash?: FlashSaleGoodsVO }>) => {
    // Another scene may follow, with other terms.
    const isOver = !flash && !!flashsaleGoods;
    useEffect(() => {
      if (isOver) void reload();
    }, [isOver, reload]);
    return (
      <Bar title="限时秒杀">
        <Text allowFontScaling={false} style={styles.text}>
          距离结束还剩
        </Text>
        {flash ? <ShopCountDown until={sceneEnd(flash)} squareStyle /> : null}
      </Bar>
    );
  },
  clock,
);

/** What an appointment sale counts down to: label, moment, and what follows the count. */
function nextOf(sale: AppointmentSaleVO, phase: Sale['phase']): readonly [label: string, until: string, after: string] {
  if (phase === '预约中') return ['距预定结束 ', sale.appointmentEndTime, ''];
  if (phase === '抢购中') return ['距抢购结束 ', sale.snapUpEndTime, ''];
  return ['', sale.snapUpStartTime, phase && ' 后开始抢购'];
}

export const AppointmentStatusBar = Relax(
  ({ relaxProps: { goodsInfo, queryPreBuyTime }, sale, phase }: OnClock<{ sale: AppointmentSaleVO; phase: Sale['phase'] }>) => {
    const [label, until, after] = nextOf(sale, phase);
    const reload = () => void queryPreBuyTime(goodsInfo.goodsInfoId);
    // Once it is over there is nothing to tell.
    if (!phase && momentOf(until) < shopNow()) return null;
    return (
      <Bar title={phase}>
        <Text allowFontScaling={false} style={styles.text}>
          {label}
          <ShopCountDown until={until} showTimeDays endHandle={reload} overHandler={reload} />
          {after}
        </Text>
      </Bar>
    );
  },
  clock,
);

export const BookingStatusBar = ({ sale }: { sale: BookingSaleVO }) => {
  const end = isDeposit(sale) ? sale.handSelEndTime : sale.bookingEndTime;
  const { bookingCount = 0 } = sale.bookingSaleGoods;
  return (
    <Bar title="预定中" note={bookingCount > 0 ? `限量发售${bookingCount}件 售完为止` : null}>
      <Text allowFontScaling={false} style={styles.text}>
        {'距预定结束 '}
        <ShopCountDown until={end ?? ''} showTimeDays />
      </Text>
    </Bar>
  );
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    minHeight: 52,
    paddingHorizontal: theme.space.lg,
    paddingVertical: theme.space.sm,
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  titleText: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.onMain },
  right: { flex: 1, alignItems: 'flex-end', gap: 2 },
  text: { fontSize: theme.font.sm, color: theme.color.onMain },
  note: { fontSize: theme.font.xs, color: theme.color.onMain },
});
