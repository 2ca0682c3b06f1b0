import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useEffectEvent, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

import { onBackPress } from '../platform/back-button';
import { globals } from './globals';
import { msg, type MsgEvents } from './msg';
import { onceLeft, type PageName, type PageParams } from './pages';
import { Visit } from './visit';

const none = {};

/**
 * The parameters of the page with this route name: `useParams<'ReturnDetail'>()`. Links and messages may leave any out,
 * or send a number for a text.
 */
export const useParams = <P extends PageName | object>(): Readonly<P extends PageName ? Partial<PageParams[P]> : P> =>
  (useContext(NavigationRouteContext)?.params ?? none) as never;

/** Takes the refusal of a request, which `Fetch` has already shown; any other failure stays loud. */
export function tipped(reason: unknown): void {
  if (reason instanceof Error) throw reason;
}

/** How far a page has come with what it can't do without. */
export interface Opening {
  readonly phase: 'loading' | 'failed' | 'ready';
  readonly retry: () => Promise<void>;
}

/**
 * Starts a page: the place for `store.init(…)`, which answers false when the page can't be shown for lack of it. Runs
 * before the page is first seen, and again when a customer comes to a page that was loaded for a visitor. Not while the
 * page is drawn, since React may start the first drawing over, with a store of its own each time, and every one of them
 * would send its requests. A page that could not be shown tries again whenever it is on top again.
 */
export function useInit(run: () => unknown): Opening {
  const [phase, setPhase] = useState<Opening['phase']>('loading');
  const latest = useRef(run);
  const hasRun = useRef(false);
  useLayoutEffect(() => {
    latest.current = run;
  });

  const begin = useCallback(async () => {
    const done = (isOpen: boolean) => setPhase((before) => (isOpen || before === 'ready' ? 'ready' : 'failed'));
    let isOpen = false;
    let token: string;
    try {
      do {
        ({ token } = globals);
        const outcome = latest.current();
        // What is there at once shows at once.
        isOpen = (outcome instanceof Promise ? await outcome : outcome) !== false;
        // What is refused along with a login that has lapsed may well be open to visitors.
      } while (!isOpen && token !== globals.token);
    } catch (reason) {
      tipped(reason);
    } finally {
      done(isOpen);
    }
  }, []);

  useLayoutEffect(() => {
    // Once, also when a suspended page is shown again.
    if (hasRun.current) return;
    hasRun.current = true;
    void begin();
  }, [begin]);
  const retry = useCallback(() => {
    setPhase('loading');
    return begin();
  }, [begin]);
  const hasFailed = phase === 'failed';
  useUncovered(() => hasFailed && void retry());
  useNewCustomer((hadNone) => hadNone && !hasFailed && void begin());
  useNextLogin(() => hasFailed && void retry());
  return { phase, retry };
}

/** As `useInit`, for a page that brings itself up to date, by `renew`, whenever it is on top again. */
export function useFreshInit(run: () => unknown, renew: () => unknown = run): Opening {
  const opening = useInit(run);
  useUncovered(() => {
    if (opening.phase === 'ready') void Promise.resolve(renew()).catch(tipped);
  });
  return opening;
}

/** For what the end of a login has kept from the page on top: it comes with the next one. */
export function useNextLogin(run: () => unknown): void {
  const page = useContext(NavigationContext);
  useMsg('customer:changed', () => {
    if (globals.customerId && (page?.isFocused() ?? true)) run();
  });
}

/**
 * Runs when somebody else is logged in than the page was opened for, as soon as the page is on top. Whoever logs in
 * again after the shop has ended the login is no other.
 */
export function useNewCustomer(run: (hadNone: boolean) => void): void {
  const page = useContext(NavigationContext);
  const known = useRef(globals.customerId);
  const compare = useEffectEvent(() => {
    const { customerId } = globals;
    const before = known.current;
    if (!customerId || customerId === before || !(page?.isFocused() ?? true)) return;
    known.current = customerId;
    run(!before);
  });
  useEffect(() => {
    const onChange = () => compare();
    msg.on('customer:changed', onChange);
    const stop = page?.addListener('focus', onChange);
    return () => {
      msg.off('customer:changed', onChange);
      stop?.();
    };
  }, [page]);
}

