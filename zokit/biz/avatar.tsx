import { View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';

interface Props {
  /** Without one a drawn person stands for the customer. */
  src?: string | null;
  size: number;
  /** Stands on white, from which the drawn one has to differ. */
  isOnCard?: boolean;
}

/** A customer's round picture. */
export const Avatar = ({ src, size, isOnCard }: Props) => {
  const box = { width: size, height: size, borderRadius: size / 2, overflow: 'hidden' } as const;
  return src ? (
    <ZOImage src={src} style={box} resizeMode="cover" />
  ) : (
    <View style={[box, { alignItems: 'center', justifyContent: 'center', backgroundColor: isOnCard ? theme.color.fill : theme.color.card }]}>
      <Icon name="person" size={size * 0.55} color={theme.color.textDisabled} />
    </View>
  );
};
