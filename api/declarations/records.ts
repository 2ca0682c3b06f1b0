import type { Id } from '../client';
import type { GoodsInfo } from '../goods/records';
import type { Digits } from '../orders/codes';
import type { TradeVO } from '../orders/records';
import type { PageRequest } from '../page';

/** How the concrete gets into place. */
export const pourType = { pump: 0, dump: 1, crane: 2 } as const;
export type PourType = (typeof pourType)[keyof typeof pourType];

/** What the buyer tells of one pour. Settings are named by their `settingId`. */
interface Pour {
  /** Of the order line. */
  skuNo?: string;
  /** Of the goods themselves, which may have taken the place of the order line's. */
  skuId?: Id;
  skuName?: string;
  specDetails?: string;
  pic?: string;
  /** Price sent along; `price` is the one shown. */
  skuPrice?: number;
  /** Planned volume. */
  skuNum?: number | string;
  unit?: string;
  /** Part of the building. */
  position?: string;
  pourType?: Digits<PourType> | '';
  pumpTruckModel?: Id;
  /** A pump truck that no setting names. */
  customModel?: string;
  slump?: Id;
  impermeability?: Id;
  /** Early strength. */
  drought?: Id;
  /** Fine stone. */
  stone?: Id;
  /** Low alkali. */
  alkali?: Id;
  /** Further settings: their ids, and their values, joined by ",". */
  specialRequire?: string;
  specialRequireName?: string;
  /** Expansion agent. */
  swell?: string;
  /** Antifreeze agent. */
  antifreeze?: string;
  mortar?: Digits<0 | 1> | '';
  useTruck?: number;
  /** Who takes the concrete in. */
  registrant?: string;
  registrantPhone?: string;
  remark?: string;
  deliveryTime?: string;
}

/** A declaration: the call-off of one pour of ready-mixed concrete. */
export interface DeclareOrderVO extends Pour {
  declareId: Id;
  /** Tells the rows of a list apart. */
  id: Id;
  /** The number shown. */
  declareCode?: string;
  /** The order. */
  orderCode: string;
  /** 1 to 9; see `declareStateText`. */
  status?: Id;
  price?: number;
  createTime?: string;
  /** Why it was refused. */
  reason?: string;
  /** The production plan, once there is one. */
  code?: string;
  erpSite?: string;
  /** Volumes: of the plan, brought, and still to come. */
  totalNumber?: number;
  sentNumber?: number;
  unsentNumber?: number;
  /** Trucks so far. */
  vehicles?: number;
  companyId?: Id;
  productAuditTime?: string;
  businessAuditTime?: string;
  grandAmount?: number;
  updateTime?: string;
  updatePerson?: string;
  billNo?: string;
  billingFlag?: number;
}

type Nullable<T> = { [K in keyof T]?: T[K] | null };

/** A new declaration, or a changed one, which goes back whole. What a copy must not take along is null. */
export type DeclareOrderRequest = Nullable<DeclareOrderVO> & {
  orderCode: Id;
  /** The last volume typed that was valid. */
  num?: number | string;
};

export interface DeclarationKey {
  declareId: Id;
  orderCode: Id;
}

export interface DeclarePageRequest extends PageRequest {
  orderCode: Id;
  /** Milliseconds since 1970; another time loads the list anew. */
  refresh: number;
}

export interface DeclareHead {
  orderCode: string;
  /** Declarations may be added. */
  isShowAddDecl?: boolean;
  /** 1: may look but not act. */
  isEmployee?: Id;
  tradeVO?: TradeVO;
}

export interface DeclareBase {
  orderCode: string;
  /** The first line is what is declared. */
  tradeVO: TradeVO;
  /** Goods that may take its place. */
  goodsInfoVOS?: GoodsInfo[];
  /** The declaration asked for, alone. */
  declareOrderVOList?: DeclareOrderVO[];
}

export interface DeclareDetail {
  /** The declaration, alone. */
  declareOrderVOList: DeclareOrderVO[];
  tradeVO?: TradeVO;
}

export const settingType = {
  impermeability: 1,
  slump: 2,
  drought: 3,
  showPrice: 4,
  pumpTruckModel: 5,
  stone: 6,
  alkali: 7,
  other: 8,
} as const;
export type SettingType = (typeof settingType)[keyof typeof settingType];

/** `settingId` that stands for no choice. */
export const NO_SETTING = 2024;

/** One value that a property of the concrete can have. */
export interface ConcreteSettingVO {
  settingId: Id;
  settingType: Digits<SettingType>;
  settingValue: string;
  sort?: number;
}

/** One trip of a truck. */
export interface TransportPlanVO extends Partial<Omit<TransportRating, 'transportId'>> {
  transportId: Id;
  license?: string;
  driver?: string;
  contactPhone?: string;
  /** The dispatcher who sent it. */
  shipper?: string;
  /** Left the plant, and arrived. */
  driverStartTime?: string;
  driverEndTime?: string;
  /** Cubic metres. */
  capacity?: number;
  carNumber?: string;
  /** Of the delivery ticket. */
  billNo?: string;
  declareOrderVO?: DeclareOrderVO;
}

/** Three ratings of 1 to 5 stars, and words. A truck without `attitude` is not rated yet. */
export interface TransportRating {
  transportId: Id;
  attitude: number;
  coordination: number;
  security: number;
  remark?: string;
  /** Picture addresses joined by ",". */
  enclose: string;
}
