import { useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import NativeWebView from 'react-native-webview';

export interface WebFrameHandle {
  /** Posts a text to the page, if it still is one of the given origin. */
  post: (text: string, origin: string) => void;
  goBack: () => void;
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
  onLoadEnd?: () => void;
  onMessage?: (event: PageMessageEvent) => void;
  onCanGoBack?: (canGoBack: boolean) => void;
  /** Stands in the place of a page that cannot be loaded. Browsers show their own. */
  failure?: ReactElement;
}

/** A web page inside the client, as large as the box around it. */
export function WebFrame({ ref, source, script, onLoadEnd, onMessage, onCanGoBack, failure }: WebFrameProps) {
  const view = useRef<NativeWebView>(null);
  const page = useRef(source);
  useImperativeHandle(ref, () => ({
    post: (text, origin) => {
      if (new URL(page.current).origin === origin) view.current?.postMessage(text);
    },
    goBack: () => view.current?.goBack(),
    reload: () => view.current?.reload(),
  }));
  return (
    <NativeWebView
      ref={view}
      source={{ uri: source }}
      // Before the page's own scripts, and again after them where a phone skips the first.
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScript={script}
      // Pictures by http still load in an https page, scripts by http don't: one changed on its way could read the
      // token in the page's address.
      mixedContentMode="compatibility"
      dataDetectorTypes="all"
      overScrollMode="never"
      bounces={false}
      allowsBackForwardNavigationGestures
      onLoadEnd={onLoadEnd}
      onMessage={({ nativeEvent }) => onMessage?.({ data: nativeEvent.data, from: nativeEvent.url })}
      onNavigationStateChange={({ canGoBack, url }) => {
        page.current = url;
        onCanGoBack?.(canGoBack);
      }}
      renderError={failure && (() => failure)}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  // Not quite 1: some Android versions crash drawing an opaque web view while its page moves away.
  page: { flex: 1, backgroundColor: '#fff', opacity: 0.99 },
});
