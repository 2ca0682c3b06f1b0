import { useState, type ReactNode } from 'react';
import { PixelRatio, StyleSheet, Text, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { Picture } from '../../platform/picture';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { ChoiceSheet } from '../overlay/choice-sheet';
import { Layer } from '../overlay/layer';
import { useTopSpace } from '../page/safe-area';
import { savePictureAt } from './capture';
import { Carousel } from './carousel';
import { resizeUrl } from './image-url';
import { Zoomable } from './zoomable';

interface Props {
  /** Addresses, loaded as they are. */
  data?: readonly string[];
  /** The picture to begin with. */
  index?: number;
  /** Holding a finger on a picture offers to save it. */
  canSave?: boolean;
  /** Below the pictures: what belongs to the one on show. */
  renderFoot?: (index: number) => ReactNode;
  /** Called by the close button and a press on a picture; the owner then takes the viewer away. */
  changeAnnexMask?: () => void;
}

/** Address of a picture that is sharp also when enlarged. */
export const largeUrl = (src: string): string => resizeUrl({ src, width: screenWidth, devicePixelRatio: PixelRatio.get() * 1.5 });

/** Pictures over the whole screen, one at a time, to enlarge with two fingers or a double tap. */
export function ZOImgPreview({ data = [], index = 0, canSave, renderFoot, changeAnnexMask }: Props) {
  const top = useTopSpace(50);
  const [shown, setShown] = useState(index);
  const [isAsking, setAsking] = useState(false);
  return (
    <Layer fadesIn label="查看图片" onClose={changeAnnexMask}>
      <View style={[styles.layer, renderFoot && styles.reading]}>
        <Carousel
          data={data}
          index={index}
          loop
          onSnap={setShown}
          renderItem={(uri, place) => (
            <Zoomable onPress={changeAnnexMask} onHold={canSave ? () => setAsking(true) : undefined}>
              <Picture uri={uri} fit="contain" alt={`图片 ${place + 1}/${data.length}`} />
            </Zoomable>
          )}
          style={styles.pictures}
        />
        {renderFoot?.(shown)}
        {data.length > 1 ? (
          <Text allowFontScaling={false} style={[styles.place, { top }]}>
            {shown + 1}/{data.length}
          </Text>
        ) : null}
        <Touch onPress={() => changeAnnexMask?.()} reach={7} style={[styles.close, { top }]} aria-label="关闭">
          <Icon name="close" size={18} color="#000" />
        </Touch>
      </View>
      <ChoiceSheet
        visible={isAsking}
        label="图片"
        choices={[{ text: '保存图片', onPress: () => void savePictureAt(data[shown]!) }]}
        onClose={() => setAsking(false)}
      />
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', backgroundColor: 'rgba(0,0,0,0.9)' },
  // Nothing shines through between the lines.
  reading: { backgroundColor: '#000' },
  pictures: { flex: 1, width: screenWidth },
  // On a shade of its own, to be read on any picture.
  place: {
    position: 'absolute',
    paddingHorizontal: theme.space.md,
    borderRadius: 15,
    backgroundColor: 'rgba(0,0,0,0.4)',
    fontSize: theme.font.md,
    lineHeight: 30,
    color: theme.color.onMain,
    pointerEvents: 'none',
  },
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
