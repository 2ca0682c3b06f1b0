import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { AppointmentSaleVO, BookingSaleVO } from '../../../api/goods/records';
import { isDeposit } from '../../../api/goods/rules';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { momentOf, shopNow } from '../../../core/shop-time';
import { formatMonthDayZh, formatMonthMinZh } from '../../../core/util';
import { useAction } from '../../../zokit/basic/action';
import { Card } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { usePresent } from '../../../zokit/basic/present';
import { Touch } from '../../../zokit/basic/touch';
import { RulesDialog } from '../../../zokit/biz/rules-dialog';
import type { Sale } from '../sale';
import type { GoodsDetailStore } from '../store';

interface Step {
  name: string;
  dates: string;
  isLit?: boolean;
}

interface Plan {
  title: string;
  steps: readonly Step[];
  /** Place of its rules in the shop's answer. */
  rules: 0 | 1;
}

const period = (start?: string, end?: string): string => `${formatMonthMinZh(start)}~${formatMonthMinZh(end)}`;
const delivery = (day: string | undefined, isLit?: boolean): Step => ({ name: '开始发货', dates: day ? formatMonthDayZh(day) : '', isLit });

function appointmentPlan(sale: AppointmentSaleVO, phase: Sale['phase']): Plan {
  return {
    title: sale.appointmentType === 1 ? '开售后即可购买' : '开售后凭预约资格购买',
    steps: [
      { name: '预约', dates: period(sale.appointmentStartTime, sale.appointmentEndTime), isLit: !!phase },
      { name: '抢购', dates: period(sale.snapUpStartTime, sale.snapUpEndTime), isLit: phase === '抢购中' },
      delivery(sale.deliverTime),
    ],
    rules: 0,
  };
}

/** Only for a sale that can be booked now. */
function bookingPlan(sale: BookingSaleVO): Plan {
  const isAfter = (time?: string) => momentOf(time) <= shopNow();
  const last = delivery(sale.deliverTime, isAfter(sale.deliverTime));
  if (!isDeposit(sale)) {
    const paying = { name: '支付全款', dates: period(sale.bookingStartTime, sale.bookingEndTime), isLit: true };
    return { title: '预售规则', steps: [paying, last], rules: 1 };
  }
  return {
    title: '开售后凭资格预约购买',
    steps: [
      { name: '支付定金', dates: period(sale.handSelStartTime, sale.handSelEndTime), isLit: true },
      { name: '支付尾款', dates: period(sale.tailStartTime, sale.tailEndTime), isLit: isAfter(sale.tailStartTime) && !isAfter(sale.tailEndTime) },
      last,
    ],
    rules: 1,
  };
}

interface StepsProps {
  plan: Plan;
  /** Answers the rules of each kind of sale. */
  fetchRule: GoodsDetailStore['fetchRule'];
}

/** The steps of a sale one under the other, and the way to its rules. */
const Steps = ({ plan: { title, steps, rules }, fetchRule }: StepsProps) => {
  const [html, setHtml] = useState<string>();
  const { busy, run } = useAction(async () => {
    const texts = await fetchRule();
    if (texts) setHtml(texts[rules]?.content ?? '');
  });
  return (
    <Card>
      <Touch aria-busy={busy} onPress={() => void run()} style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <Icon name="help-circle-outline" size={18} color={theme.color.textThird} />
      </Touch>
      <View style={styles.steps}>
        {steps.map(({ name, dates, isLit }, place) => (
          <View key={name}>
            {place ? <View style={styles.line} /> : null}
            <View style={styles.step}>
              <Text allowFontScaling={false} style={[styles.pill, isLit && styles.lit]}>
                {name}
              </Text>
              <Text style={styles.dates}>{dates}</Text>
            </View>
          </View>
        ))}
      </View>
      <RulesDialog visible={html !== undefined} html={html} onClose={() => setHtml(undefined)} />
    </Card>
  );
};

const rules = relaxed<GoodsDetailStore>()({ fetchRule: noop });

export const AppointmentSteps = Relax(
  ({ relaxProps: { fetchRule }, sale, phase }: Relaxed<typeof rules> & { sale: AppointmentSaleVO; phase: Sale['phase'] }) => (
    <Steps plan={appointmentPlan(sale, phase)} fetchRule={fetchRule} />
  ),
  rules,
);

export const BookingSteps = Relax(({ relaxProps: { fetchRule }, sale }: Relaxed<typeof rules> & { sale: BookingSaleVO }) => {
  // Balance and delivery begin while the page is looked at.
  usePresent(() => String(bookingPlan(sale).steps.map((step) => !!step.isLit)));
  return <Steps plan={bookingPlan(sale)} fetchRule={fetchRule} />;
}, rules);

const PILL = 72;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: theme.touch, paddingHorizontal: theme.space.lg },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  steps: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg },
  step: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  line: { width: 1, height: theme.space.md, marginLeft: PILL / 2, backgroundColor: theme.color.textDisabled },
  pill: {
    width: PILL,
    overflow: 'hidden',
    borderRadius: theme.radius.round,
    textAlign: 'center',
    fontSize: theme.font.sm,
    lineHeight: 24,
    color: theme.color.textSecond,
    backgroundColor: theme.color.fill,
  },
  lit: { color: theme.color.onMain, backgroundColor: theme.color.main },
  dates: { flex: 1, fontSize: theme.font.sm, color: theme.color.textSecond },
});
