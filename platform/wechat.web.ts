import type { Authorisation, Cards, Refused } from './wechat';

/** A picture in the form that browsers hand to other programs. */
function pictureFile(base64: string): File {
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  return new File([bytes], 'poster.jpg', { type: 'image/jpeg' });
}

/** Opens the system's list of programs to share with, WeChat among them where there is one. */
export async function send<K extends keyof Cards>(_method: K, card: Cards[K]): Promise<Refused | 'answered'> {
  try {
    const data: ShareData =
      'imgObject' in card
        ? { files: [pictureFile(card.imgObject)] }
        : { url: card.url, title: card.title, text: card.description };
    if (!navigator.canShare?.(data)) return 'missing';
    await navigator.share(data);
  } catch {
    // Closed without a choice.
  }
  return 'answered';
}

const PATIENCE = 1000;

/**
 * Browsers have no WeChat to ask. Another page of the same shop can stand in for it: it hears `{ state, scope }` on
 * the channel "wechat" and has a second to post `{ state, code }` there.
 */
export function authorise(scope: string): Promise<Refused | Authorisation> {
  return new Promise((resolve) => {
    const state = String(Math.random());
    const channel = new BroadcastChannel('wechat');
    const finish = (outcome: Refused | Authorisation) => {
      clearTimeout(timer);
      channel.close();
      resolve(outcome);
    };
    const timer = setTimeout(() => finish('missing'), PATIENCE);
    channel.onmessage = ({ data }: MessageEvent<Authorisation>) => {
      if (data.state === state && data.code) finish(data);
    };
    channel.postMessage({ state, scope });
  });
}
