/** Closes the row that shows its buttons; there is one at a time. */
let closeOpen: (() => void) | undefined;
let closing: ReturnType<typeof setTimeout>;

export function opened(close: () => void): void {
  if (closeOpen !== close) closeOpen?.();
  closeOpen = close;
}

export function closed(close: () => void): void {
  if (closeOpen === close) closeOpen = undefined;
}

/** For the start of each touch, which the root hears of before the row that may lie under the finger. Claims none. */
export function touchedAnywhere(): false {
  clearTimeout(closing);
  if (closeOpen) closing = setTimeout(closeOpen);
  return false;
}

export function touchedRow(): false {
  clearTimeout(closing);
  return false;
}
