/*
 * Draws one entry of the goods list, either as a line across the screen or as a card of half its
 * width. The two exported items turn their goods into a common `Row` with `skuRow` or `spuRow`,
 * and `GoodsCard` builds both layouts from it. Pressing the body opens the goods' page, while
 * `Action` lies over the lower right corner and adds to the cart or shares through callbacks from
 * the props. Since the button is positioned absolutely, the texts have to leave room for it
 * themselves.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { EsGoodsInfo, SpuListRow } from '../../../api/goods/lists';
import { APPROVED, SELF_RUN, type GoodsInfo } from '../../../api/goods/records';
import { evaluationSummary, onFlashSale } from '../../../api/goods/rules';
import { screenWidth, theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { addZero } from '../../../core/util';
import { MarketingLabel, SelfSalesLabel } from '../../../zokit/biz/marketing-label';
import { Price } from '../../../zokit/biz/price';
import { Gradient } from '../../../zokit/basic/gradient';
import { ZOImage } from '../../../zokit/media/image';
import { AddCart } from '../../../zokit/form/num-input';
import { Touch } from '../../../zokit/basic/touch';
import { skuRow, spuRow, type Row, type RowContext } from '../row';

/**
 * The same props serve two purposes: as `RowContext` they go into working out the row, and the
 * fields added here are for drawing it and for its buttons.
 */
export interface GoodsRowProps extends RowContext {
  /** The shop shows evaluations. */
  isShow: boolean;
  /** What the buyer's enterprise price is called. */
  enterprisePriceName?: string;
  /**
   * Handed on to `AddCart`, so it matters only for rows whose action is 'add'.
   */
  spuAddCartFunc: (skuId: string) => void;
  changeShowShare: () => void;
  saveCheckedSku: (sku: GoodsInfo) => void;
}

/** The SKU's picture with the states of its sales across the lower edge. */
const Picture = ({ row: { sku, offer, outOfStock }, size }: { row: Row; size: number }) => (
  <View style={[styles.picture, { width: size, height: size }]}>
    <ZOImage src={sku.goodsInfoImg} width={size} height={size} resizeMode="cover" />
    <View style={styles.strips}>
      {offer.saleStates.map((state, place) => (
        <Text key={place} allowFontScaling={false} style={styles.strip}>
          {state}
        </Text>
      ))}
    </View>
    {outOfStock ? (
      <View style={styles.cover}>
        <View style={styles.disc}>
          <Text allowFontScaling={false} style={styles.discText}>
            缺货
          </Text>
        </View>
      </View>
    ) : null}
  </View>
);

/**
 * An undefined `sold` leaves the sales line out. A `sold` of 0 draws it empty, and its fixed
 * height of 15 still takes up the space, so the entry is as tall as one with sales.
 */
const Names = ({ row: { sku, sold } }: { row: Row }) => (
  <>
    <Text numberOfLines={2} style={styles.name}>
      {sku.companyType === SELF_RUN ? <SelfSalesLabel /> : null}
      {sku.goodsInfoName}
    </Text>
    {sku.specText ? (
      <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
        {sku.specText}
      </Text>
    ) : null}
    {sold === undefined ? null : (
      <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
        {sold > 0 ? `累计销量： ${sold}` : ''}
      </Text>
    )}
  </>
);

/**
 * The group-buying label depends on the offer and not just on the SKU: without `showGroupon` it is
 * held back even if the SKU has one.
 */
const Labels = ({ row: { sku, offer } }: { row: Row }) => (
  <MarketingLabel
    marketingLabels={sku.marketingLabels}
    couponLabels={sku.couponLabels}
    grouponLabel={offer.showGroupon ? sku.grouponLabel : null}
    isFlashFlag={onFlashSale(sku)}
    isSocial={sku.distributionGoodsAudit === APPROVED}
  />
);

/**
 * With evaluations switched off the text is empty but keeps its height of 15. The no-break spaces
 * hold count and rate together on the one line.
 */
const Evaluation = ({ row, isShow }: { row: Row; isShow: boolean }) => {
  const { count, rate } = evaluationSummary(row.evaluated);
  return (
    <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
      {isShow ? `${count}\u00a0\u00a0${rate}` : ''}
    </Text>
  );
};

