import { BackHandler } from 'react-native';

/**
 * Listens to the phone's back button and answers how to stop. The youngest handler is asked first; one that
 * answers true keeps the press from the others.
 */
export function onBackPress(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/** Phones need not know how many pages there are to go back from. */
export const setBackDepth = (_pages: number): void => {};
