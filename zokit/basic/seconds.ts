import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';

/**
 * Calls `pass` with 1 every second while `running`. Phones stop timers behind a locked screen: on return, `pass` gets
 * the seconds that went by without a tick.
 */
export function useSeconds(running: boolean, pass: (seconds: number) => void): void {
  const latest = useRef(pass);
  useEffect(() => {
    latest.current = pass;
  });
  useEffect(() => {
    if (!running) return;
    let away: { since: number; ticks: number } | undefined;
    const timer = setInterval(() => {
      if (away) away.ticks += 1;
      latest.current(1);
    }, 1000);
    const front = AppState.addEventListener('change', (state) => {
      if (state !== 'active') {
        away ??= { since: Date.now(), ticks: 0 };
        return;
      }
      const missed = away ? Math.floor((Date.now() - away.since) / 1000) - away.ticks : 0;
      away = undefined;
      if (missed > 0) latest.current(missed);
    });
    return () => {
      clearInterval(timer);
      front.remove();
    };
  }, [running]);
}
