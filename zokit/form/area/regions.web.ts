import { loadLate } from '../../../platform/late-scripts';

type Regions = typeof import('./area-data');

let loaded: Regions | undefined;
let loading: Promise<Regions | undefined> | undefined;

/** The region lists, a script of their own in a browser; nothing until `loadRegions` is done. */
export const regions = (): Regions | undefined => loaded;

export function loadRegions(): Promise<Regions | undefined> {
  loading ??= loadLate(() => import('./area-data')).then(
    (lists) => (loaded = lists),
    (error: unknown) => {
      loading = undefined;
      throw error;
    },
  );
  return loading;
}
