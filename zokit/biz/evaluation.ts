import { systemPointsConfigController } from '../../api/points/operations';
import { config } from '../../core/config';

/** Whether the shop shows evaluations of goods. A refused question counts as no, without a tip. */
export async function isShow(): Promise<boolean> {
  const { code, context } = await systemPointsConfigController.isGoodsEvaluate.ask();
  return code === config.SUCCESS_CODE && !!context?.evaluate;
}
