import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Ionicons.json';

import type { GlyphProps } from './glyph';

const font = require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Ionicons.ttf') as string;

// A browser loads a font by itself, without the scripts that phones need for it, and keeps the place meanwhile.
const face = document.createElement('style');
face.textContent = `@font-face { font-family: Ionicons; src: url("${font}"); font-display: block; }`;
document.head.append(face);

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
    {String.fromCodePoint(glyphs[name])}
  </span>
);
