import { pageOrigin } from '../platform/page-origin';

// In a browser the shop that served the client also answers it; phones need the address at build time.
const shop = process.env.EXPO_PUBLIC_SHOP_HOST || pageOrigin || 'http://localhost:8080';

export const config = {
  /** Back-end API; the default host of every request. */
  BFF_HOST: process.env.EXPO_PUBLIC_BFF_HOST || `${shop}/bff`,
  /** Hash-routed web pages of the shop. */
  WEBVIEW_HOST: process.env.EXPO_PUBLIC_WEBVIEW_HOST || `${shop}/h5/#`,
  /** Decorated pages that shop operators build. */
  VEXOR_HOST: process.env.EXPO_PUBLIC_VEXOR_HOST || `${shop}/vexor`,
  /** Render service: tells whether a store has a decorated home. */
  RENDER_HOST: process.env.EXPO_PUBLIC_RENDER_HOST || `${shop}/render`,
  /** Page-view statistics. */
  PV_UV_HOST: process.env.EXPO_PUBLIC_PV_UV_HOST || `${shop}/stat`,
  /** Management web pages, with a closing slash. */
  H5_HOST: process.env.EXPO_PUBLIC_H5_HOST || `${shop}/manage/`,
  /** Platform data of the data tab. */
  WEB_HOST: process.env.EXPO_PUBLIC_WEB_HOST || `${shop}/data-api`,
  /** The shop's site for phones without the client. */
  MOBILE_SITE: process.env.EXPO_PUBLIC_MOBILE_SITE || `${shop}/h5/`,
  /** Fixed pictures of the client's own pages. */
  PICTURES: process.env.EXPO_PUBLIC_PICTURES || `${shop}/pic`,
  HOTLINE: process.env.EXPO_PUBLIC_HOTLINE || '400-000-0000',
  /** Opens a chat in the QQ app; a browser has a web page for it. */
  QQ_CHAT: process.env.EXPO_PUBLIC_QQ_CHAT || 'mqqwpa://im/chat',
  QQ_WEB_CHAT: process.env.EXPO_PUBLIC_QQ_WEB_CHAT || 'https://wpa.qq.com/msgrd',
  /** Where an iPhone gets the QQ app. */
  QQ_APP_STORE: process.env.EXPO_PUBLIC_QQ_APP_STORE || 'https://apps.apple.com/cn/app/id444934666',
  /** Under which the authorities know the client, on Android and elsewhere. */
  FILING_ANDROID: process.env.EXPO_PUBLIC_FILING_ANDROID || '京ICP备00000000号-2A',
  FILING_IOS: process.env.EXPO_PUBLIC_FILING_IOS || '京ICP备00000000号-3A',
  /** Prefix of relative picture paths; pictures carry whole addresses. */
  IMAGE_SERVER: '',
  /** Request time-out in seconds. */
  HTTP_TIME_OUT: 10,
  SUCCESS_CODE: 'K-000000',
  START_YEAR: '2019',
  LAST_YEAR: Math.max(new Date().getFullYear(), 2024),
  OWNER: '澜岳启衡科技有限公司',
  CURRENT_VERSION: '3.6.14',
};

/** The current year by the render service's clock, for footer lines; never fails. */
export async function year(): Promise<number> {
  try {
    const answer = await fetch(new URL(config.RENDER_HOST).origin);
    const served = new Date(answer.headers.get('Date') ?? '').getFullYear();
    if (served) return served;
  } catch {
    // The device clock below serves as well.
  }
  return Math.max(new Date().getFullYear(), 2025);
}
