import './open-bus';

import { NavigationContainer } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StatusBar, View } from 'react-native';

import { readVisitRule } from '../core/access';
import { Fetch } from '../core/fetch';
import { globals } from '../core/globals';
import { isLogin } from '../core/login-state';
import { msg } from '../core/msg';
import { pageReplace, type PushPayload } from '../core/push-route';
import { storage } from '../core/storage';
import { onBackPress, setBackDepth } from '../platform/back-button';
import { model } from '../platform/device';
import { listenForPush } from '../platform/push';
import { hideSplash, keepSplash } from '../platform/splash';
import { TipLayer } from '../zokit/tip';
import { onBack } from './back-button';
import { Loading } from './loading';
import { listenToBus, nav } from './navigation-events';
import { Notice } from './notice';
import { Overlays } from './overlays';
import { RootNavigator } from './root-navigator';

keepSplash();

/** Finds out who is there and whether visitors may come in. False when the shop doesn't tell. */
async function checkLogin(): Promise<boolean> {
  if (globals.token) return true;
  const isKnown = await readVisitRule().catch(() => false);
  if (!isKnown) return false;
  // `Fetch` ends the login by itself when the token turns out to be invalid.
  if (await isLogin()) Fetch('/customer/check-token').catch(() => undefined);
  return true;
}

function readPayload(text: string): PushPayload | null {
  try {
    return JSON.parse(text) as PushPayload | null;
  } catch {
    return null;
  }
}

/** Settles when there is a page to go from; a notification may have started the client. */
let markReady = (): void => {};
const ready = new Promise<void>((resolve) => (markReady = resolve));

/** Starts the client, and holds the navigation and everything that all pages share. */
export const AppRoot = () => {
  const [phase, setPhase] = useState<'starting' | 'failed' | 'initialised'>('starting');

  const begin = useCallback(async () => {
    if (await checkLogin()) {
      setPhase('initialised');
      setTimeout(hideSplash, 20);
    } else {
      setPhase('failed');
      hideSplash();
      msg.emit('app:tip', '您的网络不给力!');
    }
  }, []);

  useEffect(() => {
    // This model alone opens its keyboard in time.
    globals.keyBoardShow = model === 'OPPO R9m';
    const stops = [
      listenToBus(),
      onBackPress(onBack),
      listenForPush({
        onToken: (token) => void storage.setItem('tvr@deviceToken', token),
        onTap: (text) => void ready.then(() => pageReplace(readPayload(text))),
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
    <View style={{ flex: 1 }}>
      <StatusBar barStyle="dark-content" />
      {phase === 'starting' ? <Loading /> : null}
      {phase === 'failed' ? (
        <Notice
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
            documentTitle={{ enabled: false }}
            onReady={() => {
              markReady();
              setBackDepth(0);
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
  );
};
