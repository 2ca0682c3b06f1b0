/*
 * Connects the demand sheets to the outside: buyers add, list and open their own through the API
 * paths, and the operator decides on the waiting ones at the desk. Both sides reach the book
 * through `demands.of(shop)`. The checks on a new sheet are left to the book; the code here
 * unpacks requests, filters lists and draws the entries.
 */
import { html } from 'hono/html';

import type { DemandAddRequest, DemandPageRequest, DemandSheet } from '../../../api/demands/records';
import type { GoodsInfo } from '../../../api/goods/records';
import type { Page } from '../../../api/page';
import { seenBy } from '../../catalog';
import type { Desk } from '../../operator/desk';
import { buyer, page, type Area, type Paths } from '../../route';
import { demands } from './book';

const fits = ({ keywords, supplierType: wanted }: DemandPageRequest) => {
  // The type arrives as text: '2' becomes 2, while a missing or unreadable one is falsy and lets
  // every type through.
  const supplierType = typeof wanted === 'string' ? Number(wanted) : 0;
  const words = typeof keywords === 'string' ? keywords.trim() : '';
  // Blank keywords match every sheet, since any id includes the empty text. Otherwise the id or
  // the project name has to contain them, in the same case.
  return ({ id, projectInfo, supplier }: DemandSheet): boolean =>
    (!supplierType || supplier?.supplierType === supplierType) && [id, projectInfo?.projectName].some((text) => text?.includes(words));
};

const paths: Paths = {
  'POST /demand': buyer<DemandPageRequest>(({ shop, customer, body }): Page<DemandSheet> => page(demands.of(shop).of(customer).filter(fits(body)), body)),
  'GET /demand/:id': buyer(({ shop, customer, params }): DemandSheet => demands.of(shop).find(customer, params.id)),
  'POST /demand/add': buyer<Partial<DemandAddRequest>>(({ shop, customer, body }): Pick<DemandSheet, 'id'>[] => {
    const { id } = demands.of(shop).add(customer, body.demand ?? {});
    return [{ id }];
  }),
  'POST /goods/info/list-by-ids': buyer<{ goodsInfoIds?: unknown }>(({ shop, customer, body: { goodsInfoIds } }): { goodsInfos: GoodsInfo[] } => ({
    goodsInfos: (Array.isArray(goodsInfoIds) ? goodsInfoIds.slice(0, 100) : []).flatMap((id) => {
      // Ids that aren't text or that the catalogue doesn't know are dropped, so the answer can be
      // shorter than the list asked for.
      const sku = typeof id === 'string' && shop.catalog.sku(id);
      return sku ? [seenBy(customer, sku)] : [];
    }),
  })),
};

const desk: Desk = {
  title: 'Demand sheets',
  waiting: (shop) => demands.of(shop).waiting().length,
  show: (shop, { button, form }) =>
    html`${demands.of(shop).waiting().map(
      ({ customer, sheet: { id, supplier, demandItems, projectInfo } }) => html`<div class="entry">
        <b>${id}</b> ${projectInfo.projectName}
        <p class="quiet">${customer.name}, ${supplier.storeName}: ${demandItems.map(({ skuName, num }) => `${skuName} ×${num}`).join(', ')}</p>
        <div class="row">
          ${button('Make an order of it', 'approve', { id }, true)}
          ${form('refuse', { id }, html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${id}" /><button>Refuse</button>`)}
        </div>
      </div>`,
    )}`,
  actions: {
    approve: (shop, { id }) => void demands.of(shop).approve(id),
    // The buyer gets a stock reason when the operator leaves the field empty.
    refuse: (shop, { id, reason }) => demands.of(shop).refuse(id, reason || '近期产能不足，暂时无法供货'),
  },
};

export default { paths, desk } satisfies Area;
