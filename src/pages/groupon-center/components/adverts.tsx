import { StyleSheet, View } from 'react-native';

import { screenWidth, theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { Gradient } from '../../../../zokit/basic/gradient';
import { Touch } from '../../../../zokit/basic/touch';
import { groupColors } from '../../../../zokit/groupon/dialog';
import { Carousel } from '../../../../zokit/media/carousel';
import { ZOImage } from '../../../../zokit/media/image';
import { usePage } from '../actions';

export const GrouponCenterAdvert = () => {
  const adverts = usePage(({ main }) => main.grouponAdvert);
  if (adverts?.length === 0) return null;
  return (
    <View>
      {/* Goes on from the title bar. */}
      <Gradient colors={groupColors} style={styles.ground} />
      <Carousel
        data={adverts ?? []}
        loop
        autoplay
        dots
        renderItem={({ artworkUrl, linkGoodsInfoId: skuId }, place) => (
          <Touch disabled={!skuId} aria-label={`活动${place + 1}`} onPress={() => goTo('SpellGroupDetail', { skuId })}>
            <ZOImage src={artworkUrl} width={WIDTH} height={HEIGHT} resizeMode="cover" />
          </Touch>
        )}
        style={styles.pictures}
      />
    </View>
  );
};

const WIDTH = screenWidth - 2 * theme.space.md;
const HEIGHT = WIDTH * 0.4667;

const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, right: 0, left: 0, height: 60 },
  pictures: { height: HEIGHT, marginHorizontal: theme.space.md, borderRadius: theme.radius.lg },
});
