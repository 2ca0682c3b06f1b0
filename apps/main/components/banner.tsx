/*
 * Draws the home page's banner as two layers in one box: a gradient with fixed words, and over it
 * a carousel of the pictures in the store's advList. The gradient is rendered in each case, so the
 * box has content and the same size whether advList is undefined, empty or filled.
 */
import { PixelRatio, StyleSheet, Text, View } from 'react-native';

import { screenWidth, theme } from '../../../core/layout';
import { Relax, relaxed } from '../../../core/quorra';
import { Picture } from '../../../platform/picture';
import { Carousel } from '../../../zokit/media/carousel';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon } from '../../../zokit/basic/icon';
import { resizeUrl } from '../../../zokit/media/image-url';
import type { AppStore } from '../store';

/**
 * The page pads its blocks by 14 on either side, hence 28: a screen of 390 gives a banner 362 wide
 * and, at 0.4, 144.8 high.
 */
const WIDTH = screenWidth - 28;

/** Stands in for the operators' pictures, and below them until they are there. */
const FixedPicture = () => (
  <Gradient colors={[...theme.gradientHead, theme.color.mainDark]} style={styles.fixed}>
    <View style={{ gap: theme.space.sm }}>
      <Text allowFontScaling={false} style={styles.title}>
        建材商砼 一站采购
      </Text>
      <Text allowFontScaling={false} style={styles.line}>
        搅拌站直发 · 厂家现货
      </Text>
    </View>
    <View style={styles.disc}>
      <Icon name="business" size={WIDTH * 0.16} color={theme.color.onMain} />
    </View>
  </Gradient>
);

/**
 * Needs nothing from the component, so it stays outside and is the same function in each render.
 */
const renderPicture = ({ imgUrl }: { imgUrl: string }, index: number) => (
  <Picture
    uri={resizeUrl({ src: imgUrl, width: WIDTH, devicePixelRatio: PixelRatio.get() })}
    fit="cover"
    isFirst={index === 0}
  />
);

export const HomeBanner = Relax(
  ({ relaxProps: { advList } }) => {
    // Entries without an imgUrl are dropped, and a missing list gives undefined. If nothing is
    // left, no carousel is mounted at all, rather than one without slides.
    const pictures = advList?.list?.filter(({ imgUrl }) => imgUrl);
    return (
      <View style={styles.box}>
        <FixedPicture />
        {pictures?.length ? <Carousel data={pictures} renderItem={renderPicture} loop autoplay dots style={StyleSheet.absoluteFill} /> : null}
      </View>
    );
  },
  relaxed<AppStore>()({ advList: 'advList' }),
);

const styles = StyleSheet.create({
  box: { width: WIDTH, height: WIDTH * 0.4, overflow: 'hidden', borderRadius: theme.radius.lg },
  fixed: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: theme.space.xl },
  title: { fontSize: theme.font.xxl, fontWeight: '700', color: theme.color.onMain },
  line: { fontSize: theme.font.md, color: theme.color.onMain },
  disc: {
    width: WIDTH * 0.28,
    height: WIDTH * 0.28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: WIDTH,
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
});
