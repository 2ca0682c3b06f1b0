import { StyleSheet, Text } from 'react-native';

import { isOffShelf } from '../../api/goods/rules';
import { isOfLine, supplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { addZero } from '../../core/util';
import { NumInputDelay } from '../form/num-input';
import { SheetPanel } from '../overlay/sheet';
import { BottomBar } from '../page/bottom-bar';
import { createPointsChoice, exchange, pointsOffer, pointsStock } from './points-logic';
import { withinStock, type ChooserProps, type CountedSku, type GoodsChooseData } from './records';
import { ChooseSheet, GoodsHead, offShelf, QuantityRow, SpecChips } from './sheet';
import { changeNum, changeSpecDetail, type SkuChooseState } from './sku-choice';
import { useChoice } from './use-choice';

interface Props extends ChooserProps {
  /** Called after every change of a spec value with the chosen SKU, or an empty record while the values name none. */
  dataCallBack?: (sku: Partial<CountedSku>) => void;
}

/** Bottom sheet to choose one SKU of a goods and a count, and to exchange points for it. */
export const PointsExchangeChoose = (props: Props) => {
  const choice = useChoice(props, { build: createPointsChoice });
  return (
    <ChooseSheet {...props} state={choice.state}>
      {(state, close) => <Panel {...props} state={state} choice={choice} close={close} />}
    </ChooseSheet>
  );
};

interface PanelProps extends Props {
  state: SkuChooseState;
  choice: ReturnType<typeof useChoice<SkuChooseState>>;
  close: () => void;
}

const Panel = ({ data, state, choice, close, dataCallBack }: PanelProps) => {
  const { goods, goodsInfo: sku, goodsInfoCache, goodsSpecs } = state;
  const offers = (data as GoodsChooseData).pointsGoodsList;
  const offer = pointsOffer(offers, sku);
  const stock = pointsStock(offers, sku);
  const num = sku.num ?? 0;
  const unit = goods.goodsUnit ?? '';
  const choose = (value: number | null, index: number) => {
    const next = choice.change((now) => changeSpecDetail(now, value, index));
    if (next) dataCallBack?.(next.goodsInfo);
  };
  const setNum = (count: number) =>
    choice.change((now) => {
      const { goodsInfoId } = now.goodsInfo;
      return goodsInfoId ? changeNum(now, { goodsInfoId, num: withinStock(count, pointsStock(offers, now.goodsInfo)) }) : now;
    });
  /** With the count as it is now: one typed just before the press is not drawn yet. */
  const confirm = async () => {
    const { goodsInfo } = choice.now()!;
    const chosen = pointsOffer(offers, goodsInfo);
    if (!chosen || !goodsInfo.num) return;
    const isStillOpen = choice.watch();
    if ((await exchange({ pointsGoodsId: chosen.pointsGoodsId, num: goodsInfo.num })) && isStillOpen()) close();
  };

  return (
    <SheetPanel
      head={
        <GoodsHead picture={goodsInfoCache.goodsInfoImg} name={goods.goodsName}>
          <Text style={styles.points}>
            {offer?.points}
            <Text style={styles.unit}>积分</Text>
          </Text>
          <Text style={styles.market}>市场价¥{addZero(sku.marketPrice)}</Text>
        </GoodsHead>
      }
      footer={
        <BottomBar buttons={[isOffShelf(sku) ? offShelf : { text: '立即兑换', isDim: !num, onClick: confirm }]}>
          <Text style={styles.chosen}>
            已选{num}
            {unit}
          </Text>
        </BottomBar>
      }
      onClose={close}
    >
      {goodsSpecs.map((spec, index) => (
        <SpecChips key={spec.specId} spec={spec} sideways onChoose={(value) => choose(value, index)} />
      ))}
      <QuantityRow inGroups={isOfLine(goods.supplierType, supplierType.testing)} note={`库存 ${stock}${unit}`}>
        <NumInputDelay disableNumberInput={!stock} value={num} min={1} max={stock} onChange={setNum} onDelayChange={(count) => count !== num && setNum(count)} />
      </QuantityRow>
    </SheetPanel>
  );
};

const styles = StyleSheet.create({
  points: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.price },
  unit: { fontSize: theme.font.sm },
  market: { fontSize: theme.font.sm, color: theme.color.textThird },
  chosen: { fontSize: theme.font.md, color: theme.color.text },
});
