import * as SplashScreen from 'expo-splash-screen';

/** Keeps the splash screen up until `hideSplash`; must run before the client first draws. */
export function keepSplash(): void {
  // Rejects when the screen is gone already, as after a reload while developing.
  SplashScreen.preventAutoHideAsync().catch(() => undefined);
}

export const hideSplash = (): void => SplashScreen.hide();
