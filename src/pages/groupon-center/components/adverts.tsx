import { StyleSheet, View } from 'react-native';

import { screenWidth, theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { Touch } from '../../../../zokit/basic/touch';
import { Carousel } from '../../../../zokit/media/carousel';
import { ZOImage } from '../../../../zokit/media/image';
import { usePage } from '../actions';

export const GrouponCenterAdvert = () => {
  const adverts = usePage(({ main }) => main.grouponAdvert);
  return adverts.length ? (
    <View style={styles.box}>
      <Carousel
        data={adverts}
        loop
        autoplay
        dots
        renderItem={({ artworkUrl, linkGoodsInfoId: skuId }, place) => (
          <Touch disabled={!skuId} aria-label={`活动${place + 1}`} onPress={() => goTo('SpellGroupDetail', { skuId })}>
            <ZOImage src={artworkUrl} width={WIDTH} height={HEIGHT} resizeMode="cover" />
          </Touch>
        )}
        style={{ height: HEIGHT }}
      />
    </View>
  ) : null;
};

const WIDTH = screenWidth - 2 * theme.space.md;
const HEIGHT = WIDTH * 0.4667;

const styles = StyleSheet.create({ box: { marginHorizontal: theme.space.md, overflow: 'hidden', borderRadius: theme.radius.lg } });
