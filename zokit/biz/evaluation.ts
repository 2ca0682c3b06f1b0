import { config } from '../../core/config';
import { Fetch } from '../../core/fetch';

/** Whether the shop shows evaluations of goods. A refused question counts as no, without a tip. */
export async function isShow(): Promise<boolean> {
  const { code, context } = await Fetch<{ evaluate?: boolean } | null>('/systemGoodsEvaluateConfig/isGoodsEvaluate');
  return code === config.SUCCESS_CODE && !!context?.evaluate;
}
