/*
 * Shows the sales figures of the chosen range: a card with the two totals, and below it a row for
 * each day or month. The figures come from saleData in the page's state, which the actions clear
 * whenever another range is chosen, so old rows don't stand under a new heading. LatePart decides
 * between waiting, retry and figures, and Figures is rendered just for the last of these.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Performance } from '../../../../api/distribution/performance';
import { theme } from '../../../../core/layout';
import { addZero } from '../../../../core/util';
import { Card } from '../../../../zokit/basic/card';
import { ZOEmpty } from '../../../../zokit/page/empty';
import { LatePart } from '../../../../zokit/page/late-part';
import { useActions, usePage } from '../actions';

/**
 * Puts the sign before what addZero makes of the amount: 7 gives ￥7.00.
 */
const yuan = (value?: number): string => `￥${addZero(value)}`;

interface SumProps {
  label: string;
  value?: number;
}

const Sum = ({ label, value }: SumProps) => (
  <View style={styles.sum}>
    <Text allowFontScaling={false} style={styles.note}>
      {label}
    </Text>
    <Text allowFontScaling={false} style={styles.total}>
      {yuan(value)}
    </Text>
  </View>
);

/**
 * The rows carry either a day or a month, so the date falls back from targetDate to targetMonth.
 * That text is the row's key as well and has to differ from row to row. A missing list counts as
 * empty: the totals still show, with the empty notice in place of the rows. The dividing line is
 * drawn above each row but the first.
 */
const Figures = ({ dataList = [], totalSaleAmount, totalCommission }: Performance) => (
  <>
    <Card style={styles.totals}>
      <Text allowFontScaling={false} style={styles.title}>
        合计业绩
      </Text>
      <View style={styles.sums}>
        <Sum label="销售额" value={totalSaleAmount} />
        <Sum label="返利" value={totalCommission} />
      </View>
    </Card>
    {dataList.length ? (
      <Card>
        {dataList.map(({ targetDate, targetMonth, saleAmount, commission }, place) => (
          <View key={targetDate ?? targetMonth} style={[styles.row, place > 0 && styles.divided]}>
            <Text allowFontScaling={false} style={styles.date}>
              {targetDate ?? targetMonth}
            </Text>
            <Text allowFontScaling={false} style={styles.amount}>
              {yuan(saleAmount)}
            </Text>
            <Text allowFontScaling={false} style={styles.amount}>
              {yuan(commission)}
            </Text>
          </View>
        ))}
      </Card>
    ) : (
      <ZOEmpty emptyImg="bar-chart-outline" desc="暂无销售业绩" />
    )}
  </>
);

/** What was sold in the chosen range, and nothing until that is there. */
export const SalesList = () => {
  // Undefined means still on the way, null that the figures could not be had. Null is therefore
  // not the same as an empty list: it leads to the retry, not to the notice that nothing was sold.
  const saleData = usePage(({ main }) => main.saleData);
  // The retry is querySalesList and not renew, because it sets saleData back to undefined first,
  // so the failure makes way for waiting. It takes the range from the state, so nothing has to be
  // passed.
  const { querySalesList } = useActions();
  return (
    <ScrollView contentContainerStyle={styles.list}>
      <LatePart value={saleData} onRetry={querySalesList} height={240}>
        {(figures) => <Figures {...figures} />}
      </LatePart>
    </ScrollView>
  );
};

/**
 * Date and amounts have flex 1 each, so every row splits into the same three columns and the
 * amounts line up below one another.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: theme.space.xl },
  totals: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space.md, padding: theme.space.lg },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  // Below the title where large sums leave no room beside it.
  sums: { flexGrow: 1, flexDirection: 'row', justifyContent: 'space-around', gap: theme.space.md },
  sum: { alignItems: 'center', gap: theme.space.xs },
  note: { fontSize: theme.font.sm, color: theme.color.textSecond },
  total: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: theme.touch, paddingHorizontal: theme.space.lg },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  date: { flex: 1, fontSize: theme.font.md, color: theme.color.textSecond },
  amount: { flex: 1, fontSize: theme.font.md, textAlign: 'right', color: theme.color.text },
});
