/*
 * Gives the operator controls over a shop's flash sale: `show` draws them from the state in
 * `channel`, and each names the action that flips a switch there or moves the scene's end to a
 * minute from now.
 */
import { html } from 'hono/html';

import type { Desk } from '../../operator/desk';
import { channel, endSceneAt } from './scenes';

export const desk: Desk = {
  title: 'Flash sale',
  show: (shop, { button, toggle }) => {
    const { isClosed, refusesNext } = channel.of(shop);
    return html`
      ${toggle('Scenes are on', !isClosed, 'close')} ${toggle('Refuse the next one who waits', refusesNext, 'refuse')}
      ${button('Next scene in a minute', 'endScene')}
    `;
  },
  actions: {
    close: (shop) => {
      const state = channel.of(shop);
      state.isClosed = !state.isClosed;
    },
    refuse: (shop) => {
      const state = channel.of(shop);
      state.refusesNext = !state.refusesNext;
    },
    endScene: (shop) => endSceneAt(shop, Date.now() + 60_000),
  },
};
