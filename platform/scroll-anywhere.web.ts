const steps: Readonly<Record<string, (room: number) => number>> = {
  ArrowDown: () => 40,
  ArrowUp: () => -40,
  PageDown: (room) => room * 0.9,
  PageUp: (room) => -room * 0.9,
  End: () => Infinity,
  Home: () => -Infinity,
};

/** What scrolls in the middle of the client, where most of a page is. */
function middleScroller(): Element | null {
  const { left, width, top, height } = document.getElementById('root')!.getBoundingClientRect();
  let found = document.elementFromPoint(left + width / 2, top + height / 2);
  while (found && !(found.scrollHeight > found.clientHeight && /auto|scroll/.test(getComputedStyle(found).overflowY))) found = found.parentElement;
  return found;
}

/** A page scrolls by keys as soon as it is open, before anything in it has the focus, and by the wheel beside the client. */
function scrollFromAnywhere(): void {
  const scroll = (stepOf: (room: number) => number) => {
    const scroller = middleScroller();
    if (scroller) scroller.scrollTop = Math.min(Math.max(scroller.scrollTop + stepOf(scroller.clientHeight), 0), scroller.scrollHeight);
  };
  document.addEventListener('keydown', ({ key, defaultPrevented }) => {
    const step = steps[key];
    const focused = document.activeElement;
    // What has the focus may lie on a page that is covered by now.
    const isFree = !focused || focused === document.body || focused.checkVisibility?.({ visibilityProperty: true }) === false;
    if (step && isFree && !defaultPrevented) scroll(step);
  });
  document.addEventListener('wheel', ({ target, deltaY }) => {
    if (!document.getElementById('root')!.contains(target as Node) && !(target as Element).closest('[role="dialog"]')) scroll(() => deltaY);
  }, { passive: true });
}

scrollFromAnywhere();
