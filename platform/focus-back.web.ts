import { useEffect, useMemo, useRef, type RefObject } from 'react';
import type { View } from 'react-native';

/** Returns the keyboard focus to whatever had it before a dialog opened; closing one would leave it nowhere. */
export function useFocusBack(isOpen: boolean): void {
  // Read while drawing: a field of the dialog that focuses itself does so before any effect runs.
  const before = useMemo(() => (isOpen ? document.activeElement : null), [isOpen]);
  useEffect(
    () => () => {
      const focused = document.activeElement;
      const isNowhere = !focused || focused === document.body || !focused.isConnected;
      if (before instanceof HTMLElement && isNowhere) before.focus({ preventScroll: true });
    },
    [before],
  );
}

/** Takes the keyboard focus into what lies over a page while it is open, and back to where it was. */
export function useFocusInside(isOpen: boolean): RefObject<View | null> {
  const box = useRef<View>(null);
  useFocusBack(isOpen);
  useEffect(() => {
    const inside = box.current as unknown as HTMLElement | null;
    if (isOpen && !inside?.contains(document.activeElement)) inside?.querySelector<HTMLElement>('[tabindex="0"], input')?.focus({ preventScroll: true });
  }, [isOpen]);
  return box;
}
