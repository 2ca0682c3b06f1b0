/*
 * Ties the name of each stack page to the way it opens and to the code that draws it. The table
 * `pages` becomes the map `lines`, from which `routersConfig` lists a component for each route,
 * `meant` turns a name into the one to open, and `wayTo` hands out the rules that `arrive` takes.
 * Page code is reached through `codeOf`, which brings the shared script first; the tab screens
 * other than `Main` go the same way. The tables are built once, when the module is evaluated,
 * while `means` is asked anew whenever `meant` is called.
 */
import { isDistributor } from '../core/login-state';
import type { PageName, PageParams } from '../core/pages';
import { lazyPage, type Load } from './lazy-page';
import type { Way } from './way';

/** Those that lie in the stack; the other names are tabs. */
type StackPage = Exclude<PageName, 'Main' | 'UserCenter'>;

/**
 * `Params` is the parameter record of the one page, so `by` and `means` are checked against what
 * that page really takes. `pages` needs a line for each `StackPage`, so a name that is added to
 * `PageName` does not compile until it has one here. Only `load` is required. A line with nothing
 * else, such as `Login`, allows a single page of its name: `arrive` goes back to it, drops what
 * lay above it and merges the new parameters into the old ones.
 */
interface Line<Params> extends Way {
  /**
   * Narrows the plain strings of `Way` to keys of this page's parameters, so a misspelt key does
   * not compile. Values are compared as text, and a missing one equals false, null or an empty
   * one. For `OrderDetail`, a move with `{ oId: 7 }` therefore returns to a page opened with `{
   * oId: '7', demendFlag: false }`: both read as '7' and ''. `arrive` looks at `by` only after it
   * has dealt with `opens`, so on a line with `opens` the keys would have no effect.
   */
  by?: readonly Exclude<keyof Params & string, 'none'>[];
  /** The route that is opened in place of this one. */
  means?: (params: Partial<Params>) => PageName;
  /** Fetches the page's code when it is first opened: `() => import('../apps/page-name')`. */
  load: Load;
}

