/*
 * Holds the state of the distribution centre and loads it in two waves. What does not depend on
 * the distributor starts at once, and the sales figures follow when the distributor's record is in
 * the state. Only that record decides whether the page counts as loaded; the rest arrives by
 * itself and may fail without stopping it. The state also tracks which SKU is being shared.
 */
import { distributionController, distributionPerformanceController } from '../../../api/distribution/operations';
import type { PerformanceByDayVO } from '../../../api/distribution/performance';
import type { DistributionCustomerVO } from '../../../api/distribution/records';
import { isForbidden } from '../../../api/distribution/rules';
import type { GoodsInfo } from '../../../api/goods/records';
import { globals } from '../../../core/globals';
import { setIsDistributor } from '../../../core/login-state';
import { tipped } from '../../../core/page';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';
import { centreLoads, type CentreState } from '../../../zokit/distribution/centre';
import { readDistributor, tellOfBan } from '../../../zokit/distribution/distributor';

type Sales = Partial<PerformanceByDayVO>;

interface DistributionCenterState extends CentreState {
  readonly distributor: DistributionCustomerVO | null;
  /** Empty records stand for no sales. */
  readonly yesterdayPerformance?: Sales | null;
  readonly monthPerformance?: Sales | null;
  /** The SKU that is shared. */
  readonly checkedSku: GoodsInfo | null;
  readonly goodsShareVisible: boolean;
  /** How many shares have been begun: each starts with the choices of a first one. */
  readonly shareNum: number;
}

const initial: DistributionCenterState = { distributor: null, checkedSku: null, goodsShareVisible: false, shareNum: 0 };

const center = reducerPage('DistributionCenter', {
  main: part(initial, {
    startShare(state, checkedSku: GoodsInfo) {
      Object.assign(state, { checkedSku, goodsShareVisible: true, shareNum: state.shareNum + 1 });
    },
    closeShare(state) {
      state.goodsShareVisible = false;
    },
  }),
});

export const { page, usePage, useActions, useOpening } = center.actions((run, state) => {
  const common = centreLoads(run, () => state().main);
  const own = {
    yesterday: async () => {
      const { distributionId = '' } = state().main.distributor ?? {};
      const found = await run.read(distributionPerformanceController.queryYesterday.ask({ distributionId }), optional);
      // An answer without a record becomes `{}`, no sales. A failed read keeps the earlier
      // figures, or sets null if there were none, which differs from undefined, not read yet.
      run.set({ main: { yesterdayPerformance: found ? (found.performanceByDayVO ?? {}) : (state().main.yesterdayPerformance ?? null) } });
    },
    month: async () => {
      const found = await run.read(distributionPerformanceController.summaryPerformanceCurrentMonth.ask(), optional);
      run.set({ main: { monthPerformance: found ? (found.dataList?.[0] ?? {}) : (state().main.monthPerformance ?? null) } });
    },
  };
  const start = (loads: Readonly<Record<string, () => Promise<void>>>) => Object.values(loads).forEach((load) => void load());
  return {
    ...run,
    loads: { ...common, ...own },
    /** Everything but the distributor's own record comes by itself. */
    async load(): Promise<boolean> {
      // Not awaited, so these run beside the read of the distributor and go on even if that fails.
      start(common);
      const distributor = await readDistributor(run);
      if (!distributor) return false;
      run.set({ main: { distributor } });
      // Whoever has become one just now is not known as such yet, and could not share.
      if (!isForbidden(distributor) && globals.isDistributor !== '1') setIsDistributor().catch(tipped);
      // Has to follow the `run.set` above, because `yesterday` takes its `distributionId` from the
      // state and would ask with an empty one.
      start(own);
      return true;
    },
    /** The own shop has been forbidden since, or allowed again. */
    async followShop(isSelling: boolean): Promise<void> {
      const { distributor } = state().main;
      // Asks again only if the record contradicts `isSelling`: forbidden but selling, or allowed
      // but not selling. If forbidden is false and `isSelling` is true, the two differ and nothing
      // is read.
      if (!distributor || !globals.token || isForbidden(distributor) !== isSelling) return;
      const found = await run.read(distributionController.queryDistributorInfoByCustomerId.ask(), optional);
      if (found?.distributionCustomerVO) run.set({ main: { distributor: found.distributionCustomerVO } });
    },
    shopClosedTip(): void {
      tellOfBan(state().main.distributor ?? {});
    },
  };
});
