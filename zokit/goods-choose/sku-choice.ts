import type { Goods } from '../../api/goods/records';
import { specsAt, specsWith, type ChooseSku, type CountedSku, type GoodsChooseData, type Spec } from './records';

/** A choice of one SKU by its spec values. */
export interface SkuChooseState {
  goods: Goods;
  goodsInfos: readonly CountedSku[];
  /** The SKU that the chosen values name; empty while they name none. */
  goodsInfo: Partial<CountedSku>;
  /** The SKU named last, always with a picture if there is any; it fills the sheet while none is named. */
  goodsInfoCache: Partial<CountedSku>;
  goodsSpecs: readonly Spec[];
  images: GoodsChooseData['images'];
  goodsIntervalPrices: GoodsChooseData['goodsIntervalPrices'];
}

/**
 * `startNum`: the count that a SKU starts with. `before`: a choice of the same SKUs, whose page has loaded them anew; the
 * buyer's counts stay.
 */
export function createChoice(data: GoodsChooseData, startNum: (sku: ChooseSku) => number, before?: SkuChooseState): SkuChooseState {
  const { goods, images, goodsIntervalPrices } = data;
  const counts = new Map(before?.goodsInfos.map((sku) => [sku.goodsInfoId, sku.num]));
  const goodsInfos = data.goodsInfos.map((sku) => ({ ...sku, allowPriceSet: goods.allowPriceSet, num: (startNum(sku) && counts.get(sku.goodsInfoId)) || startNum(sku) }));
  const opening = goodsInfos.find((sku) => sku.goodsInfoId === data.skuId);
  const state = { goods, images, goodsIntervalPrices, goodsInfos, goodsInfo: opening ?? {}, goodsInfoCache: {}, goodsSpecs: specsAt(data, opening) };
  return { ...state, ...calculateSpeInfo(state) };
}

type Worked = Pick<SkuChooseState, 'goodsSpecs' | 'goodsInfo' | 'goodsInfoCache'>;

/** Which values can still be chosen, and which SKU the chosen ones name. */
export function calculateSpeInfo(state: Omit<SkuChooseState, 'goods' | 'goodsIntervalPrices'>): Worked {
  const { goodsInfos, images } = state;
  const goodsSpecs = state.goodsSpecs.map((spec) => ({
    ...spec,
    specDetails: spec.specDetails.map((detail) => ({
      ...detail,
      disabled: !goodsInfos.some((sku) =>
        state.goodsSpecs.every((other) => {
          const value = other === spec ? detail.specDetailId : other.defaultVal;
          return value === null || sku.mockSpecDetailIds?.includes(value);
        }),
      ),
    })),
  }));
  const chosen = goodsSpecs.map((spec) => spec.defaultVal);
  const named = goodsInfos.filter((sku) => (sku.mockSpecDetailIds ?? []).every((id) => chosen.includes(id)));
  const hasChoice = goodsSpecs.some((spec) => spec.specDetails.some(({ disabled }) => !disabled));
  // Where the specs came incomplete, the SKU that the chooser was opened on is the only one that can be had.
  const sku = named.length === 1 ? named[0]! : hasChoice ? {} : state.goodsInfo;
  if (!sku.goodsInfoId) return { goodsSpecs, goodsInfo: {}, goodsInfoCache: state.goodsInfoCache };
  return { goodsSpecs, goodsInfo: sku, goodsInfoCache: { ...sku, goodsInfoImg: sku.goodsInfoImg || images?.[0]?.artworkUrl } };
}

/** Chooses a value of a spec; null clears it. */
export function changeSpecDetail<S extends SkuChooseState>(state: S, value: number | null, index: number): S {
  const next = { ...state, goodsSpecs: specsWith(state.goodsSpecs, value, index) };
  return { ...next, ...calculateSpeInfo(next) };
}

/** Sets the count of the chosen SKU, which keeps it when another one is chosen in between. */
export function changeNum<S extends SkuChooseState>(state: S, { num, goodsInfoId }: { num: number; goodsInfoId: string }): S {
  return {
    ...state,
    goodsInfo: { ...state.goodsInfo, num },
    goodsInfos: state.goodsInfos.map((sku) => (sku.goodsInfoId === goodsInfoId ? { ...sku, num } : sku)),
  };
}
