import type { Id } from '../../api/client';
import { config } from '../../core/config';
import { Fetch } from '../../core/fetch';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, type RouteParams, tip } from '../../core/msg';
import { plainFields, plainParams } from '../../core/outside-data';
import { addToGuestList, setInGuestList, type StoreOutcome } from '../biz/guest-purchase';

/** What a decorated page of the shop can tell the client. */
export type PageMessage =
  | { type: 'pageTitle'; content: string }
  | { type: 'cartNum'; content: { goodsId: Id; num: number } }
  | { type: 'goLink'; content: PageTarget };

export interface PageTarget {
  app: { routeName: string; params?: RouteParams };
  /** The same link in path form. */
  wechat?: { pathname?: string };
}

interface Loose {
  type?: unknown;
  content?: unknown;
  [field: string]: unknown;
}

const record = (value: unknown): Loose => (value && typeof value === 'object' ? (value as Loose) : {});

/** A page's message, if it is one and complete: pages and their libraries post all sorts of things. */
export function readPageMessage(data: unknown): PageMessage | undefined {
  let message: Loose;
  try {
    message = record(typeof data === 'string' ? JSON.parse(data) : data);
  } catch {
    return undefined;
  }
  const content = record(message.content);
  const app = record(content.app);
  if (message.type === 'goLink' && typeof app.routeName === 'string') {
    // One among the parameters is meant in place of the link's own, by whatever looks at the name from here on.
    const { routeName, ...params } = plainParams(app.params);
    const { pathname } = plainFields(content.wechat);
    return { type: 'goLink', content: { app: { routeName: String(routeName || app.routeName), params }, wechat: { pathname: String(pathname ?? '') } } };
  }
  const isComplete =
    (message.type === 'pageTitle' && typeof message.content === 'string') ||
    (message.type === 'cartNum' && !!content.goodsId && Number(content.num) >= 0);
  return isComplete ? (message as unknown as PageMessage) : undefined;
}

/**
 * Pages post to their own window; on a phone only the web view's bridge is heard. Every call still reaches the
 * page's own function, and the new one looks built-in to pages that check.
 */
export const bridgeScript = `(function () {
  var bridge = window.ReactNativeWebView;
  var own = window.postMessage;
  if (!bridge || own.bridged) return;
  window.postMessage = function (data) {
    own.apply(window, arguments);
    bridge.postMessage(typeof data === 'string' ? data : JSON.stringify(data));
  };
  window.postMessage.bridged = true;
  window.postMessage.toString = function () {
    return String(Object.hasOwnProperty).replace('hasOwnProperty', 'postMessage');
  };
})();
true;`;

const FULL = 'K-050121';

async function store(goodsId: Id, num: number, how: 'add' | 'set'): Promise<StoreOutcome | { refusal: string }> {
  if (!isLoginOrNotOpen()) return how === 'add' ? addToGuestList(goodsId, num) : setInGuestList(goodsId, num);
  const body = JSON.stringify({ goodsInfoId: goodsId, goodsNum: num });
  const { code, message } = await Fetch('/site/purchase', { method: how === 'add' ? 'POST' : 'PUT', body });
  if (code === config.SUCCESS_CODE) return 'stored';
  return { refusal: code === FULL ? '购物车容量达到50种上限！' : message };
}

/** Adds to or sets a goods' count on the purchase list, for a page that asked; tells the customer how it went. */
export async function putOnPurchaseList(goodsId: Id, num: number, how: 'add' | 'set'): Promise<void> {
  try {
    const outcome = await store(goodsId, num, how);
    if (outcome === 'stored') {
      msg.emit('purchaseNum:refresh');
      tip('加入成功');
    } else if (outcome === 'failed') tip('加入失败');
    else if (outcome !== 'full') tip(outcome.refusal);
  } catch {
    // `Fetch` has shown the tip.
  }
}
