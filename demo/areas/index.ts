import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

import type { Area, Paths } from '../route';

const isArea = (name: string): boolean => existsSync(join(__dirname, name, 'index.ts'));

/** Every business area of the shop by its name: each folder here is one. */
export const areas: ReadonlyMap<string, Area> = new Map(
  readdirSync(__dirname)
    .filter(isArea)
    .map((name) => [name, (require(join(__dirname, name)) as { default: Area }).default]),
);

/** What all areas answer together. A path must be one area's alone. */
export function pathsOf(kind: 'paths' | 'dataPaths'): Paths {
  const owners = new Map<string, string>();
  const all: Record<string, Paths[keyof Paths]> = {};
  for (const [name, area] of areas) {
    for (const [path, route] of Object.entries(area[kind] ?? {})) {
      const shape = path.replace(/:\w+/g, ':').replace(/\/$/, '');
      const owner = owners.get(shape);
      if (owner !== undefined) throw new Error(`"${path}" is answered by two areas: ${owner} and ${name}`);
      owners.set(shape, name);
      all[path] = route;
    }
  }
  return all;
}
