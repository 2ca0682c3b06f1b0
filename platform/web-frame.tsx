import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import type NativeWebView from 'react-native-webview';

import { LastingWebView } from './lasting-web-view';
import { openLink } from './open-link';

export interface WebFrameHandle {
  /** Posts a text to the page, if it still is one of the given origin. */
  post: (text: string, origin: string) => void;
  goBack: () => void;
  /** Tries a page again that has failed. */
  reload: () => void;
}

export interface PageMessageEvent {
  data: unknown;
  /** Address or origin of the page that posted; phones may not tell. */
  from?: string;
}

export interface WebFrameProps {
  ref?: Ref<WebFrameHandle>;
  source: string;
  /** Runs in every page that loads; in a browser only in pages of the client's own origin. */
  script?: string;
  title?: string;
  /** A phone has ended the page, which loads anew. */
  onRenewed?: () => void;
  /** Phones tell it also after `onFailed`. */
  onLoadEnd?: () => void;
  /** The page is out of reach, or the server has answered with an error. What the platform shows then must be covered. */
  onFailed?: () => void;
  onMessage?: (event: PageMessageEvent) => void;
  /** Browsers tell nothing of a frame's pages. */
  onCanGoBack?: (canGoBack: boolean) => void;
}

/** Leaves web pages to the view, and hands the links of other apps to the phone. */
function isForView({ url }: { url: string }): boolean {
  if (/^(https?|about|blob|data):/i.test(url)) return true;
  void openLink(url);
  return false;
}

/** What iPhones turn into links, as telephone numbers. Android takes nothing from it, but ends the client over a lone text. */
const detected = ['all' as const];

/** A web page inside the client, as large as the box around it. */
export function WebFrame({ ref, source, script, onRenewed, onLoadEnd, onFailed, onMessage, onCanGoBack }: WebFrameProps) {
  const view = useRef<NativeWebView>(null);
  const page = useRef(source);
  const [attempt, setAttempt] = useState(0);
  useImperativeHandle(ref, () => ({
    post: (text, origin) => {
      if (new URL(page.current).origin === origin) view.current?.postMessage(text);
    },
    goBack: () => view.current?.goBack(),
    reload: () => (view.current ? view.current.reload() : setAttempt(attempt + 1)),
  }));
  return (
    <LastingWebView
      key={attempt}
      ref={view}
      onGone={(isBack) => (isBack ? onRenewed : onFailed)?.()}
      source={{ uri: source }}
      // The view's own way with other links fails for every app that the client doesn't list.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={isForView}
      // Links that ask for a window of their own would do nothing.
      setSupportMultipleWindows={false}
      // Before the page's own scripts, and again after them where a phone skips the first.
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScript={script}
      // Pictures by http still load in an https page, scripts by http don't: one changed on its way could read the
      // token in the page's address.
      mixedContentMode="compatibility"
      dataDetectorTypes={detected}
      overScrollMode="never"
      bounces={false}
      allowsBackForwardNavigationGestures
      onLoadEnd={onLoadEnd}
      onError={(event) => {
        event.preventDefault();
        onFailed?.();
      }}
      onHttpError={onFailed}
      renderLoading={() => <></>}
      onMessage={({ nativeEvent }) => onMessage?.({ data: nativeEvent.data, from: nativeEvent.url })}
      onNavigationStateChange={({ canGoBack, url }) => {
        page.current = url;
        onCanGoBack?.(canGoBack);
      }}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  // Not quite 1: some Android versions crash drawing an opaque web view while its page moves away.
  page: { flex: 1, backgroundColor: '#fff', opacity: 0.99 },
});
