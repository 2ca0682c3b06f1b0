import type { PushHandlers } from './push';

/**
 * Browsers have no such push service. Another page of the same shop can stand in for it:
 * `new BroadcastChannel('push').postMessage(JSON.stringify(payload))` counts as a tapped notification.
 */
export function listenForPush({ onTap }: PushHandlers): () => void {
  try {
    const channel = new BroadcastChannel('push');
    channel.onmessage = ({ data }) => onTap(String(data));
    return () => channel.close();
  } catch {
    // Old iPhones have none, and Firefox gives none where a site may keep nothing.
    return () => undefined;
  }
}

/** Nothing keeps the notifications of such a page from being shown. */
export function watchPushPermission(tell: (allowed: boolean) => void): () => void {
  tell(true);
  return () => undefined;
}

export const openPushSettings = (): void => undefined;
