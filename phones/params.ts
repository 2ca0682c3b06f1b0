import type { FlowState } from '../api/orders/codes';
import type { PageName, PageParams } from '../core/pages';
import { upgradeInfo } from '../api/system/rules';
import { accounts, customerNamed } from '../demo/accounts';
import { addresses } from '../demo/areas/addresses/book';
import { bankAccounts } from '../demo/areas/bank-accounts';
import { orderLine, stage } from '../demo/areas/checkout/staged';
import { runningOffers } from '../demo/areas/flash-sale/scenes';
import { groups } from '../demo/areas/groupon/groups';
import { declarations } from '../demo/areas/declarations/book';
import { demands } from '../demo/areas/demands/book';
import { storeBags } from '../demo/areas/distribution/programme';
import { leases } from '../demo/areas/leases/book';
import { isForPoints, orders } from '../demo/areas/orders/book';
import { snapshots } from '../demo/areas/orders/return-paths';
import { returns } from '../demo/areas/orders/returns';
import { ownShops } from '../demo/areas/own-shops/shelves';
import { withdrawals } from '../demo/areas/withdrawals/book';
import { callOffs } from '../demo/areas/plans/book';
import { pointsOffers } from '../demo/areas/points-goods/offers';
import { Shop } from '../demo/shop';

/** The demo shop as the pages find it. What a page needs to be there, as goods on the purchase list, is put in here. */
export const shop = new Shop({ baseUrl: 'http://localhost:8080' });

/** Has orders and returns in every state. */
export const customer = shop.customers.byAccount(accounts.buyer.phone)!;
shop.customers.makeDistributor(customer);
customer.company = customerNamed(shop, 'company').company;

ownShops.set(customer, ownShops.of(customerNamed(shop, 'distributor')));

const article = shop.catalog.articles[0]!;
const [sku] = article.goodsInfos;
stage(customer, { lines: [orderLine(shop, customer, sku!, 5)] });
const { distribution: distributed } = shop.catalog.special;
const orderIn = (state: FlowState) => orders.of(shop).of(customer).find(({ tradeState }) => tradeState.flowState === state)!;
const order = orderIn('COMPLETED');
// The customer sells for the shop too, and sees the order from that side.
order.inviteeId = customer.customerId;
const returnItems = returns.of(shop).picked(order, [{ ...order.tradeItems[0]!, num: 1 }]);
snapshots.set(customer, { tid: order.id, returnItems, returnPrice: { totalPrice: 0 }, returnPoints: { applyPoints: 0 } });

const [sheet] = demands.of(shop).of(customer);
const calledOff = orders.of(shop).of(customer).find((one) => callOffs.of(shop).of(one).length)!;
const callOff = callOffs.of(shop).of(calledOff).find(({ requireStatus }) => requireStatus === 'COMPLETED')!;
const lease = leases.of(shop).all().find(({ requireStatus }) => requireStatus === 'WAIT_CHECK')!;

const declared = declarations.of(shop).ofCustomer(customer).find(({ code }) => code)!;

/** What most pages are opened with, by the parameter's name. */
const byName = {
  customerId: customer.customerId,
  accountId: bankAccounts.of(customer)[0]!.customerAccountId,
  addressId: addresses.of(customer)[0]!.deliveryAddressId,
  storeId: article.store.id,
  supplierId: article.store.id,
  goodsId: article.goods.goodsId,
  skuId: sku!.goodsInfoId,
  mid: shop.catalog.promotions[0]!.marketingId,
  grouponNo: groups.of(shop).all()[0]!.grouponNo,
  tid: order.id,
  tId: order.id,
  oId: order.id,
  orderId: order.id,
  deliverId: order.tradeDelivers[0]!.deliverId,
  declareId: declared.declareId,
  code: declared.code,
  transportId: declarations.of(shop).trucksOf(declared)[0]!.transportId,
  rid: returns.of(shop).of(customer)[0]!.id,
  drawCashId: withdrawals.add(customer, { drawCashId: '1', drawCashSum: 20, customerOperateStatus: 0, auditStatus: 0 }).drawCashId,
  drawCashSum: 20,
};

const exchange = { pointsGoodsId: pointsOffers.of(shop)[0]!.pointsGoodsId, num: 2 };

/** For pages that take more than ids, or mean something else by a name. */
const byPage: { readonly [N in PageName]?: Partial<PageParams[N]> } = {
  PageLink: { pageType: 'article', pageCode: '1' },
  CouponPromotion: { couponId: 'mall-20', activityId: 'mall-20' },
  UseCoupon: { coupons: customer.coupons.map((coupon) => ({ ...coupon, status: 0 })), storeIds: [1008] },
  SpellGroupDetail: { skuId: shop.catalog.special.groupBuy.goodsInfoId },
  DistributionGoodsDetail: { goodsId: distributed.goodsId, skuId: distributed.goodsInfoId },
  StoreBagsGoodsDetail: { skuId: storeBags(shop)[0]!.goodsInfoId },
  GoodsDetailEvaluationList: { goods: article.goods.goodsId },
  EvaluateSubmit: { queryType: 0, goodInfo: { skuId: order.tradeItems[0]!.skuId, storeId: order.supplier.storeId, tid: order.id } },
  OrderSuccess: { results: [] },
  Version: { upgradeInfo: upgradeInfo({ latestVersion: '3.7.0' }) },
  CustomLink: { url: shop.baseUrl },
  OnlineService: { aliChatUrl: `${shop.baseUrl}/service/chat` },
  ShowImage: { imgUrl: `${shop.baseUrl}/pic/poster-mixer-0.png` },
  FlashSaleGoodsPanicBuying: { flashSaleGoodsId: runningOffers(shop)[0]!.id, flashSaleGoodsNum: 1 },
  GoodsListAppendGood: { skus: [sku!] },
  DemandSheetEdit: { skus: [sku!] },
  DemandSheetDetail: { id: sheet!.id },
  DemandPlan: { tid: calledOff.id },
  DemandPlanDetail: { item: callOff, sku: callOff.requireSkuItemList[0], waybillRecords: callOffs.of(shop).waybillsOf(callOff, callOff.requireSkuItemList[0]!.skuNo) },
  DemandPlanRemark: { item: callOff },
  DemandRemarkDetail: { requireCode: callOff.requireId },
  LeaseList: { tid: lease.oid },
  LeaseAdd: { tid: lease.oid, planId: lease.id },
  LeaseDetail: { item: lease },
  Finance: { titleName: '金融服务', imgUrl: `${shop.baseUrl}/pic/poster-bank-4.png` },
  ConcreteDeclareList: { tid: declared.orderCode },
  ConcreteDeclareChooseGood: { params: [sku!], tid: declared.orderCode, listShow: false, editFlag: '', showPrice: true },
  TransportationDetails: { url: `${shop.baseUrl}/manage/#/declarationMap?m=1+京A·8821+高师傅+10+08:30` },
  RefundFirstStep: { tid: orderIn('AUDIT').id },
  PointsOrderConfirm: { params: exchange },
  PointsGoodsBill: { params: exchange },
  PointsConfirmSuccess: { result: { tid: order.id, points: 240 } },
  PointsOrderDetail: { oId: orders.of(shop).of(customer).find(isForPoints)!.id },
};

export const paramsOf = (page: string): object => ({ ...byName, ...byPage[page as PageName] });
