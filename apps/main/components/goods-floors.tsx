/*
 * Shows the store's goodsList as floors, each a title above a row of cards that scrolls sideways.
 * The opening prop comes from the page and, together with the list, decides between the outline,
 * the failure notice and the floors. Card and Outline share SIZE and the card and texts styles, so
 * a change to those sizes keeps the two in step.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { jsonRecord } from '../../../api/json-text';
import type { ShowcaseGoods } from '../../../api/showcase';
import { theme } from '../../../core/layout';
import type { Opening } from '../../../core/page';
import { goTo } from '../../../core/pages';
import { Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { ZOImage } from '../../../zokit/media/image';
import { LoadFailed } from '../../../zokit/page/load-failed';
import { SectionTitle } from '../../../zokit/basic/section-title';
import { Touch } from '../../../zokit/basic/touch';
import type { AppStore } from '../store';

const SIZE = 150;

/**
 * The price line depends on extend1, a JSON text: only a priceNegotiable of exactly true replaces
 * the price with 价格面议. With false, with no text or with one that isn't JSON, goodsPrice is shown.
 */
const Card = ({ goods, place }: { goods: ShowcaseGoods; place: number }) => (
  <Touch
    role="link"
    onPress={() => goTo('GoodsDetail', { skuId: goods.androidUrl })}
    style={styles.card}
  >
    <ZOImage src={goods.imgUrl} resizeMode="cover" width={SIZE} height={SIZE} />
    <View style={styles.badge}>
      <Text allowFontScaling={false} style={styles.place}>
        TOP{place}
      </Text>
    </View>
    <View style={styles.texts}>
      <Text allowFontScaling={false} numberOfLines={2} style={styles.name}>
        {goods.bitTitle}
      </Text>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
        {goods.bitSubtitle}
      </Text>
      {jsonRecord<{ priceNegotiable: boolean }>(goods.extend1).priceNegotiable === true ? (
        <Text allowFontScaling={false} style={styles.negotiable}>
          价格面议
        </Text>
      ) : (
        <Text allowFontScaling={false} numberOfLines={1} style={styles.price}>
          <Text style={styles.sign}>¥</Text>
          {goods.goodsPrice}
        </Text>
      )}
    </View>
  </Touch>
);

/** As high as the floors that it stands for, so that nothing moves when they come. */
const Outline = () => (
  <View role="progressbar" aria-label="加载中" style={{ gap: theme.space.lg }}>
    {[0, 1, 2, 3, 4, 5].map((floor) => (
      <View key={floor} style={styles.floor}>
        <View style={styles.noTitle} />
        <View style={[styles.wide, styles.row, { overflow: 'hidden' }]}>
          {[0, 1, 2].map((card) => (
            <View key={card} style={styles.card}>
              <View style={{ height: SIZE, backgroundColor: theme.color.line }} />
              <View style={styles.texts} />
            </View>
          ))}
        </View>
      </View>
    ))}
  </View>
);

/**
 * Made apart from the component so that its type can be joined with opening, which comes from the
 * page and not from the store.
 */
const floors = relaxed<AppStore>()({ goodsList: 'goodsList' });

/** Goods that the shop's operators recommend, by kind. */
export const HomeGoodsFloors = Relax(
  ({ relaxProps: { goodsList }, opening }: Relaxed<typeof floors> & { opening: Opening }) => {
    // Floors kept from an earlier visit stay on show while new ones load; the outline is for an
    // empty list alone.
    if (opening.phase === 'loading' && !goodsList.length) return <Outline />;
    // Doesn't look at the list, so after a failure the notice with its retry takes the place of
    // floors that are still in the store.
    if (opening.phase === 'failed') {
      return (
        <View style={styles.failed}>
          <LoadFailed isLine onRetry={opening.retry} />
        </View>
      );
    }
    // A floor without a list gets an empty row under its title. Indexes serve as keys because
    // nothing here ensures that names or goods differ, and the place is the index plus one, so the
    // first card reads TOP1.
    return goodsList.map(({ caseName, list = [] }, floor) => (
      <View key={floor} style={styles.floor}>
        <SectionTitle title={caseName} />
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.wide} contentContainerStyle={styles.row}>
          {list.map((goods, index) => (
            <Card key={index} goods={goods} place={index + 1} />
          ))}
        </ScrollView>
      </View>
    ));
  },
  floors,
);

/**
 * The fixed height of texts, 102, makes a card 252 high with its picture of 150, however many
 * lines the name takes, and marginTop auto holds the price at the bottom. The -14 of wide undoes
 * the page's padding, and row puts 14 back inside, so the first card starts in line with the other
 * blocks.
 */
const styles = StyleSheet.create({
  failed: { paddingVertical: theme.space.lg, borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  floor: { gap: theme.space.md },
  noTitle: { width: 96, height: 24, borderRadius: theme.radius.sm, backgroundColor: theme.color.line },
  /** Out to the edges of the screen, where cards come from. */
  wide: { marginHorizontal: -14 },
  row: { flexDirection: 'row', gap: theme.space.sm, paddingHorizontal: 14 },
  card: { width: SIZE, overflow: 'hidden', borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  badge: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: theme.space.sm,
    borderBottomRightRadius: theme.radius.md,
    backgroundColor: theme.color.main,
  },
  place: { fontSize: theme.font.xs, lineHeight: 20, fontWeight: '700', color: theme.color.onMain },
  texts: { height: 102, padding: theme.space.sm },
  name: { fontSize: theme.font.md, lineHeight: 18, color: theme.color.text },
  note: { marginTop: theme.space.xs, fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
  price: { marginTop: 'auto', fontSize: theme.font.xl, lineHeight: 26, fontWeight: '700', color: theme.color.price },
  sign: { fontSize: theme.font.sm },
  negotiable: { marginTop: 'auto', fontSize: theme.font.lg, lineHeight: 26, fontWeight: '600', color: theme.color.price },
});
