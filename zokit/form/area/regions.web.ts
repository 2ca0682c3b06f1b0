import { needForPages } from '../../page/page-needs';

type Regions = typeof import('./area-data');

let loaded: Regions | undefined;
let loading: Promise<Regions | undefined> | undefined;

/** The region lists, a script of their own in a browser; nothing until `loadRegions` is done. */
export const regions = (): Regions | undefined => loaded;

export function loadRegions(): Promise<Regions | undefined> {
  loading ??= import('./area-data').then(
    (lists) => (loaded = lists),
    (error: unknown) => {
      loading = undefined;
      throw error;
    },
  );
  return loading;
}

/** A page is worth more than the regions in its addresses: it waits no longer than this for them, nor if they fail. */
const PATIENCE = 2000;

needForPages(async () => {
  if (!loaded) await Promise.race([loadRegions().catch(() => undefined), new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
});
