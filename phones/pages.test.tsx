import 'react-native-gesture-handler/jestSetup';

import { render, screen } from '@testing-library/react-native/pure';
import { setTimeout as wait } from 'node:timers/promises';
import { format } from 'node:util';
import { Profiler } from 'react';
import { NativeModules, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { tabPlaces } from '../apps/navigation/tab-set';
import { cache } from '../core/cache';
import { msg } from '../core/msg';
import { storage } from '../core/storage';
import { loginRecord } from '../demo/login-record';
import { createServer } from '../demo/server';
import { AppRoot } from '../shell/app-root';
import { nav } from '../shell/navigation-events';
import { routersConfig } from '../shell/routes';
import { misfits } from './native-views';
import { customer, paramsOf, shop } from './params';

// Native parts that Expo's presets don't stand in for.
NativeModules.RNCWebViewModule = {};
jest.mock('expo-video', () => ({
  VideoView: 'VideoView',
  useVideoPlayer: () => ({ play: () => {}, pause: () => {}, addListener: () => ({ remove: () => {} }) }),
}));

/** Warnings that tell of nothing to mend. */
const known = /Found screens with the same name nested/;

let problems: string[] = [];
const report = (...parts: unknown[]): void => {
  const text = format(...parts).replace(/\n.*node_modules.*/g, '');
  if (!known.test(text)) problems.push(text);
};

const server = createServer(shop);
let openRequests = 0;
globalThis.fetch = async (address, init) => {
  openRequests++;
  const answer = await server.fetch(new Request(address as string, init));
  openRequests--;
  if (!answer.ok) report(`${answer.status} for ${init?.method} ${address as string}`);
  return answer;
};

let drawings = 0;

/** Until the page has asked for all it needs, and has drawn it. React draws in slices, and time goes on between them. */
async function settled(): Promise<void> {
  for (let quiet = 0, before = -1; quiet < 5; ) {
    await wait(15);
    quiet = openRequests || drawings !== before ? 0 : quiet + 1;
    before = drawings;
  }
}

type Drawn = ReturnType<typeof screen.toJSON> | string | Drawn[];

/** What a browser takes for a length or passes over. */
const isBad = (value: unknown): boolean => Number.isNaN(value) || (typeof value === 'string' && /calc\(|^-?[\d.]+px$/.test(value));

function badStyles(style: StyleProp<ViewStyle>): string[] {
  const { transform, ...plain } = StyleSheet.flatten(style) ?? {};
  const moves = Array.isArray(transform) ? transform.flatMap((move: object) => Object.entries(move)) : [];
  const bad = [...Object.entries(plain).filter(([, value]) => isBad(value)), ...moves.filter(([, value]) => value === undefined || isBad(value))];
  return bad.map(([name, value]) => `Style ${name}: ${value}`);
}

/** Phones end the client over what a browser just shows. */
function faults(drawn: Drawn, parent = ''): string[] {
  if (Array.isArray(drawn)) return drawn.flatMap((one) => faults(one, parent));
  if (typeof drawn === 'string') return parent === 'Text' ? [] : [`Outside of a Text: "${drawn}"`];
  if (!drawn) return [];
  const { type, props, children } = drawn;
  return [...badStyles(props.style as StyleProp<ViewStyle>), ...misfits(type, props), ...faults(children ?? [], type)];
}

beforeAll(async () => {
  // The client runs by itself, as on a phone.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  jest.spyOn(console, 'error').mockImplementation(report);
  jest.spyOn(console, 'warn').mockImplementation(report);
  msg.on('app:tip', (text) => report(`Tip: ${text}`));
  await storage.setJson(cache.LOGIN_DATA, loginRecord(shop, customer));
  render(
    <Profiler id="client" onRender={() => void (drawings += 1)}>
      <AppRoot />
    </Profiler>,
  );
  await settled();
});

afterAll(() => screen.unmount());

/** The kit shows this form as one of many, and the other page is for nothing else. */
const offeringRetry = new Set(['Kit', 'NetBreak']);

test('Properties of native views are held against their declarations', () => expect(misfits('RNCWebView', { dataDetectorTypes: 'all' })).toHaveLength(1));

const built = routersConfig.map(({ name }) => name);

test.each([...new Set([...tabPlaces.keys(), ...built])])('%s', async (routeName) => {
  msg.emit('router: goToNext', { ...paramsOf(routeName), routeName });
  await settled();
  if (!tabPlaces.has(routeName) && nav.getRootState()?.routes.length === 1) report('The page did not open');
  if (screen.queryByText('页面没有打开')) report('The page is lost');
  else if (!offeringRetry.has(routeName) && screen.queryAllByText(/重试$/).length) report('The page could not load; does params.ts lack what it needs?');
  problems.push(...faults(screen.toJSON()));
  msg.emit('router: backToTop');
  await settled();
  const found = problems;
  problems = [];
  expect(found).toEqual([]);
});
