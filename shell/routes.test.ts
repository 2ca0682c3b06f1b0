import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { globals } from '../core/globals';
import { meant } from './routes';

const root = join(__dirname, '..');

test('every page folder is in the table', () => {
  const table = readFileSync(join(__dirname, 'routes.ts'), 'utf8');
  const folders = ['apps', 'src/pages']
    .filter((parent) => existsSync(join(root, parent)))
    .flatMap((parent) => readdirSync(join(root, parent)).map((name) => `${parent}/${name}`));
  // The tab page lies below all others from the start.
  const pages = folders.filter((folder) => folder !== 'apps/navigation');
  // A folder may hold several.
  expect(pages.filter((folder) => !table.includes(`'../${folder}'`) && !table.includes(`'../${folder}/`))).toEqual([]);
});

test.each([
  ['GoodsList', { cateId: 1 }, 'GoodsListWithoutBottom'],
  ['GoodsList', { showGoBack: true }, 'GoodsList'],
  ['UserAccountList', {}, 'UserAccount'],
  ['PushList', { messageType: 0 }, 'PushList'],
  ['PushList', {}, 'PushCenter'],
  ['RewardCenter', {}, 'DistributionCenter'],
  ['constructor', {}, 'constructor'],
])('for a distributor %s with %j means %s', (name, params, expected) => {
  Object.assign(globals, { token: 'T', isDistributor: '1' });
  expect(meant(name, params)).toBe(expected);
});
