import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';

import { onTouched } from './back-button.web';
import type { WebFrameProps } from './web-frame';

/**
 * A page may do what it can in a web view on a phone; taking the client's own window is not among it. The first page
 * may be the shop's own, but its links lead anywhere.
 */
const LIMITS = 'allow-scripts allow-same-origin allow-forms allow-modals allow-popups allow-downloads';

function run(frame: HTMLIFrameElement, script: string): void {
  // Null for pages of other origins.
  const page = frame.contentDocument;
  if (!page) return;
  const tag = page.createElement('script');
  tag.textContent = script;
  page.documentElement.append(tag);
}

/** The pages that a frame has shown, if it shows one of the shop's own. */
const historyOf = (frame: HTMLIFrameElement | null) => (frame?.contentDocument ? frame.contentWindow?.navigation : undefined);

/** A frame doesn't tell whether its page has come. Of other origins this only learns whether they can be reached. */
async function isThere(address: string): Promise<boolean> {
  const isAnswered = async (method: string) => {
    const { ok, type } = await fetch(address, { method, mode: 'no-cors', credentials: 'include' });
    return ok || type === 'opaque';
  };
  try {
    // Not every server knows the short question.
    return (await isAnswered('HEAD')) || (await isAnswered('GET'));
  } catch {
    return false;
  }
}

/** A web page inside the client, as large as the box around it. */
export function WebFrame({ ref, source, script, title, onLoadEnd, onFailed, onMessage, onCanGoBack }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [attempt, setAttempt] = useState(0);
  const answer = useRef<Promise<boolean>>(undefined);
  /** Until then the frame stays out of sight: it may hold the browser's error page, with the whole address. */
  const [isGood, setIsGood] = useState(false);

  useImperativeHandle(ref, () => ({
    post: (text, origin) => frame.current?.contentWindow?.postMessage(text, origin),
    // The browser's own button does so by itself, before it reaches the client.
    goBack: () => void historyOf(frame.current)?.back(),
    reload: () => setAttempt(attempt + 1),
  }));

  const fail = useEffectEvent(() => onFailed?.());
  useEffect(() => {
    const asked = isThere(source);
    answer.current = asked;
    void asked.then((isLoaded) => {
      if (answer.current !== asked) return;
      setIsGood(isLoaded);
      if (!isLoaded) fail();
    });
    return () => {
      answer.current = undefined;
    };
  }, [source, attempt]);

  useEffect(() => {
    const receive = ({ source: sender, data, origin }: MessageEvent) => {
      if (sender !== frame.current?.contentWindow) return;
      if (navigator.userActivation?.isActive) onTouched();
      onMessage?.({ data, from: origin });
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [onMessage]);

  const loaded = async () => {
    if (!(await answer.current)) return;
    if (frame.current && script) run(frame.current, script);
    const pages = historyOf(frame.current);
    const tell = () => onCanGoBack?.(!!pages?.canGoBack);
    // Some sites change pages without loading anything.
    pages?.addEventListener('currententrychange', tell);
    tell();
    onLoadEnd?.();
  };
  return (
    <iframe
      // A frame of its own, since another page in the same one would be one more to go back from.
      key={`${attempt} ${source}`}
      ref={frame}
      src={source}
      title={title}
      sandbox={LIMITS}
      onLoad={() => void loaded()}
      style={{ flex: 1, width: '100%', height: '100%', border: 0, background: '#fff', visibility: isGood ? 'visible' : 'hidden' }}
    />
  );
}
