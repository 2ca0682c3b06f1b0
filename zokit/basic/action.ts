import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { deliverEdits, isUnseenCorrection } from '../form/edits';

/** A refused request is an answer, which the action has told the user itself; anything else thrown is a fault. */
export const unlessRefused = (reason: unknown) => {
  if (reason instanceof Error) throw reason;
};

/** Runs `action` on a press, one run at a time. */
export const useAction = (action: (() => unknown) | undefined, disabled = false) => {
  const [busy, setBusy] = useState(false);
  // Not the state above: a second press can come before the first one's redraw.
  const running = useRef(false);
  const latest = useRef(action);
  useEffect(() => {
    latest.current = action;
  });

  const run = async () => {
    const refused = disabled || running.current;
    const typed = !refused && deliverEdits();
    Keyboard.dismiss();
    if (refused || isUnseenCorrection()) return;
    running.current = true;
    try {
      // The owner's next drawing brings an action that knows what was typed.
      if (typed) await new Promise((resolve) => setTimeout(resolve));
      const result = latest.current?.();
      if (result instanceof Promise) {
        setBusy(true);
        await result;
      }
    } catch (reason) {
      unlessRefused(reason);
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { busy, run };
};
