import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { EsGoodsInfo } from '../../api/goods/lists';
import type { GoodsInfo } from '../../api/goods/records';
import { evaluationSummary, isOutOfStock } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { addZero } from '../../core/util';
import { EntryGuard } from '../basic/entry-guard';
import { SectionTitle } from '../basic/section-title';
import { Tag } from '../basic/tag';
import { Touch } from '../basic/touch';
import { GoodsNum } from '../biz/goods-num';
import { GoodsRow, ShareButtons } from '../goods-list/goods-row';
import { RowCounts, StepperRow, useRowCount, type Counts } from '../goods-list/stepper-row';
import { ZOImage } from '../media/image';
import { ZOEmpty } from '../page/empty';
import { LatePart } from '../page/late-part';
import { distributionFacts } from './goods-facts';

interface RowProps {
  row: EsGoodsInfo;
}

/** Earns a distributor something, if anything is to be earned. */
const EarningRow = ({ row, isOff, onShare }: RowProps & EarningProps) => {
  const facts = distributionFacts(row)!;
  if (isOff && !facts.outOfStock) return <StepperRow isShow facts={facts} />;
  return <GoodsRow isShow facts={facts} action={facts.outOfStock ? null : <ShareButtons sku={facts.sku} onShare={onShare} />} />;
};

/** For everybody else, to buy. */
const BuyingRow = ({ row: { id, goodsInfo: sku } }: RowProps) => {
  const isOut = isOutOfStock(sku);
  const [present, keep] = useRowCount(sku);
  const { count, rate } = evaluationSummary(sku);
  const grey = isOut && { color: theme.color.textDisabled };
  return (
    <View role="article" style={styles.row}>
      <Touch role="link" onPress={() => goTo('GoodsDetail', { skuId: sku.goodsInfoId })} style={styles.body}>
        <ZOImage src={sku.goodsInfoImg} width={PICTURE} height={PICTURE} resizeMode="cover" style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={[styles.name, grey]}>
            {sku.goodsInfoName}
          </Text>
          <Text allowFontScaling={false} numberOfLines={1} style={[styles.note, grey]}>
            {sku.specText}
          </Text>
          <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
            {count}
            {'\u00a0\u00a0'}
            {rate}
          </Text>
          <View style={styles.foot}>
            <Text allowFontScaling={false} style={[styles.price, grey]}>
              ¥ {addZero(sku.marketPrice)}
            </Text>
            {isOut ? <Tag text="缺货" color={theme.color.textThird} /> : null}
          </View>
        </View>
      </Touch>
      {isOut ? null : (
        <View style={styles.stepper}>
          <GoodsNum goodsInfoId={id} value={present} max={sku.stock} onAfterClick={keep} />
        </View>
      )}
    </View>
  );
};

interface EarningProps {
  /** The programme or the distributor's own shop is closed: the goods can only be bought. */
  isOff: boolean;
  onShare: (sku: GoodsInfo) => void;
}

interface Props {
  goods?: readonly EsGoodsInfo[] | null;
  onRetry: () => unknown;
  /** For a distributor; without it the goods are there to buy. */
  earning?: EarningProps;
}

/** The goods that sell best in the distribution programme. */
export function HotGoodsList({ goods, onRetry, earning }: Props) {
  const [counted, setCounted] = useState({ goods, counts: new Map() as Counts });
  if (counted.goods !== goods) setCounted({ goods, counts: new Map() });
  return (
    <RowCounts value={counted.counts}>
      <View style={styles.title}>
        <SectionTitle title="热销商品" />
      </View>
      <LatePart value={goods} onRetry={onRetry} height={2 * PICTURE}>
        {(rows) =>
          rows.length ? (
            <View style={styles.rows}>
              {rows.map((row) => (
                <EntryGuard key={row.id} record={row}>
                  {earning ? <EarningRow row={row} {...earning} /> : <BuyingRow row={row} />}
                </EntryGuard>
              ))}
            </View>
          ) : (
            <ZOEmpty emptyImg="cube-outline" desc="没有搜到任何商品" />
          )
        }
      </LatePart>
    </RowCounts>
  );
}

const PICTURE = 100;

const styles = StyleSheet.create({
  title: { paddingTop: theme.space.lg, paddingHorizontal: theme.space.md },
  // Their own distance from the edges is smaller than that of the cards above.
  rows: { paddingHorizontal: theme.space.xs },
  row: { marginTop: theme.space.sm, marginHorizontal: theme.space.sm, borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  body: { flexDirection: 'row', gap: theme.space.md, padding: theme.space.md },
  picture: { borderRadius: theme.radius.md },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.md, lineHeight: 19, color: theme.color.text },
  note: { fontSize: theme.font.xs, lineHeight: 15, color: theme.color.textThird },
  foot: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: 28, marginTop: 'auto' },
  price: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  // Beside the row's own press area: a screen reader could not reach it there.
  stepper: { position: 'absolute', right: theme.space.md, bottom: theme.space.md },
});
