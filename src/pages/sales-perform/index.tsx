/*
 * Puts together a distributor's sales page: tabs for days or months, the date bar, the figures
 * with the month menu over them, and the rules dialog. The parts don't pass values to one another
 * but meet in the state and actions of the page. On loading it asks for the figures and the rule,
 * and its last callback renews the figures without clearing those in sight.
 */
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { useAction } from '../../../zokit/basic/action';
import { Icon } from '../../../zokit/basic/icon';
import { Tabs } from '../../../zokit/basic/tabs';
import { Touch } from '../../../zokit/basic/touch';
import { RulesDialog } from '../../../zokit/biz/rules-dialog';
import { HeaderAction } from '../../../zokit/page/header-action';
import { Page } from '../../../zokit/page/page';
import { page, useActions, usePage } from './actions';
import { SalesDateBar, SalesMonthDropDown } from './components/date-bar';
import { SalesList } from './components/sales-list';

/**
 * The keys are the values of salesTab itself. The const assertion keeps them as literals, so a
 * selected key fits changeTab.
 */
const tabs = [
  { key: 'day', label: '日销售业绩' },
  { key: 'month', label: '月销售业绩' },
] as const;

const Title = () => {
  // A rule that didn't come with the page is asked for on the press, and busy marks the button
  // meanwhile.
  const { busy, run } = useAction(useActions().showRule);
  return (
    <View style={styles.head}>
      <Text role="heading" aria-level={1} allowFontScaling={false} style={styles.title}>
        我的销售业绩
      </Text>
      <Touch aria-label="规则说明" aria-busy={busy} reach={12} onPress={() => void run()}>
        <Icon name="help-circle-outline" size={18} color={theme.color.textThird} />
      </Touch>
    </View>
  );
};

const Rule = () => {
  // The dialog can't open on a rule that is still missing: showRule sets ruleFlag only once the
  // rule is a string, be it an empty one.
  const { ruleFlag, rule } = usePage(({ main }) => ({ ruleFlag: main.ruleFlag, rule: main.rule }));
  const { init } = useActions();
  return <RulesDialog visible={ruleFlag} html={rule} onClose={() => init({ main: { ruleFlag: false } })} />;
};

/** What a distributor has sold and earned, day by day or month by month. */
export default page(
  () => {
    // The date bar goes with the days alone, as the query by month takes no range. Changing tabs
    // also resets the range to the last 7 days and shuts the menu.
    const salesTab = usePage(({ main }) => main.salesTab);
    const { changeTab } = useActions();
    return (
      <>
        <Page renderTitle={() => <Title />} renderRight={() => <HeaderAction isPlain text="排行榜" onPress={() => goTo('SalesRank')} />}>
          <Tabs tabs={tabs} selected={salesTab} onSelect={(key) => void changeTab(key)} />
          {salesTab === 'day' ? <SalesDateBar /> : null}
          <View style={{ flex: 1 }}>
            <SalesList />
            <SalesMonthDropDown />
          </View>
        </Page>
        <Rule />
      </>
    );
  },
  ({ load }) => load(),
  ({ renew }) => renew(),
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  title: { fontSize: theme.font.xl, color: theme.color.text },
});
