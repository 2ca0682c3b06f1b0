import { useState, type Ref } from 'react';
import WebView, { type WebViewProps } from 'react-native-webview';

/** A web view that comes back. Phones end the process of one that has long been out of sight, and it would stay white. */
export function LastingWebView(props: WebViewProps & { ref?: Ref<WebView> }) {
  const [life, setLife] = useState(0);
  const renew = () => setLife((before) => before + 1);
  return <WebView key={life} {...props} onContentProcessDidTerminate={renew} onRenderProcessGone={renew} />;
}
