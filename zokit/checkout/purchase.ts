import type { TradeConfirmItem, TradeConfirmResponse } from '../../api/orders/answers';

const emptyStore: TradeConfirmItem = { supplier: { storeId: 0 }, tradeItems: [], tradePrice: {} };

/** The staged purchase as pages reckon with it: what a store came without is empty. */
export const wholePurchase = (purchase: Partial<TradeConfirmResponse> | undefined): TradeConfirmResponse => ({
  totalPrice: 0,
  goodsTotalPrice: 0,
  discountsTotalPrice: 0,
  ...purchase,
  tradeConfirmItems: (purchase?.tradeConfirmItems ?? []).map((store) => ({ ...emptyStore, ...store })),
});

/** Tells purchases apart by their goods, or by what these cost and bring too. */
export const goodsOf = ({ tradeConfirmItems }: TradeConfirmResponse, withPrices = false): string =>
  JSON.stringify(
    tradeConfirmItems.map(({ supplier, tradeItems, gifts = [] }) => [
      supplier.storeId,
      tradeItems.map(({ skuId, num, splitPrice }) => [skuId, num, withPrices && splitPrice]),
      withPrices && gifts.map(({ skuId, num }) => [skuId, num]),
    ]),
  );
