import { useEffect, useRef, useState } from 'react';

import type { Id } from '../../api/client';
import { LIST_FULL } from '../../api/purchase/records';
import { config } from '../../core/config';
import { globals } from '../../core/globals';
import { isLoginOrNotOpen, useCustomerId } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { useVisit } from '../../core/page';
import { Visit } from '../../core/visit';
import { purchaseDelete, purchaseNumChange } from '../goods-choose/webapi';
import { NumInput, type NumInputProps } from '../form/num-input';
import { delPurchase, guestListMerged, setInGuestList } from './guest-purchase';
import { PressedCounts } from './pressed-counts';

export interface GoodsNumProps extends NumInputProps {
  goodsInfoId: Id;
  /**
   * Count on the purchase list, as the owner last learned. An owner need not follow the stepper's own changes: only
   * another `value` than before tells that the list was changed elsewhere.
   */
  value?: number;
  /** The stock. */
  max?: number;
  /** Called with each count that the purchase list has taken. */
  onAfterClick?: (count: number) => void;
}

/** Writes a count to the buyer's or the visitor's purchase list. "full": it has no room for another kind. */
async function write(skuId: Id, count: number): Promise<'stored' | 'full' | 'failed'> {
  if (!isLoginOrNotOpen()) {
    if (count) return setInGuestList(skuId, count);
    return (await delPurchase([skuId])) ? 'stored' : 'failed';
  }
  // Else the pieces that a login is handing on would be added to the count.
  await guestListMerged();
  const { code } = await (count ? purchaseNumChange(skuId, count) : purchaseDelete([skuId]));
  if (code === LIST_FULL && count) {
    tip('购物车容量达到50种上限！');
    return 'full';
  }
  return code === config.SUCCESS_CODE ? 'stored' : 'failed';
}

/** Stepper on a goods row that keeps the SKU's count on the purchase list. */
export const GoodsNum = ({ goodsInfoId, value = 0, max, onAfterClick, ...stepper }: GoodsNumProps) => {
  const told = { count: value || 0, value, customerId: globals.customerId };
  const [stored, setStored] = useState(told);
  const customerId = useCustomerId();
  if (!Object.is(stored.value, value)) setStored(told);
  // A login takes the visitor's pieces along.
  else if (customerId && stored.customerId !== customerId) setStored({ ...stored, customerId });
  /** A redraw of the row must not take presses back, and they count also when the row goes right after them. */
  const [pressed] = useState(() => new PressedCounts((_, count) => latest.current(count)));
  useEffect(() => () => void pressed.deliver(), [pressed]);
  const [visit] = useState(() => new Visit());
  useVisit(visit);

  const tellStock = () => tip(`库存数量：${max}！`);

  const change = async (wanted: number) => {
    if (stored.count && stored.customerId && !isLoginOrNotOpen()) {
      // The shop has ended the login. On a visitor's list the customer's pieces would count twice with the next one.
      pressed.drop();
      setStored({ ...stored });
      return msg.emit('loginModal:toggleVisible');
    }
    const tooMany = max !== undefined && wanted > max;
    if (tooMany) tellStock();
    const count = tooMany ? Math.max(max, 0) : wanted;
    const outcome = await write(goodsInfoId, count).finally(() => {
      pressed.forget(goodsInfoId, wanted);
      // Drawn again, the row shows what the list took last, and not a press that it never took.
      setStored((last) => ({ ...last }));
    });
    if (outcome === 'failed') return tip('修改失败！请重试');
    setStored((last) => ({ ...last, count: outcome === 'full' ? 0 : count, customerId: globals.customerId }));
    if (outcome === 'full') return;
    msg.emit('purchaseNum:refresh');
    msg.emit('purchase:counted', goodsInfoId);
    // The page that has come on top may have loaded the old count.
    msg.emit(visit.isOnTop() ? 'purchase:refresh' : 'page:outdated');
    onAfterClick?.(count);
  };

  const latest = useRef(change);
  useEffect(() => {
    latest.current = change;
  });

  return (
    <NumInput
      {...stepper}
      value={pressed.of(goodsInfoId) ?? stored.count}
      max={max}
      onChange={(count) => {
        pressed.press(goodsInfoId, count);
        stepper.onChange?.(count);
      }}
      onDelayChange={() => void pressed.deliver()}
      onAddClick={(disabled, next) => {
        if (disabled && max !== undefined && next > max) tellStock();
      }}
    />
  );
};
