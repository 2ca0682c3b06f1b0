import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { ActivityIndicator, KeyboardAvoidingView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { isAndroid, theme } from '../../core/layout';
import { WebFrame, type PageMessageEvent, type WebFrameHandle } from '../../platform/web-frame';
import { loadable } from '../media/image-url';
import { useHeaderHeight } from '../page/header';
import { LoadFailed } from '../page/load-failed';

export interface WebViewHandle {
  /** Posts a text to the page, unless the view has wandered to a page of another origin. */
  post: (text: string) => void;
  goBack: () => void;
}

interface Props {
  ref?: Ref<WebViewHandle>;
  source: string;
  title?: string;
  /** Runs in every page that loads; in a browser only in pages of the client's own origin. */
  script?: string;
  /** The page is there; again after one that has failed. */
  onShown?: () => void;
  /** What a page posts, if it has the origin of `source`: links may have led the view to anyone's page. */
  onMessage?: (data: unknown) => void;
  onCanGoBack?: (canGoBack: boolean) => void;
  /** How far it is from the top of the screen, if not right below the title bar. */
  top?: number;
  style?: StyleProp<ViewStyle>;
}

function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

/** Phones that don't tell the sender are taken at their word. */
export const isFrom = (source: string, from: string | undefined): boolean =>
  !from || (originOf(from) !== undefined && originOf(from) === originOf(source));

/** A web page inside the client that can talk to it. */
export function WebView({ ref, source: given, title, script, onShown, onMessage, onCanGoBack, top, style }: Props) {
  const source = loadable(given);
  const belowHeader = useHeaderHeight();
  const frame = useRef<WebFrameHandle>(null);
  const [phase, setPhase] = useState<'loading' | 'failed' | 'shown'>('loading');
  const tellShown = useEffectEvent(() => onShown?.());
  useEffect(() => {
    if (phase === 'shown') tellShown();
  }, [phase]);

  const leaveFailed = () => setPhase((before) => (before === 'failed' ? 'loading' : before));
  useImperativeHandle(ref, () => ({
    post: (text) => frame.current?.post(text, originOf(source) ?? ''),
    goBack: () => {
      leaveFailed();
      frame.current?.goBack();
    },
  }));
  const retry = () => {
    leaveFailed();
    frame.current?.reload();
  };
  const receive = ({ data, from }: PageMessageEvent) => {
    if (isFrom(source, from)) onMessage?.(data);
  };
  return (
    // Android's keyboard covers the window, and its older web views don't know.
    <KeyboardAvoidingView enabled={isAndroid} behavior="padding" keyboardVerticalOffset={top ?? belowHeader} style={[styles.view, style]}>
      <WebFrame
        ref={frame}
        source={source}
        title={title ?? '网页'}
        script={script}
        onRenewed={() => setPhase('loading')}
        onLoadEnd={() => setPhase((before) => (before === 'failed' ? before : 'shown'))}
        onFailed={() => setPhase('failed')}
        onMessage={receive}
        onCanGoBack={onCanGoBack}
      />
      {phase === 'loading' ? <ActivityIndicator style={styles.loading} color={theme.color.main} aria-label="加载中" /> : null}
      {phase === 'failed' ? (
        <View style={styles.failed}>
          <LoadFailed text="网页加载失败" onRetry={retry} />
        </View>
      ) : null}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden', backgroundColor: theme.color.card },
  loading: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  failed: { ...StyleSheet.absoluteFill, backgroundColor: theme.color.card },
});
