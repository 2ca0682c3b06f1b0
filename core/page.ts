import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useEffectEvent, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

import { onBackPress } from '../platform/back-button';
import { msg, type MsgEvents } from './msg';

const none = {};

/** The parameters that the page was opened with. Pages may be opened without any, so declare as optional what can be missing. */
export const useParams = <P extends object>(): Readonly<P> => (useContext(NavigationRouteContext)?.params ?? none) as P;

/** Takes the refusal of a request, which `Fetch` has already shown; any other failure stays loud. */
export function tipped(reason: unknown): void {
  if (reason instanceof Error) throw reason;
}

/**
 * Runs once, before the page is first seen: the place for `store.init(…)`. Not while it is drawn, since React may start
 * the first drawing of a page over, with a store of its own each time, and every one of them would send its requests.
 */
export function useInit(run: () => unknown): void {
  const hasRun = useRef(false);
  const start = useEffectEvent(run);
  useLayoutEffect(() => {
    // Once, also when a suspended page is shown again.
    if (hasRun.current) return;
    hasRun.current = true;
    Promise.resolve(start()).catch(tipped);
  }, []);
}

/** Listens to an event of the message bus for as long as the page is there. */
export function useMsg<K extends keyof MsgEvents>(name: K, handler: (...args: MsgEvents[K]) => void): void {
  const onEvent = useEffectEvent(handler);
  useEffect(() => {
    const listener = (...args: MsgEvents[K]) => onEvent(...args);
    msg.on(name, listener);
    return () => msg.off(name, listener);
  }, [name]);
}

/** Whether the page is on top and the client itself in front. Only then may anything poll, tick or move. */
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

/** Runs each time the page is on top again after another page had covered it, but not when it opens. */
export function useShownAgain(run: () => void): void {
  const page = useContext(NavigationContext);
  const onShown = useEffectEvent(run);
  useEffect(() => {
    let isCovered = false;
    const stops = [
      page?.addListener('blur', () => (isCovered = true)),
      page?.addListener('focus', () => {
        if (isCovered) onShown();
        isCovered = false;
      }),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [page]);
}

/**
 * Handles the hardware back button while the page is on top, before the navigation and the root do. Answering true
 * consumes the press.
 */
export function useBackPress(handler: () => boolean): void {
  const page = useContext(NavigationContext);
  const onPress = useEffectEvent(handler);
  useEffect(() => onBackPress(() => (page?.isFocused() ?? true) && onPress()), [page]);
}
