/*
 * The browser's back button stands in for the phone's. Each press uses up an entry of the page's history, so there is
 * one for each page to go back from, and some to spare. A browser passes over entries that were made without a touch
 * since its last press, and leaves the client: they are only made after a touch.
 */

/** For the question before leaving, dialogs, and pages that opened by themselves. */
const SPARE = 5;
/** A browser keeps 50 entries and drops the oldest. The page before the client is one of them. */
const MOST = 45;

/** It also passes over entries that weren't touched while they were shown: there, each touch makes one. */
const isFirefox = navigator.userAgent.includes('Firefox');

const handlers: (() => boolean)[] = [];
/** Number of the entry that the browser shows. */
let shown = 0;
let wanted = 0;
let isTouched = false;
/** On the way to another entry by the client's own doing. */
let isTravelling = false;
/** Of the history, as far as the client has made it. Web pages inside the client add entries of their own. */
let known = 0;

const entry = (): number => (window.history.state as { entry?: number } | null)?.entry ?? 0;

function refill(): void {
  if (!isTouched || isTravelling || shown >= wanted) return;
  do window.history.pushState({ entry: ++shown }, '');
  while (shown < wanted && !isFirefox);
  known = window.history.length;
}

function travel(entries: number): void {
  isTravelling = true;
  window.history.go(entries);
  // There may be nowhere to go, and between pages of a frame nothing tells that it is done.
  setTimeout(() => (isTravelling = false), 500);
}

/** Also told by frames, whose touches reach nobody else. */
export function onTouched(): void {
  isTouched = true;
  refill();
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

/** What lies over a page without being a dialog of its own closes by the same key. */
function onKey({ key }: KeyboardEvent): void {
  if (key === 'Escape' && !document.querySelector('[aria-modal="true"]') && document.querySelector('[role="dialog"], [role="menu"]')) press();
}

function onMoved(): void {
  const before = shown;
  shown = entry();
  known = window.history.length;
  if (isTravelling || shown >= before) return;
  isTouched = false;
  press();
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
    window.addEventListener('keydown', onKey);
    for (const touch of ['pointerup', 'keydown']) window.addEventListener(touch, onTouched, true);
  }
  const before = wanted;
  wanted = Math.min(pages + SPARE, MOST);
  const more = window.history.length - known;
  // Without its page an entry of a web page would be a press that does nothing.
  if (wanted < before && more > 0) travel(-more);
  known = window.history.length;
  refill();
}

/** Goes to whatever the browser showed before the client; stays when there is nothing. */
export const leave = (): void => travel(-shown - 1);
