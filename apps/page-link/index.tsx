import { useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';

import { msg } from '../../core/msg';
import { useMsg, useParams } from '../../core/page';
import { Header } from '../../zokit/page/header';
import { Page } from '../../zokit/page/page';
import { pageAddress } from '../../zokit/web/page-address';
import { bridgeScript, putOnPurchaseList, readPageMessage } from '../../zokit/web/page-message';
import { targetOf } from '../../zokit/web/vexor-web-view';
import { WebView } from '../../zokit/web/web-view';

declare module '../../core/msg' {
  interface MsgEvents {
    /** Title of the decorated page on top. */
    'app:tol-vo:page:title': [title: string];
  }
}

/** Does what a decorated page asks for. */
function onMessage(data: unknown): void {
  const message = readPageMessage(data);
  switch (message?.type) {
    case 'pageTitle':
      return msg.emit('app:tol-vo:page:title', message.content);
    case 'cartNum':
      return void putOnPurchaseList(message.content.goodsId, Number(message.content.num), 'set');
    case 'goLink':
      return msg.emit('router: goToNext', targetOf(message.content));
  }
}

const PageLinkHeader = () => {
  const [pageTitle, setPageTitle] = useState('');
  const page = useNavigation();
  useMsg('app:tol-vo:page:title', (title) => {
    // Decorated pages lead to others of their kind, which lie over them.
    if (page.isFocused()) setPageTitle(title);
  });
  return <Header title={pageTitle} />;
};

/** A page that the shop's operators have designed, under its own title. */
export default function PageLink() {
  const { pageType, pageCode, storeId } = useParams<'PageLink'>();
  // Not made anew at every drawing: a login meanwhile would load the page again.
  const source = useMemo(() => pageAddress(pageType, pageCode, storeId), [pageType, pageCode, storeId]);
  return (
    <Page header={<PageLinkHeader />}>
      <WebView source={source} title="专题" script={bridgeScript} onMessage={onMessage} />
    </Page>
  );
}
