import { lazyPage, type Load } from './lazy-page';
import { NotBuilt } from './not-built';

/**
 * Every page by its route name, with what loads it when it is first opened: `() => import('../apps/page-name')`.
 * A page without one isn't built yet.
 */
const pages: Readonly<Record<string, Load | null>> = {
  // Login and registration
  Login: () => import('../apps/login'),
  Register: () => import('../apps/register'),
  UnRegister: () => import('../apps/un-register'),
  ImproveInformation: () => import('../apps/improve-information'),
  ImproveResult: () => import('../apps/improve-result'),
  RegisterAgreement: () => import('../apps/register-agreement'),
  LinkedAccount: () => import('../apps/linked-account'),
  WechatLogin: () => import('../apps/wechat-login'),
  InviteCode: () => import('../apps/invite-code'),
  ImproveIepInfo: () => import('../apps/improve-iep-info'),
  PrivacyPolicy: () => import('../apps/privacy-policy'),
  UserAgreement: () => import('../apps/user-agreement'),

  // Home and catalog
  GoodsList: () => import('../apps/goods-list'),
  Portal: () => import('../apps/portal'),
  Search: () => import('../apps/search'),
  AllList: () => import('../apps/all-list'),
  GoodsClassify: () => import('../apps/goods-classify'),
  GoodsListWithoutBottom: () => import('../apps/goods-list'),
  PageLink: () => import('../apps/page-link'),

  // Goods detail
  GoodsDetail: null,
  UserStore: null,
  GoodsEmpty: null,

  // Purchase list, checkout and payment
  UserReceiveAddress: null,
  UserAddressEdit: null,
  PurchaseOrderWithoutBottom: null,
  GoodsListPromotion: null,
  OrderInvoice: null,
  GoodsBill: null,
  OrderConfirm: null,
  PayOrder: null,
  SellerAccount: null,
  PaySuccess: null,
  FillPayment: null,
  OrderSuccess: null,
  PayDelivery: null,

  // Orders, delivery and after-sales
  OrderDetail: null,
  RefundList: null,
  LogisticsInput: null,
  LogisticsSelect: null,
  ReturnFirstStep: null,
  OrderList: null,
  ApplySuccess: null,
  RefundFirstStep: null,
  ReturnSecond: null,
  PayRecord: null,
  ReturnDetail: null,
  ReturnRecord: null,
  LogisticInfo: null,
  ShipRecord: null,
  OrderDetailSkus: null,
  ShipList: null,
  InvoiceInfo: null,
  ReturnGoodsList: null,
  ReturnLogisticInfo: null,

  // Concrete demand sheets and plans
  GoodsListAppendGood: null,
  DemandSheetEdit: null,
  DemandSheetList: null,
  DemandSheetDetail: null,
  DemandPlan: null,
  TransportationDetails: null,
  DemandPlanDetail: null,
  DemandPlanRemark: null,
  DemandRemarkDetail: null,

  // Concrete declarations, leases and finance
  ConcreteDeclareChooseGood: null,
  FinancialInsurance: null,
  IntentionForm: null,
  ConcreteDeclareList: null,
  LeaseList: null,
  LeaseAdd: null,
  DeclareDetail: null,
  DeclareTransport: null,
  DeclareEvaluate: null,
  LeaseDetail: null,
  DeclareEvaluateDetail: null,
  Finance: null,

  // Stores
  StoreAttention: null,
  StoreMain: null,
  StoreFile: null,
  StoreCateList: null,
  StoreGoodsList: null,
  StoreList: null,
  StoreMember: null,
  StoreSearch: null,

  // My page, profile and settings
  UserInfo: null,
  UserFinance: null,
  UserInvoice: null,
  UserEmail: null,
  UserAccount: null,
  UserSafe: null,
  UserPhone: null,
  UserPassword: null,
  UserPasswordSubmit: null,
  UserPhoneSubmit: null,
  UserAccountEdit: null,
  UserAccountList: null,
  Version: null,
  Settings: null,
  NetBreak: null,
  Error: null,
  CustomLink: null,
  ChoseService: null,
  AboutUs: null,
  OnlineService: null,
  IepInfo: null,
  ShowImage: null,

  // Marketing and evaluations
  CouponPromotion: null,
  CouponCenter: null,
  UseCoupon: null,
  MyCoupon: null,
  FlashSale: null,
  FlashSaleOrderConfirm: null,
  FlashSaleGoodsPanicBuying: null,
  EvaluateCenter: null,
  GoodsDetailEvaluationList: null,
  FlashSaleOrderInvoice: null,
  EvaluateSubmit: null,
  PreBuy: null,
  CombinationGoods: null,

  // Group buying
  GroupBuyDetail: null,
  GrouponRule: null,
  GroupOrderList: null,
  GrouponSelection: null,
  GrouponSearchList: null,
  GrouponCenter: null,
  SpellGroupDetail: null,

  // Membership, points, wallet and messages
  PointsList: null,
  GrowthValue: null,
  MemberCenter: null,
  ClassEquity: null,
  BalanceHome: null,
  PayPasswordNext: null,
  PayPassword: null,
  BalanceCashSuccess: null,
  BalanceCashForm: null,
  BalanceCash: null,
  CashAccountDetail: null,
  CashAccountDetailSet: null,
  BalanceCashRecord: null,
  CashDetail: null,
  Sign: null,
  PushSetting: null,
  PushCenter: null,
  PushList: null,
  PointsConfirmSuccess: null,
  PointsGoodsBill: null,
  PointsOrderConfirm: null,
  PointsMall: null,
  PointsOrderDetailSkus: null,
  PointsOrderDetail: null,
  PointsOrderList: null,

  // Distribution, centre, customers and performance
  SalesPerform: null,
  SalesRank: null,
  DistributionRule: null,
  InvitHome: null,
  CustomerOrderList: null,
  StoreBags: null,
  CustomerOrderDetail: null,
  CustomerOrderDetailSkus: null,
  MyCustomer: null,

  // Distribution, shop, goods and materials
  DistributionShopIndex: null,
  GraphicMaterial: null,
  DistributionGoodsDetail: null,
  DistributionGoodsList: null,
  ShopGoods: null,
  StoreBagsGoodsDetail: null,
  ShopEdit: null,
};

