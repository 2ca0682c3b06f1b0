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
    return 'answered';
  } catch {
    // Closed without a choice.
    return 'left';
  }
}

/** Address of a page that stands in for WeChat, as a demo shop has one. It posts its answer to the window that opened it. */
const page = process.env.EXPO_PUBLIC_WECHAT_PAGE;

export const canAuthorise = (): boolean => !!page;

async function openPage(state: string): Promise<Window | null> {
  if (!page) return null;
  const address = new URL(page, window.location.href);
  const isThere = await fetch(address, { method: 'HEAD' }).then(
    ({ ok }) => ok,
    () => false,
  );
  address.search = String(new URLSearchParams({ state, origin: window.location.origin }));
  return isThere ? window.open(address, 'wechat', 'popup,width=400,height=520') : null;
}

/** Lets the user say in a window of its own who they are. */
export async function authorise(_scope: string): Promise<Refused | Authorisation> {
  const state = String(Math.random());
  const opened = await openPage(state);
  if (!opened) return 'missing';
  return new Promise((resolve) => {
    const finish = (outcome: Refused | Authorisation) => {
      clearInterval(watch);
      window.removeEventListener('message', receive);
      resolve(outcome);
    };
    const receive = ({ source, data }: MessageEvent<Authorisation>) => {
      if (source === opened && data.state === state) finish(data);
    };
    window.addEventListener('message', receive);
    let wasClosed = false;
    const watch = setInterval(() => {
      // An answer given on closing takes a moment to arrive.
      if (wasClosed) finish('left');
      wasClosed = opened.closed;
    }, 500);
  });
}
