import type { GoodsSpuDetail } from '../../api/goods/detail';
import type { GoodsInfo, GoodsSpec, GoodsSpecDetail } from '../../api/goods/records';

/** A SKU as the choosers take it. */
export interface ChooseSku extends GoodsInfo {
  /** Shown under the stepper. */
  error?: string;
}

/** What a spec chooser chooses from: a goods with all its SKUs, opened on one of them. */
export interface GoodsChooseData extends Omit<GoodsSpuDetail, 'goodsInfos'> {
  skuId: string;
  goodsInfos: readonly ChooseSku[];
}

/** What a host passes: the record, or an empty one while it has none. */
export type ChooseInput = Partial<GoodsChooseData>;

export const isFilled = (data: ChooseInput): data is GoodsChooseData =>
  !!data.skuId && !!data.goods && !!data.goodsInfos?.length;

/** Of every chooser. */
export interface ChooserProps {
  data?: ChooseInput;
  visible?: boolean;
  /** Called with false when the buyer or the chooser itself closes the sheet. */
  changeSpecVisible?: (visible: boolean) => void;
}

/** A SKU with its chosen count. */
export type CountedSku = ChooseSku & { num: number };

export interface SpecValue extends GoodsSpecDetail {
  /** No SKU has it together with the other chosen values. */
  disabled?: boolean;
}

/** A spec with its values and the chosen one. */
export interface Spec extends GoodsSpec {
  specDetails: readonly SpecValue[];
  defaultVal: number | null;
}

/** The specs of a goods, each at the value that `sku` has. */
export const specsAt = ({ goodsSpecs, goodsSpecDetails }: GoodsChooseData, sku: ChooseSku | undefined): Spec[] =>
  (goodsSpecs ?? []).map((spec) => {
    const specDetails = (goodsSpecDetails ?? []).filter((detail) => detail.specId === spec.specId);
    const own = specDetails.findLast((detail) => sku?.mockSpecDetailIds?.includes(detail.specDetailId));
    return { ...spec, specDetails, defaultVal: own?.specDetailId ?? null };
  });

/** Specs with one of them at another value; null clears it. */
export const specsWith = (specs: readonly Spec[], value: number | null, index: number): Spec[] =>
  specs.map((spec, place) => (place === index ? { ...spec, defaultVal: value } : spec));

/** The SKU cannot be bought: a missing stock is none, and so is a missing minimum. */
export function returnStockFlag(stock: number | null | undefined, minCount: number | null | undefined): boolean {
  const pieces = Number(stock);
  return !(pieces > 0) || Number(minCount ?? 0) > pieces;
}

/** `count` cut to the stock; nothing while there is none. */
export const withinStock = (count: number, stock: number | null | undefined): number => Math.min(count, Math.max(Number(stock) || 0, 0));
