import { Const } from './const';
import { shopDate } from './shop-date';
import { type Time } from './shop-time';

// Dates, by the shop's calendar and clock. What is missing or no date gives the empty text.

const byPattern =
  (pattern: string) =>
  (time: Time): string => {
    const date = shopDate(time ?? NaN);
    return date.isValid() ? date.format(pattern) : '';
  };

export const formatDate = byPattern(Const.SECONDS_FORMAT);
export const formatDay = byPattern(Const.DATE_FORMAT);
export const formatMinute = byPattern(Const.MINUTE_FORMAT);
export const formatDayZh = byPattern('YYYY年MM月DD日');
export const formatMin = byPattern('HH:mm');
/** For deliveries, which are planned by the hour: "2026-03-09 08:00". */
export const formatHour = byPattern('YYYY-MM-DD HH:[00]');
/** As "3月09日". */
export const formatMonthDayZh = byPattern('M月DD日');
/** As "3月09日 08:05". */
export const formatMonthMinZh = byPattern('M月DD日 HH:mm');
