/**
 * Imported by whatever shows an address as soon as it opens: its page then waits for the region lists, so that no
 * address grows under the eyes. Pages that only offer regions to choose from open without them.
 */
import { needForPages } from '../../page/page-needs';
import { loadRegions, regions } from './regions';

/** A page is worth more than the regions in its addresses: it waits no longer than this for them, nor if they fail. */
const PATIENCE = 2000;

needForPages(async () => {
  if (!regions()) await Promise.race([loadRegions().catch(() => undefined), new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
});
