/*
 * The browser's back button stands in for the phone's. It moves through the page's history, so the history holds
 * one entry for each press to catch: one per page to go back from, and one more for the question before leaving.
 */
const handlers: (() => boolean)[] = [];
/** Number of the entry that the browser shows. */
let shown = 0;
let wanted = 0;
/** On the way to another entry by our own doing. */
let travelling = false;
let leaving = false;

const entry = (): number => (window.history.state as { entry?: number } | null)?.entry ?? 0;

function align(): void {
  if (travelling || leaving) return;
  while (shown < wanted) window.history.pushState({ entry: ++shown }, '');
  if (shown > wanted) {
    travelling = true;
    window.history.go(wanted - shown);
  }
}

function press(): void {
  // On a phone an open dialog gets the press before anything else; here it listens for the Escape key.
  if (document.querySelector('[aria-modal="true"]')) {
    // One that has only just appeared listens a moment later.
    setTimeout(() => document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' })), 50);
    return;
  }
  for (const handler of [...handlers].reverse()) if (handler()) return;
}

function onMoved(): void {
  const before = shown;
  shown = entry();
  if (travelling) {
    travelling = false;
    align();
    return;
  }
  for (let presses = before - shown; presses > 0; presses--) press();
  // A press that closed no page has used up its entry; by then the pages have told how many they are.
  setTimeout(align, 100);
}

/**
 * Listens to the back button and answers how to stop. The youngest handler is asked first; one that answers true
 * keeps the press from the others.
 */
export function onBackPress(handler: () => boolean): () => void {
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
  };
}

/** Tells how many pages there are to go back from. */
export function setBackDepth(pages: number): void {
  if (!wanted) {
    // Reloading keeps the history.
    shown = entry();
    window.addEventListener('popstate', onMoved);
  }
  wanted = pages + 1;
  align();
}

/** Goes to whatever the browser showed before the client; stays when there is nothing. */
export function leave(): void {
  leaving = true;
  window.history.go(-shown - 1);
  setTimeout(() => {
    leaving = false;
    align();
  }, 500);
}
