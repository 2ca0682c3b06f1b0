import { html, raw } from 'hono/html';

import type { Shop } from '../shop';
import { style } from './page';

/**
 * Stands in for WeChat in a browser: opened as "/operator/wechat?state=TEXT&origin=ORIGIN", it posts `state`, `code`
 * and `appId` to the window that opened it, once the user has agreed.
 */
export const wechatWindow = ({ baseUrl, wechat }: Shop) => html`<!doctype html>
  <html lang="zh">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>微信授权</title>
      <link rel="icon" href="/pic/logo-0.png" />
      ${style}
      <style>
        body { max-width: 360px; margin: 40px auto; padding: 0 16px; text-align: center; }
        button { display: flex; gap: 12px; align-items: center; width: 100%; margin-top: 12px; padding: 12px 16px; font-size: 16px; }
        img { width: 44px; border-radius: 6px; }
      </style>
    </head>
    <body>
      <h1>微信授权</h1>
      <p class="quiet">Kestrova 申请获得你的昵称和头像</p>
      ${wechat.users.map((user) => html`<button data-user="${user.openId}"><img src="${baseUrl}/pic/${user.picture}.png" alt="" />${user.nickname}</button>`)}
      ${raw(`<script>
        document.addEventListener('click', async (event) => {
          const user = event.target.closest('[data-user]')?.dataset.user;
          if (!user) return;
          const query = new URLSearchParams(location.search);
          const origin = query.get('origin') || location.origin;
          // The client may come from another port of this computer, but from nowhere else.
          if (!window.opener || new URL(origin).hostname !== location.hostname) return;
          const { code } = await (await fetch('/operator/wechat/' + user, { method: 'POST' })).json();
          window.opener.postMessage({ state: query.get('state'), code, appId: 'demo' }, origin);
          window.close();
        });
      </script>`)}
    </body>
  </html>`;
