/*
 * Lets the operator hurry group buying along. The page lists each activity with its waiting
 * groups, and its buttons send a group's number or a goods' id back to the actions, which change
 * the same `groups` state that buyers' requests read.
 */
import { html } from 'hono/html';

import type { Desk } from '../../operator/desk';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { clockTime } from '../orders/book';
import { groups, instanceOf, type Group } from './groups';

const MINUTE = 60_000;

/**
 * The page can be older than the group it shows, so the group is looked up again for each action.
 * `find` first settles what has run out, so a group that has just ended is refused too.
 */
function groupOf(shop: Shop, { no }: Readonly<Record<string, string>>): Group {
  const group = groups.of(shop).find(no);
  if (group?.state !== 'waiting') throw new Refusal('K-050401', '该团已满员或已结束');
  return group;
}

export const desk: Desk = {
  title: 'Groups',
  show: (shop, { button }) => html`
    ${groups.of(shop).activities.map(({ article, endsAt }) => {
      const { goodsId, goodsName } = article.goods;
      return html`<div class="entry">
        ${endsAt > Date.now() && html`<div class="aside">${button('Sale ends in two minutes', 'endSale', { goodsId })}</div>`}
        <b>${goodsName}</b>
        ${groups.of(shop).waiting(article).map((group) => {
          const { grouponNo: no, grouponNum, joinNum, customerName } = instanceOf(group);
          return html`<p>${customerName}, ${joinNum} of ${grouponNum}, until ${clockTime(group.endsAt)}</p>
            <div class="row">${button('A member joins', 'join', { no }, true)} ${button('Ends in a minute', 'end', { no })}</div>`;
        })}
      </div>`;
    })}
  `,
  actions: {
    join: (shop, fields) => groups.of(shop).joinAsGuest(groupOf(shop, fields)),
    // `endGroup` keeps the earlier time, so a group with 30 seconds left isn't prolonged to a
    // minute.
    end: (shop, fields) => groups.of(shop).endGroup(groupOf(shop, fields), Date.now() + MINUTE),
    endSale: (shop, { goodsId }) => {
      const activity = groups.of(shop).activities.find(({ article }) => article.goods.goodsId === goodsId);
      if (activity) groups.of(shop).endActivity(activity, Date.now() + 2 * MINUTE);
    },
  },
};
