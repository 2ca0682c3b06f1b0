import dayjs from 'dayjs';
import { Dimensions, Platform } from 'react-native';

import { Const } from './const';
import './date-format';
import { msg } from './msg';

export { pageReplace } from './push-route';

/** Amounts arrive as numbers or numeric texts; nothing and the empty text count as 0. */
export type Amount = number | string | null | undefined;

// Money texts

/** Two decimals, rounded. */
export const addZero = (value?: Amount): string => Number(value || 0).toFixed(2);

/** Two decimals, cut down to the next lower hundredth. */
export const addZeroFloor = (value?: Amount): string => (Math.floor(mul(value, 100)) / 100).toFixed(2);

/** Two decimals, the rest cut off without rounding. */
export function toFixed2(value?: Amount): string {
  const [whole, decimals = ''] = String(value || 0).split('.');
  return `${whole}.${decimals.slice(0, 2).padEnd(2, '0')}`;
}

/** Reads the number out of a money text and shows it with `decimals` places, on demand with "," between thousands. */
export function fmoney(value: Amount, decimals = 2, grouped = false): string {
  const number = parseFloat(String(value ?? '').replace(/[^\d.-]/g, '')) || 0;
  const text = number.toFixed(decimals >= 1 && decimals <= 20 ? decimals : 2);
  return grouped ? text.replace(/\B(?=(\d{3})+\.)/g, ',') : text;
}

/** Whole number, rounded. */
export const parseNumber = (value?: Amount): string => Number(value || 0).toFixed(0);

// Decimal-exact arithmetic: both numbers become whole ones by moving the point in their text, which loses nothing.

const decimalsOf = (text: string): number => text.split('.')[1]?.length ?? 0;

const scaled = (text: string, places: number): number =>
  Number(text.replace('.', '') + '0'.repeat(places - decimalsOf(text)));

function exact(a: Amount, b: Amount, calculate: (a: number, b: number, unit: number) => number): number {
  const first = String(a || 0);
  const second = String(b || 0);
  const places = Math.max(decimalsOf(first), decimalsOf(second));
  return calculate(scaled(first, places), scaled(second, places), 10 ** places);
}

export const add = (a: Amount, b: Amount): number => exact(a, b, (x, y, unit) => (x + y) / unit);
export const sub = (a: Amount, b: Amount): number => exact(a, b, (x, y, unit) => (x - y) / unit);
export const mul = (a: Amount, b: Amount): number => exact(a, b, (x, y, unit) => (x * y) / unit ** 2);
export const div = (a: Amount, b: Amount): number => exact(a, b, (x, y) => x / y);

// Dates, in the device's time zone. No argument means now; what is no date gives the empty text.

type Time = number | string | Date | null | undefined;

const byPattern =
  (pattern: string) =>
  (time?: Time): string => {
    const date = dayjs(time);
    return date.isValid() ? date.format(pattern) : '';
  };

export const formatDate = byPattern(Const.SECONDS_FORMAT);
export const formatDay = byPattern(Const.DATE_FORMAT);
export const formatDayZh = byPattern('YYYY年MM月DD日');
export const formatMin = byPattern('HH:mm');
/** As "3月09日". */
export const formatMonthDayZh = byPattern('M月DD日');
/** As "3月09日 08:05". */
export const formatMonthMinZh = byPattern('M月DD日 HH:mm');

// Device

/** An iPhone with a notch, whose top and bottom edges need room. */
export function isIphoneX(): boolean {
  if (Platform.OS !== 'ios' || Platform.isPad || Platform.isTV) return false;
  const { width, height } = Dimensions.get('window');
  return Math.max(width, height) >= 812;
}

export const isIphoneXR = isIphoneX;

export const ifIphoneX = <A, B>(notched: A, other: B): A | B => (isIphoneX() ? notched : other);
export const ifIphoneXR = ifIphoneX;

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
