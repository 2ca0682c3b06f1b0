import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import type { TradeVO } from '../../api/orders/records';
import { pictures } from '../../api/orders/rules';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { addZero, type Amount } from '../../core/util';
import { Card, CardHead } from '../basic/card';
import { Fact } from '../basic/fact';
import { Tag } from '../basic/tag';
import { OrderWrapper } from '../biz/order-wrapper';
import { FormSelect } from '../form/form';
import { PictureRow } from '../media/picture-row';

// What the pages of an order show alike, whoever looks at it. Where it goes, an `AddressCard` tells.

interface PartProps {
  order: Partial<TradeVO>;
  children?: ReactNode;
}

/** Its state, number and time; further `Fact`s below. */
export const OrderStateCard = ({ order, numberNote, children }: PartProps & { /** A `Fact` right below the number. */ numberNote?: ReactNode }) => {
  const shown = OrderWrapper(order);
  return (
    <Card style={styles.facts}>
      <CardHead title="订单状态" state={shown.orderState()} />
      {shown.isVoidTrade() ? <Fact label="作废原因">{shown.obsoleteReason()}</Fact> : null}
      <Fact label="订单号" tag={order.platform === 'CUSTOMER' ? null : <Tag text="代" />} copies={order.id}>
        {order.id}
      </Fact>
      {numberNote}
      <Fact label="下单时间">{shown.createTime()}</Fact>
      {children}
    </Card>
  );
};

/** Its store, with the goods and the ways to its records. */
export const OrderStoreCard = ({ order: { supplier }, children }: PartProps) => (
  <Card>
    <CardHead title={supplier?.storeName} onPress={supplier ? () => goTo('StoreMain', { storeId: supplier.storeId }) : undefined} />
    {children}
  </Card>
);

interface RecordRowProps {
  label: string;
  text: string;
  /** Absent: there is nothing to open yet. */
  onPress?: () => void;
}

const RecordRow = ({ label, text, onPress }: RecordRowProps) => (
  <FormSelect label={label} selected={{ value: text }} disabled={!onPress} iconVisible={!!onPress} onPress={onPress} />
);

/** `points`: what an order of points goods costs. */
export const PayRecordRow = ({ order, points }: PartProps & { points?: number }) => (
  <RecordRow label="付款记录" text={OrderWrapper(order).orderPayState()} onPress={() => goTo('PayRecord', { tId: order.id!, points })} />
);

interface ShipRecordProps extends PartProps {
  label?: string;
  /** False for who may know how far the delivery is, and no more. */
  canOpen?: boolean;
}

export const ShipRecordRow = ({ order, label = '发货记录', canOpen = true }: ShipRecordProps) => {
  const text = OrderWrapper(order).orderDeliveryState();
  const isShipped = text !== '' && text !== '未发货';
  const open = () => goTo('ShipRecord', { tId: order.id!, type: 0 });
  return <RecordRow label={label} text={text} onPress={canOpen && isShipped ? open : undefined} />;
};

export const InvoiceRow = ({ order }: PartProps) => {
  const text = OrderWrapper(order).orderInvoice();
  return <RecordRow label="发票信息" text={text} onPress={text === '不需要发票' ? undefined : () => goTo('InvoiceInfo', { tid: order.id! })} />;
};

/** Pictures that somebody has attached, by their joined addresses. */
export const AttachedPictures = ({ label, joined }: { label: string; joined?: string | null }) => (
  <Fact label={label}>{joined ? <PictureRow pictures={pictures(joined)} /> : '无'}</Fact>
);

/** What buyer and seller have written about it. */
export const OrderRemarks = ({ order }: PartProps) => {
  const { buyerRemark, sellerRemark } = OrderWrapper(order);
  return (
    <Card style={styles.alone}>
      <Fact label="订单备注">{buyerRemark()}</Fact>
      <Fact label="卖家备注">{sellerRemark()}</Fact>
      <AttachedPictures label="订单附件" joined={order.encloses} />
    </Card>
  );
};

/** What something takes off the price; left out when that is nothing. */
export const Discount = ({ label, amount }: { label: string; amount?: Amount }) =>
  Number(amount) ? <Fact label={label}>-¥{addZero(amount)}</Fact> : null;

interface AmountsProps extends PartProps {
  /** Of the amount before all that is taken off. */
  goodsLabel?: string;
  /** With what points have paid. */
  withPoints?: boolean;
}

/** How its amount comes about; further `Fact`s below. */
export const OrderAmounts = ({ order, goodsLabel = '商品金额', withPoints, children }: AmountsProps) => {
  const shown = OrderWrapper(order);
  return (
    <Card style={styles.alone}>
      <Fact label={goodsLabel}>¥{shown.goodsPrice()}</Fact>
      <Discount label="满减优惠" amount={shown.reductionPrice()} />
      <Discount label="满折优惠" amount={shown.discountPrice()} />
      <Discount label="优惠券" amount={shown.couponPrice()} />
      <Fact label="配送费用">¥{shown.deliveryPrice()}</Fact>
      {withPoints ? <Discount label="积分抵扣" amount={shown.pointsPrice()} /> : null}
      <Fact label="应付金额" isTotal>
        ¥{shown.totalPrice()}
      </Fact>
      {children}
    </Card>
  );
};

const styles = StyleSheet.create({
  facts: { paddingBottom: theme.space.sm },
  /** Without a head. */
  alone: { paddingVertical: theme.space.sm },
});
