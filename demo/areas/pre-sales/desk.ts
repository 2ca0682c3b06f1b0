/*
 * Lets the operator hurry a sale along instead of waiting for its dates. The panel lists
 * reservation and booking sales with a button each, and the button moves the sale so that its next
 * phase begins in a minute. The sale in the catalogue is changed in place.
 */
import dayjs from 'dayjs';
import { html } from 'hono/html';

import type { Desk } from '../../operator/desk';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';

type Sale = Shop['catalog']['appointmentSales'][number] | Shop['catalog']['bookingSales'][number];

const MINUTE = 60_000;

/**
 * Goes by the field name: whatever ends in Time and is filled in counts, and will be moved.
 */
const times = (sale: Sale) => Object.entries(sale).filter((entry): entry is [string, string] => entry[0].endsWith('Time') && !!entry[1]);

/** Moves all times of a sale so that its next phase begins at a moment. */
export function beginAt(sale: Sale, moment: number): void {
  // With no time ahead, the minimum of nothing is Infinity, which the next line refuses.
  const next = Math.min(...times(sale).map(([, time]) => dayjs(time).valueOf()).filter((time) => time > Date.now()));
  if (!Number.isFinite(next)) throw new Refusal('K-180003', '该活动已结束');
  // One shift for all keeps the lengths of the phases. If the next one is 3 hours off and should
  // begin in a minute, every time moves back by 2 hours and 59 minutes.
  for (const [name, time] of times(sale)) Object.assign(sale, { [name]: dayjs(time).add(moment - next, 'ms').format() });
}

const salesOf = ({ catalog }: Shop): Sale[] => [...catalog.appointmentSales, ...catalog.bookingSales];

export const desk: Desk = {
  title: 'Sales',
  show: (shop, { button }) => html`
    ${salesOf(shop).map((sale) => {
      const id = 'appointmentSaleGood' in sale ? sale.appointmentSaleGood.goodsInfoId : sale.bookingSaleGoods.goodsInfoId;
      const { goodsInfoName, specText } = shop.catalog.sku(id)!;
      return html`<div class="entry">
        <div class="aside">${button('Next phase in a minute', 'begin', { id: String(sale.id) })}</div>
        ${goodsInfoName} ${specText}
      </div>`;
    })}
  `,
  actions: {
    begin: (shop, { id }) => {
      const sale = salesOf(shop).find((one) => one.id === id);
      // An unknown id changes nothing.
      if (sale) beginAt(sale, Date.now() + MINUTE);
    },
  },
};
