import type { Id } from '../../api/client';
import { config } from '../../core/config';
import { segment } from '../../core/fetch';
import { globals } from '../../core/globals';

/** Where a decorated page stands, for whoever is logged in now. */
export function pageAddress(...parts: readonly (Id | undefined)[]): string {
  const path = parts.flatMap((part) => (part ? segment(part) : [])).join('/');
  return `${config.VEXOR_HOST}/${path}${globals.token && `?token=${encodeURIComponent(globals.token)}`}`;
}
