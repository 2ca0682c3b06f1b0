import { Hono } from 'hono';
import { html } from 'hono/html';

import type { GoodsInfo } from '../api/goods/records';
import type { Shop } from './shop';

const goodsPage = (sku: GoodsInfo, price: number | undefined, note: string) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta name="viewport" content="width=device-width" />
      <title>${sku.goodsInfoName}</title>
      <style>
        body { font: 16px/1.6 system-ui; max-width: 30rem; margin: 0 auto; padding: 1rem; }
        img { width: 100%; border-radius: 12px; }
        strong { color: #f60; font-size: 1.5rem; }
      </style>
      <img src="${sku.goodsInfoImg}" alt="" />
      <h1>${sku.goodsInfoName}</h1>
      <p>${sku.specText}</p>
      <p><strong>${sku.priceNegotiable ? '价格面议' : `¥${price?.toFixed(2)}`}</strong> / ${sku.goodsUnit}</p>
      <p>${note}</p>
    </html>`;

/** Pages that the codes on posters open, for phones without the client. */
export function mobileSite({ catalog }: Shop): Hono {
  const app = new Hono();
  app.get('/goods-detail/:skuId', (c) => {
    const sku = catalog.sku(c.req.param('skuId'));
    return sku ? c.html(goodsPage(sku, sku.salePrice, `${sku.storeName} 有售`)) : c.notFound();
  });
  app.get('/group/:grouponNo', (c) => {
    const group = catalog.groups.find((one) => one.grouponNo === c.req.param('grouponNo'));
    const sku = catalog.articles.find(({ goods }) => goods.goodsId === group?.goodsId)?.goodsInfos[0];
    if (!group || !sku) return c.notFound();
    return c.html(goodsPage(sku, sku.grouponPrice, `${group.customerName}邀您拼团，还差${group.grouponNum - group.joinNum}人`));
  });
  return app;
}
