import './open-bus';

import { NavigationContainer, type InitialState } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StatusBar, View } from 'react-native';
import { SafeAreaProvider, initialWindowMetrics } from 'react-native-safe-area-context';

import { readVisitRule, unAuthRoutes } from '../core/access';
import { cache } from '../core/cache';
import { globals } from '../core/globals';
import { isWeb, screenHeight, screenWidth } from '../core/layout';
import { followLogin, isLogin } from '../core/login-state';
import { tip } from '../core/msg';
import { pageReplace, type PushPayload } from '../core/push-route';
import { askShopTime } from '../core/ask-shop-time';
import { storage } from '../core/storage';
import { onBackPress, setBackDepth } from '../platform/back-button';
import { model } from '../platform/device';
import { keepPlace, lastPlace } from '../platform/last-place';
import { onNewRelease } from '../platform/late-scripts';
import { onStoredElsewhere } from '../platform/other-windows';
import { listenForPush } from '../platform/push';
import { hideSplash, keepSplash } from '../platform/splash';
import { touchedAnywhere } from '../zokit/list/open-row';
import { isSure } from '../zokit/overlay/sure';
import { TipLayer } from '../zokit/overlay/tip';
import { listenForReturn } from './away';
import { onBack } from './back-button';
import { Loading } from './loading';
import { listenToBus, nav, tryLogin } from './navigation-events';
import { FullNotice } from './full-notice';
import { Overlays } from './overlays';
import { RootNavigator } from './root-navigator';
import { fetchSharedCode, likelyPages, tabScreens } from './routes';

keepSplash();
onNewRelease(() => isSure({ title: '商城已更新', text: '需要重新加载，尚未提交的内容会丢失', okText: '重新加载' }));

/** Finds out who is there and whether visitors may come in. False when the shop doesn't tell. */
async function checkLogin(): Promise<boolean> {
  if (globals.token) return true;
  const isKnown = await readVisitRule().catch(() => false);
  if (!isKnown) return false;
  if (await isLogin()) void tryLogin();
  return true;
}

/** Of the pages that are open to all these can be gone on from. Steps of a registration need what is gone by then. */
const lasting: readonly string[] = ['Login', 'GrouponSelection', 'GrouponRule'];

/** Where the customer was when a browser loaded the client anew. */
function placeBefore(): InitialState | undefined {
  const { customerId, state } = lastPlace() ?? {};
  const top = state?.routes.at(-1)?.name ?? '';
  return customerId === globals.customerId && (lasting.includes(top) || !(top in unAuthRoutes)) ? state : undefined;
}

/** Fetches scripts before anybody asks for them, one by one so that nothing has to queue behind them. */
async function fetchAhead(scripts: readonly (() => Promise<unknown>)[]): Promise<void> {
  if (!isWeb || __DEV__) return;
  try {
    for (const load of scripts) await load();
  } catch {
    // Whoever asks next doesn't have to wait for another try of ours.
  }
}

function readPayload(text: string): PushPayload | null {
  try {
    return JSON.parse(text) as PushPayload | null;
  } catch {
    return null;
  }
}

/** Pages have no addresses, so nothing may pass for a link that a browser could open by itself. */
const noAddresses = { enabled: false, prefixes: [] };

/** Some phones tell their margins only after the first drawing. */
const unknownWindow = {
  frame: { x: 0, y: 0, width: screenWidth, height: screenHeight },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** Starts the client, and holds the navigation and everything that all pages share. */
export const AppRoot = () => {
  const [phase, setPhase] = useState<'starting' | 'failed' | 'initialised'>('starting');
  const [start, setStart] = useState<InitialState>();
  /** A notification tapped before there was a page to go from: it may have started the client. */
  const tapped = useRef<PushPayload | null>(null);

  const begin = useCallback(async () => {
    // Asked for together with the rule; a failure shows where the page stands.
    const home = tabScreens.Main.fetchPage().catch(() => undefined);
    if (await checkLogin()) {
      const isOpen = !!globals.token || !globals.needLogin;
      if (isOpen) await home;
      const before = placeBefore();
      if (isOpen) setStart(before);
      setPhase('initialised');
      setTimeout(hideSplash, 20);
      // Whichever page comes next waits for it, so it shouldn't wait for a quick visitor's first tap.
      setTimeout(() => void fetchAhead([fetchSharedCode]), 1000);
      // Nobody else asks for it: it can't wait for the script before to come through.
      setTimeout(() => void fetchAhead([() => import('../platform/scroll-anywhere')]), 1000);
      setTimeout(() => void askShopTime(), 1000);
      setTimeout(() => void fetchAhead(likelyPages), 4000);
    } else {
      setPhase('failed');
      hideSplash();
      tip('您的网络不给力!');
    }
  }, []);

  useEffect(() => {
    // This model alone opens its keyboard in time.
    globals.keyBoardShow = model === 'OPPO R9m';
    const stops = [
      listenToBus(),
      listenForReturn(),
      onBackPress(onBack),
      // Until the client has started, the place of before is the one to go on from.
      keepPlace(() => (nav.isReady() ? { customerId: globals.customerId, state: nav.getRootState() } : undefined)),
      onStoredElsewhere(cache.LOGIN_DATA, () => void followLogin()),
      listenForPush({
        // Comes again at the next start.
        onToken: (token) => void storage.setItem('tvr@deviceToken', token).catch(() => undefined),
        onTap: (text) => {
          const payload = readPayload(text);
          if (nav.isReady()) pageReplace(payload);
          else tapped.current = payload ?? tapped.current;
        },
      }),
    ];
    void begin();
    return () => stops.forEach((stop) => stop());
  }, [begin]);

  const retry = () => {
    setPhase('starting');
    void begin();
  };

  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics ?? unknownWindow}>
      <View role="main" style={{ flex: 1 }} onStartShouldSetResponderCapture={touchedAnywhere}>
        <StatusBar barStyle="dark-content" />
        {phase === 'starting' ? <Loading /> : null}
        {phase === 'failed' ? (
          <FullNotice
            icon="cloud-offline-outline"
            title="连接不上商城"
            text="请检查网络后重试"
            actions={[{ label: '重试', onPress: retry }]}
          />
        ) : null}
        {phase === 'initialised' ? (
          <>
            <NavigationContainer
              ref={nav}
              initialState={start}
              linking={noAddresses}
              documentTitle={{ enabled: false }}
              onReady={() => {
                setBackDepth(nav.getRootState()?.index ?? 0);
                pageReplace(tapped.current);
                tapped.current = null;
              }}
              onStateChange={(state) => setBackDepth(state?.index ?? 0)}
              // A move to a page that doesn't exist changes nothing.
              onUnhandledAction={() => {}}
            >
              <RootNavigator />
            </NavigationContainer>
            <Overlays />
          </>
        ) : null}
        <TipLayer />
      </View>
    </SafeAreaProvider>
  );
};
