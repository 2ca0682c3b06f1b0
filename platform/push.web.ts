/**
 * Browsers have no such push service. Another page of the same shop can stand in for it:
 * `new BroadcastChannel('push').postMessage(JSON.stringify(payload))` counts as a tapped notification.
 */
export function listenForPush({ onTap }: { onToken: (token: string) => void; onTap: (payload: string) => void }): () => void {
  const channel = new BroadcastChannel('push');
  channel.onmessage = ({ data }) => onTap(String(data));
  return () => channel.close();
}
