import type { Id } from '../api/client';
import type { CouponCodeVO, CouponPageInfo } from '../api/coupons/records';
import type { DemandDraft, DemandSku } from '../api/demands/records';
import type { GoodsInfo } from '../api/goods/records';
import type { MessageType } from '../api/messages/records';
import type { TradeCommitResultVO } from '../api/orders/answers';
import type { SupplierType } from '../api/orders/codes';
import type { PlanOrderVO, RequirementLine, RequirementOrder, Waybill } from '../api/orders/projects';
import type { TradeVO } from '../api/orders/records';
import type { PointsExchange, PointsTradeCommitResultVO } from '../api/points/records';
import type { ReturnFlowState } from '../api/returns/records';
import type { ShowcaseGoods } from '../api/showcase';
import type { AppUpgradeGetResponse } from '../api/system/records';

/** Of pages that are opened without parameters: nothing but `{}` fits. */
type None = { none?: never };

interface GoodsQuery {
  cateId?: Id;
  cateName?: string;
  queryString?: string;
  /** Shows a back arrow and the floating purchase list. */
  showGoBack?: boolean;
}

type ExpressPushFlag = TradeVO['expressPushFlag'];

/** `bitSubtitle`: JSON text of the card that a press opens. */
type Offer = Pick<ShowcaseGoods, 'imgUrl' | 'bitTitle' | 'bitSubtitle'>;

declare module '../core/pages' {
  /**
   * What each page is opened with. What isn't optional must be given by whoever opens the page; a link or a message may
   * still leave it out, so pages read their parameters as `Partial`.
   */
  interface PageParams {
    // Login and registration
    Login: None;
    Register: None;
    UnRegister: None;
    ImproveInformation: { customerId: string };
    ImproveResult: None;
    RegisterAgreement: None;
    LinkedAccount: None;
    /** `id`: the WeChat user's, from the login answer. */
    WechatLogin: { id: string };
    InviteCode: None;
    ImproveIepInfo: { customerId: string };
    PrivacyPolicy: None;
    UserAgreement: None;

    // Home and catalog
    GoodsList: GoodsQuery;
    /** Links bring parameters along; the page has one address and reads none. */
    Portal: { pageType?: string; pageCode?: Id; storeId?: Id };
    Search: { key?: 'goods' | 'supplier' | 'distribute' | 'groupon' | 'distributeGoods'; queryString?: string };
    AllList: None;
    /** `typeId`: place of the tab, from 1. */
    GoodsClassify: { typeId?: Id };
    /** `storeId` comes empty and is not read. */
    GoodsListWithoutBottom: GoodsQuery & { storeId?: '' };
    PageLink: { pageType: string; pageCode: Id; storeId?: Id };

    // Goods detail
    /** With `pointsGoodsId` sold for points. `type` marks the way from the flash sales and is not read. */
    GoodsDetail: { skuId: Id; pointsGoodsId?: Id; type?: 0 };
    /** `isEdit` is set by the page itself. */
    UserStore: { isEdit?: boolean };
    /** `pointsGoodsId` is not read. */
    GoodsEmpty: { pointsGoodsId?: Id };

    // Purchase list, checkout and payment
    /** From the account pages to manage the addresses, else to pick one for the page below. */
    UserReceiveAddress: { whereFrom?: 'UserCenter' };
    /** Without `addressId` a new address. */
    UserAddressEdit: { addressId?: Id };
    PurchaseOrderWithoutBottom: None;
    /** `mid`: the promotion. */
    GoodsListPromotion: { mid: Id };
    /** `supplierId`: the store's company, not the store. */
    OrderInvoice: { supplierId: Id };
    GoodsBill: { storeId: Id; isFlashSale?: boolean };
    /** `skuId`: goods that the back arrow leads to. */
    OrderConfirm: { skuId?: Id };
    /** One order by `tid`, or the orders of one checkout by its `results`. */
    PayOrder: { tid?: Id; results?: readonly TradeCommitResultVO[] };
    SellerAccount: None;
    /** One order by `tid`, the orders of one checkout by `parentTid`, a demand sheet by `demandId`. */
    PaySuccess: { payType: 'online' | 'offline' | 'demand'; tid?: Id | null; parentTid?: Id; demandId?: Id };
    FillPayment: { tid: Id };
    OrderSuccess: { results: readonly TradeCommitResultVO[] };
    /** Without `storeId` for all stores of the order. */
    PayDelivery: { storeId?: Id };

