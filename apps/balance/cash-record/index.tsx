/*
 * Lists the customer's applications to withdraw money under tabs by state, where a row leads to
 * its details and may offer to cancel. The store keeps the chosen tab's key, which selects the
 * form the list sends as its parameters. The list in turn hands the store two functions, one to
 * load the tab anew and one to renew after a cancellation. They travel through `keepReload`, so
 * the store can act on the list without holding its rows.
 */
import { StyleSheet, Text, View } from 'react-native';

import { customerDrawCashController } from '../../../api/payment/operations';
import type { CustomerDrawCashVO, WithdrawalPageRequest } from '../../../api/payment/records';
import { mayCancelWithdrawal, withdrawalStateText } from '../../../api/payment/rules';
import { theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { Actor, noop, Relax, relaxed, Store, StoreProvider } from '../../../core/quorra';
import { addZero, formatDate } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { PillButton } from '../../../zokit/basic/pill-button';
import { Tabs } from '../../../zokit/basic/tabs';
import { Touch } from '../../../zokit/basic/touch';
import { ZoListView } from '../../../zokit/list/list-view';
import { tellRefusal } from '../../../zokit/list/paged-rows';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Page } from '../../../zokit/page/page';
import { cancelIfSure } from '../cancel';

type Form = Omit<WithdrawalPageRequest, 'pageNum' | 'pageSize'>;

/**
 * The first tab sends this as it is; the others spread it and override single fields, so a field
 * added here reaches them all.
 */
const all: Form = { auditStatus: null, finishStatus: null, customerOperateStatus: null };

/**
 * Each key has to equal its place in this array, since `Records` takes the form by
 * `tabs[selected]`. The narrower tabs ask for `customerOperateStatus` 0, which leaves out
 * cancelled applications, whose value is 1.
 */
const tabs: readonly { key: number; label: string; form: Form }[] = [
  { key: 0, label: '全部', form: all },
  { key: 1, label: '待审核', form: { ...all, customerOperateStatus: 0, auditStatus: 0 } },
  { key: 2, label: '已打回', form: { ...all, customerOperateStatus: 0, auditStatus: 1 } },
  { key: 3, label: '已完成', form: { ...all, customerOperateStatus: 0, finishStatus: 1 } },
];

class CashRecordActor extends Actor<{ key: number }> {
  defaultState() {
    return { key: 0 };
  }
}

class CashRecordStore extends Store<CashRecordActor> {
  /**
   * These do nothing until the list has handed over its own functions, so an early press on a tab
   * does no harm.
   */
  private reload: () => void = () => undefined;
  private renew: () => unknown = () => undefined;

  bindActor() {
    return [new CashRecordActor()];
  }

  /**
   * Assigned by name: the parameters have to be called like the two fields.
   */
  keepReload(reload: () => void, renew: () => unknown): void {
    Object.assign(this, { reload, renew });
  }

  /** Another press on the tab in sight loads it anew. */
  onTabChange(key: number): void {
    // With another tab the key alone changes; the list then gets that tab's form as new
    // parameters.
    if (key === this.state().key) this.reload();
    else this.set({ key });
  }

  cancelDrawCash(id: string): Promise<boolean> {
    // The arrow looks up `renew` when it is called, so the function the list handed over last is
    // used, even if it changed while the customer was being asked.
    return cancelIfSure(this, id, () => this.renew());
  }
}

/**
 * Keyed by the very words `withdrawalStateText` returns. A state that is not listed gets the pale
 * text colour in `renderRow`, and so would one whose wording changed there but not here.
 */
const colors: Readonly<Record<string, string>> = { 待审核: theme.color.main, 已打回: theme.color.danger };

/**
 * Stands outside the component and gets `cancelDrawCash` through the list's `extraData`, so it is
 * the same function at each render.
 */
const renderRow = (one: CustomerDrawCashVO, { cancelDrawCash }: Pick<CashRecordStore, 'cancelDrawCash'>) => {
  const { drawCashId, drawCashNo, drawCashSum, applyTime } = one;
  const state = withdrawalStateText(one);
  return (
    <Card>
      <Touch role="link" onPress={() => dealNotLogin('CashDetail', { drawCashId })} style={styles.row}>
        <View style={styles.facts}>
          <Text allowFontScaling={false} style={styles.sum}>
            <Text style={{ fontSize: theme.font.md }}>¥ </Text>
            {addZero(drawCashSum)}
          </Text>
          <Text style={styles.note}>{drawCashNo}</Text>
          <Text style={styles.note}>{applyTime ? formatDate(applyTime) : ''}</Text>
        </View>
        <Text allowFontScaling={false} style={[styles.state, { color: colors[state] ?? theme.color.textThird }]}>
          {state}
        </Text>
      </Touch>
      {mayCancelWithdrawal(one) ? (
        <View style={styles.action}>
          <PillButton text="取消申请" onClick={() => cancelDrawCash(drawCashId)} />
        </View>
      ) : null}
    </Card>
  );
};

/**
 * The relaxed `key` is renamed to `selected`, as it is both the tab's key and the place of its
 * form. The list gets `keepReload` as `toRefresh`, which is how the store comes by its functions.
 */
const Records = Relax(
  ({ relaxProps: { key: selected, keepReload, onTabChange, cancelDrawCash } }) => (
    <>
      <Tabs tabs={tabs} selected={selected} onSelect={onTabChange} />
      <ZoListView<CustomerDrawCashVO, unknown, Pick<CashRecordStore, 'cancelDrawCash'>>
        url={customerDrawCashController.page.path}
        params={tabs[selected]!.form}
        keyProps="drawCashId"
        isFreshOnReturn
        toRefresh={keepReload}
        onDataReached={tellRefusal}
        extraData={{ cancelDrawCash }}
        renderRow={renderRow}
        renderEmpty={() => <ZOEmpty emptyImg="wallet-outline" desc="您暂时还没有提现申请哦" />}
        endSpace={theme.space.md}
      />
    </>
  ),
  relaxed<CashRecordStore>()({ key: 'key', keepReload: noop, onTabChange: noop, cancelDrawCash: noop }),
);

/** The customer's applications to withdraw money. */
export default StoreProvider(CashRecordStore)(() => (
  <Page title="提现记录">
    <Records />
  </Page>
));

/**
 * The minimum height of 70 for the facts is the sum's line of 30, two notes of 18 and two gaps of
 * 2. Whoever changes one of these line heights has to change it too, or a row without a time gets
 * shorter.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: theme.space.md, padding: theme.space.lg },
  // Holds the place of an application's time, too: the button lies over the row's lower end.
  facts: { flex: 1, gap: 2, minHeight: 70 },
  sum: { fontSize: theme.font.xxl, lineHeight: 30, fontWeight: '700', color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  state: { fontSize: theme.font.md, lineHeight: 30 },
  // Beside the row's own press area, not in it: a screen reader could not reach it there.
  action: { position: 'absolute', right: theme.space.lg, bottom: theme.space.md },
});
