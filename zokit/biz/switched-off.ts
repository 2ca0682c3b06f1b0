import { systemPointsConfigController } from '../../api/points/operations';
import { arePointsOn } from '../../api/points/rules';
import { optional } from '../../core/visit';
import { useRecord } from '../page/use-record';

/** The shop has told that it gives no points: there is nothing to exchange either. */
export function usePointsOff(): boolean {
  const { record } = useRecord(({ read }) => read(systemPointsConfigController.query.ask(), optional));
  return !!record && !arePointsOn(record);
}

/** The shop has told that it shows no evaluations: nobody would read another one. */
export function useEvaluationsOff(): boolean {
  const { record } = useRecord(({ read }) => read(systemPointsConfigController.isGoodsEvaluate.ask(), optional));
  return !!record && !record.evaluate;
}
