import { tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import type { VisitCalls } from '../../core/visit';
import { Alert } from '../overlay/dialog';

/** The shop may have taken the points, though its answer never came: another try could take them twice. */
export function tellOfLostExchange({ ifOnTop }: Pick<VisitCalls, 'ifOnTop'>): void {
  const text = '网络异常，兑换可能已经成功，请先查看兑换记录';
  const isTold = ifOnTop(() => {
    Alert({ text, fnText: '查看兑换记录', fn: () => goTo('PointsOrderList') });
    return true;
  });
  if (!isTold) tip(text);
}
