/*
 * Answers which service staff a store has online and serves a page with a staged chat. The route
 * looks the store up in a fixed table of names and makes each id and account from the store's
 * number, so nothing is stored between calls. The page does not use that route: its own script
 * shows what the customer typed and, 600 ms later, one fixed reply.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import type { OnlineServiceListResponse } from '../../../api/system/records';
import { refusal } from '../../customers';
import { anyone, type Area, type Paths } from '../../route';
import { webPage } from '../../web/layout';

/** By store; 0 is the shop itself. */
const staff: Readonly<Record<number, readonly string[]>> = {
  0: ['商城客服', '投诉与建议'],
  1001: ['售前顾问 小燕', '售后调度 老赵'],
};

/**
 * The type in the path has to be there for the route to match, but it does not change the answer.
 */
const paths: Paths = {
  'GET /customerService/qq/detail/:storeId/:type': anyone(({ params }): OnlineServiceListResponse | undefined => {
    // Number turns text such as '12a' into NaN, which the next check refuses along with fractions
    // such as '1.5'.
    const storeId = Number(params.storeId);
    if (!Number.isInteger(storeId)) throw refusal('店铺不存在');
    // Every fourth store has nobody to chat with.
    if (storeId % 4 === 3) return undefined;
    // Store 1001 gives the ids 10010 and 10011 and the accounts 100010010 and 100010011. One digit
    // is set aside for the place, so ids stay apart from those of the next store for up to ten
    // names.
    return {
      qqOnlineServerRop: { storeId, serviceTitle: '在线客服', effectiveApp: 1 },
      qqOnlineServerItemRopList: (staff[storeId] ?? ['售前顾问']).map((customerServiceName, index) => ({
        serviceItemId: storeId * 10 + index,
        storeId,
        customerServiceName,
        customerServiceAccount: `1000${storeId}${index}`,
      })),
    };
  }),
};

/** Answers whatever the customer writes. */
const chat = html`<style>
    main { display: flex; flex-direction: column; gap: 12px; padding: 16px 12px 72px; }
    main p { margin: 0; max-width: 78%; padding: 10px 12px; border-radius: 12px; background: #fff; overflow-wrap: anywhere; }
    main .own { align-self: end; background: #ffe3d1; }
    form { position: fixed; inset: auto 0 0; display: flex; gap: 8px; padding: 8px 12px; background: #fff; }
    input { flex: 1; min-width: 0; padding: 0 12px; border: 1px solid #eceef1; border-radius: 18px; font: inherit; }
  </style>
  <main aria-live="polite"><p>您好，这里是Kestrova在线客服，请问有什么可以帮您？</p></main>
  <form><input name="text" aria-label="消息" placeholder="请输入您的问题" autocomplete="off" required /><button>发送</button></form>
  <script>
    const form = document.querySelector('form');
    const say = (text, who) => {
      const line = document.createElement('p');
      line.className = who;
      line.textContent = text;
      document.querySelector('main').append(line);
      line.scrollIntoView();
    };
    form.addEventListener('submit', (event) => {
      event.preventDefault();
      say(form.text.value, 'own');
      form.reset();
      setTimeout(say, 600, '已收到您的问题，客服人员会尽快回复。', '');
    });
  </script>`;

/**
 * Each call of site builds a new Hono app, so apps made for different shops share only the
 * constant page.
 */
export default { paths, site: () => new Hono().get('/service/chat', (c) => c.html(webPage('在线客服', chat))) } satisfies Area;
