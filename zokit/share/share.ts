import { customerPointsController } from '../../api/points/operations';
import { cache } from '../../core/cache';
import { isIOS } from '../../core/layout';
import { isLogin, type LoginRecord } from '../../core/login-state';
import { tip } from '../../core/msg';
import { storage } from '../../core/storage';
import { openLink } from '../../platform/open-link';
import { authorise, send, type Authorisation, type LinkCard } from '../../platform/wechat';
import { Confirm } from '../overlay/dialog';

/** A card that opens a page of the shop. */
export interface ShareContent extends Omit<LinkCard, 'imgUrl'> {
  /** Of the shop's picture storage. */
  imgUrl?: string | null;
}

const STORE_PAGE = process.env.EXPO_PUBLIC_WECHAT_STORE_PAGE || 'https://apps.apple.com/cn/app/id414478124';

const wordings = {
  share: {
    title: '分享',
    text: '抱歉，您的设备暂未安装手机微信，请安装后再分享',
    tip: '抱歉，您未安装微信客户端无法分享',
    unavailable: '当前版本暂不支持微信分享，请保存图片后分享',
  },
  login: {
    title: '微信登录',
    text: '抱歉，您的设备暂未安装手机微信，请安装后再使用微信登录',
    tip: '抱歉，您未安装微信客户端无法微信登录',
    unavailable: '当前版本暂不支持微信登录',
  },
} as const;

/** Tells why nothing came of it, unless the user has left by choice. */
function tellRefusal(outcome: unknown, { title, text, tip: wish, unavailable }: (typeof wordings)[keyof typeof wordings]): void {
  if (outcome === 'unavailable') tip(unavailable);
  if (outcome !== 'missing') return;
  if (isIOS) Confirm({ title, text, cancelText: '取消', okText: '现在安装', okFn: () => void openLink(STORE_PAGE) });
  else tip(wish);
}

/** Of what was to be shared by WeChat. */
export const tellShareRefusal = (outcome: unknown): void => tellRefusal(outcome, wordings.share);

/** The address of a small copy of a picture, as cards carry it. */
export const suffixForShare = (address: string): string =>
  address && `${address}${address.includes('?') ? '&' : '?'}x-oss-process=image/resize,w_100,h_100/quality,q_80`;

/** Asks for the points that a share brings. */
export const shareGoods = customerPointsController.share.ask;

async function shareLink(method: 'shareToFriends' | 'shareToMoments', content: ShareContent): Promise<void> {
  const { url, title, description, imgUrl } = content;
  const sharer = (await storage.getJson<LoginRecord>(cache.LOGIN_DATA))?.customerId;
  const signed = sharer ? `${url}${url.includes('?') ? '&' : '?'}shareUserId=${sharer}` : url;
  const outcome = await send(method, { url: signed, title, description, imgUrl: suffixForShare(imgUrl ?? '') });
  tellShareRefusal(outcome);
  // The reward is the back-end's to judge; a refusal is no concern of who shares.
  if (outcome === 'answered' && (await isLogin())) await shareGoods().catch(() => undefined);
}

async function sharePicture(method: 'shareImageToFriends' | 'shareImageToMoments', imgObject: string): Promise<void> {
  tellShareRefusal(await send(method, { imgObject }));
}

/** Shares by WeChat. Whether anything was sent on from there, nobody learns. */
export const share = {
  shareToFriends: (content: ShareContent): void => void shareLink('shareToFriends', content),
  shareToMoments: (content: ShareContent): void => void shareLink('shareToMoments', content),
  /** Take a JPEG picture as Base64 text. */
  shareImageToFriends: (picture: string): void => void sharePicture('shareImageToFriends', picture),
  shareImageToMoments: (picture: string): void => void sharePicture('shareImageToMoments', picture),
};

/** Nothing when the user can't be asked, and has been told why, or doesn't want to. */
async function getCode(scope: string): Promise<Authorisation | undefined> {
  const outcome = await authorise(scope);
  tellRefusal(outcome, wordings.login);
  return typeof outcome === 'string' ? undefined : outcome;
}

/** Logs in with WeChat: the answer's `code` is for the back-end. */
export const thirdLogin = {
  getCode,
  wxLogin: (): Promise<Authorisation | undefined> => getCode('snsapi_userinfo'),
};

export const ossUtil = { suffixForShare };
