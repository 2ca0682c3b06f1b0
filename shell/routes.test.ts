import { openAccess, unAuthRoutes } from '../core/access';
import { NotBuilt } from './not-built';
import { routersConfig, tabScreens } from './routes';

/** Pages that show "not built yet". Take a page off this list when it is built; nothing is ever added. */
const notBuilt = `
  GoodsDetail UserStore GoodsEmpty UserReceiveAddress UserAddressEdit
  PurchaseOrderWithoutBottom GoodsListPromotion OrderInvoice GoodsBill OrderConfirm PayOrder SellerAccount
  PaySuccess FillPayment OrderSuccess PayDelivery OrderDetail RefundList LogisticsInput LogisticsSelect
  ReturnFirstStep OrderList ApplySuccess RefundFirstStep ReturnSecond PayRecord ReturnDetail ReturnRecord
  LogisticInfo ShipRecord OrderDetailSkus ShipList InvoiceInfo ReturnGoodsList ReturnLogisticInfo
  GoodsListAppendGood DemandSheetEdit DemandSheetList DemandSheetDetail DemandPlan TransportationDetails
  DemandPlanDetail DemandPlanRemark DemandRemarkDetail ConcreteDeclareChooseGood FinancialInsurance IntentionForm
  ConcreteDeclareList LeaseList LeaseAdd DeclareDetail DeclareTransport DeclareEvaluate LeaseDetail
  DeclareEvaluateDetail Finance StoreAttention StoreMain StoreFile StoreCateList StoreGoodsList StoreList
  StoreMember StoreSearch UserInfo UserFinance UserInvoice UserEmail UserAccount UserSafe UserPhone UserPassword
  UserPasswordSubmit UserPhoneSubmit UserAccountEdit UserAccountList Version Settings NetBreak Error CustomLink
  ChoseService AboutUs OnlineService IepInfo ShowImage CouponPromotion CouponCenter UseCoupon MyCoupon FlashSale
  FlashSaleOrderConfirm FlashSaleGoodsPanicBuying EvaluateCenter GoodsDetailEvaluationList FlashSaleOrderInvoice
  EvaluateSubmit PreBuy CombinationGoods GroupBuyDetail GrouponRule GroupOrderList GrouponSelection
  GrouponSearchList GrouponCenter SpellGroupDetail PointsList GrowthValue MemberCenter ClassEquity BalanceHome
  PayPasswordNext PayPassword BalanceCashSuccess BalanceCashForm BalanceCash CashAccountDetail
  CashAccountDetailSet BalanceCashRecord CashDetail Sign PushSetting PushCenter PushList PointsConfirmSuccess
  PointsGoodsBill PointsOrderConfirm PointsMall PointsOrderDetailSkus PointsOrderDetail PointsOrderList
  SalesPerform SalesRank DistributionRule InvitHome CustomerOrderList StoreBags CustomerOrderDetail
  CustomerOrderDetailSkus MyCustomer DistributionShopIndex GraphicMaterial DistributionGoodsDetail
  DistributionGoodsList ShopGoods StoreBagsGoodsDetail ShopEdit
`;

const shop = routersConfig.filter(({ name }) => name !== 'Kit');

test('only listed pages are missing', () => {
  const missing = shop.filter(({ component }) => component === NotBuilt).map(({ name }) => name);
  expect(missing).toEqual(notBuilt.trim().split(/\s+/));
});

test('the table is complete, and visitors are let into existing pages only', () => {
  const names = new Set([...shop.map(({ name }) => name), ...Object.keys(tabScreens)]);
  expect(shop).toHaveLength(166);
  expect(Object.keys({ ...openAccess, ...unAuthRoutes }).filter((name) => !names.has(name))).toEqual([]);
});
