import { distributionPerformanceController, distributionSettingController } from '../../../api/distribution/operations';
import { dateCycle, type Performance } from '../../../api/distribution/performance';
import { latest } from '../../../core/latest';
import { part, reducerPage } from '../../../core/reducer-page';
import { shopDate } from '../../../core/shop-date';
import { shopNow } from '../../../core/shop-time';
import { readDistributor } from '../../../zokit/distribution/distributor';

export interface MonthOption {
  readonly value: string;
  readonly year: number;
  readonly month: number;
}

/** The six months before the given day's. Counted from the first of a month: one month back from the 31st may be the same one. */
export function monthsBefore(today: Date): MonthOption[] {
  const first = shopDate(today).startOf('month');
  return Array.from({ length: 6 }, (_, place) => {
    const month = first.subtract(place + 1, 'month');
    return { value: month.format('YYYY年M月'), year: month.year(), month: month.month() + 1 };
  });
}

interface SalesPerformState {
  /** By day, or by month for half a year. */
  readonly salesTab: 'day' | 'month';
  readonly dateTab: (typeof dateCycle)[keyof typeof dateCycle];
  readonly month: MonthOption | null;
  readonly monthFlag: boolean;
  readonly monthData: readonly MonthOption[];
  /** Of the range chosen. Undefined until it has come, null when it could not be had. */
  readonly saleData?: Performance | null;
  readonly ruleFlag: boolean;
  readonly rule?: string | null;
}

type Range = Pick<SalesPerformState, 'salesTab' | 'dateTab' | 'month'>;

const initial: SalesPerformState = {
  salesTab: 'day',
  dateTab: dateCycle.last7Days,
  month: null,
  monthFlag: false,
  monthData: [],
  ruleFlag: false,
};

export const { page, usePage, useActions } = reducerPage('SalesPerform', { main: part(initial) }).actions((run, state) => {
  const questions = latest();

  const askFor = async ({ salesTab, dateTab, month }: Range): Promise<Performance | null> => {
    const distributionId = (await readDistributor(run))?.distributionId;
    if (distributionId === undefined) return null;
    const { queryByDay, queryByLast6Months } = distributionPerformanceController;
    return run.read(
      salesTab === 'month'
        ? queryByLast6Months.ask({ distributionId })
        : queryByDay.ask({ distributionId, dateCycleEnum: dateTab, month: month?.month ?? null, year: month?.year ?? null }),
    );
  };

  /** Figures stand under the range that they were asked for, or not at all. */
  const querySalesList = async (): Promise<void> => {
    const isLast = questions();
    run.set({ main: { saleData: undefined } });
    const saleData = await askFor(state().main);
    if (isLast()) run.set({ main: { saleData } });
  };

  /** Figures in sight stay where newer ones don't come. */
  const renew = async (): Promise<void> => {
    const isLast = questions();
    const saleData = await askFor(state().main);
    if (isLast() && (saleData || !state().main.saleData)) run.set({ main: { saleData } });
  };

  const loadRule = async (isOptional: boolean): Promise<void> => {
    const answer = await run.read(distributionSettingController.findOne.ask(), { isOptional });
    run.set({ main: { rule: answer && (answer.distributionSettingSimVO?.performanceDesc ?? '') } });
  };

  const choose = (range: Partial<SalesPerformState>): Promise<void> => {
    run.set({ main: { month: null, dateTab: dateCycle.last7Days, monthFlag: false, ...range } });
    return querySalesList();
  };

  return {
    ...run,
    querySalesList,
    renew,
    load(): void {
      run.set({ main: { monthData: monthsBefore(new Date(shopNow())) } });
      void querySalesList();
      void loadRule(true);
    },
    changeTab: (salesTab: SalesPerformState['salesTab']) => choose({ salesTab }),
    changeRange: (dateTab: SalesPerformState['dateTab']) => choose({ dateTab }),
    changeMonth: (month: MonthOption) => choose({ dateTab: dateCycle.month, month }),
    /** Asks once more for a rule that did not come with the page. */
    async showRule(): Promise<void> {
      if (typeof state().main.rule !== 'string') await loadRule(false);
      if (typeof state().main.rule === 'string') run.set({ main: { ruleFlag: true } });
    },
  };
});
