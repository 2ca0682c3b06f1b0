import type { Id } from '../client';
import type { Page, PageRequest } from '../page';
import type { GuestPurchase } from '../purchase/records';
import type { Stamped } from '../stamped';
import type {
  AppointmentSaleVO,
  BookingSaleVO,
  GoodsInfo,
  GoodsIntervalPrice,
  GoodsSpec,
  GoodsSpecDetail,
} from './records';

/** `sortFlag` of the goods lists. */
export const goodsSort = {
  default: 0,
  newest: 1,
  priceDown: 2,
  priceUp: 3,
  sales: 4,
  evaluations: 5,
  praise: 6,
  collections: 7,
  commissionDown: 8,
  commissionUp: 9,
} as const;
export type GoodsSort = (typeof goodsSort)[keyof typeof goodsSort];

/** Chosen values of one property; the value 0 stands for "其他". */
export interface PropDetails {
  propId: number;
  detailIds: number[];
}

export interface EsGoodsInfoQueryRequest extends Partial<PageRequest> {
  keywords?: string;
  /** Null for all categories. */
  cateId?: Id | null;
  cateIds?: number[];
  brandIds?: number[] | null;
  /** "0": only the shop operator's own goods. */
  companyType?: '0' | '';
  propDetails?: PropDetails[];
  /** Null for a keyword search in the default order. */
  sortFlag?: GoodsSort | null;
  /** A visitor's purchase list, so that prices and counts fit it. */
  esGoodsInfoDTOList?: GuestPurchase[] | null;
  /** "2": only goods that earn a distributor's commission. */
  distributionGoodsAudit?: '2' | '';
  distributionGoodsStatus?: '';
  /** "2": only goods with an approved enterprise price. */
  enterPriseGoodsStatus?: '2' | '';
  /** Only goods on which points can be used. */
  pointsUsageFlag?: boolean;
  /** Ids of service areas, joined by ",". */
  areas?: string;
  storeId?: Id;
  storeCateIds?: Id[];
  /** Chosen spec values by the name of their axis. */
  specs?: { name: string; values: string[] }[] | null;
  /** 1: only goods in stock. */
  stockFlag?: 1;
  marketingId?: Id;
  /** The answer is to carry `cateList`. */
  cateAggFlag?: boolean;
  hideSelectedDistributionGoods?: boolean;
}

export type SpuListRequest = Omit<
  EsGoodsInfoQueryRequest,
  'cateIds' | 'stockFlag' | 'marketingId' | 'cateAggFlag' | 'hideSelectedDistributionGoods'
>;

/** What a goods list carries beside its rows: their prices and sales, and the entries of its filters. */
interface GoodsListExtras {
  goodsIntervalPrices?: GoodsIntervalPrice[];
  appointmentSaleVOList?: AppointmentSaleVO[];
  bookingSaleVOList?: BookingSaleVO[];
  brands?: GoodsBrandVO[];
  goodsSpecs?: GoodsSpec[];
  goodsSpecDetails?: GoodsSpecDetail[];
}

export interface EsGoodsInfo {
  /** The SKU's id again. */
  id: string;
  goodsInfo: GoodsInfo;
  /** Some back-ends tell it here, and not in the SKU. */
  goodsUnit?: string;
}

/** A list of SKUs. */
export interface EsGoodsInfoResponse extends GoodsListExtras {
  esGoodsInfoPage: Page<EsGoodsInfo>;
  cateList?: GoodsCateVO[];
}

export interface SpuListRow {
  id: string;
  goodsInfos: GoodsInfo[];
  goodsSalesNum?: number;
}

/** A list of goods, each with all its SKUs. */
export interface SpuListResponse extends GoodsListExtras {
  esGoods: Page<SpuListRow>;
  /** Present when the search found goods. */
  goodsList?: unknown;
}

export interface GoodsBrandVO extends Stamped {
  brandId: number;
  brandName: string;
  /** The brand's other name. */
  nickName?: string;
  logo?: string;
  pinYin?: string;
  /** Initials of `pinYin`. */
  spinYin?: string;
  storeId?: number;
}

export interface GoodsPropDetailVO extends Stamped {
  detailId: number;
  detailName: string;
  propId: number;
  sort?: number;
  /** Chosen in a filter; the back-end never sends it. */
  checked?: boolean;
}

/** A property of the goods of a category, such as the strength grade. */
export interface GoodsPropVO extends Stamped {
  propId: number;
  propName: string;
  cateId?: number;
  goodsPropDetails?: GoodsPropDetailVO[];
  indexFlag?: 0 | 1;
  propDetailStr?: string;
  sort?: number;
}

export interface GoodsCateVO extends Stamped {
  cateId: number;
  cateName: string;
  cateParentId?: number;
  cateGrade?: number;
  catePath?: string;
  cateImg?: string;
  goodsCateList?: GoodsCateVO[];
  goodsProps?: GoodsPropVO[];
  /** Marks the shop's default category; the category tree has it as text. */
  isDefault?: 0 | 1 | 'YES' | 'NO';
  sort?: number;
  cateRate?: number;
  growthValueRate?: number;
  pointsRate?: number;
  isParentCateRate?: 0 | 1;
  isParentGrowthValueRate?: 0 | 1;
  isParentPointsRate?: 0 | 1;
  pinYin?: string;
  spinYin?: string;
}
