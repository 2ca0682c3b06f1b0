/** Amounts arrive as numbers or numeric texts; nothing and the empty text count as 0. */
export type Amount = number | string | null | undefined;

// Decimal-exact arithmetic: both numbers become whole ones by moving the point in their text, which loses nothing.

/** The amount in plain digits: very small numbers would otherwise be written with an exponent. */
function digits(value: Amount): string {
  const text = String(value || 0);
  return text.includes('e-') ? Number(text).toFixed(20) : text;
}

const decimalsOf = (text: string): number => text.split('.')[1]?.length ?? 0;

const scaled = (text: string, places: number): number =>
  Number(text.replace('.', '') + '0'.repeat(places - decimalsOf(text)));

function exact(a: Amount, b: Amount, calculate: (a: number, b: number, unit: number) => number): number {
  const first = digits(a);
  const second = digits(b);
  const places = Math.max(decimalsOf(first), decimalsOf(second));
  return calculate(scaled(first, places), scaled(second, places), 10 ** places);
}

export const add = (a: Amount, b: Amount): number => exact(a, b, (x, y, unit) => (x + y) / unit);
export const sub = (a: Amount, b: Amount): number => exact(a, b, (x, y, unit) => (x - y) / unit);
export const mul = (a: Amount, b: Amount): number => exact(a, b, (x, y, unit) => (x * y) / unit ** 2);
export const div = (a: Amount, b: Amount): number => exact(a, b, (x, y) => x / y);

// Texts

/** Two decimals, rounded. */
export const addZero = (value?: Amount): string => Number(value || 0).toFixed(2);

/** Two decimals, cut down to the next lower hundredth. */
export const addZeroFloor = (value?: Amount): string => (Math.floor(mul(value, 100)) / 100).toFixed(2);

/** Two decimals, the rest cut off without rounding. */
export function toFixed2(value?: Amount): string {
  const [whole, decimals = ''] = digits(value).split('.');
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
