import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { Id } from '../../api/client';
import { LIST_FULL } from '../../api/purchase/records';
import { config } from '../../core/config';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { purchaseDelete, purchaseNumChange } from '../goods-choose/webapi';
import { NumInput, type NumInputProps } from '../form/num-input';
import { delPurchase, setInGuestList } from './guest-purchase';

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
  const { code } = await (count ? purchaseNumChange(skuId, count) : purchaseDelete([skuId]));
  if (code === LIST_FULL && count) {
    msg.emit('app:tip', '购物车容量达到50种上限！');
    return 'full';
  }
  return code === config.SUCCESS_CODE ? 'stored' : 'failed';
}

/** Stepper on a goods row that keeps the SKU's count on the purchase list. */
export const GoodsNum = ({ goodsInfoId, value = 0, max, onAfterClick, ...stepper }: GoodsNumProps) => {
  const [stored, setStored] = useState({ count: value || 0, value });
  if (!Object.is(stored.value, value)) setStored({ count: value || 0, value });
  /** Pressed, but not yet on the list: a redraw of the row must not take it back. */
  const pressed = useRef<number>(undefined);
  /** Pressed a moment ago: the stepper waits for more presses, and tells nothing if the row goes meanwhile. */
  const unsettled = useRef<number>(undefined);
  const waiting = useRef<number>(undefined);
  const busy = useRef(false);

  const tellStock = () => msg.emit('app:tip', `库存数量：${max}！`);

  const change = async (wanted: number) => {
    const tooMany = max !== undefined && wanted > max;
    if (tooMany) tellStock();
    const count = tooMany ? Math.max(max, 0) : wanted;
    const outcome = await write(goodsInfoId, count).finally(() => {
      if (pressed.current === wanted) pressed.current = undefined;
    });
    if (outcome === 'failed') return msg.emit('app:tip', '修改失败！请重试');
    setStored((last) => ({ ...last, count: outcome === 'full' ? 0 : count }));
    if (outcome === 'full') return;
    msg.emit('purchaseNum:refresh');
    onAfterClick?.(count);
  };

  // One write at a time, and of those that wait only the last: overtaking each other, they would leave an old count.
  const settle = async (count: number) => {
    waiting.current = count;
    if (busy.current) return;
    busy.current = true;
    try {
      while (waiting.current !== undefined) {
        const next = waiting.current;
        waiting.current = undefined;
        await change(next).catch(tipped);
      }
    } finally {
      busy.current = false;
    }
  };

  const leave = useEffectEvent(() => {
    if (unsettled.current !== undefined) void settle(unsettled.current);
  });
  useEffect(() => leave, []);

  return (
    <NumInput
      {...stepper}
      value={pressed.current ?? stored.count}
      max={max}
      onChange={(count) => {
        pressed.current = count;
        unsettled.current = count;
        stepper.onChange?.(count);
      }}
      onDelayChange={(count) => {
        unsettled.current = undefined;
        void settle(count);
      }}
      onAddClick={(disabled, next) => {
        if (disabled && max !== undefined && next > max) tellStock();
      }}
    />
  );
};
