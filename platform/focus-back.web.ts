import { useEffect, useMemo } from 'react';

/** Returns the keyboard focus to whatever had it before a dialog opened; closing one would leave it nowhere. */
export function useFocusBack(isOpen: boolean): void {
  // Read while drawing: a field of the dialog that focuses itself does so before any effect runs.
  const before = useMemo(() => (isOpen ? document.activeElement : null), [isOpen]);
  useEffect(
    () => () => {
      if (before instanceof HTMLElement && document.activeElement === document.body) before.focus({ preventScroll: true });
    },
    [before],
  );
}
