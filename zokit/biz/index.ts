/* The business components under their public names; importing from here loads them all. */
export * as evaluateWebapi from './evaluation';
export { GoodsNum } from './goods-num';
export { GrouponListItem, GrouponSearch } from './groupon-search';
export { delPurchase, postPurchase, putPurchase, putSkuMarketingCache } from './guest-purchase';
export { MarketingLabel, SelfSalesLabel } from './marketing-label';
export { mergePurchase } from './merge-purchase';
export { MiniPurchase } from './mini-purchase';
export { RegisterCoupon } from './register-coupon';
export { StoreClose } from './store-closed';
export { StoreForbid } from './store-forbidden';
export { UpdateModal } from './upgrade';
export { VexorWebview } from '../web/vexor-web-view';
