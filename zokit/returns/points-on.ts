import { systemPointsConfigController } from '../../api/points/operations';
import { arePointsOn } from '../../api/points/rules';
import { optional } from '../../core/visit';
import { useRecord } from '../page/use-record';

/** Whether the shop gives points. False until it has said so. */
export function usePointsOn(): boolean {
  const { record } = useRecord((page) => page.read(systemPointsConfigController.query.ask(), optional));
  return arePointsOn(record);
}
