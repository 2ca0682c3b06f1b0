import { View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';

interface Props {
  src?: string | null;
  size: number;
  isRound?: boolean;
}

/** A store's logo; a shop front stands for one that has none. */
export const StoreLogo = ({ src, size, isRound }: Props) => {
  const box = { width: size, height: size, borderRadius: isRound ? size / 2 : theme.radius.md };
  if (src) return <ZOImage src={src} resizeMode="cover" style={box} />;
  return (
    <View style={[box, { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.color.mainLight }]}>
      <Icon name="storefront-outline" size={size / 2} color={theme.color.main} />
    </View>
  );
};
