import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { ZOImage } from './image';
import { largeUrl, ZOImgPreview } from './image-preview';

interface Props {
  /** Addresses. */
  pictures: readonly string[];
  size?: number;
  /** Gets the place of the picture whose cross was pressed; without it there are no crosses. */
  onRemove?: (place: number) => void;
  /** Behind the pictures, as a `ZoUpload`. */
  children?: ReactNode;
}

const Scrolled = ({ children }: { children: ReactNode }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.scroll} contentContainerStyle={styles.row}>
    {children}
  </ScrollView>
);

/** What adds another picture stays in sight. */
const Wrapped = ({ children }: { children: ReactNode }) => <View style={[styles.row, styles.removable]}>{children}</View>;

/** Pictures side by side, such as the attachments of an order. A press opens them all, beginning with the pressed one. */
export const PictureRow = ({ pictures, size = 56, onRemove, children }: Props) => {
  const [opened, setOpened] = useState<number>();
  const Row = onRemove ? Wrapped : Scrolled;
  return (
    <>
      <Row>
        {pictures.map((src, place) => (
          <View key={`${place} ${src}`}>
            <Touch aria-label={`查看图片 ${place + 1}`} onPress={() => setOpened(place)}>
              <ZOImage src={src} width={size} height={size} resizeMode="cover" style={styles.picture} />
            </Touch>
            {onRemove ? (
              <Touch aria-label={`删除图片 ${place + 1}`} reach={8} onPress={() => onRemove(place)} style={styles.remove}>
                <Icon name="close" size={12} color={theme.color.onMain} />
              </Touch>
            ) : null}
          </View>
        ))}
        {children}
      </Row>
      {opened === undefined ? null : (
        <ZOImgPreview data={pictures.map(largeUrl)} index={opened} changeAnnexMask={() => setOpened(undefined)} />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  row: { alignItems: 'center', gap: theme.space.md },
  // Room for the crosses, which stand out from their pictures.
  removable: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 6, paddingRight: 6 },
  picture: { borderRadius: theme.radius.md },
  remove: {
    position: 'absolute',
    top: -6,
    right: -6,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
