import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';

export type GlyphName = ComponentProps<typeof Ionicons>['name'];

export interface GlyphProps {
  name: GlyphName;
  size: number;
  color: string;
}

/** One drawing of the icon font. */
export const Glyph = (props: GlyphProps) => <Ionicons {...props} aria-hidden />;
