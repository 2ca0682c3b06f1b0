import { Linking, NativeModules, Platform } from 'react-native';

import { deviceEvents, type MessageSetting } from './device-events';

interface SettingModule {
  getMessageSetting?: (answer: (setting?: MessageSetting) => void) => void;
  /** Takes the customer to where notifications can be allowed; Android only. */
  setMessageSetting?: () => void;
}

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

const settings = () => (Platform.OS === 'ios' ? NativeModules.UMPushModule : NativeModules.MessageModule) as SettingModule | undefined;

/** Tells whether the phone shows the client's notifications, at once and after every change. Answers how to stop. */
export function watchPushPermission(tell: (allowed: boolean) => void): () => void {
  const read = (setting?: MessageSetting) => {
    if (Platform.OS === 'ios') tell(setting === '1');
    else if (setting && typeof setting === 'object') tell(!!setting.isOpened);
  };
  const stop = deviceEvents.on('setMessageSetting', read);
  settings()?.getMessageSetting?.(read);
  return stop;
}

/** Lets the customer allow notifications, if need be on the client's page of the system settings. */
export function openPushSettings(): void {
  const module = settings();
  if (module?.setMessageSetting) module.setMessageSetting();
  else Linking.openSettings().catch(() => undefined);
}
