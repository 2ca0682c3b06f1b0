import { useInit, type Opening } from '../../../core/page';
import { loadRegions, regions } from './regions';

/**
 * How far the region lists have come. Whoever shows an address by `FindArea` also calls this for the redraw that it
 * brings: on a slow line the names of the regions come after the page.
 */
export const useRegions = (): Opening =>
  useInit(
    () =>
      !!regions() ||
      loadRegions().then(
        () => true,
        () => false,
      ),
  );
