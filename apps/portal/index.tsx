import { useRef, useState } from 'react';

import { config } from '../../core/config';
import { useBackPress } from '../../core/page';
import { goBack } from '../../core/pages';
import { Page } from '../../zokit/page/page';
import { WebView, type WebViewHandle } from '../../zokit/web/web-view';

const title = '移动商城';

/** The shop's site for phones. The way back goes through its pages first, as far as the platform tells of them. */
export default function Portal() {
  const site = useRef<WebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  const goBackInSite = () => {
    if (canGoBack) site.current?.goBack();
    return canGoBack;
  };
  useBackPress(goBackInSite);
  return (
    <Page title={title} onLeftMenuPress={() => goBackInSite() || goBack()}>
      <WebView ref={site} source={config.MOBILE_SITE} title={title} onCanGoBack={setCanGoBack} />
    </Page>
  );
}
