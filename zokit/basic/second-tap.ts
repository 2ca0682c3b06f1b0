import type { GestureResponderEvent } from 'react-native';

/** What a phone's touch and a browser's click tell of themselves. */
interface Tap {
  pageX?: number;
  pageY?: number;
  timestamp?: number;
  timeStamp?: number;
  detail?: number;
  pointerType?: string;
}

/** Two taps belong together within this many milliseconds and points. */
const PAUSE = 350;
const SPREAD = 40;

let last = { x: 0, y: 0, time: -Infinity, control: {} };

/**
 * Whether a press is the second tap of a double one. The first has done what was wanted; whatever lies under the finger
 * by now may have appeared, vanished or slid there meanwhile, and nobody has aimed at it. `countsAll` is for controls
 * that are pressed in quick series.
 */
export function isSecondTap(event: GestureResponderEvent | undefined, control: object, countsAll = false): boolean {
  const tap: Tap = event?.nativeEvent ?? {};
  const { pageX: x, pageY: y } = tap;
  // Keys and screen readers press without a finger.
  if (x === undefined || y === undefined || tap.detail === 0) return false;
  const before = last;
  last = { x, y, control, time: tap.timestamp ?? tap.timeStamp ?? Date.now() };
  if (countsAll && before.control === control) return false;
  // A mouse counts its clicks itself, and scripts that steer one are faster than hands.
  if (tap.pointerType === 'mouse' && tap.detail === 1) return false;
  return last.time - before.time < PAUSE && Math.abs(x - before.x) < SPREAD && Math.abs(y - before.y) < SPREAD;
}
