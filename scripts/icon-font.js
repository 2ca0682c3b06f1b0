/**
 * Makes the icon font of the browser client: only the icons that the code names, a twentieth of the whole set, and a
 * table of their characters. Every build does this anew, so an icon only has to be named.
 */
const { mkdirSync, readFileSync, readdirSync, writeFileSync } = require('node:fs');
const { join, resolve } = require('node:path');

const project = resolve(__dirname, '..');
const made = join(project, 'build/icons');
const set = '@expo/vector-icons/build/vendor/react-native-vector-icons';

const codePoints = require(`${set}/glyphmaps/Ionicons.json`);

/** Each text in the code that is the name of an icon. Some mean something else, which costs a few bytes. */
function iconsInCode() {
  const found = new Set();
  for (const folder of ['apps', 'src', 'shell', 'zokit', 'core', 'platform']) {
    for (const file of readdirSync(join(project, folder), { recursive: true })) {
      if (!/\.tsx?$/.test(file) || /\.test\./.test(file)) continue;
      for (const [, text] of readFileSync(join(project, folder, file), 'utf8').matchAll(/['"`]([a-z][a-z0-9-]*)['"`]/g)) {
        if (Object.hasOwn(codePoints, text)) found.add(text);
      }
    }
  }
  return [...found].sort();
}

async function makeIconFont() {
  const characters = Object.fromEntries(iconsInCode().map((name) => [name, String.fromCodePoint(codePoints[name])]));
  const font = readFileSync(require.resolve(`${set}/Fonts/Ionicons.ttf`));
  const subset = await require('subset-font')(font, Object.values(characters).join(''), { targetFormat: 'woff2' });
  mkdirSync(made, { recursive: true });
  writeFileSync(join(made, 'icons.woff2'), subset);
  writeFileSync(join(made, 'characters.json'), JSON.stringify(characters));
}

module.exports = { makeIconFont };