const component = (load?: Load | null) => (load ? lazyPage(load) : NotBuilt);

/** Every shared component in its states, for whoever works on them. */
const workshop: typeof pages = __DEV__ ? { Kit: () => import('../apps/kit') } : {};

export const routersConfig = Object.entries({ ...pages, ...workshop }).map(([name, load]) => ({
  name,
  component: component(load),
}));

/** What a tab can show. The keys are screens of the tab page, not routes. */
export const tabScreens = {
  Main: component(() => import('../apps/main')),
  GoodsList: component(pages.GoodsList),
  UserCenter: component(null),
  PurchaseOrder: component(pages.PurchaseOrderWithoutBottom),
  DataTab: component(() => import('../apps/data-tab')),
  MaterialCircle: component(null),
  DistributionCenter: component(null),
  RewardCenter: component(null),
  AllList: component(pages.AllList),
  GoodsClassify: component(pages.GoodsClassify),
};

const identity =
  (...keys: string[]) =>
  ({ params }: { params?: object }): string =>
    keys.map((key) => String((params as Record<string, unknown> | undefined)?.[key] ?? '')).join('/');

/** Pages that show one thing each. A page of the same name for another thing is another page. */
export const identities: Readonly<Record<string, ReturnType<typeof identity> | undefined>> = {
  GoodsDetail: identity('skuId', 'pointsGoodsId'),
  SpellGroupDetail: identity('skuId'),
  StoreMain: identity('storeId'),
  OrderDetail: identity('oId'),
  ReturnDetail: identity('rid'),
  GroupBuyDetail: identity('grouponNo'),
  PageLink: identity('pageType', 'pageCode'),
  GoodsListPromotion: identity('mid'),
};
