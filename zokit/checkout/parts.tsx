import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { NEGOTIABLE } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import type { TradeConfirmItem } from '../../api/orders/answers';
import { invoiceText } from '../../api/orders/rules';
import type { OrderSums } from '../../api/orders/sums';
import { theme } from '../../core/layout';
import { add } from '../../core/money';
import { useMsg } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, type Actor, type Relaxed, type Store } from '../../core/quorra';
import { addZero } from '../../core/util';
import { Card } from '../basic/card';
import { Fact } from '../basic/fact';
import { HintBar } from '../basic/hint-bar';
import { ChosenAddress } from '../biz/address-card';
import { SplitPrice } from '../biz/price';
import { FormItem, FormSelect } from '../form/form';
import { BarSum, BottomBar } from '../page/bottom-bar';
import { LoadFailed } from '../page/load-failed';
import { BuyerRemark } from './buyer-remark';
import { isFreightComingQL, payWayQL, storesQL, sumsQL, unpayableQL } from './confirmation-actor';
import type { ConfirmationStore } from './confirmation-store';
import type { Address, ComeFrom } from './records';
import { StoreGoods } from './store-goods';

// What the confirmations of a staged purchase show alike, each part from the page's store.

/** Null: the customer has no address. Absent: that isn't known. */
type AddressedStore = Store<Actor<{ defaultAddr?: Address | null }>> & Pick<ConfirmationStore, 'saveSessionStorage'>;

const address = relaxed<AddressedStore>()({ defaultAddr: 'defaultAddr', saveSessionStorage: noop, set: noop });

interface AddressProps extends Relaxed<typeof address> {
  /** What the page calls its ways to the list of addresses and to the form for a first one. */
  comeFrom: { list: ComeFrom; first: ComeFrom };
}

/** Where the goods go, on every page whose store knows it. */
export const AddressLine = Relax(({ relaxProps: { defaultAddr, saveSessionStorage, set }, comeFrom }: AddressProps) => {
  // Who goes back before a change is stored finds the draft taken already.
  useMsg('address:saved', (saved) => {
    if (sameId(defaultAddr?.deliveryAddressId, (saved as Address).deliveryAddressId)) set({ defaultAddr: saved as Address });
  });
  const hasNone = defaultAddr === null;
  const choose = () =>
    saveSessionStorage(hasNone ? comeFrom.first : comeFrom.list, () => goTo(hasNone ? 'UserAddressEdit' : 'UserReceiveAddress'));
  return <ChosenAddress chosen={defaultAddr} hint={hasNone ? undefined : '请选择收货地址'} onPress={() => void choose()} />;
}, address);

const block = relaxed<ConfirmationStore>()({ stores: storesQL, orderConfirm: 'orderConfirm', saveSessionStorage: noop, saveBuyerRemark: noop });

interface BlockProps extends Relaxed<typeof block> {
  store: TradeConfirmItem;
  isFlashSale?: boolean;
  /** Its costs, and what else the page asks about it. */
  children: ReactNode;
}

/** One store's part of the order: goods, invoice, remark. */
export const StoreBlock = Relax(({ relaxProps, store, isFlashSale, children }: BlockProps) => {
  const { stores, orderConfirm, saveSessionStorage, saveBuyerRemark } = relaxProps;
  const { storeId, supplierId = '' } = store.supplier;
  const { iSwitch, invoice, buyerRemark = '' } = orderConfirm.find((choice) => sameId(choice.storeId, storeId)) ?? {};
  const showGoods = () => void saveSessionStorage('sku-list', () => goTo('GoodsBill', { storeId, isFlashSale }));
  const chooseInvoice = () =>
    void saveSessionStorage('invoice', () => goTo(isFlashSale ? 'FlashSaleOrderInvoice' : 'OrderInvoice', { supplierId }));
  return (
    <Card style={styles.costs}>
      <StoreGoods store={store} isOneOfMany={stores.length > 1} onPress={showGoods} />
      {sameId(iSwitch, 1) ? (
        <FormSelect label="发票信息" selected={{ value: invoiceText[invoice?.type ?? ''] }} onPress={chooseInvoice} />
      ) : (
        <FormItem labelName="发票信息" placeholder={iSwitch === undefined ? '' : '不支持开票'} />
      )}
      <BuyerRemark value={buyerRemark} onChange={(remark) => saveBuyerRemark({ remark, storeId })} />
      {children}
    </Card>
  );
}, block);

const promotionNames: Readonly<Record<number, string | undefined>> = { 0: '满减优惠', 1: '满折优惠', 2: '满赠优惠' };

