import type { JdPayOrder, JdPayOutcome } from './jd-pay';

/** The partner has no module for browsers. */
export const payWithJd = (_order: JdPayOrder): Promise<JdPayOutcome> => Promise.resolve('unavailable');
