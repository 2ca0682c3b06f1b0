import { Hono, type Context } from 'hono';
import { html } from 'hono/html';

import type { GoodsInfo } from '../../api/goods/records';
import { sub } from '../../core/money';
import { groups, instanceOf } from '../areas/groupon/groups';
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
export function mobileSite(shop: Shop): Hono {
  const { catalog } = shop;
  const app = new Hono();
  const ofSku = (c: Context, skuId = '') => {
    const sku = catalog.sku(skuId);
    return sku ? c.html(goodsPage(sku, sku.salePrice, `${sku.storeName} 有售`)) : c.notFound();
  };
  app.get('/goods-detail/:skuId', (c) => ofSku(c, c.req.param('skuId')));
  app.get('/shop-index/goods-detail/:customerId/:goodsId/:skuId', (c) => ofSku(c, c.req.param('skuId')));
  app.get('/pages/package-B/goods/goods-details/index', (c) => ofSku(c, c.req.query('skuId')));
  app.get('/pages/package-B/goods/group-details/index', (c) => {
    const sku = catalog.sku(c.req.query('skuId') ?? '');
    const size = sku && catalog.articleOf(sku.goodsInfoId)?.terms.group?.[0];
    return size ? c.html(goodsPage(sku, sku.grouponPrice, `${size}人成团，${sku.storeName} 有售`)) : c.notFound();
  });
  app.get('/group/:grouponNo', (c) => {
    const group = groups.of(shop).find(c.req.param('grouponNo'));
    if (!group) return c.notFound();
    const { customerName, grouponNum, joinNum } = instanceOf(group);
    const sku = catalog.sku(group.goodsInfoId)!;
    return c.html(goodsPage(sku, sku.grouponPrice, `${customerName}邀您拼团，还差${sub(grouponNum, joinNum)}人`));
  });
  return app;
}
