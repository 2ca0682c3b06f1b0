import type { Id } from '../../api/client';
import type { CustomerCenterResponse } from '../../api/customers/records';
import { isDeposit } from '../../api/goods/rules';
import type { TradeConfirmItem } from '../../api/orders/answers';
import { isOfLine, supplierType } from '../../api/orders/codes';
import type { TestAddressVO } from '../../api/orders/deliveries';
import { Actor, QL } from '../../core/quorra';
import { ValidConst } from '../../core/valid';
import { storesQL } from '../../zokit/checkout/confirmation-actor';

export interface OrderConfirmState {
  /** The buyer agrees that the deposit is not given back. */
  isCommit: boolean;
  /** Gets the notice to pay the balance; null until the buyer types one. */
  tailNoticeMobile: string | null;
  /** How specimens reach the laboratory, where the buyer may choose; see `testDeliveryType`. */
  deliverType: 1 | 2;
  /** YYYY-MM-DD */
  appointmentTime: string;
  /** Null until they are there. */
  testAddressVOList: readonly TestAddressVO[] | null;
  testAddressId: Id;
  /** Test reports on paper. */
  reportNum: number;
}

/** What the buyer fills in anew for every purchase. */
export const blank: OrderConfirmState = {
  isCommit: false,
  tailNoticeMobile: null,
  deliverType: 1,
  appointmentTime: '',
  testAddressVOList: null,
  testAddressId: '',
  reportNum: 4,
};

/** What only an order of a booking sale or of tests asks for. */
export class OrderConfirmActor extends Actor<OrderConfirmState> {
  defaultState() {
    return blank;
  }
}

/** The first goods decides for the whole order. */
export const kindQL = QL('kind', [
  storesQL,
  'deliverType',
  ([store]: readonly TradeConfirmItem[], deliverType: OrderConfirmState['deliverType']) => {
    const line = store?.tradeItems[0];
    const way = Number(line?.testDeliveryType ?? 0) as 0 | 1 | 2;
    const isTest = isOfLine(store?.supplier.supplierType, supplierType.testing);
    return {
      supplierType: store?.supplier.supplierType,
      line,
      isPresale: !!line?.isBookingSaleGoods,
      /** The deposit is paid now, the balance later. */
      isBookingSaleGoods: !!line?.isBookingSaleGoods && isDeposit(line),
      /** 1 fetched by appointment, 2 brought by the buyer; of tests only. */
      testDeliveryType: isTest ? way || deliverType : undefined,
      isTestDeliveryOpen: isTest && !way,
    };
  },
]);

const isPhone = (text: string | undefined): boolean => ValidConst.phone.test(text ?? '');

export const tailNoticeMobileQL = QL('tailNoticeMobile', [
  'tailNoticeMobile',
  'customer',
  (typed: string | null, customer: CustomerCenterResponse | undefined) =>
    typed ?? ((isPhone(customer?.customerName) ? customer?.customerName : customer?.customerAccount) ?? ''),
]);
