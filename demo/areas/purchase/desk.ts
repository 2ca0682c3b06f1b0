/*
 * Gives the operator a form for the stock and shelf of a SKU and a switch for each promotion. The
 * actions change the catalogue's own objects, so later requests that read the catalogue meet the
 * new state. Purchase lists themselves are not touched.
 */
import dayjs from 'dayjs';
import { html } from 'hono/html';

import { ON_SHELF } from '../../../api/goods/records';
import { promotionText } from '../../../api/marketing/rules';
import { hasEnded } from '../../catalog/promotions';
import type { Desk } from '../../operator/desk';
import { Refusal } from '../../route';

/** What happens to goods while they lie on somebody's purchase list. */
export const desk: Desk = {
  title: 'Goods and promotions',
  show: ({ catalog }, { form, toggle }) => html`
    ${form(
      'setStock',
      {},
      html`<div class="row">
        <input class="wide" name="skuId" list="skus" placeholder="Goods" aria-label="Goods" required />
        <input class="short" name="stock" type="number" min="0" placeholder="Stock" aria-label="Stock" />
        <select class="middle" name="shelf" aria-label="Shelf">
          <option value="on">On the shelf</option>
          <option value="off">Taken off</option>
        </select>
        <button class="main">Set</button>
      </div>`,
    )}
    <datalist id="skus">
      ${catalog.articles.flatMap(({ goodsInfos }) => goodsInfos).map((sku) => html`<option value="${sku.goodsInfoId}">${sku.goodsInfoName} ${sku.specText}, ${sku.stock}</option>`)}
    </datalist>
    ${catalog.promotions.map((promotion) => toggle(promotionText(promotion), !hasEnded(promotion), 'flip', { id: String(promotion.marketingId) }))}
  `,
  actions: {
    setStock: ({ catalog }, { skuId = '', stock, shelf }) => {
      const sku = catalog.sku(skuId);
      if (!sku) throw new Refusal('K-030001', 'No such goods');
      // The field arrives as text: left empty it keeps the stock, while 0 is a filled string and
      // sells the goods out.
      if (stock) sku.stock = Number(stock);
      // Set along with the stock on each submission. The form starts at on, so a SKU that was
      // taken off returns to the shelf unless off is chosen.
      sku.addedFlag = shelf === 'off' ? 0 : ON_SHELF;
    },
    flip: ({ catalog }, { id }) => {
      const promotion = catalog.promotions.find(({ marketingId }) => String(marketingId) === id);
      // Only the end moves: a running promotion ends now, and one that has ended runs for another
      // 27 days.
      if (promotion) promotion.endTime = dayjs().add(hasEnded(promotion) ? 27 : 0, 'day').format();
    },
  },
};
