import { LastingWebView } from './lasting-web-view';

export interface HtmlFrameProps {
  /** A whole document that forbids its own scripts. */
  document: string;
  height: number;
  onHeight: (height: number) => void;
}

/**
 * Tells the height as soon as the text is read, long before its last picture is there, and keeps links and forms from
 * doing anything. The client's own script runs in spite of the document's policy, which binds the document's scripts only.
 */
const ownScript = `(function () {
  if (window.isWatched) return;
  window.isWatched = true;
  ['click', 'submit'].forEach(function (name) {
    window.addEventListener(name, function (event) { event.preventDefault(); }, true);
  });
  function watch() {
    var page = document.documentElement;
    new ResizeObserver(function () {
      window.ReactNativeWebView.postMessage(String(page.getBoundingClientRect().height));
    }).observe(page);
  }
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', watch);
  else watch();
})();
true;`;

/** Draws a document without scripts and without ways out of it, and tells how high it is. */
export const HtmlFrame = ({ document, height, onHeight }: HtmlFrameProps) => (
  <LastingWebView
    // The document has no address of its own that such addresses could go by.
    source={{ html: document.replace(/\b(src|poster)(\s*=\s*["']?)\/\//gi, '$1$2https://') }}
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => /^(about|data):/.test(url)}
    injectedJavaScriptBeforeContentLoaded={ownScript}
    // Where a phone skips the first.
    injectedJavaScript={ownScript}
    onMessage={({ nativeEvent }) => onHeight(Number(nativeEvent.data))}
    scrollEnabled={false}
    setSupportMultipleWindows={false}
    style={{ height, opacity: 0.99, backgroundColor: 'transparent' }}
  />
);
