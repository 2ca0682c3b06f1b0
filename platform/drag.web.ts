import { ignoreClick } from './mouse-swipe.web';

/**
 * For as long as something is dragged: a browser would scroll the page instead, or offer its menu for what a finger
 * holds, and take the drag for a press at the end. Answers what ends it.
 */
export function holdPage(): () => void {
  const stop = (event: Event) => {
    if (event.cancelable) event.preventDefault();
  };
  const stopMenu = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('touchmove', stop, { capture: true, passive: false });
  window.addEventListener('contextmenu', stopMenu, true);
  return () => {
    window.removeEventListener('touchmove', stop, true);
    window.removeEventListener('contextmenu', stopMenu, true);
    ignoreClick();
  };
}
