import { op, type Id } from '../client';
import type { Page, PageRequest } from '../page';
import type {
  GrouponTradeVO,
  LineCounts,
  PayOrderRecord,
  PointsTradeVO,
  TrackingEntry,
  TradeCommitResultVO,
  TradeConfirmResponse,
  TradeDeliverRecordResponse,
} from './answers';
import type { DeliveryWay, ParcelEvent, TestAddressVO, TradeDeliverVO } from './deliveries';
import type { Invoice, TradeVO } from './records';
import type {
  FreightRequest,
  GrouponBuyRequest,
  OfflinePaymentRequest,
  OrderPageRequest,
  PurchaseConfirmRequest,
  StagedItem,
  TailPaymentCommit,
  TrackingRequest,
  TradeCommitRequest,
} from './requests';

type PayOrders = PayOrderRecord[] | { payOrders: PayOrderRecord[] };

/** Pages pass 0 as every `type`. */
export const tradeBaseController = {
  page: op<(request: OrderPageRequest) => Page<TradeVO>>('POST', '/trade/page'),
  /** Orders of a distributor's customers. */
  customerOrderPage: op<(request: OrderPageRequest) => Page<TradeVO>>('POST', '/trade/customer/page'),
  childAccountPage: op<(request: PageRequest) => Page<TradeVO>>('POST', '/trade/childAccountPage'),
  approvePage: op<(request: PageRequest) => Page<TradeVO>>('POST', '/trade/approvePage'),
  grouponPage: op<(request: OrderPageRequest) => Page<GrouponTradeVO>>('POST', '/trade/page/groupons'),
  pageByPoint: op<(request: OrderPageRequest) => Page<PointsTradeVO>>('POST', '/points/trade/page'),

  commitResp: op<(tid: Id) => TradeCommitResultVO>('GET', '/trade/show/{tid}'),
  details: op<(tid: Id) => TradeVO>('GET', '/trade/{tid}'),
  /** The order that was made from a demand sheet. */
  detailsByDemand: op<(demandId: Id) => TradeVO>('GET', '/trade/demand/{demandId}'),
  distributeDetails: op<(tid: Id) => TradeVO>('GET', '/trade/distribute/{tid}'),
  detailsByPoint: op<(tid: Id) => PointsTradeVO>('GET', '/points/trade/{tid}'),
  tradeItems: op<(tid: Id) => unknown>('GET', '/trade/goods/{tid}'),
  encloses: op<(tid: Id) => unknown>('GET', '/trade/encloses/{tid}'),
  invoice: op<(tid: Id, type: Id) => Invoice>('GET', '/trade/invoice/{tid}/{type}'),
  tradeDeliverRecord: op<(tid: Id, type: Id) => TradeDeliverRecordResponse>('GET', '/trade/deliverRecord/{tid}/{type}'),
  tradeDeliverRecordByPoint: op<(tid: Id, type: Id) => TradeDeliverRecordResponse>('GET', '/points/trade/deliverRecord/{tid}/{type}'),
  shippItemsByLogisticsNo: op<(deliverId: Id, tid: Id, type: Id) => TradeDeliverVO>(
    'GET',
    '/trade/shipments/{tid}/{deliverId}/{type}',
    'deliverId tid type',
  ),
  logistics: op<(request: TrackingRequest) => TrackingEntry[]>('POST', '/trade/deliveryInfos'),
  payOrder: op<(tid: Id) => PayOrders>('GET', '/trade/payOrder/{tid}'),
  payOrders: op<(parentTid: Id) => PayOrders>('GET', '/trade/payOrders/{parentTid}'),

  /** Stages goods of the purchase list; the four after it stage goods bought at once. */
  confirm: op<(request: PurchaseConfirmRequest) => unknown>('PUT', '/trade/confirm'),
  immediateBuy: op<(request: { tradeItemRequests: StagedItem[] }) => unknown>('POST', '/trade/immediate-buy'),
  grouponBuy: op<(request: GrouponBuyRequest) => unknown>('POST', '/trade/groupon-buy'),
  suitBuy: op<(request: { marketingId: Id }) => unknown>('POST', '/trade/suit-buy'),
  storeBagsBuy: op<(request: { goodsInfoId: Id }) => unknown>('POST', '/trade/store-bags-buy'),
  getPurchaseItems: op<() => TradeConfirmResponse>('GET', '/trade/purchase'),
  getFreight: op<(request: FreightRequest[]) => { deliveryPrice: number }[]>('POST', '/trade/getFreight'),
  commit: op<(request: TradeCommitRequest) => TradeCommitResultVO[]>('POST', '/trade/commit'),

  /** Orders the balance of a booking sale. */
  commitTail: op<(request: TailPaymentCommit) => TradeCommitResultVO[]>('POST', '/trade/commit/final/'),

  cancel: op<(tid: Id) => unknown>('GET', '/trade/cancel/{tid}'),
  confirmGoods: op<(tid: Id) => unknown>('GET', '/trade/receive/{tid}'),
  /** The goods have arrived: what order pages ask. */
  tradeReceive: op<(tid: Id) => unknown>('GET', '/trade/tradeReceive/{tid}'),
  /** Settles an order that costs nothing. */
  defaultPay: op<(tid: Id) => unknown>('GET', '/trade/default/pay/{tid}'),
  approval: op<(request: object) => unknown>('POST', '/trade/approval'),
  createPayOrder: op<(request: OfflinePaymentRequest) => unknown>('POST', '/trade/pay/offline'),
  /** Sends nothing. */
  confirmPoint: async (_request?: unknown): Promise<void> => undefined,
};

/** For the my page: how much there is to do, by business line. */
export const supplierTypeController = {
  todo: op<() => LineCounts>('GET', '/trade/supplierType/todo'),
  demandNum: op<() => LineCounts>('GET', '/trade/supplierType/demandNum'),
};

export const logisticsLogController = {
  /** What has last happened to the customer's parcels. */
  list: op<() => { logisticsList?: ParcelEvent[] }>('GET', '/logisticsLog/list'),
};

export const logisticsController = {
  /** The ways in which a store delivers; of all stores without a `storeId`. */
  listCondition: op<(request: { storeId?: Id; status: '1' }) => DeliveryWay[]>('POST', '/font/logistics/listCondition'),
};

export const testAddressController = {
  /** Where a testing store takes in specimens. */
  list: op<(request: { storeId: Id }) => { testAddressVOList?: TestAddressVO[] }>('POST', '/testaddress/list'),
};
