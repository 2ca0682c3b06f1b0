import { useEffect, useImperativeHandle, useRef } from 'react';

import type { WebFrameProps } from './web-frame';

/**
 * A page may do what it can in a web view on a phone; taking the client's own window is not among it. Pages of the
 * client's own origin could lift the limits, so there they only cost a warning.
 */
const limits = (source: string): string | undefined =>
  new URL(source, window.location.href).origin === window.location.origin
    ? undefined
    : 'allow-scripts allow-same-origin allow-forms allow-modals allow-popups allow-downloads';

function run(frame: HTMLIFrameElement, script: string): void {
  // Null for pages of other origins.
  const page = frame.contentDocument;
  if (!page) return;
  const tag = page.createElement('script');
  tag.textContent = script;
  page.documentElement.append(tag);
}

/** A web page inside the client, as large as the box around it. */
export function WebFrame({ ref, source, script, title, onLoadEnd, onMessage, onCanGoBack }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  /** Pages opened one after another. A browser doesn't tell the frame's history, only that something has loaded. */
  const depth = useRef(0);
  const step = useRef(1);

  useImperativeHandle(ref, () => ({
    post: (text, origin) => frame.current?.contentWindow?.postMessage(text, origin),
    goBack: () => {
      if (depth.current < 2) return;
      step.current = -1;
      // The frame's pages are part of the window's history.
      window.history.back();
    },
    reload: () => frame.current?.setAttribute('src', source),
  }));

  useEffect(() => {
    const receive = ({ source: sender, data, origin }: MessageEvent) => {
      if (sender === frame.current?.contentWindow) onMessage?.({ data, from: origin });
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [onMessage]);

  const loaded = () => {
    depth.current += step.current;
    step.current = 1;
    if (frame.current && script) run(frame.current, script);
    onLoadEnd?.();
    onCanGoBack?.(depth.current > 1);
  };
  return (
    <iframe
      ref={frame}
      src={source}
      title={title}
      sandbox={limits(source)}
      onLoad={loaded}
      style={{ flex: 1, width: '100%', height: '100%', border: 0, background: '#fff' }}
    />
  );
}
