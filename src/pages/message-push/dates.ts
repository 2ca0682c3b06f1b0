import { shopDate } from '../../../core/shop-date';

import { formatMin } from '../../../core/util';

/** When a message came, as short as it can be told. Days count by the calendar. */
export function dateLabel(sendTime: string | undefined, hasYear: boolean): string {
  const time = shopDate(sendTime ?? NaN);
  const now = shopDate();
  if (!time.isValid()) return '';
  if (time.isSame(now, 'day')) return formatMin(sendTime);
  if (time.isSame(now.subtract(1, 'day'), 'day')) return '昨天';
  return time.format(hasYear && !time.isSame(now, 'year') ? 'YY/MM/DD' : 'MM/DD');
}

/** Whether a message is from before the last two weeks. */
export const isOld = (sendTime: string | undefined): boolean =>
  !!sendTime && !shopDate(sendTime).isAfter(shopDate().startOf('day').subtract(14, 'day'));
