import { createContext, useContext, useEffect, useRef, useState } from 'react';

import type { GoodsInfo } from '../../api/goods/records';
import { onFlashSale, unitPrice } from '../../api/goods/rules';
import { msg } from '../../core/msg';
import { GoodsNum } from '../biz/goods-num';
import { ADD_WIDTH, AddButton, GoodsRow, type GoodsRowProps } from './goods-row';

interface Props extends Omit<GoodsRowProps, 'action' | 'actionWidth' | 'price'> {
  /** How many are on the purchase list, where the page knows better than the row's record. */
  count?: number;
  /** Called with each count that the purchase list has taken. */
  onCount?: (sku: GoodsInfo, count: number) => void;
}

/** By SKU id. Each press has a record of its own, which tells it from an earlier one of the same number. */
export type Counts = Map<string, { count: number }>;

/**
 * What the rows of a list have put on the purchase list since they were loaded. The list itself forgets rows that are far
 * out of sight.
 */
export const RowCounts = createContext<Counts | null>(null);

let writes = 0;
msg.on('purchase:counted', () => void (writes += 1));

/** How many counts steppers have written to the purchase list: rows that were on their way meanwhile may not know of the last ones. */
export const countsWritten = (): number => writes;

/** How many of a SKU are on the purchase list, as its row knows, and what keeps that up to date. */
export function useRowCount(sku: GoodsInfo): [number, (next: number) => void] {
  const [own] = useState((): Counts => new Map());
  const counts = useContext(RowCounts) ?? own;
  const [, redraw] = useState({});
  // The list may have been loaded anew while the purchase list was told.
  const latest = useRef(counts);
  useEffect(() => {
    latest.current = counts;
  });
  const keep = (count: number) => {
    latest.current.set(sku.goodsInfoId, { count });
    redraw({});
  };
  return [Number(counts.get(sku.goodsInfoId)?.count ?? sku.buyCount ?? 0), keep];
}

const STEPPER_WIDTH = 96;

/** A goods whose number on the purchase list is set in the row itself, with what one piece costs at that number. */
export const StepperRow = ({ count, onCount, ...row }: Props) => {
  const { sku, outOfStock, steps } = row.facts;
  const [known, keep] = useRowCount(sku);
  const present = outOfStock ? 0 : (count ?? known);
  const changed = (next: number) => {
    keep(next);
    onCount?.(sku, next);
  };
  // The purchase list knows no price of a flash sale.
  if (onFlashSale(sku) && !present) return <GoodsRow {...row} action={<AddButton {...row.facts} />} actionWidth={ADD_WIDTH} />;
  return (
    <GoodsRow
      {...row}
      price={present > 0 && row.facts.offer.stepped ? unitPrice(sku, present, { intervalPrices: steps }) : undefined}
      action={<GoodsNum goodsInfoId={sku.goodsInfoId} value={present} max={sku.stock} disableNumberInput={outOfStock} onAfterClick={changed} />}
      actionWidth={row.listView === false ? undefined : STEPPER_WIDTH}
    />
  );
};
