/*
 * Serves the web pages behind a distributor's links: an invitation with a form for the phone
 * number, and the distributor's own shop. Accepting an invitation creates no customer; it notes
 * the inviter's id under the phone number in the shop's shared `invitations`. The shop page reads
 * the chosen SKUs and looks them up in the catalog.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import type { Customer } from '../../customers';
import { pictureOf } from '../../login-record';
import type { Shop } from '../../shop';
import { isPhone } from '../../sms';
import { webPage } from '../../web/layout';
import { ownShops } from '../own-shops/shelves';

/**
 * The form has no action, so it posts to the address it was opened from, and the inviter's id
 * stays in the path. An empty note adds no paragraph.
 */
const invitation = (shop: Shop, inviter: Customer, note = '') =>
  webPage('接受邀请', [
    html`<img src="${shop.baseUrl}/pic/earning-3.png" alt="" />`,
    html`<section>
      <h2>${inviter.name || '好友'}邀请您加入 Kestrova</h2>
      <p>留下手机号，再用它在客户端注册，您和好友都有礼。</p>
      <form method="post">
        <p><input name="phone" type="tel" inputmode="numeric" placeholder="手机号" aria-label="手机号" required style="width:100%;height:44px;padding:0 12px;border:1px solid #d5d9e0;border-radius:8px;font:inherit" /></p>
        <button style="width:100%">接受邀请</button>
      </form>
      ${note && html`<p role="status">${note}</p>`}
    </section>`,
  ]);

/** What the codes of a distributor's posters open: the invitation, and the own shop. */
export function site(shop: Shop): Hono {
  const app = new Hono();
  app.get('/h5/register/:inviterId', (c) => {
    const inviter = shop.customers.byId(c.req.param('inviterId'));
    return inviter ? c.html(invitation(shop, inviter)) : c.notFound();
  });
  app.post('/h5/register/:inviterId', async (c) => {
    const inviter = shop.customers.byId(c.req.param('inviterId'));
    if (!inviter) return c.notFound();
    // A missing field becomes an empty text here instead of the word "undefined". Spaces around
    // the number are removed before it is checked and used as a key.
    const phone = String((await c.req.parseBody()).phone ?? '').trim();
    // Problems are shown as a note on the same page, so the visitor can correct the number at
    // once.
    if (!isPhone(phone)) return c.html(invitation(shop, inviter, '手机号格式有误'));
    // Has to come before the number is noted: an existing customer can't be invited afterwards.
    if (shop.customers.byAccount(phone)) return c.html(invitation(shop, inviter, '该手机号已注册，请直接登录'));
    // The first invitation counts: nobody takes others' customers away.
    if (!shop.customers.invitations.has(phone)) shop.customers.invitations.set(phone, inviter.customerId);
    // The answer is the same whether the number was noted just now or an earlier invitation
    // stands.
    return c.html(invitation(shop, inviter, `已接受邀请，请用${phone}在客户端注册`));
  });
  app.get('/h5/shop-index/:customerId', (c) => {
    const owner = shop.customers.byId(c.req.param('customerId'));
    // Covers an unknown id as well as a customer who isn't a distributor.
    if (!owner?.isDistributor) return c.notFound();
    // An id that the catalog doesn't know turns into an empty array, which `flatMap` drops, so the
    // page shows the rest in the owner's order.
    const skus = ownShops.of(owner).flatMap((id) => shop.catalog.sku(id) ?? []);
    return c.html(
      webPage(`${owner.name}的店铺`, [
        html`<section style="display:flex;gap:12px;align-items:center">
          <img src="${pictureOf(shop, owner)}" alt="" style="width:48px;border-radius:24px" />
          <h2 style="margin:0">${owner.name}的店铺</h2>
        </section>`,
        html`<div class="goods">
          ${skus.map(
            (sku) => html`<a class="card" href="/h5/shop-index/goods-detail/${owner.customerId}/${sku.goodsId}/${sku.goodsInfoId}">
              <img src="${sku.goodsInfoImg}" alt="" />
              <p>${sku.goodsInfoName}</p>
              <footer><span class="price">¥${sku.marketPrice!.toFixed(2)}</span></footer>
            </a>`,
          )}
        </div>`,
        html`<section>${skus.length ? '全部商品' : '店铺正在上新，请稍后再来'}</section>`,
      ]),
    );
  });
  return app;
}
