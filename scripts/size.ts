/**
 * Compares what a browser loads for the first page of the client in `dist` with an empty app on the same navigation
 * libraries. Whatever only later pages need must not count, so this also shows when something has slipped into the start.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { gzipSync } from 'node:zlib';

/**
 * The most that the client may be of the empty app, in either measure: 1.1 leaves it a tenth for
 * its own code.
 */
const LIMIT = 1.1;
/** The page that a visitor sees first; its script is loaded on demand, but always. */
const HOME = '/apps/main/index.tsx';

const project = resolve(__dirname, '..');

/**
 * File names with their texts. They are written two folders below the project, in `build/size`,
 * which is why the paths `../..` in them lead back to its root, for the Babel settings and the
 * libraries.
 */
const emptyApp = {
  'package.json': '{ "name": "empty", "version": "1.0.0", "private": true, "main": "index.js" }',
  'app.json': '{ "expo": { "name": "empty", "slug": "empty", "platforms": ["web"], "web": { "output": "single" } } }',
  'babel.config.js': `module.exports = require('../../babel.config.js');`,
  'metro.config.js': `
    const config = require('expo/metro-config').getDefaultConfig(__dirname);
    config.watchFolders = [require('path').resolve(__dirname, '../..')];
    module.exports = config;`,
  'index.js': `
    import 'expo';
    import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
    import { NavigationContainer } from '@react-navigation/native';
    import { createStackNavigator } from '@react-navigation/stack';
    import { AppRegistry, Text } from 'react-native';

    const Stack = createStackNavigator();
    const Tab = createBottomTabNavigator();
    const Page = () => <Text>Empty</Text>;
    const Tabs = () => <Tab.Navigator><Tab.Screen name="Page" component={Page} /></Tab.Navigator>;
    const App = () => (
      <NavigationContainer>
        <Stack.Navigator><Stack.Screen name="Tabs" component={Tabs} /></Stack.Navigator>
      </NavigationContainer>
    );
    AppRegistry.registerComponent('empty', () => App);
    AppRegistry.runApplication('empty', { rootTag: document.getElementById('root') });`,
};

/**
 * Sums in bytes over the scripts of a first page.
 */
interface Size {
  minified: number;
  gzipped: number;
}

/** Measures the scripts that the first page of a built app takes. */
function measure(built: string): Size {
  const scripts = join(built, '_expo/static/js/web');
  const start = readFileSync(join(built, 'index.html'), 'utf8');
  // A source map lists the modules that went into a script. It has to lie beside the script:
  // without it the read throws and nothing is measured.
  const holdsHome = (name: string): boolean => {
    const { sources } = JSON.parse(readFileSync(join(scripts, `${name}.map`), 'utf8')) as { sources: string[] };
    return sources.includes(HOME);
  };
  // The start page names the scripts that it loads itself. That test goes first, so a map is read
  // just for the others.
  const first = readdirSync(scripts)
    .filter((name) => name.endsWith('.js') && (start.includes(name) || holdsHome(name)))
    .map((name) => readFileSync(join(scripts, name)));
  // These are buffers, so `length` counts bytes, not characters. Each script is packed by itself,
  // as a server would send it.
  return {
    minified: first.reduce((sum, code) => sum + code.length, 0),
    gzipped: first.reduce((sum, code) => sum + gzipSync(code).length, 0),
  };
}

const work = join(project, 'build/size');
// Scripts of an earlier run would otherwise be counted too if they stayed in `dist`.
rmSync(work, { recursive: true, force: true });
mkdirSync(work, { recursive: true });
for (const [name, text] of Object.entries(emptyApp)) writeFileSync(join(work, name), text);
// `measure` needs the source maps. A failed export throws here, before anything is compared; its
// errors still reach the terminal.
execFileSync('npx', ['expo', 'export', '-p', 'web', '--source-maps'], {
  cwd: work,
  env: { ...process.env, NODE_ENV: 'production', EXPO_OFFLINE: '1' },
  stdio: ['ignore', 'ignore', 'inherit'],
});

const empty = measure(join(work, 'dist'));
/**
 * The client isn't built here: its `dist` has to be there already, with source maps.
 */
const client = measure(join(project, 'dist'));
const ratio = { minified: client.minified / empty.minified, gzipped: client.gzipped / empty.gzipped };

const kilobytes = ({ minified, gzipped }: Size): string =>
  `${Math.round(minified / 1000)} kB minified, ${Math.round(gzipped / 1000)} kB gzipped`;
console.log(`First page: ${kilobytes(client)}`);
console.log(`Empty app:  ${kilobytes(empty)}`);
console.log(`Ratio:      ${ratio.minified.toFixed(2)} minified, ${ratio.gzipped.toFixed(2)} gzipped; at most ${LIMIT}`);
// The worse of the two ratios decides: 1.04 minified with 1.12 gzipped fails. The ratio is
// compared unrounded, so 1.104 fails though it is printed as 1.10.
if (Math.max(ratio.minified, ratio.gzipped) > LIMIT) process.exitCode = 1;
