import { config } from '../../core/config';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { goTo, ifStillHere } from '../../core/pages';
import { openConfirmation } from '../checkout/open-confirmation';
import { returnStockFlag, withinStock, type GoodsChooseData } from './records';
import { isChosen, purchase as addToList } from './retail-logic';
import { changeNum, createChoice, type SkuChooseState } from './sku-choice';
import * as webapi from './webapi';

export const createImmutableData = (data: GoodsChooseData, before?: SkuChooseState): SkuChooseState =>
  createChoice(data, (sku) => (returnStockFlag(sku.stock, sku.count) ? 0 : sku.count || 1), before);

/** Sets the chosen SKU's count, cut to the stock; here the minimum is up to the back-end. */
export const settleNum = (state: SkuChooseState, count: number): SkuChooseState =>
  state.goodsInfo.goodsInfoId
    ? changeNum(state, { num: withinStock(count, state.goodsInfo.stock), goodsInfoId: state.goodsInfo.goodsInfoId })
    : state;

/** Adds the chosen SKU to the purchase list, outside any group. */
export const purchase = (state: SkuChooseState): Promise<boolean> => addToList(state, '加入成功');

/**
 * Opens a group with the chosen SKU or joins one, and goes on to the order confirmation. Answers false when the shop
 * refuses it.
 */
export async function immediateBuy({ goodsInfo: sku }: SkuChooseState, openGroupon: boolean, grouponNo?: string | null): Promise<boolean> {
  if (!isChosen(sku)) {
    tip('请先选择采购商品！');
    return true;
  }
  if (!isLoginOrNotOpen()) {
    const callBack = () => goTo('SpellGroupDetail', { skuId: sku.goodsInfoId });
    msg.emit('loginModal:toggleVisible', { callBack });
    return true;
  }
  const goOn = ifStillHere(() => openConfirmation('OrderConfirm'));
  for (const request of [webapi.immediateBuyValidate, webapi.immediateBuy]) {
    const { code, message } = await request(sku, openGroupon, grouponNo);
    if (code !== config.SUCCESS_CODE) {
      tip(message);
      return false;
    }
  }
  goOn();
  return true;
}
