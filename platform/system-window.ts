import { useSyncExternalStore } from 'react';
import { Platform } from 'react-native';

/** How long such a window may take to come up. */
const OPENING = 1000;

let openedAt: number | undefined;
const watchers = new Set<() => void>();

function note(time: number | undefined): void {
  openedAt = time;
  watchers.forEach((changed) => changed());
}

const watch = (changed: () => void) => {
  watchers.add(changed);
  return () => void watchers.delete(changed);
};

/** Whether the client's own layers have to make room: an iPhone opens the album, the camera and its share list beneath them. */
export const useSystemWindow = (): boolean => useSyncExternalStore(watch, () => openedAt !== undefined);

/** Opens a window of the phone's own over everything, and answers what came of it. */
export async function inSystemWindow<T>(open: () => Promise<T>): Promise<T> {
  if (Platform.OS !== 'ios') return open();
  note(performance.now());
  try {
    return await open();
  } finally {
    note(undefined);
  }
}

/**
 * For the start of each touch on the client. One that comes through while such a window should be in front is not meant
 * for the page in sight, which the layers covered. It also shows that the window is gone: a photo may still be on its way
 * then, and a share list doesn't tell of everything.
 */
export function takeStrayTouch(): boolean {
  if (openedAt === undefined) return false;
  if (performance.now() - openedAt > OPENING) note(undefined);
  return true;
}
