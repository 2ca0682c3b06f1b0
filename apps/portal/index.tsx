import { useRef, useState } from 'react';
import { View } from 'react-native';

import { config } from '../../core/config';
import { theme } from '../../core/layout';
import { useBackPress } from '../../core/page';
import { useTopSpace } from '../../zokit/page/safe-area';
import { WebView, type WebViewHandle } from '../../zokit/web/web-view';

/** The shop's site for phones. The back button goes back through its pages first. */
export default function Portal() {
  const site = useRef<WebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  useBackPress(() => {
    if (canGoBack) site.current?.goBack();
    return canGoBack;
  });
  return (
    <View style={{ flex: 1, paddingTop: useTopSpace(), backgroundColor: theme.color.card }}>
      <WebView ref={site} source={config.MOBILE_SITE} title="移动商城" onCanGoBack={setCanGoBack} />
    </View>
  );
}
