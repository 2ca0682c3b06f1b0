import type { ParamListBase, StackNavigationState } from '@react-navigation/native';

import { generateKey } from '../core/route-key';

/** How a page opens while one of the same name is in the stack already. */
export interface Way {
  /**
   * The parameters that tell two pages of the route apart. A move returns to the topmost page that agrees with it in
   * them, and opens another on top if none does. Without any there is one such page.
   */
  by?: readonly string[];
  /** A move that lacks the parameters of `by` returns to the topmost page, whatever it shows. */
  isLastByDefault?: true;
  /**
   * 'on top': another page each time. 'in place': there is one such page, which is built anew where it stands, and what
   * lay above it goes. Either leaves the page that has the very same parameters as it is.
   */
  opens?: 'on top' | 'in place';
  /** That one is built anew too, and an older one never stays in the stack. */
  isAlwaysNew?: true;
}

export type Route = StackNavigationState<ParamListBase>['routes'][number];
export type Target = Pick<Route, 'name' | 'params'>;

/** The same for 7 and "7", and for what is missing, empty or false. Records count by their content. */
function textOf(value: unknown): string {
  if (value === undefined || value === null || value === false) return '';
  if (typeof value !== 'object') return String(value);
  const entries = Object.entries(value).map(([key, part]) => [key, textOf(part)]);
  const filled = entries.filter(([, text]) => text).sort();
  return filled.length ? JSON.stringify(filled) : '';
}

const valueOf = (params: object | undefined, key: string): string => textOf((params as Record<string, unknown> | undefined)?.[key]);

/** A page that has not been there before. */
export const fresh = ({ name, params }: Target): Route => ({ key: generateKey(name), name, params });

/** The page that a move leads back to. It learns of that by its parameters, which are another record even if they say the same. */
const returned = (route: Route, params?: object): Route => ({ ...route, params: { ...route.params, ...params } });

/** The stack after a move to a page, which is on top then. */
export function arrive(routes: readonly Route[], target: Target, { by = [], isLastByDefault, opens, isAlwaysNew }: Way): Route[] {
  const { name, params } = target;
  const isSame = (route?: Route): boolean => !isAlwaysNew && route?.name === name && textOf(route.params) === textOf(params);
  if (opens === 'on top') {
    if (isSame(routes.at(-1))) return [...routes];
    return [...(isAlwaysNew ? routes.filter((route) => route.name !== name) : routes), fresh(target)];
  }
  if (opens === 'in place') {
    const at = routes.findLastIndex((route) => route.name === name);
    const below = at < 0 ? routes : routes.slice(0, at);
    return [...below, isSame(routes[at]) ? returned(routes[at]!) : fresh(target)];
  }
  const isAny = isLastByDefault && by.every((key) => !valueOf(params, key));
  const at = routes.findLastIndex(
    (route) => route.name === name && (isAny || by.every((key) => valueOf(route.params, key) === valueOf(params, key))),
  );
  if (at < 0) return [...routes, fresh(target)];
  return [...routes.slice(0, at), returned(routes[at]!, isAny ? undefined : params)];
}
