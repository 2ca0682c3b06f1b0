import WebView from 'react-native-webview';

export interface HtmlFrameProps {
  /** A whole document that forbids its own scripts. */
  document: string;
  height: number;
  onHeight: (height: number) => void;
}

/** The client's own script runs in spite of the document's policy, which binds the document's scripts only. */
const reportHeight = `(function () {
  var page = document.documentElement;
  new ResizeObserver(function () {
    window.ReactNativeWebView.postMessage(String(page.getBoundingClientRect().height));
  }).observe(page);
})();
true;`;

/** Draws a document without scripts and without ways out of it, and tells how high it is. */
export const HtmlFrame = ({ document, height, onHeight }: HtmlFrameProps) => (
  <WebView
    source={{ html: document }}
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => /^(about|data):/.test(url)}
    injectedJavaScript={reportHeight}
    onMessage={({ nativeEvent }) => onHeight(Number(nativeEvent.data))}
    scrollEnabled={false}
    setSupportMultipleWindows={false}
    style={{ height, opacity: 0.99, backgroundColor: 'transparent' }}
  />
);
