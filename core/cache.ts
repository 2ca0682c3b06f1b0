/** Keys of the device's storage. Values are JSON texts unless noted. */
export const cache = {
  PURCHASE_CACHE: 'purchase-cache',
  SKU_MARKETING_CACHE: 'sku-marketing-cache',
  /** Goods from before a login that the customer's purchase list has not taken yet. Each entry names its customer. */
  HANDED_PURCHASE: 'handed-purchase',
  LOGIN_DATA: 'b2b-app@login',
  /** Plain text. */
  FORGET_CODE: 'forgetpass-verticode',
  /** Plain text. */
  CUSTOMER_ID: 'forgetpass-customerId',
  ORDER_CONFIRM: 'b2b-app@order-confirm',
  ORDER_CONFIRM_COUPON: 'b2b-app@order-confirm-coupon',
  ORDER_CONFIRM_PAYTYPE: 'b2b-app@order-confirm-paytype',
  ORDER_INVOICE: 'b2b-app@order-invoice',
  ORDER_POINT: 'b2b-app@order-point',
  SITE_MAIN_BANNER: 'b2b-pc@site-main-banner',
  SITE_LOGO: 'b2b-pc@site-logo',
  PENDING_AND_REFUSED: 'pending-or-refused-useInfo',
  SITE_LOGIN_BANNER: 'b2b-pc@site-login-banner',
  SITE_PC_LOGO: 'b2b-pc@site-pc-logo',
  FILL_PAYMENT_INFO: 'fill-payment-info',
  LOGISTICS_INFO: 'logistics-info',
  PURCHASE_NUM: 'b2b-app@purchase-num',
  /** Plain text. */
  OLD_VERIFY_CODE: 'modify-mobile-old-code',
  DO_NOT_NOTICE_AGAIN: 'b2b-app@do-not-notice-again',
  TARGET_PAGES: 'TARGET_PAGES',
  /** Plain text. */
  PAY_OLD_VERIFY_CODE: 'set-pay-pwd-old-code',
  /** Plain "1" or "0". */
  IS_DISTRIBUTOR: 'is-distributor',
  REGISTER_INFO: 'register_info',
  /** Plain "true" or "false". */
  MY_PERFORMANCE: 'my_performance',
  STORE_ID: 'store-id',
  VALUE_ADDED_SERVICES: 'value-added-service',
  PURCHASE_ADDRESS: 'purchase_address',
  ORDER_CONFIRM_DELIVER: 'b2b-app@order-confirm-deliver',
  CONCRETE_DECLARE_CHOOSE_GOOD: 'concrete-declare-choose-good',
  GOODS_DISPLAY: 'goods-display',
  FIRST_START_APP: 'first_start_app',
  /** Plain text: id of the customer whose drafts are on the device, also after the login has ended. */
  LAST_CUSTOMER: 'b2b-app@last-customer',
} as const;

/** Codes that prove who somebody is, between two steps of a form. Delete them after the second one. */
export const proofs = [cache.FORGET_CODE, cache.OLD_VERIFY_CODE, cache.PAY_OLD_VERIFY_CODE];

/** What a confirmation and its sub-pages hand each other: of one window, where a browser has several. */
export const ofCheckout = [
  cache.PURCHASE_ADDRESS,
  cache.ORDER_CONFIRM,
  cache.ORDER_CONFIRM_COUPON,
  cache.ORDER_CONFIRM_PAYTYPE,
  cache.ORDER_CONFIRM_DELIVER,
  cache.ORDER_INVOICE,
  cache.ORDER_POINT,
];

/** Drafts of forms and what pages hand each other on the way to an order. */
const drafts = [
  ...ofCheckout,
  cache.PENDING_AND_REFUSED,
  cache.FILL_PAYMENT_INFO,
  cache.LOGISTICS_INFO,
  cache.CONCRETE_DECLARE_CHOOSE_GOOD,
  cache.REGISTER_INFO,
  cache.CUSTOMER_ID,
  ...proofs,
];

/** What is stored about a customer, and goes when the customer goes. */
export const ofCustomer = [cache.LOGIN_DATA, cache.IS_DISTRIBUTOR, cache.LAST_CUSTOMER, ...drafts];

/** What another customer must not find. */
export const ofLastCustomer = drafts;