/** Every page in one line: what tells it apart, how it opens, and its code. */
const pages: { readonly [N in StackPage]: Line<PageParams[N]> } = {
  // Login and registration
  Login: { load: () => import('../apps/login') },
  Register: { load: () => import('../apps/register') },
  UnRegister: { load: () => import('../apps/un-register') },
  ImproveInformation: { by: ['customerId'], load: () => import('../apps/improve-information') },
  ImproveResult: { load: () => import('../apps/improve-result') },
  RegisterAgreement: { load: () => import('../apps/register-agreement') },
  LinkedAccount: { load: () => import('../apps/linked-account') },
  WechatLogin: { by: ['id'], load: () => import('../apps/wechat-login') },
  InviteCode: { load: () => import('../apps/invite-code') },
  ImproveIepInfo: { by: ['customerId'], load: () => import('../apps/improve-iep-info') },
  PrivacyPolicy: { load: () => import('../apps/privacy-policy') },
  UserAgreement: { load: () => import('../apps/user-agreement') },

  // Home and catalog
  GoodsList: { means: ({ cateId }) => (cateId ? 'GoodsListWithoutBottom' : 'GoodsList'), load: () => import('../apps/goods-list') },
  Portal: { load: () => import('../apps/portal') },
  Search: { opens: 'on top', load: () => import('../apps/search') },
  AllList: { load: () => import('../apps/all-list') },
  GoodsClassify: { by: ['typeId'], load: () => import('../apps/goods-classify') },
  GoodsListWithoutBottom: { opens: 'in place', load: () => import('../apps/goods-list') },
  PageLink: { by: ['pageType', 'pageCode', 'storeId'], load: () => import('../apps/page-link') },

  // Goods detail
  GoodsDetail: { by: ['skuId', 'pointsGoodsId'], load: () => import('../apps/goods-detail') },
  UserStore: { load: () => import('../apps/user-store') },
  GoodsEmpty: { opens: 'on top', load: () => import('../apps/goods-empty') },

  // Purchase list, checkout and payment
  UserReceiveAddress: { opens: 'on top', load: () => import('../apps/user-receive-address') },
  UserAddressEdit: { opens: 'on top', load: () => import('../apps/user-address-edit') },
  PurchaseOrderWithoutBottom: { load: () => import('../apps/purchase-order') },
  GoodsListPromotion: { by: ['mid'], load: () => import('../apps/goods-list-promotion') },
  OrderInvoice: { opens: 'on top', load: () => import('../apps/order-invoice') },
  GoodsBill: { opens: 'on top', load: () => import('../apps/goods-bill') },
  OrderConfirm: { opens: 'on top', isAlwaysNew: true, load: () => import('../apps/order-confirm') },
  PayOrder: { opens: 'on top', load: () => import('../apps/pay-order') },
  SellerAccount: { opens: 'on top', load: () => import('../apps/seller-account') },
  PaySuccess: { opens: 'on top', load: () => import('../apps/pay-success') },
  FillPayment: { by: ['tid'], load: () => import('../apps/fill-payment') },
  OrderSuccess: { opens: 'on top', load: () => import('../apps/order-success') },
  PayDelivery: { opens: 'on top', load: () => import('../apps/pay-delivery') },

  // Orders, delivery and after-sales
  OrderDetail: { by: ['oId', 'demendFlag'], load: () => import('../apps/order-detail') },
  RefundList: { load: () => import('../apps/refund-list') },
  LogisticsInput: { by: ['rid'], load: () => import('../apps/logistics-input') },
  LogisticsSelect: { opens: 'on top', load: () => import('../apps/logistics-select') },
  ReturnFirstStep: { by: ['tid'], load: () => import('../apps/return-first-step') },
  OrderList: { opens: 'in place', isAlwaysNew: true, load: () => import('../apps/order-list') },
  ApplySuccess: { by: ['rid'], load: () => import('../apps/apply-success') },
  RefundFirstStep: { by: ['tid'], load: () => import('../apps/refund-first-step') },
  ReturnSecond: { opens: 'on top', load: () => import('../apps/return-second') },
  PayRecord: { by: ['tId'], load: () => import('../apps/pay-record') },
  ReturnDetail: { by: ['rid'], load: () => import('../apps/return-detail') },
  ReturnRecord: { by: ['rid', 'returnFlowState'], load: () => import('../apps/return-record') },
  LogisticInfo: { by: ['orderId', 'deliverId'], load: () => import('../apps/logistic-info') },
  ShipRecord: { by: ['tId'], load: () => import('../apps/ship-record') },
  OrderDetailSkus: { by: ['tId'], load: () => import('../apps/order-detail-skus') },
  ShipList: { by: ['orderId', 'deliverId'], load: () => import('../apps/ship-list') },
  InvoiceInfo: { by: ['tid'], load: () => import('../apps/invoice-info') },
  ReturnGoodsList: { by: ['rid'], load: () => import('../apps/return-goods-list') },
  ReturnLogisticInfo: { by: ['rid'], load: () => import('../apps/return-logistic-info') },

  // Concrete demand sheets and plans
  GoodsListAppendGood: { opens: 'on top', load: () => import('../apps/goods-list-append-good') },
  DemandSheetEdit: { opens: 'on top', load: () => import('../apps/demand-sheet') },
  DemandSheetList: { opens: 'in place', isAlwaysNew: true, load: () => import('../apps/demand-sheet-list') },
  DemandSheetDetail: { by: ['id'], load: () => import('../apps/demand-sheet-detail') },
  DemandPlan: { by: ['tid'], load: () => import('../apps/demand-plan') },
  TransportationDetails: { by: ['url'], load: () => import('../apps/transportation-details') },
  DemandPlanDetail: { opens: 'on top', load: () => import('../apps/demand-plan-detail') },
  DemandPlanRemark: { opens: 'on top', load: () => import('../apps/demand-plan-remark') },
  DemandRemarkDetail: { by: ['requireCode'], load: () => import('../apps/demand-remark-detail') },

  // Concrete declarations, leases and finance
  ConcreteDeclareChooseGood: { opens: 'on top', load: () => import('../apps/concrete-declare-choose-good') },
  FinancialInsurance: { load: () => import('../apps/financial-insurance') },
  IntentionForm: { load: () => import('../apps/intention-form') },
  ConcreteDeclareList: { by: ['tid'], load: () => import('../apps/concrete-declare') },
  LeaseList: { by: ['tid'], load: () => import('../apps/lease-list') },
  LeaseAdd: { by: ['tid', 'planId'], load: () => import('../apps/lease-add') },
  DeclareDetail: { by: ['declareId'], load: () => import('../apps/declare-detail') },
  DeclareTransport: { by: ['code'], isLastByDefault: true, load: () => import('../apps/declare-transport') },
  DeclareEvaluate: { by: ['transportId'], load: () => import('../apps/declare-evaluate') },
  LeaseDetail: { opens: 'on top', load: () => import('../apps/lease-detail') },
  DeclareEvaluateDetail: { by: ['transportId'], load: () => import('../apps/declare-evaluate-detail') },
  Finance: { by: ['titleName', 'imgUrl'], load: () => import('../apps/finance') },

  // Stores
  StoreAttention: { load: () => import('../apps/store-attention') },
  StoreMain: { by: ['storeId'], load: () => import('../apps/store-main') },
  StoreFile: { by: ['storeId'], load: () => import('../apps/store-file') },
  StoreCateList: { by: ['storeId'], load: () => import('../apps/store-cate-list') },
  StoreGoodsList: { opens: 'on top', load: () => import('../apps/store-goods-list') },
  StoreList: { opens: 'in place', load: () => import('../apps/store-list') },
  StoreMember: { by: ['storeId'], load: () => import('../apps/store-member') },
  StoreSearch: { opens: 'on top', load: () => import('../apps/store-search') },

  // My page, profile and settings
  UserInfo: { load: () => import('../apps/user-info') },
  UserFinance: { load: () => import('../apps/user-finance') },
  UserInvoice: { load: () => import('../apps/user-invoice') },
  UserEmail: { load: () => import('../apps/user-email') },
  UserAccount: { load: () => import('../apps/user-account') },
  UserSafe: { load: () => import('../apps/user-safe') },
  UserPhone: { load: () => import('../apps/user-phone') },
  UserPassword: { load: () => import('../apps/user-password') },
  UserPasswordSubmit: { load: () => import('../apps/user-password/submit') },
  UserPhoneSubmit: { load: () => import('../apps/user-phone/submit') },
  UserAccountEdit: { by: ['accountId'], load: () => import('../apps/user-account/edit') },
  UserAccountList: { means: () => 'UserAccount', load: () => import('../apps/user-account') },
  Version: { load: () => import('../apps/settings/version') },
  Settings: { load: () => import('../apps/settings') },
  NetBreak: { load: () => import('../apps/net-break') },
  Error: { load: () => import('../apps/error') },
  CustomLink: { by: ['url'], load: () => import('../apps/custom-link') },
  ChoseService: { by: ['storeId'], load: () => import('../apps/chose-service') },
  AboutUs: { load: () => import('../apps/about-us') },
  OnlineService: { by: ['aliChatUrl'], load: () => import('../apps/online-service') },
  IepInfo: { load: () => import('../apps/iep-info') },
  ShowImage: { by: ['imgUrl'], load: () => import('../apps/show-image') },

  // Marketing and evaluations
  CouponPromotion: { by: ['couponId', 'activityId'], load: () => import('../apps/coupon-promotion') },
  CouponCenter: { load: () => import('../apps/coupon-center') },
  UseCoupon: { opens: 'on top', load: () => import('../apps/use-coupon') },
  MyCoupon: { load: () => import('../apps/my-coupon') },
  FlashSale: { load: () => import('../src/pages/flash-sale') },
  FlashSaleOrderConfirm: { opens: 'on top', isAlwaysNew: true, load: () => import('../apps/flash-sale-order-confirm') },
  FlashSaleGoodsPanicBuying: { opens: 'on top', isAlwaysNew: true, load: () => import('../src/pages/flash-sale-goods-panic-buying') },
  EvaluateCenter: { load: () => import('../src/pages/evaluate-center') },
  GoodsDetailEvaluationList: { by: ['goods'], load: () => import('../src/pages/goods-detail-evaluation-list') },
  FlashSaleOrderInvoice: { opens: 'on top', load: () => import('../apps/flash-sale-order-invoice') },
  EvaluateSubmit: { by: ['queryType', 'goodInfo'], load: () => import('../src/pages/evaluate-submit') },
  PreBuy: { load: () => import('../apps/pre-buy-list') },
  CombinationGoods: { by: ['skuId'], load: () => import('../src/pages/combination-goods') },

  // Group buying
  GroupBuyDetail: { by: ['grouponNo'], load: () => import('../src/pages/group-buy-detail') },
  GrouponRule: { load: () => import('../src/pages/groupon-rule') },
  GroupOrderList: { load: () => import('../src/pages/group-order-list') },
  GrouponSelection: { load: () => import('../src/pages/groupon-selection') },
  GrouponSearchList: { opens: 'in place', load: () => import('../src/pages/groupon-search-list') },
  GrouponCenter: { load: () => import('../src/pages/groupon-center') },
  SpellGroupDetail: { by: ['skuId'], load: () => import('../apps/spellgroup-detail') },

  // Membership, points, wallet and messages
  PointsList: { load: () => import('../apps/user-points') },
  GrowthValue: { load: () => import('../apps/growth-value') },
  MemberCenter: { load: () => import('../apps/member-center') },
  ClassEquity: { by: ['id'], load: () => import('../apps/class-equity') },
  BalanceHome: { by: ['Arrears'], load: () => import('../apps/balance/home') },
  PayPasswordNext: { by: ['forget'], load: () => import('../apps/pay-password/next') },
  PayPassword: { by: ['forget'], load: () => import('../apps/pay-password') },
  BalanceCashSuccess: { by: ['drawCashId'], load: () => import('../apps/balance/cash-success') },
  BalanceCashForm: { load: () => import('../apps/balance/cash-form') },
  BalanceCash: { load: () => import('../apps/balance/cash') },
  CashAccountDetail: { by: ['id', 'Arrears'], load: () => import('../apps/balance/cash-account-detail') },
  CashAccountDetailSet: { by: ['Arrears'], load: () => import('../apps/balance/cash-account-detail-set') },
  BalanceCashRecord: { load: () => import('../apps/balance/cash-record') },
  CashDetail: { by: ['drawCashId'], load: () => import('../apps/balance/cash-detail') },
  Sign: { load: () => import('../apps/sign') },
  PushSetting: { load: () => import('../src/pages/message-push/setting') },
  PushCenter: { load: () => import('../src/pages/message-push/center') },
  PushList: {
    by: ['messageType'],
    // Only a type that is missing altogether leads to the centre. An empty string, null or 0
    // counts as given and stays with the list, so `{ messageType: 0 }` means 'PushList' and `{}`
    // means 'PushCenter'. `GoodsList` above differs in that: it tests whether `cateId` is truthy,
    // and there 0 or '' is the same as none.
    means: ({ messageType }) => (messageType === undefined ? 'PushCenter' : 'PushList'),
    // Belongs to the route's own name, not to the one that `means` answers with: a move that is
    // led to 'PushCenter' uses the line of that name, with its own code and its own rules for the
    // stack.
    load: () => import('../src/pages/message-push/list'),
  },
  PointsConfirmSuccess: { opens: 'on top', load: () => import('../apps/points-order-confirm-success') },
  PointsGoodsBill: { opens: 'on top', load: () => import('../apps/points-goods-bill') },
  PointsOrderConfirm: { opens: 'on top', isAlwaysNew: true, load: () => import('../apps/points-order-confirm') },
  PointsMall: { load: () => import('../src/pages/points-mall') },
  PointsOrderDetailSkus: { by: ['tId'], load: () => import('../apps/order-detail-skus') },
  PointsOrderDetail: { by: ['oId'], load: () => import('../apps/points-order-detail') },
  PointsOrderList: { by: ['tabKey'], load: () => import('../apps/points-order-list') },

  // Distribution, centre, customers and performance
  SalesPerform: { load: () => import('../src/pages/sales-perform') },
  SalesRank: { load: () => import('../src/pages/sales-rank') },
  DistributionRule: { load: () => import('../src/pages/distribution-rule') },
  InvitHome: { load: () => import('../apps/invit-home') },
  CustomerOrderList: { load: () => import('../apps/customer-order-list') },
  StoreBags: { load: () => import('../apps/store-bags') },
  CustomerOrderDetail: { by: ['oId'], load: () => import('../apps/customer-order-detail') },
  CustomerOrderDetailSkus: { by: ['tId'], load: () => import('../apps/customer-order-skus') },
  MyCustomer: { load: () => import('../src/pages/my-customer') },

  // Distribution, shop, goods and materials
  DistributionShopIndex: { load: () => import('../apps/distribution-shop-index') },
  GraphicMaterial: { by: ['goodsInfoId'], load: () => import('../apps/graphic-material') },
  DistributionGoodsDetail: { by: ['goodsId', 'skuId'], load: () => import('../apps/distribution-goods-detail') },
  DistributionGoodsList: { opens: 'in place', load: () => import('../apps/distribution-goods-list') },
  ShopGoods: { opens: 'in place', load: () => import('../apps/shop-goods') },
  StoreBagsGoodsDetail: { by: ['skuId'], load: () => import('../apps/store-bags-goods-detail') },
  ShopEdit: { load: () => import('../apps/shop-edit') },
  DistributionCenter: { load: () => import('../src/pages/distribution-center') },
  RewardCenter: {
    // The tab of the same name takes this `load` too, but not `means`: `component` passes on
    // nothing except the loader. The choice below therefore works for moves that go through
    // `meant`, while the `RewardCenter` entry of `tabScreens` is tied to this code whoever is
    // logged in.
    load: () => import('../src/pages/reward-center'),
    // This has to stay a function. The table is built once, when the module is evaluated, but
    // whether the user is a distributor can change while the app runs, so the question is put at
    // each call of `meant`. For a distributor 'RewardCenter' becomes 'DistributionCenter', for
    // others it stays. `meant` takes the answer as final and does not look up the `means` of the
    // name it got; the line of `DistributionCenter` has none, so one step is enough here.
    means: () => (isDistributor() ? 'DistributionCenter' : 'RewardCenter'),
  },
  MaterialCircle: { load: () => import('../src/pages/material-circle') },
};

