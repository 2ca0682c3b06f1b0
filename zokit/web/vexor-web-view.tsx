import { useRef } from 'react';

import { openAccess } from '../../core/access';
import { getHashParam } from '../../core/hash-param';
import { isAndroid, isIOS } from '../../core/layout';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, type GoTo } from '../../core/msg';
import { bridgeScript, putOnPurchaseList, readPageMessage, type PageTarget } from './page-message';
import { WebView, type WebViewHandle } from './web-view';

/** Page code under which decorated pages link to the shop's mobile site. */
const PORTAL = '1673226149667';

/** Where a link of a decorated page leads. */
export function targetOf({ app: { routeName, params }, wechat }: PageTarget): GoTo {
  const goTo: GoTo = { routeName: String(params?.pageCode) === PORTAL ? 'Portal' : routeName, ...params };
  if (routeName === 'StoreMain') goTo.storeId = getHashParam(wechat?.pathname ?? '').storeId ?? goTo.storeId;
  // The tab of that name has no way back.
  if (routeName === 'GoodsList') Object.assign(goTo, { routeName: 'GoodsListWithoutBottom', showGoBack: true });
  return goTo;
}

/** Does what a decorated page asks for: put goods on the purchase list, or open a page of the client. */
export function actOnPageMessage(data: unknown): void {
  const message = readPageMessage(data);
  if (message?.type === 'cartNum') void putOnPurchaseList(message.content.goodsId, Number(message.content.num), 'add');
  if (message?.type !== 'goLink') return;
  const open = () => msg.emit('router: goToNext', targetOf(message.content));
  if (isLoginOrNotOpen() || openAccess[message.content.app.routeName] === true) open();
  else msg.emit('loginModal:toggleVisible', { callBack: open });
}

/** A page that the shop's operators have decorated. */
export function VexorWebview({ source }: { source: string }) {
  const view = useRef<WebViewHandle>(null);
  // Pages expect their configuration once they have loaded; the client holds none.
  const greet = () => view.current?.post(JSON.stringify('none'));
  return (
    <WebView
      ref={view}
      source={source}
      script={bridgeScript}
      onShown={greet}
      onMessage={actOnPageMessage}
      style={{ marginTop: isIOS ? 28 : isAndroid ? 4 : 0 }}
    />
  );
}
