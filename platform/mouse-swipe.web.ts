import { useEffect, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** How far a mouse moves before it is more than a shaky click. */
const SLOP = 8;

/** For the end of a drag: a browser makes a click of it, which would press whatever lies under the mouse. */
export function ignoreClick(): void {
  const stop = (event: MouseEvent) => event.stopPropagation();
  window.addEventListener('click', stop, true);
  setTimeout(() => window.removeEventListener('click', stop, true));
}

/** Lets a held mouse move a row sideways as a finger does; let go of, the row rests at the nearer of its two ends. */
export function useMouseSwipe(row: RefObject<ScrollView | null>): void {
  useEffect(() => {
    const area = row.current as unknown as HTMLElement;
    let held: { x: number; left: number } | undefined;
    let isSwipe = false;
    let rest: ReturnType<typeof setTimeout>;

    const down = ({ button, clientX }: MouseEvent) => {
      if (!button) held = { x: clientX, left: area.scrollLeft };
    };
    const move = ({ clientX }: MouseEvent) => {
      if (!held || (!isSwipe && Math.abs(clientX - held.x) < SLOP)) return;
      isSwipe = true;
      clearTimeout(rest);
      // Else the browser would keep pulling the row back to where it may rest.
      area.style.scrollSnapType = 'none';
      area.scrollLeft = held.left + held.x - clientX;
    };
    const up = () => {
      held = undefined;
      if (!isSwipe) return;
      isSwipe = false;
      ignoreClick();
      const end = area.scrollWidth - area.clientWidth;
      area.scroll({ left: area.scrollLeft > end / 2 ? end : 0, behavior: 'smooth' });
      rest = setTimeout(() => (area.style.scrollSnapType = ''), 500);
    };

    area.style.userSelect = 'none';
    area.addEventListener('mousedown', down);
    window.addEventListener('mousemove', move);
    window.addEventListener('mouseup', up);
    return () => {
      clearTimeout(rest);
      window.removeEventListener('mousemove', move);
      window.removeEventListener('mouseup', up);
    };
  }, [row]);
}