/** Ties a visit to the page, so that it knows when the page is covered, and ends with it. */
export function useVisit(visit: Visit): void {
  const page = useContext(NavigationContext);
  useLayoutEffect(() => {
    visit.begin(page?.isFocused() ?? true);
    const stops = [page?.addListener('blur', visit.cover), page?.addListener('focus', visit.uncover)];
    return () => {
      stops.forEach((stop) => stop?.());
      visit.end();
    };
  }, [page, visit]);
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

/** Closes a layer that lies over all pages once another one than it was opened on comes on top. */
export function useClosedWithPage(isOpen: boolean, close: () => void): void {
  const onLeft = useEffectEvent(close);
  useEffect(() => (isOpen ? onceLeft(() => onLeft()) : undefined), [isOpen]);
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

/** Whether no other page covers this one, and the parameters of the move that led here last. */
function usePlace(): { isOnTop: boolean; params?: object } {
  const page = useContext(NavigationContext);
  const params = useContext(NavigationRouteContext)?.params;
  const subscribe = useCallback(
    (changed: () => void) => {
      const stops = [page?.addListener('focus', changed), page?.addListener('blur', changed)];
      return () => stops.forEach((stop) => stop?.());
    },
    [page],
  );
  const isOnTop = useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
  return { isOnTop, params };
}

/**
 * Whether no other page covers the one around the caller, and whether a move has led back to it, which hands a page its
 * parameters anew; going back doesn't. `onReturn` runs then, before anybody sees the page.
 */
export function useOnTop(onReturn: () => void): { isOnTop: boolean; hasReturned: boolean } {
  const { isOnTop, params } = usePlace();
  const [known, setKnown] = useState({ isOnTop, params, hasReturned: false });
  if (known.isOnTop !== isOnTop || known.params !== params) {
    setKnown({ isOnTop, params, hasReturned: isOnTop && !known.isOnTop && known.params !== params });
  }
  const returned = useEffectEvent(onReturn);
  useLayoutEffect(() => {
    if (known.hasReturned) returned();
  }, [known]);
  return known;
}

/**
 * Runs each time the page is on top again after another page had covered it, and on 'page:outdated', but not when it
 * opens. Learns whether that event has come since the last time.
 */
export function useShownAgain(run: (isOutdated: boolean) => void): void {
  const page = useContext(NavigationContext);
  const isOutdated = useRef(false);
  const shown = () => {
    const wasOutdated = isOutdated.current;
    isOutdated.current = false;
    run(wasOutdated);
  };
  const onShown = useEffectEvent(shown);
  useMsg('page:outdated', () => {
    isOutdated.current = true;
    if (page?.isFocused() ?? true) shown();
  });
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
 * As `useShownAgain`, and runs too when a move asks for the page that is on top already, as a message about the order in
 * sight does. Not for a page that sets parameters of its own.
 */
export function useUncovered(run: () => void): void {
  const { isOnTop, params } = usePlace();
  const known = useRef({ isOnTop, params });
  const onUncovered = useEffectEvent(run);
  useEffect(() => {
    const before = known.current;
    known.current = { isOnTop, params };
    if (isOnTop && (!before.isOnTop || before.params !== params)) onUncovered();
  }, [isOnTop, params]);
  useMsg('page:outdated', () => isOnTop && run());
}

/** Keeps iPhones from going back by a swipe, of which no handler is asked. */
export function useNoSwipeBack(isOff: boolean): void {
  const page = useContext(NavigationContext);
  useLayoutEffect(() => {
    if (isOff) page?.setOptions({ gestureEnabled: false });
  }, [page, isOff]);
}

/** Runs as somebody goes back from the page, by arrow, swipe or button; not when the page is dropped for another. */
export function useGoingBack(run: () => void): void {
  const page = useContext(NavigationContext);
  const onBack = useEffectEvent(run);
  useEffect(
    () =>
      page?.addListener('beforeRemove', ({ data: { action } }) => {
        if (action.type === 'GO_BACK' || action.type === 'POP') onBack();
      }),
    [page],
  );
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
