import Ionicons from '@expo/vector-icons/Ionicons';
import { loadAsync } from 'expo-font';
import * as SplashScreen from 'expo-splash-screen';

let icons: Promise<void> | undefined;

/** Keeps the splash screen up until `hideSplash`; must run before the client first draws. */
export function keepSplash(): void {
  // Rejects when the screen is gone already, as after a reload while developing.
  SplashScreen.preventAutoHideAsync().catch(() => undefined);
  // Icons that come later would push aside what stands beside them.
  icons = loadAsync(Ionicons.font).catch(() => undefined);
}

export const hideSplash = (): void => void icons?.then(SplashScreen.hide);
