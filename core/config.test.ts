import app from '../app.json';
import { version } from '../package.json';
import type * as Config from './config';

/** The settings as they load on a device whose clock shows `year`. */
function settingsIn(year: number): typeof Config {
  jest.useFakeTimers({ now: new Date(year, 5, 1) });
  let loaded: typeof Config | undefined;
  jest.isolateModules(() => (loaded = require('./config')));
  return loaded!;
}
afterEach(() => jest.useRealTimers());

test('the footer never shows a year before the client was made', async () => {
  expect([2023, 2031].map((year) => settingsIn(year).config.LAST_YEAR)).toEqual([2024, 2031]);

  globalThis.fetch = async () => new Response('', { headers: { Date: 'Sat, 01 Jun 2030 08:00:00 GMT' } });
  expect(await settingsIn(2023).year()).toBe(2030);
  globalThis.fetch = () => Promise.reject(new TypeError('offline'));
  expect(await settingsIn(2023).year()).toBe(2025);
  expect(await settingsIn(2031).year()).toBe(2031);
});

test('the version of the client, of its phone apps and of its package are one', () => {
  const { CURRENT_VERSION } = settingsIn(2027).config;
  expect([app.expo.version, version]).toEqual([CURRENT_VERSION, CURRENT_VERSION]);
});
