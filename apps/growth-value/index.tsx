/*
 * Shows a customer's growth value, the progress towards the next level and the list of movements
 * behind it. The card takes level, levels and rules from the store, while the list view asks its
 * own url and goes through its pages without the store. Opening the page loads the store, and
 * uncovering it refreshes what may have changed meanwhile.
 */
import { StyleSheet, View } from 'react-native';

import type { GrowthMovement } from '../../api/points/levels';
import { bossCustomerController } from '../../api/points/operations';
import { growthNumber, levelProgress, movementName } from '../../api/points/rules';
import { useInit, useUncovered } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { LevelBar } from '../../zokit/biz/level-bar';
import { MovementRow } from '../../zokit/biz/movement-row';
import { ValueCard } from '../../zokit/biz/value-card';
import { ZoListView } from '../../zokit/list/list-view';
import { tellRefusal } from '../../zokit/list/paged-rows';
import { ZOEmpty } from '../../zokit/page/empty';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Page } from '../../zokit/page/page';
import { GrowthValueStore } from './store';

/**
 * A loaded customer without a growth value shows 0, but while own is undefined or null that very
 * value goes to the card, so it can tell loading from failure.
 */
const Growth = Relax(
  ({ relaxProps: { own, levels, rules, load } }) => {
    // Stays empty until both own and levels are there. The bar is given at least 1 as missing: 250
    // stays 250, while 0 becomes 1.
    const progress = own && levels && levelProgress(levels, own);
    return (
      <ValueCard label="当前成长值" value={own && (own.customerGrowthValue ?? 0)} onRetry={load} rulesTitle="成长值规则" rules={rules}>
        {progress ? (
          <LevelBar isOnDark progress={progress} missing={progress.missing > 0 ? progress.missing : 1}>
            当前等级{'\u00a0'}
            {own.customerLevelName}
          </LevelBar>
        ) : (
          // One retry is enough where both are missing.
          <View style={styles.room}>{own && levels === null ? <LoadFailed isLine isOnDark onRetry={load} /> : null}</View>
        )}
      </ValueCard>
    );
  },
  relaxed<GrowthValueStore>()({ own: 'own', levels: 'levels', rules: 'rules', load: noop }),
);

/**
 * Movements count as gains here, so the plus sign is fixed; a row without a value reads +0.
 */
const renderRow = (row: GrowthMovement) => (
  <MovementRow title={movementName(row.serviceType)} note={growthNumber(row)} time={row.opTime} amount={`+${row.growthValue ?? 0}`} isGain />
);

/** What the customer has earned towards the next member level. */
export default StoreProvider(GrowthValueStore)(({ store }: { store: GrowthValueStore }) => {
  // What could not be had comes with the next login; the card offers a retry itself.
  useInit(() => store.init());
  // Asks again for level and levels, not for the rules, which init alone loads.
  useUncovered(() => store.refresh());
  return (
    <Page title="会员成长值">
      <Growth />
      <ZoListView<GrowthMovement>
        url={bossCustomerController.queryGrowthValue.path}
        keyProps="opTime"
        isFreshOnReturn
        onDataReached={tellRefusal}
        renderRow={renderRow}
        renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="没有任何记录哦～" />}
      />
    </Page>
  );
});

const styles = StyleSheet.create({ room: { minHeight: 32 } });
