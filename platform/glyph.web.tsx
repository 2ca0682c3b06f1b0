import type { GlyphName, GlyphProps } from './glyph';

/** The whole set while developing; otherwise what `scripts/icon-font.js` has found in the code. */
const { font, characters } = __DEV__
  ? {
      font: require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Ionicons.ttf') as string,
      characters: Object.fromEntries(
        Object.entries(
          require('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Ionicons.json') as Record<GlyphName, number>,
        ).map(([name, codePoint]) => [name, String.fromCodePoint(codePoint)]),
      ),
    }
  : {
      font: require('../build/icons/icons.woff2') as string,
      characters: require('../build/icons/characters.json') as Record<string, string>,
    };

// A browser loads a font by itself, without the scripts that phones need for it, and keeps the place meanwhile.
const face = document.createElement('style');
face.textContent = `@font-face { font-family: Ionicons; src: url("${font}"); font-display: block; }`;
document.head.append(face);
// Now rather than when the first icon is drawn. Without it icons stay empty, which the browser tells by itself.
document.fonts.load('1px Ionicons').catch(() => undefined);

export const Glyph = ({ name, size, color }: GlyphProps) => (
  <span
    aria-hidden
    style={{
      display: 'inline-block',
      flexShrink: 0,
      width: size,
      height: size,
      overflow: 'hidden',
      font: `${size}px/1 Ionicons`,
      color,
      userSelect: 'none',
    }}
  >
    {characters[name]}
  </span>
);
