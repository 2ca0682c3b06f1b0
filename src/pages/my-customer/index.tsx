/*
 * Lists the people a customer has brought in, under up to three tabs with a total above the rows.
 * The tab in main picks an entry of lists, and that gives the address, row key and texts of the
 * list. Each answer goes to fetchFriends, which puts the total into main, where CustomerTotal
 * reads it. A tab named by the route is set on opening.
 */
import { StyleSheet, Text, View } from 'react-native';

import { inviteCustomerRecordController } from '../../../api/distribution/operations';
import type { InviteCustomerRecordVO, MyCustomerVO } from '../../../api/distribution/performance';
import type { Page as PageOf } from '../../../api/page';
import { config } from '../../../core/config';
import type { ResponseEnvelope } from '../../../core/fetch';
import { theme } from '../../../core/layout';
import { dealNotLogin, useCustomer } from '../../../core/login-state';
import type { PageParams } from '../../../core/pages';
import { part, reducerPage } from '../../../core/reducer-page';
import { Tabs } from '../../../zokit/basic/tabs';
import { CustomerRow, InviteeRow } from '../../../zokit/distribution/customer-row';
import { ZoListView } from '../../../zokit/list/list-view';
import { ZOEmpty } from '../../../zokit/page/empty';
import { HeaderAction } from '../../../zokit/page/header-action';
import { Page } from '../../../zokit/page/page';

type TabKey = NonNullable<PageParams['MyCustomer']['tab']>;
/**
 * The first two tabs bring invitation records, the third customers; renderRow tells them apart.
 */
type Row = InviteCustomerRecordVO | MyCustomerVO;

interface MyCustomerState {
  readonly tab: TabKey;
  /** Of the tab's list; empty until that has told. */
  readonly totalNum: number | '';
}

/**
 * The total begins as an empty text and not 0, which would claim that there is nobody.
 */
const initial: MyCustomerState = { tab: '1', totalNum: '' };

const { page, usePage, useActions, useOpening } = reducerPage('MyCustomer', { main: part(initial) }).actions((run, state) => ({
  changeTab(tab: TabKey): void {
    // Choosing the same tab again does nothing: its list would not be mounted anew, so a cleared
    // total could stay blank.
    if (tab !== state().main.tab) run.set({ main: { tab, totalNum: '' } });
  },
  /** Gets each answer of the list, refusals too. */
  fetchFriends({ code, context }: ResponseEnvelope<PageOf<Row> | undefined>): void {
    // A refusal leaves the total as it was; a success without context counts as 0.
    if (code === config.SUCCESS_CODE) run.set({ main: { totalNum: context?.totalElements ?? 0 } });
  },
}));

const { pageInviteCustomer, pageValidInvite, pageMyCustomer } = inviteCustomerRecordController;

/**
 * Everything that differs between the tabs. keyProps must name a field that the rows of that
 * address have: recordId for invitations, customerId for customers.
 */
const lists = {
  '1': { label: '邀新人数', url: pageInviteCustomer.path, keyProps: 'recordId', empty: '您还没有邀请好友哦' },
  '2': { label: '有效邀新', url: pageValidInvite.path, keyProps: 'recordId', empty: '您还没有有效邀新哦' },
  '3': { label: '我的顾客', url: pageMyCustomer.path, keyProps: 'customerId', empty: '您还没有顾客哦' },
} as const;

/**
 * The keys are written out to fix their order and keep their exact types; the page cuts this array
 * by position.
 */
const tabs = (['1', '2', '3'] as const).map((key) => ({ key, label: lists[key].label }));

/**
 * Decided by the field, not by the tab: a row with a recordId is an invitation, any other a
 * customer.
 */
const renderRow = (row: Row) =>
  'recordId' in row ? (
    <InviteeRow friend={row} />
  ) : (
    <CustomerRow {...row} name={row.customerName} img={row.headImg} since="首单时间：" time={row.firstOrderTime} />
  );

/**
 * Reads the total from the store by itself, so the list's header needs nothing but the label.
 */
const CustomerTotal = ({ label }: { label: string }) => (
  <View style={styles.total}>
    <Text allowFontScaling={false} style={styles.number}>
      {usePage(({ main }) => main.totalNum)}
    </Text>
    <Text allowFontScaling={false} style={styles.label}>
      {label}
    </Text>
  </View>
);

const CustomerList = () => {
  const tab = usePage(({ main }) => main.tab);
  const { fetchFriends } = useActions();
  const { label, url, keyProps, empty } = lists[tab];
  return (
    <ZoListView<Row, PageOf<Row>>
      // Each tab has a list of its own: the rows of another one would be drawn by its rules.
      key={tab}
      url={url}
      params={{ tab }}
      keyProps={keyProps}
      onDataReached={fetchFriends}
      renderHeader={() => <CustomerTotal label={label} />}
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="people-outline" desc={empty} />}
    />
  );
};

/** Whom the customer has brought to the shop. */
export default page(
  () => {
    const tab = usePage(({ main }) => main.tab);
    const { changeTab } = useActions();
    // Whoever is no distributor sees the first two tabs; slice(0, 2) drops the customers, so that
    // tab has to stay last in the array.
    const { isDistributor } = useCustomer();
    return (
      <Page title="我的用户" opening={useOpening()} renderRight={() => <HeaderAction isPlain text="排行榜" onPress={() => dealNotLogin('SalesRank')} />}>
        <Tabs tabs={isDistributor ? tabs : tabs.slice(0, 2)} selected={tab} onSelect={changeTab} />
        <CustomerList />
      </Page>
    );
  },
  ({ changeTab }, { tab }: PageParams['MyCustomer']) => {
    // Made a text first, so a 2 and a '2' both open the second tab; without a tab it is empty and
    // matches no key.
    const key = String(tab ?? '');
    // Looks at own keys only, so a word like toString, which every object inherits, doesn't pass
    // for a tab.
    if (Object.hasOwn(lists, key)) changeTab(key as TabKey);
  },
);

/**
 * The number has a fixed height of 40, so the rows below don't jump while the total is still
 * empty.
 */
const styles = StyleSheet.create({
  total: { alignItems: 'center', gap: theme.space.xs, paddingVertical: theme.space.lg, backgroundColor: theme.color.card },
  number: { height: 40, fontSize: 32, lineHeight: 40, fontWeight: '700', color: theme.color.text },
  label: { fontSize: theme.font.sm, color: theme.color.textSecond },
});
