import { tip } from '../../../core/msg';
import { loadRegions, regions } from './regions';

/** Asked by whoever is about to send the names of regions. Tries to get them, and tells the user if they can't be had. */
export async function hasRegionNames(): Promise<boolean> {
  if (!regions()) await loadRegions().catch(() => undefined);
  if (!regions()) tip('地区名称加载失败，请稍后重试');
  return !!regions();
}