    // Orders, delivery and after-sales
    /** With `demendFlag` the order made from the demand sheet `oId`. */
    OrderDetail: { oId: Id; demendFlag?: boolean };
    RefundList: None;
    LogisticsInput: { rid: Id; storeId?: Id };
    /** `storeId` is not read. */
    LogisticsSelect: { storeId?: Id };
    ReturnFirstStep: { tid: Id };
    /** `tabKey`: business line, "0" for all. `orderPay`: back leads to the my tab. */
    OrderList: { tabKey?: '0' | '1' | '2' | '4' | '5' | '6' | 'payState-NOT_PAID'; orderPay?: boolean };
    ApplySuccess: { rid: Id };
    RefundFirstStep: { tid: Id };
    ReturnSecond: { tid?: Id };
    /** `points`: what an order of points goods costs. */
    PayRecord: { tId: Id; points?: number };
    ReturnDetail: { rid: Id };
    ReturnRecord: { rid: Id; returnFlowState: ReturnFlowState };
    /** `type`, here and in the other two: kind of delivery record, 0 from every page of the client. */
    LogisticInfo: { orderId: Id; deliverId: Id; type: Id };
    ShipRecord: { tId: Id; type: Id };
    OrderDetailSkus: { tId: Id };
    ShipList: { orderId: Id; deliverId: Id; type: Id };
    InvoiceInfo: { tid: Id };
    ReturnGoodsList: { rid: Id };
    ReturnLogisticInfo: { rid: Id };

    // Concrete demand sheets and plans
    /** `skus`: the sheet's goods so far. */
    GoodsListAppendGood: { skus: readonly DemandSku[] } & DemandDraft & GoodsQuery;
    /** `skus` from a goods page, `addGoodsInfos` back from adding goods. `skuId`: goods that the back arrow leads to. */
    DemandSheetEdit: { skus?: readonly DemandSku[]; addGoodsInfos?: readonly DemandSku[]; skuId?: Id } & DemandDraft;
    /** `tabKey`: business line. `orderPay`: back leads to the my tab. */
    DemandSheetList: { tabKey?: '1' | '2' | '3' | '4' | '5'; orderPay?: boolean };
    DemandSheetDetail: { id: Id };
    DemandPlan: { tid: Id; expressPushFlag?: ExpressPushFlag; orderPay?: boolean };
    TransportationDetails: { url: string };
    /** `sku`: the line of `item` that was pressed. */
    DemandPlanDetail: {
      item: RequirementOrder;
      sku: RequirementLine;
      deliverWay?: TradeVO['deliverWay'];
      supplierType?: SupplierType;
      waybillRecords?: readonly Waybill[];
      expressPushFlag?: ExpressPushFlag;
    };
    DemandPlanRemark: { item: Pick<RequirementOrder, 'requireId' | 'oid'> };
    /** `requireCode`: the call-off's `requireId`. `orderCode` is not read. */
    DemandRemarkDetail: { requireCode: Id; orderCode?: Id };

    // Concrete declarations, leases and finance
    /** `params`: the goods to choose from. `editFlag`: the declaration being changed, empty for a new one. */
    ConcreteDeclareChooseGood: {
      params: readonly GoodsInfo[];
      tid: Id;
      listShow: boolean;
      editFlag: { orderCode: Id; declareId: Id } | '';
      showPrice: boolean;
    };
    /** `orderPay`: back leads to the my tab. */
    FinancialInsurance: { orderPay?: boolean };
    IntentionForm: None;
    /** `contractSuspend`: no new declarations. `orderPay`: back leads to the my tab. */
    ConcreteDeclareList: { tid: Id; contractSuspend?: boolean; expressPushFlag?: ExpressPushFlag; orderPay?: boolean };
    LeaseList: { tid: Id; expressPushFlag?: ExpressPushFlag };
    /** Without `planId` a new plan. */
    LeaseAdd: { tid: Id; planId?: Id };
    DeclareDetail: { declareId: Id };
    /** `code`: the production plan; left out on the way back from a rating. `erpSite` is not read. */
    DeclareTransport: { code?: string; erpSite?: string };
    DeclareEvaluate: { transportId: Id };
    LeaseDetail: { item: PlanOrderVO; expressPushFlag?: ExpressPushFlag };
    DeclareEvaluateDetail: { transportId: Id };
    /** `imgUrl`: a long picture. The lists hold the offers that lie over it. */
    Finance: { titleName: string; imgUrl: string; financeList?: readonly Offer[]; insuranceList?: readonly Offer[] };

    // Stores
    /** `whereFrom`: the back arrow leads to the my tab. */
    StoreAttention: { whereFrom?: 'UserCenter' };
    StoreMain: { storeId: Id };
    StoreFile: { storeId: Id };
    StoreCateList: { storeId: Id };
    /** `showGoBack` has no effect. */
    StoreGoodsList: { storeId: Id; storeCateId?: Id; cateName?: string; queryString?: string; showGoBack?: boolean };
    StoreList: { queryString?: string };
    StoreMember: { storeId: Id };
    StoreSearch: { storeId: Id; queryString?: string };