/** Every shared component in its states, for whoever works on them. */
const workshop: Readonly<Record<string, Line<object>>> = __DEV__ ? { Kit: { load: () => import('../apps/kit') } } : {};

/**
 * A map rather than the object itself, because `wayTo` and `meant` are asked with any string: a
 * name like 'toString' finds nothing here, whereas an object would answer with what it inherits.
 * The parameter types of the pages differ, and `never` is the one type under which all their
 * `means` functions fit together; that is why `meant` has to cast the parameters before it passes
 * them. `workshop` is spread last and is empty unless `__DEV__` is set, so the route `Kit` exists
 * in development only.
 */
const lines = new Map(Object.entries<Line<never>>({ ...pages, ...workshop }));

/** Brings what the build leaves out of the pages' own scripts because many need it (`metro.config.js`). */
export const fetchSharedCode = () => import('./shared-code');

/**
 * Makes a loader and fetches nothing until that loader is called. The shared code comes first, and
 * the order matters: in a browser's build the page's own script lacks the modules that were moved
 * to the shared one. If the shared code cannot be fetched, `load` is not called and the promise is
 * rejected, so the caller sees one failure whichever of the two went wrong. Asking again for a
 * module that is there already does not evaluate it a second time, so each page can go through
 * here at little cost.
 */
