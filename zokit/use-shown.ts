import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

/** Whether the page around the caller is on top and the client itself in front: only then may anything move. */
export function useShown(): boolean {
  const page = useContext(NavigationContext);
  const subscribe = useCallback(
    (changed: () => void) => {
      const front = AppState.addEventListener('change', changed);
      const stops = [page?.addListener('focus', changed), page?.addListener('blur', changed)];
      return () => {
        front.remove();
        stops.forEach((stop) => stop?.());
      };
    },
    [page],
  );
  return useSyncExternalStore(subscribe, () => AppState.currentState !== 'background' && (page?.isFocused() ?? true));
}
