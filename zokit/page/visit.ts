import { useEffect } from 'react';

import { tipped } from '../../core/page';

/** One stay on a page whose actions go on in the background: what they wait for never comes once the page is left. */
export class Visit {
  #isOver = false;

  /** For the end of an effect of the page. */
  readonly end = (): void => {
    this.#isOver = true;
  };

  /** Settles like the request does. After the end of the visit the action that waits for it ends there. */
  readonly wait = <T>(request: Promise<T>): Promise<T> =>
    new Promise((resolve, reject) => {
      request.then(
        (answer) => this.#isOver || resolve(answer),
        (reason: unknown) => this.#isOver || reject(reason),
      );
    });
}

interface Visited {
  readonly visit: Visit;
  init: (id: string) => unknown;
}

/** Starts a page whose route names what it is about, anew if that changes, and ends its visit with it. */
export function useVisit(store: Visited, id = ''): void {
  useEffect(() => {
    Promise.resolve(store.init(id)).catch(tipped);
  }, [store, id]);
  useEffect(() => store.visit.end, [store]);
}
