import type { Id } from '../client';
import type { CustomerDeliveryAddressResponse } from '../customers/records';
import type { GoodsInfo } from '../goods/records';
import type { AuditState } from '../orders/codes';
import type { ProjectInfo } from '../orders/projects';
import type { Consignee, Supplier, TradeItem } from '../orders/records';
import type { PageRequest } from '../page';

/** A SKU of a demand sheet; a link may know no more of it than its id. */
export type DemandSku = Partial<GoodsInfo> & Pick<GoodsInfo, 'goodsInfoId'>;

/** What a demand sheet holds besides its goods. It travels along while goods are added. */
export interface DemandDraft {
  /** Whose address and form these are. */
  customerId?: string;
  storeId?: Id;
  defaultAddr?: CustomerDeliveryAddressResponse;
  form?: {
    orderBuyer?: string;
    contactName?: string;
    contactPhone?: string;
    projectName?: string;
    remark?: string;
    /** Paper reports wanted, for testing services. */
    reportNum?: number;
  };
}

/** Where the goods are wanted. */
export interface DemandConsignee {
  /** Of the receiving address. */
  id?: Id;
  name?: string;
  phone?: string;
  provinceId?: number | null;
  cityId?: number | null;
  areaId?: number | null;
  /** Street address, and with the area names before it. */
  address?: string;
  detailAddress: string;
}

type SharedWithOrder =
  | 'skuId'
  | 'skuNo'
  | 'skuName'
  | 'specDetails'
  | 'pic'
  | 'unit'
  | 'num'
  | 'spuId'
  | 'brand'
  | 'cateId'
  | 'cateName'
  | 'goodsWeight'
  | 'goodsCubage'
  | 'originalPrice';

export interface DemandItem extends Pick<TradeItem, SharedWithOrder> {
  stock?: number;
  supplyPrice?: number;
  storeId?: Id;
  vendorId?: Id;
  vendorAddressId?: Id;
}

interface DemandContent {
  consignee: DemandConsignee;
  demandItems: DemandItem[];
  /** Both are the form's estimate, without freight and discounts. */
  demandPrice: { goodsPrice: number; totalPrice: number };
  orderSource: 'APP';
  projectInfo: ProjectInfo;
  storeId: Id;
  /** Paper reports wanted; counts for testing services only. */
  reportNum: number;
}

/** A request for goods of one store, from which the seller makes an order. */
export interface DemandSheet extends Partial<Omit<DemandContent, 'consignee'>> {
  id: string;
  consignee?: Consignee;
  /** "CHECKED": there is an order, see `detailsByDemand` of the orders. */
  auditState?: AuditState;
  /** Why it was refused. */
  reason?: string;
  supplier?: Supplier;
}

export interface DemandAddRequest {
  demand: DemandContent;
}

export interface DemandPageRequest extends PageRequest {
  /** Searched in numbers and project names. */
  keywords?: string;
  /** Business line; null for all. */
  supplierType: string | null;
}
