import type { Place } from './last-place';

const KEY = 'last-place';

/** A browser can load the client anew at any time, by itself too, when its tab comes back to the front. */
export function keepPlace(tell: () => Place | undefined): () => void {
  const keep = () => {
    try {
      const place = document.hidden && tell();
      if (place) sessionStorage.setItem(KEY, JSON.stringify(place));
    } catch {
      // Without storage the client begins at its first page.
    }
  };
  document.addEventListener('visibilitychange', keep);
  return () => document.removeEventListener('visibilitychange', keep);
}

/** The place to go on from. Told once, so that a page that breaks the client can't do so for good. */
export function lastPlace(): Place | undefined {
  try {
    const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    const text = sessionStorage.getItem(KEY);
    sessionStorage.removeItem(KEY);
    // Whoever comes by the address wants to begin anew.
    return text && visit?.type !== 'navigate' ? (JSON.parse(text) as Place) : undefined;
  } catch {
    return undefined;
  }
}
