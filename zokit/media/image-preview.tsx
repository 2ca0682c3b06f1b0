import { Modal, StyleSheet, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { Picture } from '../../platform/picture';
import { Carousel } from './carousel';
import { Icon } from '../basic/icon';
import { useTopSpace } from '../page/safe-area';
import { Touch } from '../basic/touch';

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
    <Modal transparent visible statusBarTranslucent navigationBarTranslucent onRequestClose={changeAnnexMask} aria-label="查看图片">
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
    </Modal>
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
