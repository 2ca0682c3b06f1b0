import { NativeModules, Platform } from 'react-native';

import { deviceEvents } from './device-events';

interface PushModule {
  getDeviceToken(answer: (token: string) => void): void;
  /** JSON text of the notification that started the client; empty when none did. */
  getPageParams(answer: (payload: string) => void): void;
}

export interface PushHandlers {
  onToken: (token: string) => void;
  /** Gets the JSON text that a tapped notification carries. */
  onTap: (payload: string) => void;
}

/** Registers with the push service and listens to it; without its module in the build nothing ever arrives. */
export function listenForPush({ onToken, onTap }: PushHandlers): () => void {
  if (Platform.OS === 'ios') {
    const stops = [
      deviceEvents.on('deviceToken', ({ deviceToken }) => onToken(deviceToken)),
      deviceEvents.on('umengMsg', ({ router }) => router && onTap(router)),
    ];
    return () => stops.forEach((stop) => stop());
  }
  const stop = deviceEvents.on('PUSH_MESSAGE', onTap);
  const push = NativeModules.UMPushModule as PushModule | undefined;
  push?.getDeviceToken(onToken);
  push?.getPageParams((payload) => payload && onTap(payload));
  return stop;
}
