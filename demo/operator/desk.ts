import { html } from 'hono/html';

import type { Shop } from '../shop';

export type Html = ReturnType<typeof html>;

/** Fields of a form on the operator's page, by their names. */
export type Fields = Readonly<Record<string, string>>;

/** Draws the controls of one area's desk. `values` travel along unseen. */
export interface Controls {
  /** A form of the action's own inputs, whose last one should be a button. */
  form: (action: string, values: Fields, inputs: unknown) => Html;
  button: (text: string, action: string, values?: Fields, isMain?: boolean) => Html;
  toggle: (text: string, isOn: boolean, action: string, values?: Fields) => Html;
}

/** What the operator sees and does of one area. */
export interface Desk {
  title: string;
  /** How many things wait for the operator; the desk opens by itself when some do. */
  waiting?: (shop: Shop) => number;
  show: (shop: Shop, controls: Controls) => Html;
  /** A `Refusal` is shown to the operator. */
  actions: Readonly<Record<string, (shop: Shop, fields: Fields) => void>>;
}

export function controlsOf(area: string): Controls {
  const form: Controls['form'] = (action, values, inputs) => html`<form method="post" action="/operator/${area}/${action}">
    ${Object.entries(values).map(([name, value]) => html`<input type="hidden" name="${name}" value="${value}" />`)}${inputs}
  </form>`;
  return {
    form,
    button: (text, action, values = {}, isMain = false) => form(action, values, html`<button class="${isMain ? 'main' : ''}">${text}</button>`),
    toggle: (text, isOn, action, values = {}) => form(action, values, html`<button role="switch" aria-checked="${String(isOn)}">${text}</button>`),
  };
}
