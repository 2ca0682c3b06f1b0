import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { ShowcaseNode } from '../../../api/showcase';
import { screenWidth, theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { Relax, relaxed } from '../../../core/quorra';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon } from '../../../zokit/basic/icon';
import { ZOImage } from '../../../zokit/media/image';
import { SectionTitle } from '../../../zokit/basic/section-title';
import { Touch } from '../../../zokit/basic/touch';
import type { GoodsClassifyStore } from '../store';

const Banner = () => (
  <Gradient colors={theme.gradientHead} style={styles.banner}>
    <View style={{ gap: theme.space.xs }}>
      <Text allowFontScaling={false} style={styles.slogan}>
        品类齐全 按需选购
      </Text>
      <Text allowFontScaling={false} style={styles.line}>
        商砼 · 建材 · 清洁能源
      </Text>
    </View>
    <View style={styles.mark}>
      <Icon name="layers" size={BANNER * 0.3} color={theme.color.onMain} />
    </View>
  </Gradient>
);

const openCategory = (cateId: string | undefined) =>
  goTo('GoodsListWithoutBottom', { cateId, cateName: '', storeId: '', showGoBack: true });

const Tile = ({ bitTitle, imgUrl, androidUrl }: ShowcaseNode) => (
  <Touch onPress={() => openCategory(androidUrl)} style={styles.tile}>
    <ZOImage src={imgUrl} resizeMode="cover" style={styles.picture} />
    <Text allowFontScaling={false} numberOfLines={1} style={styles.caption}>
      {bitTitle}
    </Text>
  </Touch>
);

/** The selected tab's categories by group. */
export const ClassifyTiles = Relax(
  ({ relaxProps: { selected, classifys } }) => (
    <>
      <Banner />
      {/* Another tab's groups begin at their top. */}
      <ScrollView key={selected} contentContainerStyle={styles.groups}>
        {classifys.map(({ bitTitle, children = [] }, group) => (
          <View key={group} style={styles.group}>
            <View style={{ paddingHorizontal: theme.space.sm }}>
              <SectionTitle title={bitTitle} />
            </View>
            <View style={styles.tiles}>
              {children.map((node, index) => (
                <Tile key={index} {...node} />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </>
  ),
  relaxed<GoodsClassifyStore>()({ selected: 'key', classifys: 'classifys' }),
);

const BANNER = screenWidth - 36;
/** Three in a row with a gap between them, on the narrowest phones too. */
const PICTURE = Math.min(100, Math.floor((BANNER - 2 * theme.space.xs) / 3) - theme.space.sm);

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    width: BANNER,
    height: BANNER / 4,
    margin: 18,
    marginBottom: 0,
    paddingHorizontal: theme.space.lg,
    overflow: 'hidden',
    borderRadius: theme.radius.lg,
  },
  slogan: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.onMain },
  line: { fontSize: theme.font.sm, color: theme.color.onMain },
  mark: { position: 'absolute', right: 0, top: -6, opacity: 0.3 },
  groups: { gap: theme.space.md, paddingHorizontal: 18, paddingVertical: theme.space.md },
  group: {
    gap: theme.space.md,
    paddingVertical: theme.space.md,
    paddingHorizontal: theme.space.xs,
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', rowGap: theme.space.md },
  tile: { width: '33.33%', alignItems: 'center', gap: theme.space.sm },
  picture: { width: PICTURE, height: PICTURE, borderRadius: theme.radius.md },
  caption: { fontSize: theme.font.sm, color: theme.color.text },
});
