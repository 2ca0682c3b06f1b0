import { useEffect, useEffectEvent, useRef } from 'react';

import type { HtmlFrameProps } from './html-frame';

/** Draws a document without scripts and without ways out of it, and tells how high it is. */
export function HtmlFrame({ document, height, onHeight }: HtmlFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const tell = useEffectEvent(onHeight);
  useEffect(() => {
    const page = frame.current?.contentDocument;
    if (!page) return;
    // Written, not loaded: a frame tells of a page it loads only when the last picture is there.
    page.open();
    page.write(document);
    page.close();
    page.addEventListener('click', (event) => event.preventDefault());
    const observer = new ResizeObserver(() => tell(page.documentElement.getBoundingClientRect().height));
    observer.observe(page.documentElement);
    return () => observer.disconnect();
  }, [document]);
  return (
    // Same origin, so that its height can be read; without scripts it can do nothing with that.
    <iframe
      ref={frame}
      sandbox="allow-same-origin"
      title="图文内容"
      scrolling="no"
      style={{ width: '100%', height, border: 0, display: 'block' }}
    />
  );
}
