import type { TradeConfirmItem } from '../../../api/orders/answers';
import { theme } from '../../../core/layout';
import { add } from '../../../core/money';
import { Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Fact } from '../../../zokit/basic/fact';
import { payWayQL, storesQL, sumsQL } from '../../../zokit/checkout/confirmation-actor';
import { Freight } from '../../../zokit/checkout/parts';
import type { FlashSaleOrderConfirmStore } from '../store';

const names: Readonly<Record<number, string | undefined>> = { 0: '满减优惠', 1: '满折优惠', 2: '满赠优惠' };

/** What the promotions take off, by their kind. */
function promotions({ discountsPrice = [] }: TradeConfirmItem): [name: string, amount: number][] {
  const sums = new Map<number, number>();
  for (const { type = -1, amount } of discountsPrice) sums.set(type, add(sums.get(type), amount));
  return [...sums].filter(([, amount]) => amount > 0).map(([type, amount]) => [names[type] ?? '活动优惠', amount]);
}

const totals = relaxed<FlashSaleOrderConfirmStore>()({ stores: storesQL, sums: sumsQL, payWay: payWayQL });

/** Costs of one store's part. An order of one store has its sum here too. */
export const FlashSaleStoreTotals = Relax(({ relaxProps, store, place }: Relaxed<typeof totals> & { store: TradeConfirmItem; place: number }) => {
  const { stores, sums, payWay } = relaxProps;
  const isSingle = stores.length === 1;
  return (
    <>
      {isSingle ? (
        <>
          <Fact label="支付/配送">{payWay?.name}/快递配送</Fact>
          <Fact label="订单总额" textStyle={{ color: theme.color.price }}>
            ¥{addZero(sums.totalPrice)}
          </Fact>
        </>
      ) : null}
      <Freight place={place} />
      {promotions(store).map(([name, amount]) => (
        <Fact key={name} label={name}>
          -¥{addZero(amount)}
        </Fact>
      ))}
      {isSingle ? <Fact label="优惠总额">-¥{addZero(sums.couponTotal)}</Fact> : null}
    </>
  );
}, totals);
