import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isDistributed, isInSteps, isOffShelf, NEGOTIABLE, sharedSteps, sharesSteps, type PriceStep } from '../../api/goods/rules';
import { isOfLine, supplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { addZero } from '../../core/util';
import { LevelTag } from '../biz/level-tag';
import { MarketingLabel } from '../biz/marketing-label';
import { noteCorrection } from '../form/edits';
import { NumInputDelay } from '../form/num-input';
import { Touch } from '../basic/touch';
import { SheetPanel } from '../overlay/sheet';
import { BottomBar } from '../page/bottom-bar';
import { returnStockFlag, type ChooserProps, type CountedSku } from './records';
import { purchaseBatchAdd } from './retail-logic';
import { ChooseSheet, GoodsHead, limitsText, offShelf, QuantityRow, SpecChips } from './sheet';
import { useChoice } from './use-choice';
import * as logic from './wholesale-logic';
import type { SkuRow, WholesaleState } from './wholesale-logic';

export interface WholesaleChooseProps extends ChooserProps {
  /** The button buys instead of filling the purchase list. */
  isPay?: boolean;
  /** The host's buying of the SKU that the chooser opened on. */
  _didConfirm?: (sku: CountedSku) => unknown;
}

/** Bottom sheet to put several SKUs of a wholesale goods on the purchase list at once. */
export const ZOWholesaleChoose = (props: WholesaleChooseProps) => {
  // Every opening starts afresh.
  const choice = useChoice(props, { build: logic.createState, renew: (_, data) => logic.createState(data) });
  const showTiers = (shownTiers?: readonly PriceStep[]) => choice.change((now) => ({ ...now, shownTiers }));
  return (
    <ChooseSheet {...props} state={choice.state} closeInner={choice.state?.shownTiers && (() => showTiers())}>
      {(state, close) => <Panel {...props} state={state} choice={choice} showTiers={showTiers} close={close} />}
    </ChooseSheet>
  );
};

interface PanelProps extends WholesaleChooseProps {
  state: WholesaleState;
  choice: ReturnType<typeof useChoice<WholesaleState>>;
  showTiers: (tiers?: readonly PriceStep[]) => void;
  close: () => void;
}

const Panel = ({ state, choice, showTiers, close, isPay, _didConfirm }: PanelProps) => {
  const { goods, goodsInfo, goodsSpecs, calGoodsSpecs, rows, noSpecPrices, noSpecStockFlag, shownTiers } = state;
  const withSpecs = goodsSpecs.length > 0;
  const ownSteps = isInSteps(goods) && !sharesSteps(goods);

  const setNum = (goodsInfoId: string, count: number, terms: Parameters<typeof logic.settleCount>[1]) =>
    choice.change((now) => logic.changeNum(now, { goodsInfoId, ...logic.settleCount(count, terms) }));

  const confirm = async () => {
    const now = choice.now();
    if (!now?.buyGoodsInfos.length) return;
    if (isPay) {
      await purchaseBatchAdd(now);
      await _didConfirm?.(now.goodsInfo);
      return;
    }
    const isStillOpen = choice.watch();
    const next = await logic.purchase(now);
    if (!next || !isStillOpen()) return;
    choice.change(() => next);
    if (!next.buyGoodsInfos.length) close();
  };

  return (
    <SheetPanel
      head={
        <GoodsHead picture={state.images[0]} name={goods.goodsName}>
          <Head state={state} />
        </GoodsHead>
      }
      footer={<BottomBar buttons={[{ text: '确定', isDim: !state.buyGoodsInfos.length, onClick: confirm }]} />}
      over={shownTiers ? <TierPopup tiers={shownTiers} onClose={() => showTiers()} /> : null}
      onClose={close}
    >
      {calGoodsSpecs.map((spec, index) => (
        <SpecChips
          key={spec.specId}
          spec={spec}
          onChoose={(value) => choice.change((now) => logic.changeSpecDetail(now, value, index))}
        />
      ))}
      {withSpecs ? (
        <View>
          <Text style={styles.title}>{goodsSpecs.at(-1)?.specName}</Text>
          {rows.map((row) => (
            <Row
              key={row.goodsInfoId}
              row={row}
              unit={goods.goodsUnit}
              onCount={(count) => setNum(row.goodsInfoId, count, row)}
              onTiers={ownSteps ? () => showTiers(row.intervalPrices) : undefined}
            />
          ))}
        </View>
      ) : (
        <QuantityRow
          inGroups={isOfLine(goods.supplierType, supplierType.testing)}
          note={isOffShelf(goodsInfo) ? offShelf.text : limitsText({ least: leastText(goodsInfo.count), most: goodsInfo.maxCount, stock: goodsInfo.stock, unit: goods.goodsUnit })}
        >
          <Stepper
            disabled={noSpecStockFlag}
            num={goodsInfo.num}
            least={goodsInfo.count}
            stock={goodsInfo.stock}
            onCount={(count) =>
              setNum(goodsInfo.goodsInfoId, count, { stock: goodsInfo.stock, minCount: goodsInfo.count, intervalPrices: noSpecPrices })
            }
          />
        </QuantityRow>
      )}
    </SheetPanel>
  );
};

const leastText = (count: number | null | undefined) => (count ? `最小购买量:${count}` : null);

const Head = ({ state }: { state: WholesaleState }) => {
  const { goods, goodsInfo, goodsSpecs, minPrice, maxPrice, lineShowPrice, noSpecPrices, goodsIntervalPrices } = state;
  const inSteps = isInSteps(goods) && !isDistributed(goodsInfo);
  const withSpecs = goodsSpecs.length > 0;
  const shared = inSteps && (sharesSteps(goods) || !withSpecs) ? sharedSteps(goodsIntervalPrices) : [];
  const tiers = shared.length || !inSteps ? shared : noSpecPrices;
  const range = minPrice === maxPrice ? `¥${addZero(minPrice)}` : `¥${addZero(minPrice)}~¥${addZero(maxPrice)}`;
  return (
    <>
      {tiers.length ? (
        <Tiers tiers={tiers} />
      ) : (
        <View style={styles.prices}>
          <Text style={styles.price}>{goodsInfo.priceNegotiable ? NEGOTIABLE : range}</Text>
          {lineShowPrice === null ? null : <Text style={styles.linePrice}>{`¥${addZero(lineShowPrice)}`}</Text>}
        </View>
      )}
      <View style={styles.tags}>
        {inSteps ? <LevelTag text="阶梯价2" /> : null}
        {withSpecs ? null : <MarketingLabel marketingLabels={goodsInfo.marketingLabels} couponLabels={goodsInfo.couponLabels} />}
      </View>
    </>
  );
};

/** Prices side by side, each over the quantity from which it holds. */
const Tiers = ({ tiers }: { tiers: readonly PriceStep[] }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={{ flexGrow: 0 }} contentContainerStyle={styles.tiers}>
    {tiers.map((tier, place) => (
      <View key={place}>
        <Text style={styles.tierPrice}>{`¥${addZero(tier.price)}`}</Text>
        <Text style={styles.from}>{`≥\u00a0${tier.count}`}</Text>
      </View>
    ))}
  </ScrollView>
);

const TierPopup = ({ tiers, onClose }: { tiers: readonly PriceStep[]; onClose: () => void }) => (
  <View style={styles.over}>
    <Touch aria-label="关闭阶梯价" style={styles.mask} onPress={onClose} />
    <View style={styles.popup}>
      <Tiers tiers={tiers} />
    </View>
  </View>
);

interface StepperProps {
  disabled: boolean;
  num: number;
  least: number | null | undefined;
  stock: number | null | undefined;
  onCount: (count: number) => void;
}

const Stepper = ({ disabled, num, least, stock, onCount }: StepperProps) => {
  const shown = disabled ? 0 : Math.max(num, least ?? 0);
  return (
    <NumInputDelay
      disableNumberInput={disabled}
      value={shown}
      max={stock ?? 0}
      onChange={onCount}
      // A press was counted at once; this is for what was typed.
      onDelayChange={(count) => {
        if (count === shown) return;
        if (count < (least ?? 0)) noteCorrection();
        onCount(count);
      }}
    />
  );
};

interface RowProps {
  row: SkuRow;
  unit?: string;
  onCount: (count: number) => void;
  onTiers?: () => void;
}

const Row = ({ row, unit, onCount, onTiers }: RowProps) => (
  <View role="group" aria-label={row.detailName} style={styles.row}>
    <View style={styles.line}>
      <Text style={styles.value}>{row.detailName}</Text>
      <Text style={styles.note}>
        {isOffShelf(row) ? offShelf.text : limitsText({ least: leastText(row.minCount), most: row.maxCount || null, stock: row.stock, unit })}
      </Text>
    </View>
    <View style={styles.line}>
      <View style={styles.rowPrice}>
        <Text style={styles.price}>{`¥ ${addZero(row.price)}`}</Text>
        <MarketingLabel marketingLabels={row.marketingLabels} couponLabels={row.couponLabels} />
        {onTiers ? (
          <Touch reach={10} onPress={onTiers}>
            <Text style={styles.link}>阶梯价&gt;</Text>
          </Touch>
        ) : null}
      </View>
      <Stepper disabled={isOffShelf(row) || returnStockFlag(row.stock, row.minCount)} num={row.num} least={row.minCount} stock={row.stock} onCount={onCount} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.sm },
  price: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  linePrice: { fontSize: theme.font.sm, color: theme.color.textThird, textDecorationLine: 'line-through' },
  tags: { flexDirection: 'row', alignItems: 'center' },
  tiers: { gap: theme.space.lg },
  tierPrice: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  from: { fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
  note: { flexShrink: 1, textAlign: 'right', fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
  row: { paddingVertical: theme.space.md, gap: theme.space.sm, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: theme.space.sm },
  value: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.text },
  rowPrice: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space.xs },
  link: { fontSize: theme.font.sm, color: theme.color.textSecond },
  over: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden', borderTopLeftRadius: theme.radius.lg, borderTopRightRadius: theme.radius.lg },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: theme.color.mask },
  popup: { padding: theme.space.lg, backgroundColor: theme.color.card },
});
