import { useEffect, useRef } from 'react';

import type { HtmlFrameProps } from './html-frame';

/** Draws a document without scripts and without ways out of it, and tells how high it is. */
export function HtmlFrame({ document, height, onHeight }: HtmlFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const observer = useRef<ResizeObserver>(undefined);
  useEffect(() => () => observer.current?.disconnect(), []);

  const watch = () => {
    const page = frame.current?.contentDocument;
    if (!page) return;
    observer.current?.disconnect();
    observer.current = new ResizeObserver(() => onHeight(page.documentElement.getBoundingClientRect().height));
    observer.current.observe(page.documentElement);
    page.addEventListener('click', (event) => event.preventDefault());
  };
  return (
    // Same origin, so that its height can be read; without scripts it can do nothing with that.
    <iframe
      ref={frame}
      srcDoc={document}
      sandbox="allow-same-origin"
      title="图文内容"
      scrolling="no"
      onLoad={watch}
      style={{ width: '100%', height, border: 0, display: 'block' }}
    />
  );
}
