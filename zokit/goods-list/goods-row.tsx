import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { SELF_RUN, type GoodsInfo } from '../../api/goods/records';
import { evaluationSummary, isDistributed, NEGOTIABLE, onFlashSale, type ShownPrice } from '../../api/goods/rules';
import { screenWidth, theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { addZero } from '../../core/util';
import { useAction } from '../basic/action';
import { Gradient } from '../basic/gradient';
import { Tag } from '../basic/tag';
import { Touch } from '../basic/touch';
import { MarketingLabel, SelfSalesLabel } from '../biz/marketing-label';
import { Price } from '../biz/price';
import { SalePicture } from '../biz/sale-picture';
import { AddCart } from '../form/num-input';
import type { GoodsFacts } from './facts';

export interface GoodsRowLook {
  /** Small pictures, one goods to a line; else big ones, two to a line. */
  listView?: boolean;
  /** The shop shows evaluations. */
  isShow?: boolean;
  /** What the buyer's enterprise price is called. */
  enterprisePriceName?: string;
}

export interface GoodsRowProps extends GoodsRowLook {
  facts: GoodsFacts;
  /** In place of the offer's price, as the price for a count. */
  price?: ShownPrice;
  /** Behind the price. */
  note?: string;
  /** Before a small picture, or in the corner of a big one, as a check box. */
  lead?: ReactNode;
  /** At the end of the price line: `AddButton`, `ShareButtons`, a stepper. */
  action?: ReactNode;
  /** Of an action that stands beside the price where there is room; without it the action has a line to itself. */
  actionWidth?: number;
  /** Further lines below the goods' own. */
  children?: ReactNode;
  /** Opens the goods' page unless given. */
  onPress?: (sku: GoodsInfo) => void;
}

const Names = ({ facts: { sku, sold, outOfStock, isGone } }: { facts: GoodsFacts }) => (
  <>
    <Text numberOfLines={2} style={[styles.name, (outOfStock || isGone) && styles.off]}>
      {sku.companyType === SELF_RUN ? <SelfSalesLabel /> : null}
      {sku.goodsInfoName}
    </Text>
    {sku.specText ? (
      <Text numberOfLines={1} style={[styles.note, (outOfStock || isGone) && styles.off]}>
        {sku.specText}
      </Text>
    ) : null}
    {sold === undefined ? null : (
      <Text numberOfLines={1} style={styles.note}>
        {sold > 0 ? `累计销量： ${sold}` : ''}
      </Text>
    )}
  </>
);

const Labels = ({ facts: { sku, offer } }: { facts: GoodsFacts }) => (
  <MarketingLabel
    marketingLabels={sku.marketingLabels}
    couponLabels={sku.couponLabels}
    grouponLabel={offer.showGroupon ? sku.grouponLabel : null}
    isFlashFlag={onFlashSale(sku)}
    isSocial={isDistributed(sku)}
  />
);

const Evaluation = ({ facts, isShow }: { facts: GoodsFacts; isShow?: boolean }) => {
  const { count, rate } = evaluationSummary(facts.evaluated);
  return (
    <Text numberOfLines={1} style={styles.note}>
      {isShow ? `${count}\u00a0\u00a0${rate}` : ''}
    </Text>
  );
};

const PriceLine = ({ facts: { sku, offer, outOfStock, unit }, price = offer.price, listView, note, enterprisePriceName }: GoodsRowProps) => (
  <View style={[styles.priceLine, (!!note || offer.enterprise) && { flexWrap: 'wrap' }]}>
    <Price
      price={price}
      buyPoint={sku.buyPoint}
      linePrice={offer.linePrice}
      bigPriceStyle={{ fontSize: listView ? theme.font.xl : theme.font.lg }}
    />
    {unit && price !== NEGOTIABLE && !sku.buyPoint && !note && !offer.linePrice && !offer.enterprise ? (
      // Without room it wraps behind the empty view, out of sight.
      <View style={styles.unit}>
        <View />
        <Text allowFontScaling={false} style={styles.unitText}>/{unit}</Text>
      </View>
    ) : null}
    {note ? (
      <Text numberOfLines={1} style={[styles.behind, outOfStock && styles.off]}>
        {note}
      </Text>
    ) : null}
    {offer.enterprise && enterprisePriceName ? (
      <Text allowFontScaling={false} numberOfLines={1} style={styles.badge}>
        {enterprisePriceName}
      </Text>
    ) : null}
  </View>
);

const Gone = () => (
  <View style={styles.gone}>
    <Tag text="失效" color={theme.color.textThird} />
  </View>
);

/** A goods in a list. Its action stands beside the row's own press area, not in it: a screen reader could not reach it there. */
export const GoodsRow = (props: GoodsRowProps) => {
  const { facts, listView = true, isShow, lead, action, actionWidth = 0, children, onPress } = props;
  const { isGone } = facts;
  // A small one never moves: a reference price goes below the price instead.
  const beside = action && actionWidth <= ADD_WIDTH ? { marginRight: actionWidth + theme.space.sm } : styles.wrapping;
  const evaluation = <Evaluation facts={facts} isShow={isShow && !isGone} />;
  const open = () => (onPress ?? openGoods)(facts.sku);
  return (
    <View role="article" style={listView ? styles.line : styles.card}>
      {lead ? <View style={listView ? styles.lead : styles.corner}>{lead}</View> : null}
      <Touch role="link" disabled={isGone} onPress={open} style={listView ? styles.lineBody : styles.cardBody}>
        <SalePicture src={facts.sku.goodsInfoImg} size={listView ? SMALL : BIG} states={facts.offer.saleStates} cover={facts.cover ?? (facts.outOfStock ? '缺货' : '')} />
        <View style={listView ? styles.lineTexts : styles.cardTexts}>
          <Names facts={facts} />
          <Labels facts={facts} />
          {children}
          {listView ? evaluation : null}
          {/* At the foot, level with the action, however few facts stand above. */}
          <View style={styles.foot}>
            <View style={listView && beside}>
              {isGone ? <Gone /> : <PriceLine {...props} listView={listView} />}
              {listView && actionWidth > ADD_WIDTH ? <View style={[styles.room, { width: actionWidth }]} /> : null}
            </View>
            {listView ? null : <View style={beside}>{evaluation}</View>}
            {action && !actionWidth ? <View style={styles.room} /> : null}
          </View>
        </View>
      </Touch>
      {action ? <View style={[styles.actions, !listView && !!actionWidth && styles.cardAction]}>{action}</View> : null}
    </View>
  );
};

interface AddProps extends Pick<GoodsFacts, 'sku' | 'outOfStock'> {
  /** While a promise it returns is pending, the button is grey. */
  onAdd?: (skuId: string) => unknown;
}

const openGoods = ({ goodsInfoId }: GoodsInfo) => goTo('GoodsDetail', { skuId: goodsInfoId });

/**
 * Leads to a choice of specs, and so onto the purchase list; in a flash sale to the goods' page, as only that sells at its
 * price. `ADD_WIDTH` points wide.
 */
export const AddButton = ({ sku, outOfStock, onAdd }: AddProps) => {
  const { busy, run } = useAction(() => (onFlashSale(sku) ? openGoods(sku) : onAdd?.(sku.goodsInfoId)));
  return <AddCart skuId={sku.goodsInfoId} disableAdd={outOfStock || busy} spuAddCartFunc={() => void run()} />;
};
export const ADD_WIDTH = 24;

interface ShareProps {
  sku: GoodsInfo;
  /** Without the commission, which leaves room for whole words. */
  isPlain?: boolean;
  /** Whole words and the commission, where the phone is wide enough: for a row without anything beside it. */
  isWide?: boolean;
  onShare: (sku: GoodsInfo) => void;
}

/** For a distributor: the goods' materials, and the share that earns. */
export const ShareButtons = ({ sku, isPlain, isWide, onShare }: ShareProps) => {
  const hasRoom = isWide && screenWidth >= 360;
  return (
    <>
      <Touch reach={8} onPress={() => goTo('GraphicMaterial', { goodsInfoId: sku.goodsInfoId })} style={[styles.pill, styles.palePill]}>
        <Text allowFontScaling={false} style={[styles.pillText, { color: theme.color.mainDark }]}>
          {isPlain || hasRoom ? '发圈素材' : '发圈'}
        </Text>
      </Touch>
      <Touch reach={8} onPress={() => onShare(sku)}>
        <Gradient colors={theme.gradient} style={styles.pill}>
          <Text allowFontScaling={false} style={styles.pillText}>
            分享赚{isPlain ? '' : `${hasRoom ? ' ' : ''}${addZero(sku.distributionCommission)}`}
          </Text>
        </Gradient>
      </Touch>
    </>
  );
};

const SMALL = 128;
const CARD = (screenWidth - 3 * theme.space.md) / 2;
const BIG = CARD - 2;
const PILL = 26;
const PAD = 10;

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    marginTop: theme.space.md,
    marginHorizontal: theme.space.md,
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  lead: { justifyContent: 'center', paddingLeft: PAD },
  // Over a big picture.
  corner: { position: 'absolute', zIndex: 1, top: PAD, left: PAD, borderRadius: theme.radius.round, backgroundColor: theme.color.card },
  lineBody: { flex: 1, flexDirection: 'row', gap: PAD, padding: PAD },
  lineTexts: { flex: 1, minHeight: SMALL, gap: 5 },
  card: { width: CARD, marginTop: theme.space.md, borderRadius: theme.radius.lg, overflow: 'hidden', backgroundColor: theme.color.card },
  cardBody: { flex: 1, padding: 1 },
  cardTexts: { flex: 1, gap: 5, padding: theme.space.sm },
  foot: { flex: 1, justifyContent: 'flex-end', gap: 3 },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  // What the action lies over.
  room: { height: 28, marginLeft: 'auto' },
  name: { fontSize: theme.font.md, lineHeight: 19, color: theme.color.text },
  note: { minHeight: 16, fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textThird },
  off: { color: theme.color.textDisabled },
  priceLine: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, minHeight: 24 },
  // Gives way before the price does.
  unit: { flexShrink: 10000, flexDirection: 'row', flexWrap: 'wrap', height: 16, marginLeft: -2, overflow: 'hidden' },
  unitText: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textThird },
  gone: { alignItems: 'flex-start' },
  behind: { flexShrink: 1, fontSize: theme.font.xs, color: theme.color.price },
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
  actions: { position: 'absolute', right: PAD, bottom: PAD, flexDirection: 'row', gap: 6 },
  // Below a price that takes the whole width.
  cardAction: { right: 6, bottom: 4 },
  pill: { height: PILL, justifyContent: 'center', paddingHorizontal: PAD, borderRadius: PILL / 2 },
  palePill: { backgroundColor: theme.color.mainLight },
  pillText: { fontSize: theme.font.sm, color: theme.color.onMain },
});
