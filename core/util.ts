import './date-format';
import { msg } from './msg';

export * from './date-text';
export * from './money';
export { ifIphoneX, ifIphoneX as ifIphoneXR, isIphoneX, isIphoneX as isIphoneXR } from './notch';
export { pageReplace } from './push-route';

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

/** Runs `run` once calls have stopped for `wait` milliseconds, with the last call's arguments. */
export function delayFunc<A extends unknown[]>(run: (...args: A) => unknown, wait?: number): (...args: A) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...args), wait || 300);
  };
}

/** Runs `run` at once and then ignores calls until there was none for `window` milliseconds. */
export function onceFunc<A extends unknown[]>(
  run: (...args: A) => unknown,
  window?: number | null,
): (...args: A) => void {
  let open: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    const idle = open === undefined;
    clearTimeout(open);
    open = setTimeout(() => (open = undefined), window || 800);
    if (idle) run(...args);
  };
}
