import { File, Paths } from 'expo-file-system';
import { AppState, NativeEventEmitter, NativeModules, Platform, Share } from 'react-native';

import { inSystemWindow } from './system-window';

export interface LinkCard {
  url: string;
  title: string;
  description: string;
  imgUrl: string;
}

export interface PictureCard {
  /** Base64 text of a JPEG picture. */
  imgObject: string;
}

/** What WeChat can be handed: a link or a picture, for a friend or for the moments. */
export interface Cards {
  shareToFriends: LinkCard;
  shareToMoments: LinkCard;
  shareImageToFriends: PictureCard;
  shareImageToMoments: PictureCard;
}

export interface Authorisation {
  state: string;
  /** Lets the back-end log the WeChat user in, once. */
  code: string;
  appId?: string;
  appSecret?: string;
}

/**
 * "missing": WeChat isn't installed. "unavailable": the client was built without its WeChat part, and nothing else will
 * do. "left": the user has thought better of it.
 */
export type Refused = 'missing' | 'unavailable' | 'left';

type Answer = (error: string | null, result?: unknown) => void;
type WechatModule = { readonly [K in keyof Cards]?: (card: Cards[K], answer: Answer) => void } & {
  quickLogin?: (request: { state: string; scope: string }, answer: Answer) => void;
};

const NOT_INSTALLED = '未安装微信';

const isIOS = Platform.OS === 'ios';
const wechat = () => (isIOS ? NativeModules.WeixinManager : NativeModules.WeixinModule) as WechatModule | undefined;

/** What the phone's own list of programs takes: on Android it has no place for a picture. */
function contentOf(card: LinkCard | PictureCard): { url: string } | { message: string } | undefined {
  if ('url' in card) return isIOS ? card : { message: [card.title, card.description, card.url].filter(Boolean).join('\n') };
  if (!isIOS) return undefined;
  const file = new File(Paths.cache, 'poster.jpg');
  file.create({ overwrite: true });
  file.write(card.imgObject, { encoding: 'base64' });
  return { url: file.uri };
}

async function sendByList(card: LinkCard | PictureCard): Promise<Refused | 'answered'> {
  const content = contentOf(card);
  if (!content) return 'unavailable';
  const { action } = await inSystemWindow(() => Share.share(content));
  return action === Share.dismissedAction ? 'left' : 'answered';
}

/**
 * Hands a card to WeChat and resolves with its answer; whether the card was sent on there, it doesn't tell. A client
 * without its WeChat part opens the phone's list of programs to share with.
 */
export function send<K extends keyof Cards>(method: K, card: Cards[K]): Promise<Refused | 'answered'> {
  return new Promise((resolve) => {
    const call = wechat()?.[method] as ((card: Cards[K], answer: Answer) => void) | undefined;
    if (!call) {
      sendByList(card).then(resolve, () => resolve('unavailable'));
      return;
    }
    try {
      call(card, (error) => resolve(error === NOT_INSTALLED ? 'missing' : 'answered'));
    } catch {
      resolve('unavailable');
    }
  });
}

/** Whether the client can ask WeChat who somebody is, provided that it is installed. */
export const canAuthorise = (): boolean => !!wechat()?.quickLogin;

/** Time for an answer to arrive once the user is back. */
const GRACE = 3000;

/** Lets the user confirm in WeChat who they are. Whoever comes back by the phone's own means has answered nothing. */
export function authorise(scope: string): Promise<Refused | Authorisation> {
  return new Promise((resolve) => {
    const module = wechat();
    if (!module?.quickLogin) {
      resolve('unavailable');
      return;
    }
    const state = String(Math.random());
    const source = new NativeEventEmitter(isIOS ? NativeModules.WXEventManager : undefined);
    const subscription = source.addListener('wxAuthResp', (answer: Authorisation) => {
      // Answers to other requests come by the same event.
      if (answer.state === state) finish(answer);
    });
    let late: ReturnType<typeof setTimeout> | undefined;
    const front = AppState.addEventListener('change', (now) => {
      clearTimeout(late);
      if (now === 'active') late = setTimeout(() => finish('left'), GRACE);
    });
    const finish = (outcome: Refused | Authorisation) => {
      clearTimeout(late);
      front.remove();
      subscription.remove();
      resolve(outcome);
    };
    try {
      module.quickLogin({ state, scope }, (error) => {
        if (error === NOT_INSTALLED) finish('missing');
      });
    } catch {
      finish('unavailable');
    }
  });
}