/**
 * The badge needs both an enterprise offer and a name for it. It may shrink, so a long name is cut
 * off instead of pushing out of the line. `size` goes to the price as its `bigPriceStyle`.
 */
const PriceLine = ({ row: { sku, offer }, size, name }: { row: Row; size: number; name?: string }) => (
  <View style={styles.priceLine}>
    <Price price={offer.price} buyPoint={sku.buyPoint} linePrice={offer.linePrice} bigPriceStyle={{ fontSize: size }} />
    {offer.enterprise && name ? (
      <Text allowFontScaling={false} numberOfLines={1} style={styles.badge}>
        {name}
      </Text>
    ) : null}
  </View>
);

/** Stands beside the row's own press area, not in it: a screen reader could not reach it there. */
const Action = ({ row: { sku, action, outOfStock }, ...props }: GoodsRowProps & { row: Row }) => {
  // Whatever is not 'add' gets the two share buttons; `GoodsCard` draws this component only if the
  // row has an action at all. Being out of stock disables adding, not sharing.
  if (action === 'add') return <AddCart skuId={sku.goodsInfoId} disableAdd={outOfStock} spuAddCartFunc={props.spuAddCartFunc} />;
  // The two calls belong together: the first concerns the share sheet's visibility, the second
  // stores the SKU from which the sheet takes its commission and its poster. `changeShowShare` is
  // not told the SKU, so leaving out the second would show the sheet for another goods or none.
  const share = () => {
    props.changeShowShare();
    props.saveCheckedSku(sku);
  };
  return (
    <>
      <Touch reach={8} onPress={() => goTo('GraphicMaterial', { goodsInfoId: sku.goodsInfoId })} style={[styles.pill, styles.palePill]}>
        <Text allowFontScaling={false} style={[styles.pillText, { color: theme.color.main }]}>
          发圈
        </Text>
      </Touch>
      <Touch reach={8} onPress={share}>
        <Gradient colors={[theme.color.main, theme.color.mainDark]} style={styles.pill}>
          <Text allowFontScaling={false} style={styles.pillText}>
            分享赚{addZero(sku.distributionCommission)}
          </Text>
        </Gradient>
      </Touch>
    </>
  );
};

/**
 * Lays the row out in one of two ways. A line has the picture at the left and the evaluation above
 * the price; a card has the picture on top and the evaluation below the price.
 */
const GoodsCard = (props: GoodsRowProps & { row: Row }) => {
  const { row, listView, isShow, enterprisePriceName } = props;
  // The add button sits beside the lowest text, which is the price in a line and the evaluation in
  // a card, so that text gets the margin. The share buttons are wider and get an empty strip of
  // their own height below everything instead. For other actions this is false, which React Native
  // ignores as a style.
  const besideAdd = row.action === 'add' && styles.besideAdd;
  const evaluation = <Evaluation row={row} isShow={isShow} />;
  return (
    <View role="article" style={listView ? styles.line : styles.card}>
      <Touch
        role="link"
        onPress={() => goTo('GoodsDetail', { skuId: row.sku.goodsInfoId })}
        style={listView ? styles.lineBody : styles.cardBody}
      >
        <Picture row={row} size={listView ? SMALL : BIG} />
        <View style={listView ? styles.lineTexts : styles.cardTexts}>
          <Names row={row} />
          <Labels row={row} />
          {listView ? evaluation : null}
          {/* At the foot, level with the button, however few facts stand above. */}
          <View style={styles.foot}>
            <View style={listView && besideAdd}>
              <PriceLine row={row} size={listView ? theme.font.xl : theme.font.lg} name={enterprisePriceName} />
            </View>
            {listView ? null : <View style={besideAdd}>{evaluation}</View>}
            {row.action === 'share' ? <View style={styles.besideShare} /> : null}
          </View>
        </View>
      </Touch>
      {row.action ? (
        <View style={[styles.actions, !listView && row.action === 'add' && styles.cardAdd]}>
          <Action {...props} />
        </View>
      ) : null}
    </View>
  );
};

