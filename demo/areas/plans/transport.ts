/*
 * Serves two web pages for a call-off: a drawn map with its trucks, and the details of one truck.
 * The address carries the call-off's id and its order's id joined by a dash, and transportPage
 * builds the same key that the routes look up. Nothing is stored here: each request searches the
 * call-off book again, so the pages show the trucks as they are at that moment.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import type { Shop } from '../../shop';
import { webPage } from '../../web/layout';
import { callOffs, type CallOff } from './book';

/**
 * Shared by the link builder, the routes and the links between the pages, which must agree.
 */
const PATH = '/manage/declarationMap';

/** Where a call-off's trucks can be followed by whoever has the address. */
export const transportPage = ({ baseUrl }: Shop, { requireId, oid }: CallOff): string => `${baseUrl}${PATH}/${requireId}-${oid}`;

/** Places along the way, the newest trucks at its beginning. */
const road = 'M24 176C70 176 74 120 118 122S176 168 214 132 246 44 316 40';
/**
 * Points on the drawing, from the red end of the road back to the green start, so the first truck
 * in the list is the furthest along.
 */
const places = [[286, 46], [244, 90], [206, 138], [160, 139], [112, 122], [66, 152], [40, 172]] as const;

/**
 * There are seven places, so an eighth truck (index 7, 7 % 7 = 0) is drawn over the first. The
 * numbers shown start at 1.
 */
const map = ({ tmsLogistics }: CallOff) => html`<svg viewBox="0 0 340 210" width="100%" role="img" aria-label="运输路线" style="display:block;background:#eaf1e6">
  <path d="M0 70h120l40-70M190 210l30-60h120M0 120l60 90" stroke="#fff" stroke-width="10" fill="none" />
  <path d="${road}" stroke="#2788ff" stroke-width="6" stroke-linecap="round" fill="none" />
  <circle cx="24" cy="176" r="7" fill="#1fa463" /><circle cx="316" cy="40" r="7" fill="#e02f2f" />
  ${tmsLogistics.map(({ plateNumber }, index) => {
    const [x, y] = places[index % places.length]!;
    return html`<g transform="translate(${x} ${y})"><circle r="9" fill="#ff6600" /><text y="4" text-anchor="middle" font-size="11" fill="#fff">${index + 1}</text><title>${plateNumber}</title></g>`;
  })}
</svg>`;

/** The web pages that follow transports. */
export function transportPages(shop: Shop): Hono {
  const app = new Hono();
  // The whole key is compared, so both ids must belong to the same call-off.
  const found = (key: string) => callOffs.of(shop).all().find(({ requireId, oid }) => `${requireId}-${oid}` === key);
  app.get(`${PATH}/:key`, (c) => {
    const one = found(c.req.param('key'));
    if (!one) return c.notFound();
    const trucks = one.tmsLogistics.map(
      ({ plateNumber, driverName, driverPhone }, index) => html`<section>
        <a href="${PATH}/${c.req.param('key')}/${index}"><h2>${index + 1}. ${plateNumber} ›</h2><span style="color:#5c6370">${driverName} ${driverPhone}</span></a>
      </section>`,
    );
    return c.html(webPage('运输地图', [map(one), ...trucks]));
  });
  app.get(`${PATH}/:key/:truck`, (c) => {
    const one = found(c.req.param('key'));
    // The address holds the truck's index, from 0, while the page shows it from 1. Text that is no
    // number becomes NaN and finds nothing, so a wrong truck and a wrong key both end as not
    // found.
    const vehicle = one?.tmsLogistics[Number(c.req.param('truck'))];
    if (!vehicle) return c.notFound();
    // These are the amounts of the whole call-off, not the load of this truck. A vehicle was
    // found, so the call-off exists.
    const lines = one!.requireSkuItemList.map(({ goodsInfoName, num, unit }) => html`<p>${goodsInfoName} ${num}${unit}</p>`);
    return c.html(webPage(vehicle.plateNumber!, html`<section><h2>${vehicle.plateNumber}</h2><p>${vehicle.driverName} ${vehicle.driverPhone}</p><p>发货时间 ${vehicle.deliveryTime}</p>${lines}</section>`));
  });
  return app;
}
