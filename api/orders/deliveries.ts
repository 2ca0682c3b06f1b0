import type { Id } from '../client';
import type { Region } from '../customers/records';
import type { DeliverStatus, Digits } from './codes';
import type { Consignee } from './records';

/** One delivery of an order. */
export interface TradeDeliverVO {
  deliverId: string;
  deliverTime?: string;
  status?: DeliverStatus;
  /** 0 goods by a carrier, 1 files with test reports. */
  reportDeliveryType?: Digits<0 | 1>;
  consignee?: Consignee;
  logistics?: Logistics;
  shippingItems?: ShippingItem[];
  giftItemList?: ShippingItem[];
  testReportList?: { fileName: string; fileUrl: string }[];
}

export interface ParcelEvent {
  time: string;
  goodsImg?: string;
  /** `parcelStateText` names it. */
  state?: Id;
  context?: string;
}

export interface DeliveryWay {
  /** "0": the buyer fetches the goods. Anything else: the store delivers. */
  logisticsType: string;
}

/** A laboratory's address for specimens. */
export interface TestAddressVO extends Region {
  testAddressId: Id;
  addressDetail?: string;
}

export interface Logistics {
  logisticCompanyId?: string;
  logisticCompanyName?: string;
  logisticNo?: string;
  /** The carrier's code in a tracking query. */
  logisticStandardCode?: string;
  logisticFee?: number;
  shipMethodId?: string;
  shipMethodName?: string;
}

export interface ShippingItem {
  skuId: string;
  skuNo?: string;
  itemName?: string;
  /** In the place of `itemName` on a gift. */
  skuName?: string;
  itemNum: number;
  specDetails?: string;
  pic?: string;
  unit?: string;
  price?: number;
  buyPoint?: number;
  oid?: string;
  spuId?: string;
  bn?: string;
  listNo?: string;
}
