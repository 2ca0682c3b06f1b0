import { Hono, type Context } from 'hono';
import { html } from 'hono/html';

import type { GoodsInfo } from '../../api/goods/records';
import type { Shop } from '../shop';
import { webPage } from './layout';

const goodsPage = (sku: GoodsInfo, price: number | undefined, note: string) =>
  webPage(
    sku.goodsInfoName ?? '',
    html`<img src="${sku.goodsInfoImg}" alt="" />
      <section>
        <h2>${sku.goodsInfoName}</h2>
        <p>${sku.specText}</p>
        <p><span class="price">${sku.priceNegotiable ? '价格面议' : `¥${price?.toFixed(2)}`}</span> / ${sku.goodsUnit}</p>
        <p>${note}</p>
      </section>`,
  );

/** Pages that shared links and the codes on posters open, for phones without the client. */
export function mobileSite({ catalog }: Shop): Hono {
  const app = new Hono();
  const ofSku = (c: Context, skuId = '') => {
    const sku = catalog.sku(skuId);
    return sku ? c.html(goodsPage(sku, sku.salePrice, `${sku.storeName} 有售`)) : c.notFound();
  };
  app.get('/goods-detail/:skuId', (c) => ofSku(c, c.req.param('skuId')));
  app.get('/pages/package-B/goods/goods-details/index', (c) => ofSku(c, c.req.query('skuId')));
  app.get('/group/:grouponNo', (c) => {
    const group = catalog.groups.find((one) => one.grouponNo === c.req.param('grouponNo'));
    const sku = catalog.articles.find(({ goods }) => goods.goodsId === group?.goodsId)?.goodsInfos[0];
    if (!group || !sku) return c.notFound();
    return c.html(goodsPage(sku, sku.grouponPrice, `${group.customerName}邀您拼团，还差${group.grouponNum - group.joinNum}人`));
  });
  return app;
}
