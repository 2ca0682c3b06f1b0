import { useEffect, useEffectEvent, useState } from 'react';

import { logout } from '../../core/login-state';
import { msg } from '../../core/msg';
import { useShown, useShownAgain } from '../../core/page';
import { goBack } from '../../core/pages';
import { useSeconds } from '../basic/seconds';

declare module '../../core/msg' {
  interface MsgEvents {
    /** Whoever was under audit has been logged out: the login page starts anew. */
    'login-page:refresh': [];
  }
}

/**
 * Logs out and goes to the login five seconds after a customer has been told to wait for the audit. Answers the
 * seconds left.
 */
export function useBackToLogin(running: boolean, go: () => void): number {
  const shown = useShown();
  const [left, setLeft] = useState(5);
  const leave = useEffectEvent(() => {
    logout();
    msg.emit('login-page:refresh');
    go();
  });
  useSeconds(running && shown && left > 0, (seconds) => setLeft((before) => Math.max(before - seconds, 0)));
  useEffect(() => {
    if (!left) leave();
  }, [left]);
  // Whoever comes back from the login has nothing to do here.
  useShownAgain(() => {
    if (!left) goBack();
  });
  // The page may still be seen while it goes.
  return left || 1;
}
