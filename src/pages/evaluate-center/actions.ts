import { goodsEvaluateController, goodsTobeEvaluateController, storeTobeEvaluateController } from '../../../api/evaluations/operations';
import type { QueryType } from '../../../api/evaluations/rules';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';

interface EvaluateCenterState {
  readonly queryType: QueryType;
  /** By `queryType`; unknown until told. */
  readonly counts: readonly (number | undefined)[];
}

const initial: EvaluateCenterState = { queryType: 0, counts: [] };

const countOf = [goodsTobeEvaluateController.getGoodsTobeEvaluateNum, storeTobeEvaluateController.getStoreTobeEvaluateNum, goodsEvaluateController.getGoodsEvaluateNum];

export const { page, usePage, useActions } = reducerPage('EvaluateCenter', { main: part(initial) }).actions((run) => ({
  changeTab(queryType: QueryType): void {
    run.commonChange('main.queryType', queryType);
  },

  /** What could not be counted again keeps its number. */
  loadCounts(): void {
    countOf.forEach((count, tab) => {
      void run.read(count.ask(), optional).then((number) => {
        if (number !== null) run.commonChange('main.counts', (counts) => void (counts[tab] = number));
      });
    });
  },
}));
