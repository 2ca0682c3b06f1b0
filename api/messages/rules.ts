import type { PushSwitches, UnreadCounts } from './records';

/** Text of a count badge; empty for no badge. */
export const badge = (count: number | undefined): string => (!Number(count ?? 0) ? '' : Number(count) > 99 ? '99+' : String(count));

export const messageBadge = ({ noticeNum, preferentialNum }: UnreadCounts): string => badge(Number(noticeNum ?? 0) + Number(preferentialNum ?? 0));

/** Null when the switch is not offered to this customer. */
export function isPushOn(switches: PushSwitches, name: keyof PushSwitches): boolean | null {
  const value = switches[name];
  // Sent as null, which `Fetch` leaves out.
  if (value == null) return null;
  return name === 'accountSecurity' ? value === 1 : Boolean(value);
}
