import { StyleSheet, Text, View } from 'react-native';

import { isDistributed, isOffShelf } from '../../api/goods/rules';
import type { GrouponActivityVO } from '../../api/groupon/records';
import { isOfLine, supplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { isLoginOrNotOpen, useCustomer } from '../../core/login-state';
import { addZero } from '../../core/util';
import { MarketingLabel } from '../biz/marketing-label';
import { NumInput } from '../form/num-input';
import { SheetPanel } from '../overlay/sheet';
import { BottomBar } from '../page/bottom-bar';
import * as logic from './groupon-logic';
import { returnStockFlag, type ChooserProps, type CountedSku } from './records';
import { ChooseSheet, GoodsHead, limitsText, NO_LIMITS, offShelf, QuantityRow, SpecChips } from './sheet';
import { changeSpecDetail, type SkuChooseState } from './sku-choice';
import { useChoice } from './use-choice';

export interface GrouponChooseProps extends ChooserProps {
  /** Called after every change of a spec value with the chosen SKU, or an empty record while the values name none. */
  dataCallBack?: (sku: Partial<CountedSku>) => void;
  grouponData?: { grouponActivity?: Pick<GrouponActivityVO, 'grouponNum'> };
  /** Opens a new group; otherwise the buyer joins `grouponNo`. */
  openGroupon?: boolean;
  grouponNo?: string | null;
  /** The shop has refused it: the group may be full by now, or the sale over. */
  onRefused?: () => void;
}

/** Bottom sheet to choose a SKU of a group-buy goods and to open a group with it or join one. */
export const ZOGrouponChoose = (props: GrouponChooseProps) => {
  const choice = useChoice(props, { build: logic.createImmutableData });
  return (
    <ChooseSheet {...props} state={choice.state}>
      {(state, close) => <Panel {...props} state={state} choice={choice} close={close} />}
    </ChooseSheet>
  );
};

interface PanelProps extends GrouponChooseProps {
  state: SkuChooseState;
  choice: ReturnType<typeof useChoice<SkuChooseState>>;
  close: () => void;
}

const Panel = (props: PanelProps) => {
  const { state, choice, close, dataCallBack, grouponData, openGroupon = false, grouponNo, onRefused } = props;
  const { goods, goodsInfo: sku, goodsInfoCache, goodsSpecs } = state;
  const disabled = isOffShelf(sku) || returnStockFlag(sku.stock, sku.count);
  const stock = sku.stock ?? 0;
  const activity = grouponData?.grouponActivity;
  const least = sku.count ? `${sku.count}起订` : null;
  const limits = sku.goodsInfoId ? limitsText({ least, most: sku.maxCount || null, stock, unit: goods.goodsUnit }) : NO_LIMITS;
  const choose = (value: number | null, index: number) => {
    const next = choice.change((now) => changeSpecDetail(now, value, index));
    if (next) dataCallBack?.(next.goodsInfo);
  };
  const buy = async () => {
    const now = choice.now();
    if (now && !(await logic.immediateBuy(now, openGroupon, grouponNo))) onRefused?.();
  };

  return (
    <SheetPanel
      head={
        <GoodsHead picture={goodsInfoCache.goodsInfoImg} name={goods.goodsName}>
          <Offer state={state} />
        </GoodsHead>
      }
      footer={
        <BottomBar
          buttons={[isOffShelf(sku) ? offShelf : { text: activity ? <ButtonText price={sku.grouponPrice} members={activity.grouponNum} /> : '', onClick: buy }]}
        >
          <Text style={styles.chosen}>{`已选${sku.num ?? 0}${goods.goodsUnit ?? ''}`}</Text>
        </BottomBar>
      }
      onClose={close}
    >
      {goodsSpecs.map((spec, index) => (
        <SpecChips key={spec.specId} spec={spec} sideways onChoose={(value) => choose(value, index)} />
      ))}
      <QuantityRow inGroups={isOfLine(goods.supplierType, supplierType.testing)} note={limits}>
        <NumInput
          disableNumberInput={disabled}
          value={disabled ? 0 : sku.num}
          max={sku.maxCount && sku.maxCount < stock ? sku.maxCount : stock}
          min={sku.count || 1}
          error={sku.error}
          onChange={(count) => choice.change((now) => logic.settleNum(now, count))}
        />
      </QuantityRow>
    </SheetPanel>
  );
};

const ButtonText = ({ price, members }: { price?: number; members?: number }) => (
  <>
    {`￥${addZero(price)}\n`}
    <Text style={styles.members}>{`${members ?? ''}人拼`}</Text>
  </>
);

const Offer = ({ state: { goods, goodsInfo: sku, goodsInfoCache: last } }: { state: SkuChooseState }) => {
  const { isDistributor } = useCustomer();
  const distributed = isDistributed(sku);
  const price = distributed ? sku.grouponPrice : sku.grouponPrice || last.grouponPrice;
  const linePrice = goods.linePrice || (isLoginOrNotOpen() && (sku.marketPrice || last.marketPrice)) || 0;
  return (
    <>
      <View style={styles.prices}>
        <Text style={styles.price}>{`¥${addZero(price)}`}</Text>
        {Number(linePrice) > Number(price ?? 0) ? <Text style={styles.linePrice}>{`¥${addZero(linePrice)}`}</Text> : null}
        {distributed && isDistributor ? (
          <Text style={styles.commission}>{`\u00a0/\u00a0赚${addZero(sku.distributionCommission)}`}</Text>
        ) : null}
      </View>
      {distributed || isDistributor ? null : (
        <MarketingLabel marketingLabels={sku.marketingLabels ?? []} couponLabels={sku.couponLabels ?? []} />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.xs },
  price: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.price },
  linePrice: { fontSize: theme.font.sm, color: theme.color.textThird, textDecorationLine: 'line-through' },
  commission: { fontSize: theme.font.sm, color: theme.color.price },
  members: { fontSize: theme.font.xs, fontWeight: '400' },
  chosen: { fontSize: theme.font.md, color: theme.color.textSecond },
});
