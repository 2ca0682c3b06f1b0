import { Const } from './const';
import './date-format';
import { msg } from './msg';
import { shopDate, type Time } from './shop-time';

export * from './money';
export { ifIphoneX, ifIphoneX as ifIphoneXR, isIphoneX, isIphoneX as isIphoneXR } from './notch';
export { pageReplace } from './push-route';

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

// Others

/** Opens the dialog of coupons just received, if there are any. */
export function showRegisterModel(
  answer: { couponList?: readonly object[] | null; title?: string; desc?: string } | null | undefined,
  isShowButton?: boolean,
): void {
  if (!answer?.couponList?.length) return;
  const { couponList, title, desc } = answer;
  const button = isShowButton === undefined ? { isStoreModel: true } : { isStoreModel: false, isShowButton };
  msg.emit('registerCouponVisible', { visible: true, couponList, title, desc, ...button });
}

/** A phone number with its middle hidden. */
export const safeMobile = <T extends string | null | undefined>(phone: T): T | string =>
  phone && phone.length > 7 ? `${phone.slice(0, 3)}****${phone.slice(7)}` : phone;

/** Strength of a password, from 0 to 3. */
export function getLevel(password: string): number {
  const points = [password.length > 10, /[^A-Za-z0-9]/.test(password), /[A-Za-z]/.test(password), /\d/.test(password)];
  return Math.min(3, points.filter(Boolean).length);
}

export const isEmptyObject = (record: object): boolean => Object.keys(record).length === 0;
