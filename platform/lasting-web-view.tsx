import { useState, type Ref } from 'react';
import WebView, { type WebViewProps } from 'react-native-webview';

/** A page may also end its process itself, and would do so each time. */
const LIVES = 5;

interface Props extends WebViewProps {
  ref?: Ref<WebView>;
  /** Its process has ended. Without a further life nothing is drawn any more. */
  onGone?: (isBack: boolean) => void;
}

/** A web view that comes back. Phones end the process of one that has long been out of sight, and it would stay white. */
export function LastingWebView({ onGone, ...props }: Props) {
  const [life, setLife] = useState(1);
  const renew = () => {
    setLife(life + 1);
    onGone?.(life < LIVES);
  };
  return life > LIVES ? null : <WebView key={life} {...props} onContentProcessDidTerminate={renew} onRenderProcessGone={renew} />;
}
