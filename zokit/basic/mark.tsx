import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

import { Icon, type IconName } from './icon';

/** A picture, or the name of one from the icon set. */
export type MarkSource = ImageSourcePropType | IconName;

interface Props {
  source: MarkSource;
  size: number;
  color: string;
  style?: StyleProp<ImageStyle>;
}

/** What a page shows as a sign: one of its own pictures or one of the icon set. */
export const Mark = ({ source, size, color, style }: Props) =>
  typeof source === 'string' ? (
    <Icon name={source} size={size} color={color} />
  ) : (
    <Image source={source} resizeMode="contain" aria-hidden style={[{ width: size, height: size }, style]} />
  );