const codeOf =
  ({ load }: Pick<Line<never>, 'load'>): Load =>
  () =>
    fetchSharedCode().then(load);

/**
 * Asks for no more than `load`, so that tabs which have no line in the table, such as `UserCenter`
 * and `DataTab`, can pass a bare loader. It is called while the module is evaluated, not while
 * something is drawn, so a route or tab keeps the same component from one render to the next. A
 * page that is both, like `MaterialCircle`, gets one call for its route and one for its tab, and
 * both load the same module.
 */
const component = (line: Pick<Line<never>, 'load'>) => lazyPage(codeOf(line));

/**
 * One record for each line, in the order of the table. The rules for opening are left out on
 * purpose of this list: they are found by name through `wayTo` and `meant`. A route is listed even
 * if `means` leads away from it each time, as with `UserAccountList`, whose moves end at
 * 'UserAccount'. Two names may also share their code: `GoodsList` and `GoodsListWithoutBottom` are
 * separate routes over the same module, and each has its own place in the stack.
 */
export const routersConfig = [...lines].map(([name, line]) => ({ name, component: component(line) }));

/** What most visitors open after the home page. */
export const likelyPages: readonly Load[] = [
  pages.GoodsClassify,
  pages.GoodsListWithoutBottom,
  pages.Search,
  pages.GoodsDetail,
  pages.Login,
  pages.PurchaseOrderWithoutBottom,
].map(codeOf);

