import type { TradeConfirmItem } from '../../../api/orders/answers';
import { Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Fact } from '../../../zokit/basic/fact';
import { payWayQL, storesQL, sumsQL } from '../../../zokit/checkout/confirmation-actor';
import { Freight, Promotions, sumText } from '../../../zokit/checkout/parts';
import type { FlashSaleOrderConfirmStore } from '../store';

const totals = relaxed<FlashSaleOrderConfirmStore>()({ stores: storesQL, sums: sumsQL, payWay: payWayQL });

/** Costs of one store's part. An order of one store has its sum here too. */
export const FlashSaleStoreTotals = Relax(({ relaxProps, store, place }: Relaxed<typeof totals> & { store: TradeConfirmItem; place: number }) => {
  const { stores, sums, payWay } = relaxProps;
  const isSingle = stores.length === 1;
  return (
    <>
      {isSingle ? <Fact label="支付/配送">{payWay?.name}/快递配送</Fact> : null}
      <Fact label="商品金额">¥{addZero(store.tradePrice.goodsPrice)}</Fact>
      <Promotions store={store} />
      {isSingle ? <Fact label="优惠总额">-¥{addZero(sums.discountsTotalPrice)}</Fact> : null}
      <Freight place={place} />
      {isSingle ? (
        <Fact label="订单总额" isTotal>
          {sumText(sums)}
        </Fact>
      ) : null}
    </>
  );
}, totals);
