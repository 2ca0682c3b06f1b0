import { StyleSheet, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { Picture } from '../../platform/picture';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { Layer } from '../overlay/layer';
import { useTopSpace } from '../page/safe-area';
import { Carousel } from './carousel';

interface Props {
  /** Addresses, loaded as they are. */
  data?: readonly string[];
  /** Called by the close button; the owner then takes the viewer away. */
  changeAnnexMask?: () => void;
}

/** Pictures over the whole screen, one at a time. */
export function ZOImgPreview({ data = [], changeAnnexMask }: Props) {
  const top = useTopSpace(50);
  return (
    <Layer fadesIn label="查看图片" onClose={changeAnnexMask}>
      <View style={styles.layer}>
        <Carousel
          data={data}
          loop
          renderItem={(uri, index) => <Picture uri={uri} fit="contain" alt={`图片 ${index + 1}/${data.length}`} />}
          style={styles.pictures}
        />
        <Touch onPress={() => changeAnnexMask?.()} reach={7} style={[styles.close, { top }]} aria-label="关闭">
          <Icon name="close" size={18} color="#000" />
        </Touch>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', backgroundColor: 'rgba(0,0,0,0.7)' },
  pictures: { flex: 1, width: screenWidth },
  close: {
    position: 'absolute',
    right: 25,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: theme.color.line,
  },
});
