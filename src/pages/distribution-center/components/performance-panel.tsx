import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { PerformanceByDayVO } from '../../../../api/distribution/performance';
import { cache } from '../../../../core/cache';
import { theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { storage } from '../../../../core/storage';
import { addZero, fmoney } from '../../../../core/util';
import { Card } from '../../../../zokit/basic/card';
import { Icon } from '../../../../zokit/basic/icon';
import { Touch } from '../../../../zokit/basic/touch';
import { CentreTitle } from '../../../../zokit/distribution/title';
import { LatePart } from '../../../../zokit/page/late-part';
import { useActions, usePage } from '../actions';

/** Whether sales are shown in figures, as this device remembers; undefined until that is known. */
function useShowFlag() {
  const [showFlag, setShowFlag] = useState<boolean>();
  useEffect(() => {
    const shown = (stored: string | null) => setShowFlag(stored === null || stored === 'true');
    storage.getItem(cache.MY_PERFORMANCE).then(shown, () => shown(null));
  }, []);
  const change = () => {
    setShowFlag(!showFlag);
    storage.setItem(cache.MY_PERFORMANCE, String(!showFlag)).catch(() => undefined);
  };
  return { showFlag, change };
}

const amount = (value?: number): string => `￥${addZero(value)}`;

interface SalesProps {
  period: string;
  sales?: Partial<PerformanceByDayVO> | null;
  isShown: boolean;
  onRetry: () => unknown;
}

const Sales = ({ period, sales, isShown, onRetry }: SalesProps) => (
  <LatePart value={isShown ? sales : {}} onRetry={onRetry} height={ROW}>
    {({ saleAmount, commission }) => (
      <Touch onPress={() => goTo('SalesPerform')} style={styles.row}>
        <Figure label={`${period}销售额`} text={isShown ? amount(saleAmount) : '***'} />
        <Figure label={`${period}预估收益`} text={isShown ? amount(commission) : '***'} />
      </Touch>
    )}
  </LatePart>
);

const Figure = ({ label, text }: { label: string; text: string }) => (
  <View style={styles.figure}>
    <Text allowFontScaling={false} numberOfLines={1} adjustsFontSizeToFit style={styles.amount}>
      {text}
    </Text>
    <Text allowFontScaling={false} style={styles.label}>
      {label}
    </Text>
  </View>
);

const Balance = () => {
  const balance = usePage(({ main }) => main.customerBalance);
  const { loads } = useActions();
  return (
    <View style={styles.band}>
      <LatePart value={balance} onRetry={loads.balance} height={theme.touch}>
        {({ accountBalanceTotal }) => (
          <Text allowFontScaling={false} numberOfLines={1} style={styles.balance}>
            账户金额：<Text style={styles.balanceAmount}>￥{fmoney(accountBalanceTotal, 2)}</Text>
          </Text>
        )}
      </LatePart>
      <Touch onPress={() => goTo('BalanceCash')} style={styles.cash}>
        <Text allowFontScaling={false} style={styles.cashText}>
          立即提现
        </Text>
        <Icon name="chevron-forward" size={14} color={theme.color.mainDark} />
      </Touch>
    </View>
  );
};

/** What was sold and earned, and what is there to be paid out. */
export const PerformancePanel = () => {
  const { yesterday, month } = usePage(({ main }) => ({ yesterday: main.yesterdayPerformance, month: main.monthPerformance }));
  const { loads } = useActions();
  // Hidden figures must not flash up.
  const { showFlag = false, change } = useShowFlag();
  return (
    <Card>
      <CentreTitle text="我的销售业绩" more="推广订单" onPress={() => goTo('CustomerOrderList')}>
        <Touch aria-label={showFlag ? '隐藏业绩' : '显示业绩'} reach={12} onPress={change}>
          <Icon name={showFlag ? 'eye-outline' : 'eye-off-outline'} size={20} color={theme.color.textSecond} />
        </Touch>
      </CentreTitle>
      <Sales period="昨日" sales={yesterday} isShown={showFlag} onRetry={loads.yesterday} />
      <Sales period="本月" sales={month} isShown={showFlag} onRetry={loads.month} />
      <Balance />
    </Card>
  );
};

const ROW = 64;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: ROW, alignItems: 'center' },
  figure: { flex: 1, alignItems: 'center', gap: theme.space.xs, paddingHorizontal: theme.space.sm },
  amount: { fontSize: theme.font.xl, lineHeight: 24, fontWeight: '700', color: theme.color.text },
  label: { fontSize: theme.font.sm, color: theme.color.textSecond },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: theme.touch,
    marginTop: theme.space.sm,
    paddingHorizontal: theme.space.lg,
    backgroundColor: theme.color.mainLight,
  },
  balance: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.textSecond },
  balanceAmount: { fontWeight: '700', color: theme.color.mainDark },
  cash: { flexDirection: 'row', alignItems: 'center', height: theme.touch },
  cashText: { fontSize: theme.font.md, color: theme.color.mainDark },
});
