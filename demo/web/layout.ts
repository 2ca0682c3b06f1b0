import { html } from 'hono/html';
import type { HtmlEscapedString } from 'hono/utils/html';

type Markup = HtmlEscapedString | Promise<HtmlEscapedString>;

/** Frame of the small web pages that the client shows inside itself. */
export const webPage = (title: string, content: Markup | Markup[]) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <style>
          * { box-sizing: border-box; }
          body { margin: 0; background: #f5f6f8; color: #1f2329; font: 14px/1.5 system-ui, sans-serif; }
          h2 { margin: 0 0 8px; font-size: 16px; }
          a { color: inherit; text-decoration: none; }
          img { display: block; width: 100%; }
          section, .card { background: #fff; border-radius: 8px; }
          section { margin: 12px; padding: 12px; }
          .goods { display: grid; grid-template-columns: 1fr 1fr; gap: 8px; margin: 12px; }
          .card { overflow: hidden; display: flex; flex-direction: column; }
          .card p { margin: 8px 8px 0; height: 42px; overflow: hidden; }
          .card footer { display: flex; align-items: center; justify-content: space-between; padding: 8px; }
          .price { color: #ff6600; font-weight: 600; font-size: 16px; }
          button { min-height: 36px; padding: 0 12px; border: 0; border-radius: 18px; background: #ff6600; color: #fff; font: inherit; }
          .links { display: flex; flex-wrap: wrap; gap: 8px; }
          .links button { background: #fff1e8; color: #e85a00; }
        </style>
      </head>
      <body>
        ${content}
      </body>
    </html>`;
