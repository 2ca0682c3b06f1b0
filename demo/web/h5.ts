import { html } from 'hono/html';

import { webPage } from './layout';

/** The six months before this one. */
const monthOf = (index: number) => `${((new Date().getMonth() + 6 + index) % 12) + 1}月`;
const orders = [62, 74, 81, 78, 92, 104];

const bars = () =>
  orders.map((value, index) => {
    const x = 28 + index * 52;
    return html`<rect x="${x}" y="${190 - value * 1.5}" width="28" height="${value * 1.5}" rx="4" fill="#ff6600" opacity="${0.5 + index * 0.1}" />
      <text x="${x + 14}" y="${182 - value * 1.5}" text-anchor="middle" font-size="11" fill="#5c6370">${value}</text>
      <text x="${x + 14}" y="208" text-anchor="middle" font-size="11" fill="#8f959e">${monthOf(index)}</text>`;
  });

const shares = [
  ['商品混凝土', 46, '#ff6600'],
  ['水泥与掺合料', 22, '#2788ff'],
  ['砂石骨料', 18, '#1fa463'],
  ['钢材管材', 9, '#8f959e'],
  ['清洁能源', 5, '#7048e8'],
] as const;

/** Charts of the data tab. */
const charts = () => html`<style>
    /* In line with the cards of the client's page around it. */
    #charts section { margin: 0 0 12px; padding: 16px; border-radius: 12px; }
  </style>
  <section>
    <h2>月度成交（万方）</h2>
    <svg viewBox="0 0 340 216" width="100%" role="img" aria-label="月度成交">${bars()}</svg>
  </section>
  <section>
    <h2>品类占比</h2>
    ${shares.map(
      ([name, share, colour]) => html`<div style="display:flex;align-items:center;gap:8px;margin:10px 0">
        <span style="width:96px;color:#5c6370">${name}</span>
        <span style="flex:1;height:10px;border-radius:5px;background:#f2f3f5"
          ><i style="display:block;width:${share * 2}%;height:10px;border-radius:5px;background:${colour}"></i
        ></span>
        <b style="width:36px;text-align:right">${share}%</b>
      </div>`,
    )}
  </section>`;

const articles = [
  ['采购指南', '选定规格与数量，加入采购单后一并结算；商砼订单由供应商确认浇筑时间。'],
  ['配送说明', '商砼按浇筑计划分车到场，建材由物流承运，可在订单里查看每一车的位置。'],
  ['售后服务', '收货后七日内可申请退货；有质量争议的，可委托平台内的检测机构复检。'],
] as const;

/** The shop's hash-routed web pages: the charts, and a small mobile site under every other path. */
export const h5Page = () =>
  webPage('移动商城', [
    html`<main id="charts" hidden>${charts()}</main>`,
    html`<main id="site" hidden>
      <section><h2>移动商城</h2><p>建材与商砼，一站配齐。</p></section>
      ${articles.map(([title], index) => html`<section><a href="#/article/${index}"><h2>${title} ›</h2></a></section>`)}
    </main>`,
    ...articles.map(
      ([title, text], index) => html`<main id="article-${index}" hidden>
        <section><h2>${title}</h2><p>${text}</p></section>
        <section><a href="#/article/${(index + 1) % articles.length}">下一篇：${articles[(index + 1) % articles.length]![0]} ›</a></section>
      </main>`,
    ),
    html`<script>
      const show = () => {
        const path = location.hash.slice(1).split('?')[0];
        const article = /^\\/article\\/(\\d+)$/.exec(path);
        const id = path.startsWith('/pageData/') ? 'charts' : article ? 'article-' + article[1] : 'site';
        document.querySelectorAll('main').forEach((part) => (part.hidden = part.id !== id));
        scrollTo(0, 0);
      };
      addEventListener('hashchange', show);
      show();
    </script>`,
  ]);