/** A SKU of the goods list. */
export const GoodsListSkuItem = memo(({ goodsItem, ...props }: GoodsRowProps & { goodsItem: EsGoodsInfo }) => (
  <GoodsCard {...props} row={skuRow(goodsItem, props)} />
));
// `memo` wraps an unnamed arrow function, so the name for developer tools is set by hand. The
// list's settings arrive here as single props, so a new `extraData` object with equal values does
// not redraw the row.
GoodsListSkuItem.displayName = 'GoodsListSkuItem';

/** A goods of the list, shown by one of its SKUs. */
export const GoodsListSpuItem = memo(({ goods, ...props }: GoodsRowProps & { goods: SpuListRow }) => {
  // Goods for which `spuRow` finds nothing to show draw nothing.
  const row = spuRow(goods, props);
  return row ? <GoodsCard {...props} row={row} /> : null;
});
GoodsListSpuItem.displayName = 'GoodsListSpuItem';

/**
 * Side of a line's picture, and the least height of the texts beside it, so that the price at
 * their foot comes down at least to the picture's lower edge.
 */
const SMALL = 128;
/**
 * The 30 are two outer edges of 10, set by the list's column style, and a gap of 10 between the
 * cards. On a screen 390 wide a card gets 180: 10 + 180 + 10 + 180 + 10.
 */
const CARD = (screenWidth - 30) / 2;
/**
 * The card's body has a padding of 1 on each side, so a card of 180 holds a picture of 178.
 */
const BIG = CARD - 2;
/**
 * Shared by the buttons and the strip kept free for them; the two must stay equal or the buttons
 * would cover text.
 */
const PILL = 26;
/**
 * Used for a line's padding and for the button's distance from the corner, which puts the button
 * level with the foot of the texts.
 */
const PAD = 10;

/**
 * `cardAdd` comes after `actions` in the style array, so its 6 and 4 replace the 10 at the right
 * and bottom; its place in this sheet has no influence. The `flex: 1` on `cardBody`, `cardTexts`
 * and `foot` passes spare height down to the foot, where the price settles at the bottom.
 */
const styles = StyleSheet.create({
  line: { marginTop: theme.space.sm, marginHorizontal: theme.space.sm, borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  lineBody: { flexDirection: 'row', gap: PAD, padding: PAD },
  lineTexts: { flex: 1, minHeight: SMALL, gap: 5 },
  card: { width: CARD, marginTop: theme.space.sm, borderRadius: theme.radius.md, overflow: 'hidden', backgroundColor: theme.color.card },
  cardBody: { flex: 1, padding: 1 },
  cardTexts: { flex: 1, gap: 5, padding: theme.space.sm },
  foot: { flex: 1, justifyContent: 'flex-end', gap: 3 },
  picture: { borderRadius: 6, overflow: 'hidden' },
  strips: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  strip: {
    height: 20,
    marginTop: 1,
    fontSize: theme.font.xs,
    lineHeight: 20,
    textAlign: 'center',
    color: theme.color.onMain,
    backgroundColor: theme.color.main,
  },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)' },
  disc: { width: 64, height: 64, alignItems: 'center', justifyContent: 'center', borderRadius: 32, backgroundColor: 'rgba(255,255,255,0.3)' },
  discText: { fontSize: theme.font.md, color: theme.color.onMain },
  name: { fontSize: theme.font.md, lineHeight: 19, color: theme.color.text },
  note: { height: 15, fontSize: theme.font.xs, lineHeight: 15, color: theme.color.textThird },
  priceLine: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, height: 24 },
  badge: {
    flexShrink: 1,
    paddingHorizontal: 3,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 15,
    color: theme.color.onMain,
    backgroundColor: theme.color.danger,
  },
  // What the buttons keep free.
  besideAdd: { marginRight: 32 },
  besideShare: { height: PILL },
  // Below a price that takes the whole width.
  cardAdd: { right: 6, bottom: 4 },
  actions: { position: 'absolute', right: PAD, bottom: PAD, flexDirection: 'row', gap: 6 },
  pill: { height: PILL, justifyContent: 'center', paddingHorizontal: PAD, borderRadius: PILL / 2 },
  palePill: { backgroundColor: theme.color.mainLight },
  pillText: { fontSize: theme.font.sm, color: theme.color.onMain },
});
