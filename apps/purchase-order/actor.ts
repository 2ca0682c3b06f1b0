import type { Id } from '../../api/client';
import type { CouponView } from '../../api/coupons/records';
import type { Goods, GoodsInfo, GoodsIntervalPrice } from '../../api/goods/records';
import type { ListSales } from '../../api/goods/rules';
import type { MarketingVO } from '../../api/marketing/records';
import type { GoodsMarketing, MarketingProgress } from '../../api/purchase/records';
import type { StoreVO } from '../../api/stores/records';
import { Actor } from '../../core/quorra';
import type { ChooseInput } from '../../zokit/goods-choose/records';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';

/** A line of the list. */
export interface ListedSku extends GoodsInfo {
  /** Why it can't be ordered in its quantity. */
  error?: string;
}

/** A gift that the buyer has chosen from a level of a promotion. */
export interface ChosenGift {
  marketingId: Id;
  giftLevelId: Id;
  goodsInfoId: string;
  storeId?: Id;
  goodsNum: number;
}

export interface ListState {
  skus: readonly ListedSku[];
  spus: readonly Goods[];
  intervalPrices: readonly GoodsIntervalPrice[];
  stores: readonly StoreVO[];
  /** Stores that offer coupons for their lines. */
  storeCouponMap: Readonly<Record<string, unknown>>;
  storeMarketing: Readonly<Record<string, readonly MarketingProgress[]>>;
  /** By SKU. */
  goodsMarketingMap: Readonly<Record<string, readonly MarketingVO[]>>;
  goodsMarketings: readonly GoodsMarketing[];
  sales: ListSales;
  /** The buyer is a distributor. */
  showDistributeCommission: boolean;
  selectedMarketingGifts: readonly ChosenGift[];
  /** What the ticked lines cost. */
  tradePrice: number;
  totalBuyPoint: number;
  /** The back-end has priced what is ticked. */
  getPriceInfoFlag: boolean;
  /** The last load has failed: what is ticked may cost something else than shown. */
  isOutdated: boolean;
  /** Points that the buyer has. */
  customerInfo: number;
  iepDetail: IepInfo;
}

/** The list as the back-end prices it, with the ticks of the buyer. */
export class PurchaseListActor extends Actor<ListState> {
  defaultState(): ListState {
    return {
      skus: [],
      spus: [],
      intervalPrices: [],
      stores: [],
      storeCouponMap: {},
      storeMarketing: {},
      goodsMarketingMap: {},
      goodsMarketings: [],
      sales: {},
      showDistributeCommission: false,
      selectedMarketingGifts: [],
      tradePrice: 0,
      totalBuyPoint: 0,
      getPriceInfoFlag: false,
      isOutdated: false,
      customerInfo: 0,
      iepDetail: {},
    };
  }
}

/** Gifts of a promotion, or the promotions of a SKU. */
export type Popover = { marketingId: Id } | { goodsInfoId: string };

interface PanelState {
  /** Lines are ticked to be deleted, not ordered. */
  edit: boolean;
  popoverParam: Popover | null;
  /** The gifts as they are being chosen. */
  giftDraft: readonly ChosenGift[];
  couponShow: boolean;
  couponList: readonly CouponView[];
  /** Store names by store. */
  storeList: Readonly<Record<string, string | undefined>>;
  showRetailSaleVisible: boolean;
  spuContext: ChooseInput;
  /** The line that the spec chooser replaces. */
  replaced: ListedSku | null;
}

/** What lies open over the list. */
export class PurchasePanelActor extends Actor<PanelState> {
  defaultState(): PanelState {
    return {
      edit: false,
      popoverParam: null,
      giftDraft: [],
      couponShow: false,
      couponList: [],
      storeList: {},
      showRetailSaleVisible: false,
      spuContext: {},
      replaced: null,
    };
  }
}