/** What a tab can show. The keys are screens of the tab page, not routes. */
export const tabScreens = {
  Main: lazyPage(() => import('../apps/main')),
  GoodsList: component(pages.GoodsList),
  UserCenter: component({ load: () => import('../apps/user-center') }),
  PurchaseOrder: component(pages.PurchaseOrderWithoutBottom),
  DataTab: component({ load: () => import('../apps/data-tab') }),
  MaterialCircle: component(pages.MaterialCircle),
  DistributionCenter: component(pages.DistributionCenter),
  RewardCenter: component(pages.RewardCenter),
  AllList: component(pages.AllList),
  GoodsClassify: component(pages.GoodsClassify),
};

/**
 * A name without a line, such as the tab 'UserCenter', gets an empty way, which `arrive` reads as
 * a single page to return to. The name should be the one that `meant` gave back, since the rules
 * can differ: 'GoodsList' with a `cateId` means 'GoodsListWithoutBottom', which opens in place,
 * while the line of 'GoodsList' has no `opens`. As an example of the rules, take a stack of
 * `GoodsDetail` with `skuId` 5 and `Login` above it: a move to `GoodsDetail` with '5' finds the
 * page at index 0, drops `Login` and returns to it.
 */
export const wayTo = (name: string): Way => lines.get(name) ?? {};

/** The route that a move means, which may be another than it names. */
export const meant = (name: string, params: object): string => lines.get(name)?.means?.(params as never) ?? name;
