import { DeviceEventEmitter } from 'react-native';

export type MessageSetting = string | { isOpened?: boolean };

/** What the native part tells the client, and what a few pages tell each other beside the message bus. */
export interface DeviceEvents {
  /** JSON text of the notification tapped while the client runs. */
  PUSH_MESSAGE: [payload: string];
  /** As above, on iPhones. */
  umengMsg: [notification: { router?: string }];
  deviceToken: [registration: { deviceToken: string }];
  /** Whether notifications are allowed: "1" on iPhones, a record on Android. */
  setMessageSetting: [setting?: MessageSetting];
  /** The login dialog is wanted again; the value is always "true". */
  displayLogin: [value: string];
}

export const deviceEvents = {
  /** Answers how to stop listening. */
  on<K extends keyof DeviceEvents>(name: K, handler: (...args: DeviceEvents[K]) => void): () => void {
    const subscription = DeviceEventEmitter.addListener(name, handler as (...args: unknown[]) => void);
    return () => subscription.remove();
  },
  emit<K extends keyof DeviceEvents>(name: K, ...args: DeviceEvents[K]): void {
    DeviceEventEmitter.emit(name, ...args);
  },
};
