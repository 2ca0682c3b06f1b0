import type { GoodsEvaluateAdd } from '../../../api/evaluations/records';
import { trim } from '../../../core/valid';

/** What the buyer has filled in, named as it is sent. */
export interface EvaluationForm {
  readonly goodsEvaluateAddRequest: Omit<GoodsEvaluateAdd['goodsEvaluateAddRequest'], 'goodsInfoId' | 'orderNo'>;
  readonly goodsEvaluateImageAddRequest: readonly GoodsEvaluateAdd['goodsEvaluateImageAddRequest'][number][];
  readonly storeEvaluateAddRequestList: Omit<GoodsEvaluateAdd['storeEvaluateAddRequestList'], 'orderNo'>;
}

/** The first thing that a form lacks. Beside the goods, the store's service is evaluated wholly or not at all. */
export function complaintAbout(form: EvaluationForm, isStoreOnly: boolean, hasStore: boolean): string | undefined {
  const { evaluateScore, evaluateContent } = form.goodsEvaluateAddRequest;
  const service = form.storeEvaluateAddRequestList;
  if (!isStoreOnly) {
    if (evaluateScore === null) return '商品评分不可为空！';
    if (!trim(evaluateContent ?? '')) return '评价晒图文本不可为空！';
    if (!hasStore || Object.values(service).every((score) => score === null)) return undefined;
  }
  if (service.goodsScore === null) return '商品质量不可为空！';
  if (service.serverScore === null) return '店家服务态度不可为空！';
  return service.logisticsScore === null ? '物流发货速度不可为空！' : undefined;
}