    // My page, profile and settings
    UserInfo: None;
    UserFinance: None;
    UserInvoice: None;
    UserEmail: None;
    UserAccount: None;
    UserSafe: None;
    UserPhone: None;
    UserPassword: None;
    UserPasswordSubmit: None;
    UserPhoneSubmit: None;
    /** `accountId`: -1 for a new account. */
    UserAccountEdit: { add: boolean; accountId: Id };
    UserAccountList: None;
    /** `oldVersion`: the one that runs here. `dotShow`: the latest is another. */
    Version: { upgradeInfo: AppUpgradeGetResponse & { oldVersion: string; dotShow: boolean } };
    Settings: None;
    NetBreak: None;
    Error: None;
    CustomLink: { url: string };
    /** `storeId`: the platform's own service when missing or 0. `whereFrom`: the back arrow leads to the my tab. */
    ChoseService: { storeId?: Id; whereFrom?: 'UserCenter' };
    AboutUs: None;
    OnlineService: { aliChatUrl: string };
    IepInfo: None;
    /** `titleName` is not read. */
    ShowImage: { imgUrl: string; titleName?: string };

    // Marketing and evaluations
    CouponPromotion: { couponId: Id; activityId: Id };
    CouponCenter: None;
    /** `couponPageInfo`: the choice made before for the same order. */
    UseCoupon: { coupons?: readonly CouponCodeVO[]; couponPageInfo?: CouponPageInfo | null; storeIds: readonly Id[] };
    MyCoupon: None;
    FlashSale: None;
    FlashSaleOrderConfirm: None;
    FlashSaleGoodsPanicBuying: { flashSaleGoodsId: Id; flashSaleGoodsNum?: number };
    /** `queryType`: the tab. 0: goods to evaluate, 1: stores to evaluate, 2: evaluations made. */
    EvaluateCenter: { queryType?: 0 | 1 | 2 };
    /** `goods`: a `goodsId`. */
    GoodsDetailEvaluationList: { goods: Id };
    FlashSaleOrderInvoice: { supplierId: Id };
    /** `queryType`: 0 evaluates the goods, 1 the store, 2 shows the evaluation made. */
    EvaluateSubmit: { queryType: 0 | 1 | 2; goodInfo: { skuId?: Id; storeId: Id; tid: Id } };
    PreBuy: None;
    CombinationGoods: { skuId: Id };

    // Group buying
    GroupBuyDetail: { grouponNo: Id };
    GrouponRule: None;
    GroupOrderList: None;
    GrouponSelection: None;
    /** `showGoBack` has no effect. */
    GrouponSearchList: { queryString?: string; showGoBack?: boolean };
    GrouponCenter: None;
    SpellGroupDetail: { skuId: Id };

    // Membership, points, wallet and messages
    PointsList: None;
    GrowthValue: None;
    MemberCenter: None;
    /** `id`: the `customerLevelId` shown first; the customer's own when missing. */
    ClassEquity: { id?: Id };
    /** `Arrears`, here and on the two account pages: what the customer owes, in place of what he holds. */
    BalanceHome: { Arrears?: boolean };
    /** `forget`: the customer has forgotten the old one. */
    PayPasswordNext: { forget?: boolean };
    PayPassword: { forget?: boolean };
    BalanceCashSuccess: { drawCashId: Id; drawCashNo?: string; drawCashSum: number };
    BalanceCashForm: None;
    BalanceCash: None;
    /** `id`: an account set; all of them when missing. */
    CashAccountDetail: { id?: Id; Arrears?: boolean };
    CashAccountDetailSet: { Arrears?: boolean };
    BalanceCashRecord: None;
    CashDetail: { drawCashId: Id };
    Sign: None;
    PushSetting: None;
    PushCenter: None;
    PushList: { messageType: MessageType };
    PointsConfirmSuccess: { result: PointsTradeCommitResultVO };
    PointsGoodsBill: { params: PointsExchange };
    PointsOrderConfirm: { params: PointsExchange };
    PointsMall: None;
    PointsOrderDetailSkus: { tId: Id };
    PointsOrderDetail: { oId: Id };
    PointsOrderList: { tabKey?: `flowState-${'AUDIT' | 'DELIVERED' | 'COMPLETED'}` };

    // Distribution, centre, customers and performance
    SalesPerform: None;
    SalesRank: None;
    DistributionRule: None;
    InvitHome: None;
    CustomerOrderList: { tabKey?: `flowState-${'AUDIT' | 'DELIVERED' | 'COMPLETED' | 'VOID'}` };
    StoreBags: None;
    CustomerOrderDetail: { oId: Id };
    CustomerOrderDetailSkus: { tId: Id };
    /** `tab`: "1" the invited, "2" those of them who have ordered, "3" a distributor's customers. */
    MyCustomer: { tab?: '1' | '2' | '3' };

    // Distribution, shop, goods and materials
    DistributionShopIndex: None;
    GraphicMaterial: { goodsInfoId: Id };
    DistributionGoodsDetail: { goodsId: Id; skuId: Id };
    /** `showGoBack`: with the floating purchase-list button. */
    DistributionGoodsList: { cateId?: Id; cateName?: string; queryString?: string; showGoBack?: boolean };
    ShopGoods: PageParams['DistributionGoodsList'];
    StoreBagsGoodsDetail: { skuId: Id };
    ShopEdit: None;

    // Pages whose names also stand among the screens of the tab page
    DistributionCenter: None;
    RewardCenter: None;
    MaterialCircle: None;

    // Tabs
    Main: None;
    UserCenter: None;
  }
}
