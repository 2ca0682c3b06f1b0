import type { Id } from '../client';
import type { Digits } from './codes';
import type { TradeItem } from './records';

/** The building project that an order or a demand sheet is for. */
export interface ProjectInfo {
  /** Ordering unit. */
  orderBuyer?: string;
  contactName?: string;
  contactPhone?: string;
  projectName?: string;
  deliveryPlace?: string;
  /** On testing orders what is to be tested. */
  remarks?: string;
  /** Picture addresses joined by ",". */
  enclose?: string;
}

/** The concrete ordered. */
export interface ContractInfo {
  contractNo?: string;
  quality?: string;
  /** "-1": none. */
  slump?: string;
  strengthGrade?: string;
  pumpingMode?: string;
  nonPumpRemarks?: string;
  /** "-1": none. */
  impermeabilityGrade?: string;
  specialNeeds?: string;
  planningTime?: string;
}

export interface PlanningInfo {
  /** Station that delivers the concrete. */
  supplierName?: string;
  planContactPhone?: string;
  declarationForemanList?: { account: string }[];
}

export interface DeliveryType {
  /** 1 pick-up by appointment, 2 the buyer brings the specimens. */
  testDeliveryType?: Digits<1 | 2>;
  /** Date, blank, time. */
  orderTime?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  addressDetail?: string;
}

/** State of a requirement order and of a lease plan. */
export type RequireStatus =
  | 'WAIT_CHECK'
  | 'HANDLING'
  | 'DELIVERED'
  | 'COMPLETED'
  | 'CANCELED'
  | 'REJECTED'
  | 'TODO_EVALUATE';

export const requireStatusText: Readonly<Record<string, string | undefined>> = {
  WAIT_CHECK: '待审核',
  HANDLING: '执行中',
  DELIVERED: '已发货',
  COMPLETED: '已完成',
  CANCELED: '已取消',
  REJECTED: '已驳回',
  TODO_EVALUATE: '待评价',
} satisfies Record<RequireStatus, string>;

/** A call-off: part of an order's goods wanted at a given time. */
export interface RequirementOrder {
  requireId: string;
  /** Order number. */
  oid: string;
  requireStatus: RequireStatus;
  deliveryDate?: string;
  rejectReason?: string;
  requireSkuItemList?: RequirementLine[];
  /** Vehicles of the carrier, and the store's own one. */
  tmsLogistics?: Vehicle[];
  shopLogistics?: Vehicle;
}

export interface RequirementLine {
  oid?: string;
  skuNo: string;
  goodsInfoName?: string;
  specDetails?: string;
  image?: string;
  unit?: string;
  num: number;
  price?: number;
  totalPrice?: number;
  /** Tons brought so far, and tons still to come. */
  transportNum?: number;
  surplusNum?: number;
}

/** A freight waybill of called-off goods. */
export interface Waybill {
  transporterNo: string;
  transporterName?: string;
  /** Tons received. */
  receiveCheckNum?: number;
  /** `waybillStateText` names it. */
  transporterNoState?: number;
}

export interface Vehicle {
  plateNumber?: string;
  driverName?: string;
  driverPhone?: string;
  deliveryTime?: string;
}

/** One lease of an order's goods. */
export interface PlanOrderVO {
  id: Id;
  /** Order number. */
  oid: string;
  requireStatus: RequireStatus;
  rejectReason?: string;
  requireSkuItemList?: PlanLine[];
  /** 1: goods leased without a planned volume. */
  leaseGoodsType?: Digits<0 | 1>;
  carType?: string;
  leaseDate?: string;
  planVolume?: number | string;
  actualVolume?: number;
  actualStartDate?: string;
  actualEndDate?: string;
  /** Amount of the whole lease, as the back-end computes it. */
  realPrice?: number;
  shiftPrice?: number;
  overTimePrice?: number;
  contactPerson?: string;
  contactPhone?: string;
  projectName?: string;
  constructionUnit?: string;
  deviceNo?: string;
  provinceId?: Id;
  cityId?: Id;
  areaId?: Id;
  address?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  detailAddress?: string;
  deliveryAddress?: string;
}

/** The order line that the plan was made from, with the names that plans use. */
export interface PlanLine extends Partial<Omit<TradeItem, 'num'>> {
  num?: number | string;
  image?: string;
  goodsInfoName?: string;
  leaseGoodsType?: Digits<0 | 1>;
  /** Volume of this plan. */
  skuNum?: number | string;
}
