/*
 * Ranks distributors by one of four measures, with the customer's own rank above the list. A press
 * on a tab asks for that ranking, and the tab is stored together with its rows only when they
 * arrive. Until then the earlier tab and rows stay in sight with a busy sign over them. Presses
 * are numbered off by latest, so an overtaken answer changes nothing.
 */
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { distributionCustomerRankingController } from '../../../api/distribution/operations';
import type { DistributionCustomerRankingVO, RankingType } from '../../../api/distribution/performance';
import { latest } from '../../../core/latest';
import { theme } from '../../../core/layout';
import { part, reducerPage } from '../../../core/reducer-page';
import { shopDate } from '../../../core/shop-date';
import { HintBar } from '../../../zokit/basic/hint-bar';
import { Tabs, type Tab } from '../../../zokit/basic/tabs';
import { Busy } from '../../../zokit/page/busy';
import { Page } from '../../../zokit/page/page';
import { measureText } from './measure';
import { RankRow } from './rank-row';

interface SalesRankState {
  /** The measure of the rows shown. */
  readonly tab: RankingType;
  /**
   * In the order of the ranking: a row's place is its index plus 1.
   */
  readonly ranks: readonly DistributionCustomerRankingVO[];
  /**
   * Empty until a ranking has come, and also when the answer has no entry for the customer.
   */
  readonly myRank: Partial<DistributionCustomerRankingVO>;
  readonly range: string;
  readonly isLoading: boolean;
}

/**
 * Its tab is also the one that load begins with.
 */
const initial: SalesRankState = { tab: 'inviteCount', ranks: [], myRank: {}, range: '', isLoading: false };

/** As many days before today. */
const dayAgo = (count: number): string => shopDate().subtract(count, 'day').format('YYYY-MM-DD');

const { page, usePage, useActions, useOpening } = reducerPage('SalesRank', { main: part(initial) }).actions((run, state) => {
  const presses = latest();
  // Gives false only when the last press got no ranking. An overtaken one gives true, as its
  // failure no longer matters to what is shown.
  const changeTab = async (tab: RankingType): Promise<boolean> => {
    const isLast = presses();
    // Whichever press is the last clears this again. An overtaken one returns before that, so the
    // busy sign stays until the newest answer is in.
    run.set({ main: { isLoading: true } });
    const found = await run.read(distributionCustomerRankingController.getRanking.ask({ type: tab }));
    // The last press counts, however late an earlier one is answered.
    if (!isLast()) return true;
    run.set({ main: { isLoading: false } });
    // Tab, rows and own rank change in one step, because the rows are measured by the tab. If
    // nothing was found, all three stay as they were.
    if (found) run.set({ main: { tab, ranks: found.rankingVOList ?? [], myRank: found.distributionCustomerRankingVO ?? {} } });
    return !!found;
  };
  const load = (tab: RankingType): Promise<boolean> => {
    // Seven full days that end yesterday: on 2026-03-10 it reads 2026-03-03~2026-03-09. It is
    // worked out at every load, so a page left open past midnight catches up when renewed.
    run.set({ main: { range: `${dayAgo(7)}~${dayAgo(1)}` } });
    return changeTab(tab);
  };
  // Renewing keeps the measure in sight, while loading starts from the first one.
  return { changeTab, load: () => load(initial.tab), renew: () => load(state().main.tab) };
});

const tabs: readonly Tab<RankingType>[] = [
  { key: 'inviteCount', label: '邀新人数' },
  { key: 'inviteAvailableCount', label: '有效邀新' },
  { key: 'saleAmount', label: '销售额' },
  { key: 'commission', label: '预估收益' },
];

/**
 * The own row gets neither a place nor a measure from here, unlike those in the list.
 */
const MyRankBlock = ({ rank }: { rank: SalesRankState['myRank'] }) => (
  <View style={styles.mine}>
    <Text role="heading" aria-level={2} style={styles.title}>
      我的排名
    </Text>
    <RankRow rank={rank} />
  </View>
);

const RankList = () => {
  const { tab, ranks, myRank } = usePage(({ main }) => main);
  return (
    <FlatList
      // Each measure's ranking begins at its top.
      key={tab}
      data={ranks}
      keyExtractor={({ id }) => id}
      renderItem={({ item, index }) => <RankRow rank={item} place={index + 1} measure={measureText(tab, item)} />}
      ListHeaderComponent={<MyRankBlock rank={myRank} />}
      contentContainerStyle={styles.list}
    />
  );
};

/** Distributors by what they have done in the last week. */
export default page(
  () => {
    // The selected tab is that of the rows shown, so the highlight moves when the new ranking
    // arrives and not at the press. After a failure it simply stays.
    const { tab, range, isLoading } = usePage(({ main }) => ({ tab: main.tab, range: main.range, isLoading: main.isLoading }));
    const { changeTab } = useActions();
    return (
      <Page title="排行榜" opening={useOpening()}>
        <HintBar iconImg="calendar-outline" text={`最近一周内的数据排行 ${range}`} />
        <Tabs tabs={tabs} selected={tab} onSelect={(key) => void changeTab(key)} />
        <View style={{ flex: 1 }}>
          <RankList />
          {isLoading ? <Busy /> : null}
        </View>
      </Page>
    );
  },
  ({ load }) => load(),
  ({ renew }) => renew(),
);

const styles = StyleSheet.create({
  mine: { marginVertical: theme.space.md, borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  title: { paddingTop: theme.space.md, paddingHorizontal: theme.space.lg, fontSize: theme.font.md, fontWeight: '600', color: theme.color.textSecond },
  list: { paddingHorizontal: theme.space.md, paddingBottom: theme.space.xl },
});
