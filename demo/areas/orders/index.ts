/*
 * Bundles order and return endpoints, desk and seed; return endpoints win on equal keys.
 */
import type { Area } from '../../route';
import { desk } from './desk';
import { paths } from './paths';
import { returnPaths } from './return-paths';
import { seed } from './seeds';

export default { paths: { ...paths, ...returnPaths }, desk, seed } satisfies Area;