/** What the promotions take off one store's goods, by their kind. */
export const Promotions = ({ store: { discountsPrice = [] } }: { store: TradeConfirmItem }) => {
  const sums = new Map<string, number>();
  for (const { type = -1, amount } of discountsPrice) {
    const name = promotionNames[type] ?? '活动优惠';
    sums.set(name, add(sums.get(name), amount));
  }
  return [...sums].map(([name, amount]) =>
    amount > 0 ? (
      <Fact key={name} label={name}>
        -¥{addZero(amount)}
      </Fact>
    ) : null,
  );
};

/** What the order costs, in points and money. */
export const sumText = ({ totalPrice, buyPoint }: OrderSums): string => `${buyPoint ? `${buyPoint}积分 + ` : ''}¥${addZero(totalPrice)}`;

const freight = relaxed<ConfirmationStore>()({
  freights: 'freights',
  hasFreightFailed: 'hasFreightFailed',
  isFreightComing: isFreightComingQL,
  sums: sumsQL,
  calcFreight: noop,
});

/** The freight of the store at this place, or of the whole order. */
export const Freight = Relax(({ relaxProps, place }: Relaxed<typeof freight> & { place?: number }) => {
  const { freights, hasFreightFailed, isFreightComing, sums, calcFreight } = relaxProps;
  const amount = place === undefined ? sums.totalDeliveryPrice : freights?.[place];
  const unknown = isFreightComing ? '计算中…' : '选择地址后计算';
  if (!hasFreightFailed) return <Fact label="配送费用">{freights ? `¥${addZero(amount)}` : unknown}</Fact>;
  return (
    <Fact label="配送费用">
      <View style={styles.retry}>
        <LoadFailed isLine onRetry={calcFreight} />
      </View>
    </Fact>
  );
}, freight);

const totals = relaxed<ConfirmationStore>()({ sums: sumsQL, payWay: payWayQL, deliver: 'deliver', saveSessionStorage: noop, useCoupons: noop });

interface TotalsProps extends Relaxed<typeof totals> {
  /** Further ways to pay less, as a `PointsBox`. */
  points?: ReactNode;
  /** Further `Fact`s before the sum. */
  children?: ReactNode;
}

/** What an order of several stores has in common: how it is paid, its coupons and its sums. */
export const TotalsPanel = Relax(({ relaxProps, points, children }: TotalsProps) => {
  const { sums, payWay, deliver, saveSessionStorage, useCoupons } = relaxProps;
  const choosePayment = () => void saveSessionStorage('payment', () => goTo('PayDelivery'));
  return (
    <>
      <Card>
        <FormSelect label="支付/配送" selected={{ value: `${payWay?.name ?? ''}/${sameId(deliver, 0) ? '买家自提' : '快递配送'}` }} onPress={choosePayment} />
        <FormSelect label="使用优惠券" selected={{ value: `¥${addZero(sums.couponTotal)}` }} onPress={() => void useCoupons()} />
        {points}
      </Card>
      <Card style={styles.costs}>
        <Fact label="商品总额">¥{addZero(sums.goodsTotalPrice)}</Fact>
        <Fact label="优惠总额">-¥{addZero(sums.discountsTotalPrice)}</Fact>
        <Freight />
        {children}
        <Fact label="订单总额" isTotal>
          {sumText(sums)}
        </Fact>
      </Card>
    </>
  );
}, totals);

const bar = relaxed<ConfirmationStore>()({
  purchase: 'purchase',
  sums: sumsQL,
  freights: 'freights',
  isFreightComing: isFreightComingQL,
  submit: noop,
});

/** The sum, and the button that places the order. */
export const OrderBar = Relax(({ relaxProps, disabled }: Relaxed<typeof bar> & { disabled?: boolean }) => {
  const { purchase, sums, freights, isFreightComing, submit } = relaxProps;
  return (
    <BottomBar buttons={[{ text: '提交订单', disabled: disabled || isFreightComing, onClick: submit }]}>
      <BarSum label="合计：" note={freights || isFreightComing ? null : '未含配送费用'}>
        <SplitPrice price={isNegotiable(purchase.tradeConfirmItems) ? NEGOTIABLE : sums.totalPrice} buyPoint={sums.buyPoint} />
      </BarSum>
    </BottomBar>
  );
}, bar);

const styles = StyleSheet.create({
  costs: { paddingVertical: theme.space.xs },
  retry: { marginVertical: (20 - theme.touch) / 2 },
});

/** Says before anything is filled in that the order could not be paid. */
export const PayWarning = Relax(
  ({ relaxProps: { unpayable } }) => (unpayable ? <HintBar text={unpayable} /> : null),
  relaxed<ConfirmationStore>()({ unpayable: unpayableQL }),
);

/** The seller has yet to name the price of the order. */
export const isNegotiable = ([first]: readonly TradeConfirmItem[]): boolean => !!first?.tradeItems.some(({ priceNegotiable }) => priceNegotiable);
