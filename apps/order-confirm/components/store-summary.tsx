/*
 * Puts together the rows of delivery and cost below one store's goods. The kind of the whole
 * order, taken from its first goods, decides between a plain delivery text and the test form, and
 * between the goods' price and the deposit rows. With a single store the order's total is shown
 * here, and OrderTotals stays away.
 */
import { NEGOTIABLE } from '../../../api/goods/rules';
import { sameId } from '../../../api/ids';
import type { TradeConfirmItem } from '../../../api/orders/answers';
import { isOfLine, supplierType } from '../../../api/orders/codes';
import { Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Fact } from '../../../zokit/basic/fact';
import { storesQL, sumsQL } from '../../../zokit/checkout/confirmation-actor';
import { Freight, isNegotiable, Promotions, sumText } from '../../../zokit/checkout/parts';
import { kindQL } from '../actor';
import type { OrderConfirmStore } from '../store';
import { Deposit } from './deposit';
import { TestDelivery } from './test-delivery';

/** Concrete comes by truck in any case. */
const deliveryText = (kind: number | undefined, deliver: string | number): string => {
  // Has to come first: otherwise a concrete order with deliver at -1 would ask for a choice.
  if (isOfLine(kind, supplierType.concrete)) return '';
  if (sameId(deliver, -1)) return '请选择';
  // deliver may be a number or text, so sameId compares in place of ===; anything but -1 and 0
  // reads as delivery by the seller.
  return sameId(deliver, 0) ? '买家自提' : '商家配送';
};

const summary = relaxed<OrderConfirmStore>()({ kind: kindQL, stores: storesQL, deliver: 'deliver', freights: 'freights', sums: sumsQL });

/** Delivery and costs of one store's part. An order of one store has its sum here too. */
export const StoreSummary = Relax(({ relaxProps, store, place }: Relaxed<typeof summary> & { store: TradeConfirmItem; place: number }) => {
  const { kind, stores, deliver, freights, sums } = relaxProps;
  const isSingle = stores.length === 1;
  // kindQL gives tests a way of 1 or 2 and other goods undefined, so this one field tells them
  // apart.
  const isTest = kind.testDeliveryType !== undefined;
  // freights is indexed by place, which must therefore be the store's position in storesQL. It is
  // null until the answer is there, and the deposit then reckons with 0.
  return (
    <>
      {isSingle && !isTest && !isOfLine(kind.supplierType, supplierType.lease) ? <Fact label="配送">{deliveryText(kind.supplierType, deliver)}</Fact> : null}
      {isTest ? <TestDelivery /> : null}
      {kind.isBookingSaleGoods ? (
        <Deposit store={store} freight={freights?.[place] ?? 0} />
      ) : (
        <Fact label="商品金额">{isNegotiable(stores) ? NEGOTIABLE : `¥${addZero(store.tradePrice.goodsPrice)}`}</Fact>
      )}
      <Promotions store={store} />
      <Freight place={place} />
      {isSingle ? (
        <Fact label="订单总额" isTotal>
          {isNegotiable(stores) ? NEGOTIABLE : sumText(sums)}
        </Fact>
      ) : null}
    </>
  );
}, summary);
