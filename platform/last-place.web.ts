import type { Place } from './last-place';

const KEY = 'last-place';

interface Left {
  place: Place;
  leftAt: number;
  /** Those of the tab's history. */
  entries: number;
}

/** A browser can load the client anew at any time, by itself too, when its tab comes back to the front. */
export function keepPlace(tell: () => Place | undefined): () => void {
  const keep = () => {
    try {
      const place = document.hidden && tell();
      if (place) sessionStorage.setItem(KEY, JSON.stringify({ place, leftAt: Date.now(), entries: history.length } satisfies Left));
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
    const { place, leftAt, entries } = JSON.parse(text ?? '{}') as Partial<Left>;
    // After its own page about a missing network a browser tells nothing of a reload. Unlike another site, that page
    // leaves no entry; and unlike one that gives way to this page, the client was gone before this one was asked for.
    const hadNoNetwork = entries === history.length && leftAt! < performance.timeOrigin;
    // Whoever comes by the address wants to begin anew.
    return visit?.type !== 'navigate' || hadNoNetwork ? place : undefined;
  } catch {
    return undefined;
  }
}
