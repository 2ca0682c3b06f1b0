import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { isDistributed, isOffShelf } from '../../api/goods/rules';
import type { Id } from '../../api/client';
import { isOfLine, supplierType as lines } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { isLoginOrNotOpen, useCustomer } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { MarketingLabel } from '../biz/marketing-label';
import { Alert } from '../overlay/dialog';
import { NumInputDelay } from '../form/num-input';
import { SheetPanel } from '../overlay/sheet';
import { BottomBar } from '../page/bottom-bar';
import { returnStockFlag, type ChooserProps, type CountedSku, type GoodsChooseData } from './records';
import * as logic from './retail-logic';
import { inBookingWindow, retailOffer, type Circumstances, type FlashEntry, type IepInfo } from './retail-offer';
import { ChooseSheet, GoodsHead, limitsText, NO_LIMITS, offShelf, QuantityRow, SpecChips } from './sheet';
import { changeSpecDetail, type SkuChooseState } from './sku-choice';
import { useChoice } from './use-choice';

export interface RetailChooseProps extends ChooserProps {
  /** Called after every change of a spec value with the chosen SKU, or an empty record while the values name none. */
  dataCallBack?: (sku: Partial<CountedSku>) => void;
  /** The host is the goods page. */
  isGoodsDetail?: boolean;
  /** "1": the chosen SKU replaces a line of the purchase list. */
  source?: string;
  /** The line to replace, and its count: the line comes back with it when the new SKU is refused. */
  goodsInfoId?: Id;
  buyCount?: number;
  /** The button buys. */
  isPay?: boolean;
  /** 1: the button starts a demand sheet; 2: it buys; any other number but 0: it adds to the purchase list. */
  isDemand?: number | false;
  supplierType?: number;
  /** The SKU is in a flash sale. Without its goods the price isn't known yet. */
  flashsaleGoodsFlag?: boolean;
  flashsaleGoods?: FlashEntry;
  iepInfo?: IepInfo;
  /** The host's buying of the chosen SKU. */
  _didConfirm?: (sku: CountedSku) => unknown;
  /** Called ahead of the host's buying and of the demand sheet. */
  updateIsShow?: () => void;
}

/** Bottom sheet to choose one SKU of a goods and a count, for the purchase list, a demand sheet or buying at once. */
export const ZORetailChoose = (props: RetailChooseProps) => {
  const { flashsaleGoodsFlag, flashsaleGoods } = props;
  const flash = flashsaleGoodsFlag ? flashsaleGoods : undefined;
  const atStart = (state: SkuChooseState) => logic.settleNum(state, state.goodsInfo.num ?? 0, flash);
  const choice = useChoice(props, {
    build: (data: GoodsChooseData, before) => atStart(logic.createImmutableData(data, before)),
    // The count stays, as far as another scene of a flash sale takes it.
    renew: atStart,
    terms: flash && JSON.stringify(flash),
  });
  return (
    <ChooseSheet {...props} state={choice.state}>
      {(state, close) => <Panel {...props} state={state} choice={choice} flash={flash} close={close} />}
    </ChooseSheet>
  );
};

interface PanelProps extends RetailChooseProps {
  state: SkuChooseState;
  choice: ReturnType<typeof useChoice<SkuChooseState>>;
  flash?: FlashEntry;
  close: () => void;
}

const Panel = (props: PanelProps) => {
  const { choice, flash, close, dataCallBack, source, isPay, supplierType } = props;
  const state = logic.inPlaceOf(props.state, props);
  const { goods, goodsInfo: sku, goodsInfoCache, goodsSpecs } = state;
  const inGroups = isOfLine(supplierType, lines.testing);
  const isSoldOut = isPay && sku.goodsInfoId ? !flash && returnStockFlag(sku.stock, sku.count) : logic.returnCartStockFlag(sku.stock);
  const disabled = isSoldOut || isOffShelf(sku);
  const stock = logic.stockOf(sku, flash);
  const least = sku.count ? `最小购买量:${sku.count}` : null;
  const limits = sku.goodsInfoId ? limitsText({ least, most: sku.maxCount, stock: sku.stock, unit: goods.goodsUnit }) : NO_LIMITS;
  /** A count that is still being typed has its price, too. */
  const [typed, setTyped] = useState<number>();
  const num = typed ?? sku.num;
  const setNum = (count: number) => {
    setTyped(undefined);
    choice.change((now) => logic.settleNum(now, count, flash));
  };
  const choose = (value: number | null, index: number) => {
    const next = choice.change((now) => {
      const changed = changeSpecDetail(now, value, index);
      return logic.settleNum(changed, changed.goodsInfo.num ?? 0, flash);
    });
    if (next) dataCallBack?.(next.goodsInfo);
  };

  return (
    <SheetPanel
      head={
        <GoodsHead picture={goodsInfoCache.goodsInfoImg} name={goods.goodsName}>
          {/* Without a chosen SKU there is no price; that of the last one says more than 0. */}
          <Offer isAwaited={props.flashsaleGoodsFlag && !flash} sku={sku.goodsInfoId ? { ...sku, num } : goodsInfoCache} flash={flash} iep={props.iepInfo} intervalPrices={state.goodsIntervalPrices} />
        </GoodsHead>
      }
      footer={<Action {...props} />}
      onClose={close}
    >
      {goodsSpecs.map((spec, index) => (
        <SpecChips key={spec.specId} spec={spec} onChoose={(value) => choose(value, index)} />
      ))}
      {source === '1' ? null : (
        <QuantityRow inGroups={inGroups} note={flash || inGroups ? undefined : limits}>
          <NumInputDelay
            disableNumberInput={disabled}
            value={isPay && disabled ? 0 : num}
            max={flash ? Math.min(flash.maxNum ?? stock, stock) : stock}
            min={flash ? flash.minNum : sku.count || 1}
            error={sku.error}
            onChange={setNum}
            onTyping={setTyped}
            // A press was counted at once; this is for what was typed.
            onDelayChange={setNum}
          />
        </QuantityRow>
      )}
    </SheetPanel>
  );
};

