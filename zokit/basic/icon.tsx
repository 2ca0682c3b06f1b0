import { theme } from '../../core/layout';
import { Glyph, type GlyphName } from '../../platform/glyph';

export type IconName = GlyphName;

interface Props {
  name: IconName;
  size?: number;
  color?: string;
}

/** The client's one icon set. Decorative: the control around it carries the label. */
export const Icon = ({ name, size = 20, color = theme.color.text }: Props) => <Glyph name={name} size={size} color={color} />;
