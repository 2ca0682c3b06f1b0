import { goodsEvaluateController } from '../../../api/evaluations/operations';
import type { EvaluateInfoResponse, GoodsEvaluateAdd, GoodsEvaluateQueryGoodsAndStoreResponse, OrderLineRequest } from '../../../api/evaluations/records';
import { queryTypeOf, type QueryType } from '../../../api/evaluations/rules';
import { sameId } from '../../../api/ids';
import { tip } from '../../../core/msg';
import { isDone, isThere, once } from '../../../core/once';
import { replaceWith, type PageParams } from '../../../core/pages';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';
import { complaintAbout, type EvaluationForm } from './complaint';

interface EvaluateSubmitState {
  readonly queryType: QueryType;
  readonly baseInfo: Partial<GoodsEvaluateQueryGoodsAndStoreResponse>;
  /** The evaluation made, when that is shown. */
  readonly evaluateDetail: Partial<EvaluateInfoResponse>;
  readonly evaluateAddRequest: EvaluationForm;
  /** Pictures are on their way. */
  readonly isUploading: boolean;
}

const initial: EvaluateSubmitState = {
  queryType: 0,
  baseInfo: {},
  evaluateDetail: {},
  evaluateAddRequest: {
    goodsEvaluateAddRequest: { evaluateScore: null },
    goodsEvaluateImageAddRequest: [],
    storeEvaluateAddRequestList: { goodsScore: null, serverScore: null, logisticsScore: null },
  },
  isUploading: false,
};

export const { page, usePage, useActions, useOpening } = reducerPage('EvaluateSubmit', { main: part(initial) }).actions((run, state) => {
  // The page's state is gone once it is left.
  let line: OrderLineRequest;
  const evaluate = once(run, {
    list: async (ask) => {
      const found = await ask(() => goodsEvaluateController.evaluateInfo.ask(line));
      return found && (found.context ? [found.context] : []);
    },
    mayRefuse: true,
    isIt: ({ goodsEvaluateVO: goods, storeEvaluateVO: service }, { goodsEvaluateAddRequest, storeEvaluateAddRequestList }: GoodsEvaluateAdd) =>
      goodsEvaluateAddRequest.evaluateScore === null
        ? (['goodsScore', 'serverScore', 'logisticsScore'] as const).every((name) => sameId(service?.[name], storeEvaluateAddRequestList[name]))
        : sameId(goods?.evaluateScore, goodsEvaluateAddRequest.evaluateScore) && goods?.evaluateContent === goodsEvaluateAddRequest.evaluateContent,
  });

  return {
    ...run,

    async load({ queryType, goodInfo }: Partial<PageParams['EvaluateSubmit']>): Promise<boolean> {
      const { skuId, storeId = '', tid = '' } = goodInfo ?? {};
      const line = { skuId, storeId, tid };
      const shown = queryTypeOf(queryType);
      const [baseInfo, detail] = await Promise.all([
        run.read(goodsEvaluateController.getGoodsAndStore.ask(line)),
        shown === 2 ? run.ask(goodsEvaluateController.evaluateInfo.ask(line), optional) : undefined,
      ]);
      if (!baseInfo || detail === null) return false;
      run.set({ main: { queryType: shown, baseInfo, evaluateDetail: detail?.context ?? {} } });
      return true;
    },

    /** Sends the form once it is complete, and makes way for the evaluations. */
    async save(): Promise<void> {
      const { queryType, baseInfo, evaluateAddRequest } = state().main;
      const complaint = complaintAbout(evaluateAddRequest, queryType === 1, baseInfo.storeTobe === 0);
      if (complaint) return tip(complaint);
      const { goodsEvaluateAddRequest, goodsEvaluateImageAddRequest, storeEvaluateAddRequestList } = evaluateAddRequest;
      const orderNo = baseInfo.tid!;
      const request: GoodsEvaluateAdd = {
        storeEvaluateAddRequestList: { ...storeEvaluateAddRequestList, orderNo },
        goodsEvaluateAddRequest: { ...goodsEvaluateAddRequest, goodsInfoId: baseInfo.tradeVO!.skuId, orderNo },
        goodsEvaluateImageAddRequest: [...goodsEvaluateImageAddRequest],
      };
      line = { skuId: baseInfo.tradeVO!.skuId, storeId: baseInfo.storeVO?.storeId ?? '', tid: orderNo };
      const sent = await evaluate(request, () => goodsEvaluateController.addGoodsEvaluate(request));
      if (!isThere(sent)) return;
      if (isDone(sent)) tip('提交成功！');
      run.whenOnTop(() => replaceWith('EvaluateCenter', { queryType }));
    },
  };
});