interface OfferProps extends Pick<Circumstances, 'flash' | 'iep' | 'intervalPrices'> {
  sku: Partial<CountedSku>;
  /** The price isn't known yet. */
  isAwaited?: boolean;
}

const Offer = ({ sku, isAwaited, ...circumstances }: OfferProps) => {
  const { isDistributor } = useCustomer();
  const offer = retailOffer(sku, { ...circumstances, isDistributor });
  if (isAwaited) return <Text style={styles.price}> </Text>;
  return (
    <>
      <View style={styles.prices}>
        <Text style={styles.price}>
          {offer.points}
          {offer.price}
        </Text>
        {offer.linePrice ? <Text style={styles.linePrice}>{offer.linePrice}</Text> : null}
        {offer.commission ? <Text style={styles.commission}>{`\u00a0/\u00a0${offer.commission}`}</Text> : null}
      </View>
      {offer.enterprise ? (
        <View style={styles.prices}>
          <Text style={styles.enterprisePrice}>{offer.enterprise.price}</Text>
          {offer.enterprise.name ? <Text style={styles.enterprise}>{offer.enterprise.name}</Text> : null}
        </View>
      ) : null}
      <MarketingLabel {...offer.labels} isSocial={isDistributed(sku)} />
    </>
  );
};

const NO_STOCK = '很抱歉，您的订单中包含缺货商品，请修改后重新提交！';

/** The button. What it does answers a promise, so that a second press waits for the first one's end. */
const Action = (props: PanelProps) => {
  const { choice, flash, close, source, isPay, isDemand, isGoodsDetail, goodsInfoId, buyCount } = props;

  /** Runs `go` with the chosen SKU, for buying and demand sheets: only with what is there, and only for buyers. */
  const order = (go: (state: SkuChooseState, sku: CountedSku) => unknown) => {
    const state = choice.now();
    const sku = state?.goodsInfo;
    if (!state || !sku || !logic.isChosen(sku)) return tip('请先选择采购商品！');
    if (!sku.stock) return Alert({ text: NO_STOCK });
    if (!sku.num) return undefined;
    props.updateIsShow?.();
    if (isLoginOrNotOpen()) return go(state, sku);
    const callBack = () => goTo('GoodsDetail', { skuId: sku.goodsInfoId });
    return msg.emit('loginModal:toggleVisible', { callBack });
  };
  const buy = () => order((_, sku) => props._didConfirm?.(sku));
  const add = async () => {
    const state = choice.now();
    if (!state) return;
    if (state.goodsInfo.num === 0) return tip('库存不足');
    const isStillOpen = choice.watch();
    if ((await logic.purchase(state)) && isStillOpen()) close();
  };
  const confirm = async () => {
    const state = choice.now();
    const isStillOpen = choice.watch();
    if (state && (await logic.confirm(state, { goodsInfoId, buyCount, flash })) && isStillOpen()) close();
  };

  const [text, onClick] = ((): [string, () => unknown] => {
    if (isDemand === 1) return ['提交需求', () => order(logic.demand)];
    if (isDemand && isDemand !== 2) return ['加入购物车', isGoodsDetail && inBookingWindow(props.state.goodsInfo) ? buy : add];
    if (isDemand === 2 || (isPay && source !== '1')) return ['立即采购', buy];
    return ['确定', confirm];
  })();
  return <BottomBar buttons={[isOffShelf(props.state.goodsInfo) ? offShelf : { text, onClick }]} />;
};

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.xs },
  price: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.price },
  linePrice: { fontSize: theme.font.sm, color: theme.color.textThird, textDecorationLine: 'line-through' },
  commission: { fontSize: theme.font.sm, color: theme.color.price },
  enterprisePrice: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  enterprise: {
    paddingHorizontal: theme.space.xs,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: theme.font.xs,
    lineHeight: 16,
    color: theme.color.onMain,
    backgroundColor: theme.color.text,
  },
});
